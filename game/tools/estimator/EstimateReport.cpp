/*
 * Runs the scene's estimator for a few frames and prints what it found as text. The small
 * functions each turn one part of the result into labelled lines or, for the fights, a table, and
 * `EstimateScene` joins them in reading order. They read the figures that
 * `SimulationExecuter::Run` leaves on itself and its components, so they must not be called before
 * `hasVerdict` is set.
 */
#include "game/tools/estimator/EstimateReport.h"

#include "engine/core/Log.h"
#include "engine/core/Runtime.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/tools/estimator/EnemySimulationComponent.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace GVLEngine::Simulation {

namespace {

using Words = std::vector<std::string>;

std::string Line(const char* label, const Words& words) {
    // An empty list drops the whole line, label and line break included, so `Needed` vanishes when
    // nothing was bought or healed.
    return words.empty() ? "" : fmt::format("{:<9}{}\n", label, fmt::join(words, ", "));
}

std::string Squad(const TeamSimulationComponent& team) {
    Words words;
    for (const SHeroData& hero : team.team)
        words.push_back(
            fmt::format("{} ({:.0f} health, {:.1f} damage a second)", hero.heroData->name, hero.HP, hero.eDPS));
    if (team.busBehaviour) words.push_back(fmt::format("the bus ({:.0f} health)", team.busInitialHPWithShields));
    return Line("Squad", words);
}

std::string Work(const SimulationExecuter& estimate) {
    Words words;
    // Each kind names its total by member pointer, so a new entry in `workKinds` shows up here
    // without further code.
    for (const WorkKind& kind : workKinds)
        if (estimate.*kind.total > 0) words.push_back(fmt::format("{} {:.0f} s", kind.label, estimate.*kind.total));
    return Line("Plan", {fmt::format("{:.0f} s", estimate.estimatedOperativeTime)}) + Line("Work", words);
}

std::string Zombies(const std::vector<SEnemy>& zombies) {
    if (zombies.empty()) return "none";
    // Compared with the first zombie's data, so a group gets a name when all share that data: five
    // alike named Ovum print as "5 Ovum".
    const auto isOther = [&](const SEnemy& zombie) { return zombie.enemyData != zombies[0].enemyData; };
    const bool isMixed = std::ranges::any_of(zombies, isOther);
    return fmt::format("{} {}", zombies.size(), isMixed ? "mixed" : zombies[0].enemyData->name);
}

std::string Fights(const std::vector<SEnemyGroup>& groups) {
    // The heading and the rows share this format, so a new column needs a change in both argument
    // lists.
    constexpr const char* row = "{:<18}{:>7}{:>7}   {:<16}{:>7}{:>7}{:>7}{:>7}\n";
    const auto whole = [](float value) { return fmt::format("{:.0f}", value); };
    std::string text =
        "\n" + fmt::format(row, "Zombies", "health", "last", "Squad at", "health", "lasts", "keeps", "Stars");
    for (const SEnemyGroup& group : groups)
        text += fmt::format(row, Zombies(group.sEnemyList), whole(group.totalAmountOfEnemyHP),
                            whole(group.teamTimeToWin) + " s", group.targetObject ? group.targetObject->Name() : "-",
                            whole(group.amountOfHPAtTheBeginningOfBattle), whole(group.enemyTimeToWin) + " s",
                            group.teamCanWin ? whole(group.amountOfHPAtTheEndOfBattle) : "-",
                            group.teamCanWin ? std::to_string(group.predictedStars) : "lost");
    return text + "\n";
}

std::string Help(const SimulationExecuter& estimate) {
    Words words;
    for (const auto& [table, count] : estimate.neededSupportItems)
        words.push_back(
            fmt::format("{} {}", count, DataManager::SharedInstance->DeployablesData()->GetDeployable(table)->name));
    if (estimate.healCountBySupportCharacter > 0)
        words.push_back(fmt::format("{} heals", estimate.healCountBySupportCharacter));
    return Line("Needed", words);
}

std::string Verdict(const SimulationExecuter& estimate) {
    // A lost fight outranks lateness, since `GiveVerdict` can set both flags at once.
    const char* word = estimate.teamFailInTime ? "lost" : estimate.teamRunOutOfTime ? "too slow" : "winnable";
    return Line("Verdict", {fmt::format("{}: decided at {:.0f} s on the zombies' clock, of {:.0f} s allowed", word,
                                        estimate.estimatedTimeFromStart, estimate.maximumOperationTime)});
}

}  // namespace

std::string EstimateScene(engine::Runtime& runtime) {
    Ref<SimulationExecuter> estimate;
    // The first estimator in the order of the roots is taken, and null roots are passed over.
    for (const Ref<SceneObject> root : runtime.CurrentScene().Roots())
        if (root && !estimate) estimate = root->GetInChildren<SimulationExecuter>();
    if (!estimate) {
        Log::Error("The scene holds no estimator.");
        return "";
    }
    estimate->object->SetActive(true);
    // `PrepareSimulation` waits for one frame and then works within a single one; the limit keeps
    // an estimate that failed from looping for good.
    for (int frame = 0; frame < 3 && !estimate->hasVerdict; ++frame) runtime.Frame(engine::Time::fixedStep);
    // An exception in the estimate leads here, as `hasVerdict` is set by its last step.
    if (!estimate->hasVerdict) return "";
    return Squad(*estimate->GetTeamSimulationComponent()) + Work(*estimate) +
           Fights(estimate->GetEnemySimulationComponent()->sEnemyGroupList) + Help(*estimate) + Verdict(*estimate);
}

}  // namespace GVLEngine::Simulation
