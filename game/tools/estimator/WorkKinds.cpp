/*
 * Tells by the behaviours on a target how long the work there takes and which kind of enemy group
 * comes to stop it. Each row of workKinds joins a test for a behaviour to its seconds, rule, slack
 * and the total it counts towards; the tactical plan tries the rows in turn and asks SecondsAt of
 * those that fit. GroupTypeFor has a table of its own, in which the first fit decides.
 */
#include "game/tools/estimator/WorkKinds.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/battle/objects/supplies/CrateBehaviour.h"
#include "game/battle/objects/supplies/ShieldCrateBehaviour.h"
#include "game/battle/objects/workplaces/CollectibleFoodItemBehaviour.h"
#include "game/battle/objects/workplaces/CollectibleRepairPartsBehaviour.h"
#include "game/battle/objects/workplaces/DestroyableBehaviour.h"
#include "game/battle/objects/workplaces/FirstAidBoxBehaviour.h"
#include "game/battle/objects/workplaces/HackableDoorUIBehaviour.h"
#include "game/battle/objects/workplaces/RepairableItemBehaviour.h"
#include "game/data/gear/MikesSkillData.h"

namespace GVLEngine::Simulation {

using Entity::BaseCamp::BaseCampBehaviour;
using Entity::Buildables::Outpost::OutpostBehaviour;
using Team = TeamSimulationComponent;
using Totals = SimulationExecuter;
using enum WorkKind::Rule;

ENUM(SEnemyGroupType, BASIC, INFINITE_EXTENDED, PREVENT_BUILD_OUTPOST, PREVENT_COLLECT_PART, PREVENT_REPAIR_ITEM,
     PREVENT_FIX_BUS, PREVENT_DESTROY_BLOCADE, PREVENT_OPEN_A_DOOR, PREVENT_COLLECT_FOOD)

template <class Behaviour>
static bool Has(SceneObject& thing) {
    return static_cast<bool>(thing.Get<Behaviour>());
}

// Fills two fields of a row, isOn and secondsOfWork. The second does not check that the behaviour
// is there, so isOn must have held first. The member named must be a float, or the lambda will not
// convert to the function pointer.
#define WORK(Behaviour, seconds) Has<Behaviour>, [](SceneObject& thing) { return thing.Get<Behaviour>()->seconds; }

// The size also stands in the header. If it grew without a new row, the spare entry would have a
// null isOn, which the plan's loop calls.
const std::array<WorkKind, 10> workKinds{{
    {"outposts", WORK(OutpostBehaviour, timeNeedToOpen), Plain, nullptr, &Totals::timeRequiredToInstallOutpost},
    {"doors", WORK(HackableDoorUIBehaviour, timeNeedToHack), Skilled, &Team::openDoorFailureTimeFactor,
     &Totals::timeRequiredToOpenDoors},
    {"first aid", WORK(FirstAidBoxBehaviour, timeNeedToOpen), Skilled, &Team::openDoorFailureTimeFactor,
     &Totals::timeRequiredToOpenFirstAidBox},
    {"parts", WORK(CollectibleRepairPartsBehaviour, collectTime), Skilled, &Team::collectPartsFailureTimeFactor,
     &Totals::timeRequiredToCollectParts},
    {"keys", WORK(CrateBehaviour, timeNeedToOpen), Skilled, &Team::collectKeysFailureTimeFactor,
     &Totals::timeRequiredToCollectKeys},
    {"food", WORK(CollectibleFoodItemBehaviour, collectTime), Skilled, &Team::collectFoodsFailureTimeFactor,
     &Totals::timeRequiredToCollectFoods},
    {"repairs", WORK(RepairableItemBehaviour, timeNeedToHack), Skilled, &Team::repairItemFailureTimeFactor,
     &Totals::timeRequiredToFixRepairables},
    {"shields", WORK(ShieldCrateBehaviour, timeNeedToOpen), Skilled, nullptr, &Totals::timeGivenForCollectShields},
    {"blockades", WORK(DestroyableBehaviour, timeNeedToDestroy), Skilled, &Team::destroyBlocadeFailureTimeFactor,
     &Totals::timeRequiredToDestroyBlocades},
    {"the bus", WORK(BaseCampBehaviour, repairTime), Repair, &Team::repairBusTimeWasteFactor,
     &Totals::timeRequiredToRepairTheBus},
}};

#undef WORK

float WorkKind::SecondsAt(SceneObject& thing, float travel, const Team& team) const {
    if (rule == Plain) return travel + secondsOfWork(thing);
    // Engineering is a percentage, so 100 halves the work. With a way of 10, work of 20 and a
    // slack of 1.5, Skilled then gives (10 + 10) * 1.5 = 30 and Repair 10 + 10 * 1.5 = 25.
    const float work = secondsOfWork(thing) / (1 + team.RirasSkill().engineering / 100);
    const float factor = slack ? team.*slack : 1;
    if (rule == Skilled) return (travel + work) * factor;
    // Only the bus row has this rule, so its test has already found the behaviour.
    return thing.Get<BaseCampBehaviour>()->isRepaired ? 0 : travel + work * factor;
}

SEnemyGroupType GroupTypeFor(SceneObject& target) {
    using enum SEnemyGroupType;
    // Order matters for a target with several behaviours: one that is both a door and a blockade
    // counts as a door. First aid boxes and crates have no row, so on their own they end as BASIC.
    constexpr std::pair<bool (*)(SceneObject&), SEnemyGroupType> firstThatFits[] = {
        {Has<HackableDoorUIBehaviour>, PREVENT_OPEN_A_DOOR},
        {Has<BaseCampBehaviour>, PREVENT_FIX_BUS},
        {Has<DestroyableBehaviour>, PREVENT_DESTROY_BLOCADE},
        {Has<RepairableItemBehaviour>, PREVENT_REPAIR_ITEM},
        {Has<CollectibleFoodItemBehaviour>, PREVENT_COLLECT_FOOD},
        {Has<CollectibleRepairPartsBehaviour>, PREVENT_COLLECT_PART},
        {Has<OutpostBehaviour>, PREVENT_BUILD_OUTPOST},
    };
    for (const auto& [fits, type] : firstThatFits)
        if (fits(target)) return type;
    return BASIC;
}

}  // namespace GVLEngine::Simulation
