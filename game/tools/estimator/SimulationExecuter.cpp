/*
 * Estimates whether a squad can win a mission in time. `PrepareSimulation` has the components
 * measure squad, outposts, spirit and plan in that order, then `Run` fights the zombie groups one
 * by one, with healing and purchases in between. Health, damage, spirit and elapsed time carry
 * over from fight to fight, so the order of the groups matters. `GiveVerdict` finally reads the
 * results left in the groups.
 */
#include "game/tools/estimator/SimulationExecuter.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"
#include "game/tools/estimator/EnemySimulationComponent.h"
#include "game/tools/estimator/OutpostSimulationComponent.h"
#include "game/tools/estimator/ResourceSimulationComponent.h"
#include "game/tools/estimator/TacticalSimulationComponent.h"
#include "game/tools/estimator/TeamSimulationComponent.h"

namespace GVLEngine::Simulation {

FIELDS(SimulationExecuter, teamSimulationComponent, enemySimulationComponent, outpostSimulationComponent,
       resourceSimulationComponent, tacticalSimulationComponent, maximumOperationTime, timeElapsed,
       usePremiumSupportItems, shieldCrateCount)

Ref<SimulationExecuter> SimulationExecuter::SharedInstance;

void SimulationExecuter::OnWake() { BecomeShared(SharedInstance, this); }

Ref<TeamSimulationComponent> SimulationExecuter::GetTeamSimulationComponent() const {
    return teamSimulationComponent ? teamSimulationComponent : Get<TeamSimulationComponent>();
}

Ref<EnemySimulationComponent> SimulationExecuter::GetEnemySimulationComponent() const {
    return enemySimulationComponent ? enemySimulationComponent : Get<EnemySimulationComponent>();
}

Ref<OutpostSimulationComponent> SimulationExecuter::GetOutpostSimulationComponent() const {
    return outpostSimulationComponent ? outpostSimulationComponent : Get<OutpostSimulationComponent>();
}

Ref<ResourceSimulationComponent> SimulationExecuter::GetResourceSimulationComponent() const {
    return resourceSimulationComponent ? resourceSimulationComponent : Get<ResourceSimulationComponent>();
}

Ref<TacticalSimulationComponent> SimulationExecuter::GetTacticalSimulationComponent() const {
    return tacticalSimulationComponent ? tacticalSimulationComponent : Get<TacticalSimulationComponent>();
}

// All within one frame, so that the battle does not move on between the measurements.
Routine SimulationExecuter::PrepareSimulation() {
    co_await NextFrame();  // the obstacles are on the path graph by then
    try {
        GetTeamSimulationComponent()->PrepareTeamDataForSimulation();
        GetOutpostSimulationComponent()->PrepareOutpostDataForSimulation();
        GetResourceSimulationComponent()->PrepareResourcesForSimulation();
        GetTacticalSimulationComponent()->CalculateRequiredTimes();
        Run();
    } catch (const std::exception& error) {
        // Whatever throws above skips the rest, so `hasVerdict` stays false and `EstimateScene`
        // answers with an empty text.
        Log::Error(std::string("The estimate stops: ") + error.what());
    }
}

void SimulationExecuter::Run() {
    estimatedOperativeTime = GetTacticalSimulationComponent()->timeRequiredDoEndContition;
    const float timeForOneCrate = shieldCrateCount > 0 ? timeGivenForCollectShields / shieldCrateCount : 0;
    // Swaps the time for the whole collection for that of one crate: with 60 s for 3 crates, 20 -
    // 60 takes 40 s off.
    if (shieldCrateCount > 0) estimatedOperativeTime += timeForOneCrate - timeGivenForCollectShields;
    std::vector<SEnemyGroup>& groups = GetEnemySimulationComponent()->sEnemyGroupList;
    // Has to be complete before the loop, since `SDeployable::Rate` bases the affordable count on
    // it.
    for (const SEnemyGroup& group : groups) GetResourceSimulationComponent()->totalAmountOfIncome += group.income;
    timeLeft = maximumOperationTime;

    // Worked out before the loop, so its time to win rests on the squad's damage before any
    // purchase.
    const std::optional<SEnemyGroup> healers = GetEnemySimulationComponent()->GetHealerEnemies();
    for (SEnemyGroup& group : groups) {
        Spend(group.runTimeToRecognizedAllie);
        // The healers help until the elapsed time reaches what the squad needs to kill them.
        if (healers && timeElapsed < healers->teamTimeToWin) LetHealersWork(group, *healers);
        GetOutpostSimulationComponent()->CalculateSupportItemsEffectiveness();
        // A lost fight does not end the loop; `GiveVerdict` later stops at the first one.
        Fight(group);
        LetSupportHeroesHeal(group);
        BuySupportItems();
    }
    if (!groups.empty()) {
        // A won last fight completes the mission even if the plan asks for more time than the
        // waves fill. A lost one has 0 health at its end and gets no stars.
        Grade(groups.back());
        if (groups.back().teamCanWin) groups.back().teamCompleteTheMissionAtThisPoint = true;
    }
    Spend(timeForOneCrate);
    GiveVerdict();
}

void SimulationExecuter::Spend(float seconds) {
    timeElapsed += seconds;
    timeLeft -= seconds;
}

void SimulationExecuter::LetHealersWork(SEnemyGroup& group, const SEnemyGroup& healers) const {
    for (const SEnemy& healer : healers.sEnemyList)
        for (const SEnemy& enemy : group.sEnemyList) {
            if (enemy.enemyData == healer.enemyData) continue;
            // Groups other than authored waves have no path and gain nothing here. Health is added
            // per point in range: 5 s of running at 20 healed a second adds 100 for each.
            for (const Vector2 point : group.path)
                if (Distance(point, healer.startPos) < healer.enemyData->chaseRange)
                    group.totalAmountOfEnemyHP += group.runTimeToRecognizedAllie * healers.healPerSec;
        }
}

void SimulationExecuter::Fight(SEnemyGroup& group) {
    constexpr float shareOfDamageTaken = 0.66f;
    TeamSimulationComponent& team = *GetTeamSimulationComponent();
    group.amountOfHPAtTheBeginningOfBattle = team.totalAmountOfTeamHP;
    // At factors of 1, 1000 health against 50 damage a second takes 20 s; a squad of 600 health
    // facing 20 damage a second lasts 30 s and wins.
    group.teamTimeToWin = team.teamManageFactor * (group.totalAmountOfEnemyHP / team.totalAmountOfTeamEDPS);
    group.enemyTimeToWin = team.teamEscapeFactor * (team.totalAmountOfTeamHP / group.totalEDPS);
    group.teamCanWin = group.teamTimeToWin < group.enemyTimeToWin;
    // A tie counts as lost, and a lost fight changes neither the squad's health nor the clocks nor
    // the spirit.
    if (!group.teamCanWin) return;

    // With the numbers above, 20 * 20 * 0.66 = 264 health is spent and 336 is left for the next
    // fight.
    group.amountOfHPNeeded = group.totalEDPS * group.teamTimeToWin * shareOfDamageTaken;
    team.totalAmountOfTeamHP -= group.amountOfHPNeeded;
    group.amountOfHPAtTheEndOfBattle = team.totalAmountOfTeamHP;
    // Judges by the health that is left, so it can still turn a won race into a loss; the next
    // line depends on that.
    Grade(group);
    // `actualTime` is still the moment when the last zombie is out; the fight's own length is
    // added below.
    group.teamCompleteTheMissionAtThisPoint = group.teamCanWin && group.actualTime > estimatedOperativeTime;
    Spend(group.teamTimeToWin);
    group.actualTime += group.teamTimeToWin;
    GetResourceSimulationComponent()->Earn(group.income);
}

void SimulationExecuter::Grade(SEnemyGroup& group) const {
    const auto left = static_cast<double>(group.amountOfHPAtTheEndOfBattle);
    const auto bus = static_cast<double>(GetTeamSimulationComponent()->busInitialHPWithShields);
    group.teamCanWin = left > 0;
    // With 1000 bus health, 950 left earns 3 stars, 600 earns 2 and 100 earns 1.
    group.predictedStars = left > 0.9 * bus ? 3 : left > 0.5 * bus ? 2 : left > 0 ? 1 : 0;
}

void SimulationExecuter::LetSupportHeroesHeal(const SEnemyGroup& group) {
    TeamSimulationComponent& team = *GetTeamSimulationComponent();
    for (SHeroData& hero : team.team) {
        const Data::WeaponParameter& heal = *hero.Weapons()[1].row;
        if (hero.heroData->heroType != Data::HeroType::SUPPORT || heal.healValue < 1) continue;
        if (!hero.isHealAvailable) {
            // The wait counts only while the heal is used up, in steps of a group's whole approach
            // and fight.
            hero.elapsedTimeSinceLastHeal += group.runTimeToRecognizedAllie + group.teamTimeToWin;
            hero.isHealAvailable = hero.elapsedTimeSinceLastHeal > heal.coolDown;
        }
        // A heal of 50 waits until more than 450 health is missing and then restores 150, so it
        // cannot lift the squad above its initial health.
        const bool isNeeded = team.totalAmountOfTeamHP < team.totalInitialTeamHP - 9 * heal.healValue;
        if (!isNeeded || !hero.isHealAvailable) continue;
        ++healCountBySupportCharacter;
        totalAmountOfHPAddonBySupportCharacter += 3 * heal.healValue;
        team.totalAmountOfTeamHP += 3 * heal.healValue;
        hero.isHealAvailable = false;
        hero.elapsedTimeSinceLastHeal = 0;
    }
}

void SimulationExecuter::BuySupportItems() {
    const OutpostSimulationComponent& outpost = *GetOutpostSimulationComponent();
    TeamSimulationComponent& team = *GetTeamSimulationComponent();
    int& spirit = GetResourceSimulationComponent()->spiritBalance;
    const auto& deck = usePremiumSupportItems ? outpost.recomendedSupportDeck : outpost.recomendedFreeSupportDeck;
    for (const Shared<SDeployable>& item : deck) {
        // The balance must exceed the cost, so a purchase never brings it down to zero: 100 spirit
        // does not buy an item for 100.
        if (spirit <= item->Cost()) continue;
        spirit -= item->Cost();
        team.totalAmountOfTeamHP += item->additionalHP;
        team.totalAmountOfTeamEDPS += item->eDPS;
        const Ref<Data::SupportItemTable> kind = item->deployable->deployableData;
        const auto known = std::ranges::find(neededSupportItems, kind, &SDeployableOutput::supportItemData);
        if (known == neededSupportItems.end()) neededSupportItems.push_back({kind, 1});
        else ++known->requiredNumberOfPieces;
    }
}

void SimulationExecuter::GiveVerdict() {
    for (const SEnemyGroup& group : GetEnemySimulationComponent()->sEnemyGroupList) {
        estimatedTimeFromStart = group.actualTime;
        teamFailInTime = !group.teamCanWin;
        // The first group that is lost or completes the mission decides; `Run` sees to it that the
        // last one does one or the other.
        if (teamFailInTime || group.teamCompleteTheMissionAtThisPoint) break;
    }
    teamRunOutOfTime = estimatedTimeFromStart > maximumOperationTime;
    teamCanWinInTime = !teamFailInTime && !teamRunOutOfTime;
    hasVerdict = true;
}

}  // namespace GVLEngine::Simulation
