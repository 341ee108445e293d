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
    for (const WorkKind& kind : workKinds)
        if (estimate.*kind.total > 0) words.push_back(fmt::format("{} {:.0f} s", kind.label, estimate.*kind.total));
    return Line("Plan", {fmt::format("{:.0f} s", estimate.estimatedOperativeTime)}) + Line("Work", words);
}

std::string Fights(const std::vector<SEnemyGroup>& groups) {
    constexpr const char* row = "{:<18}{:<16}{:>7.0f}{:>9.0f}{:>9.0f}{:>9.0f}{:>7.0f}{:>7}\n";
    std::string text =
        fmt::format("\n{:<18}{:<16}{:>7}{:>9}{:>9}{:>9}{:>7}{:>7}\n", "Zombies", "Squad is at", "Health", "Fall in",
                    "Win in", "Before", "After", "Stars");
    for (const SEnemyGroup& group : groups) {
        const std::vector<SEnemy>& zombies = group.sEnemyList;
        const std::string who =
            zombies.empty() ? "none" : fmt::format("{} {}", zombies.size(), zombies[0].enemyData->name);
        text += fmt::format(fmt::runtime(row), who, group.targetObject ? group.targetObject->Name() : "-",
                            group.totalAmountOfEnemyHP, group.teamTimeToWin, group.enemyTimeToWin,
                            group.amountOfHPAtTheBeginningOfBattle, group.amountOfHPAtTheEndOfBattle,
                            group.teamCanWin ? std::to_string(group.predictedStars) : "lost");
    }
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
    const char* word = estimate.teamFailInTime ? "lost" : estimate.teamRunOutOfTime ? "too slow" : "winnable";
    return Line("Verdict", {fmt::format("{}: decided at {:.0f} s on the zombies' clock, of {:.0f} s allowed", word,
                                        estimate.estimatedTimeFromStart, estimate.maximumOperationTime)});
}

}  // namespace

std::string EstimateScene(engine::Runtime& runtime) {
    Ref<SimulationExecuter> estimate;
    for (const Ref<SceneObject> root : runtime.CurrentScene().Roots())
        if (root && !estimate) estimate = root->GetInChildren<SimulationExecuter>();
    if (!estimate) {
        Log::Error("The scene holds no estimator.");
        return "";
    }
    estimate->object->SetActive(true);
    for (int frame = 0; frame < 3 && !estimate->hasVerdict; ++frame) runtime.Frame(engine::Time::fixedStep);
    if (!estimate->hasVerdict) return "";
    return Squad(*estimate->GetTeamSimulationComponent()) + Work(*estimate) +
           Fights(estimate->GetEnemySimulationComponent()->sEnemyGroupList) + Help(*estimate) + Verdict(*estimate);
}

}  // namespace GVLEngine::Simulation
