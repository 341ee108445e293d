/*
 * Rates support items against the mission's zombies and picks two decks of at most three, one of
 * free items and one of any available. `PrepareOutpostDataForSimulation` builds the items from the
 * designer's list; `CalculateSupportItemsEffectiveness` then calls `Meet` and `Rate` on them for
 * every group, sorts them and has `Recommend` fill the decks. `SimulationExecuter::Run` repeats
 * this before each fight and buys from a deck after it. The decks hold the same shared items as
 * the prepared list, so figures written through one are seen through the others.
 */
#include "game/tools/estimator/OutpostSimulationComponent.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/units/EnemyData.h"
#include "game/tools/estimator/EnemySimulationComponent.h"
#include "game/tools/estimator/ResourceSimulationComponent.h"

#include <cmath>
#include <ranges>

namespace GVLEngine::Simulation {

using namespace Data;

FIELDS(SDeployableInput, supportItemData, lvl, isAvailable)
FIELDS(OutpostSimulationComponent, supportItemDeck)

namespace {

using Column = float (*)(const SDeployable& item);

// Fetches one figure of an item at its level. The cast to a reference throws `std::bad_cast` if
// the item's data is not a `Table`.
template <class Table, auto field>
float Read(const SDeployable& item) {
    return dynamic_cast<const Table&>(*item.deployable->deployableData).parameters.At(item.lvl).*field;
}

// Null where a kind lacks it. Nothing resists `ULTIMATE`.
constexpr struct Kind {
    // Matched with the deployable's name, so the two have to agree to the letter; an item that
    // matches no entry gains no figures from `Meet`.
    std::string_view name;
    bool SEnemyGroup::*isIgnored;  // of those that can be attacked
    DamageType damageType;
    Column hp, eDPS;
} kinds[] = {
    {"Turret", &SEnemyGroup::ignoreTurret, DamageType::BULLET_DAMAGE, Read<TurretData, &TurretParameter::hp>,
     Read<TurretData, &TurretParameter::eDPS>},
    {"Electric Bogey", &SEnemyGroup::ignoreElectricBogey, DamageType::ELECTRIC_DAMAGE, nullptr,
     Read<ElectricBogeyData, &ElectricBogeyParameter::eDPS>},
    {"Explosive Barrel", &SEnemyGroup::ignoreExplosiveBarrel, DamageType::EXPLOSION_DAMAGE,
     Read<ExpBarrelData, &ExpBarrelParameter::hp>, Read<ExpBarrelData, &ExpBarrelParameter::eDPS>},
    {"Barricade", &SEnemyGroup::ignoreBarricade, DamageType::ULTIMATE, Read<BarricadeData, &BarricadeParameter::hp>,
     nullptr},
    {"Beartrap", nullptr, DamageType::HIT_DAMAGE, nullptr, Read<BeartrapData, &BeartrapParameter::eDPS>},
    {"Poison Grenade", nullptr, DamageType::POISON_DAMAGE, nullptr,
     Read<PoisonGrenadeData, &PoisonGrenadeParameter::eDPS>},
    {"Nitrogen Tank", nullptr, DamageType::COLD_DAMAGE, nullptr, Read<NitrogenTankData, &NitrogenTankParameter::eDPS>},
};

}  // namespace

int SDeployable::Cost() const {
    const float discount = Driver().GetTeamSimulationComponent()->Morale().survivorTactics;
    // `lrint` rounds halves to the even number by default: 45 at a discount of 10 gives 40.5 and
    // costs 40.
    return static_cast<int>(std::lrint(deployable->inBattleBuildCostValue * (100 - discount) / 100));
}

void SDeployable::Meet(const SEnemyGroup& group) {
    const Kind* kind = std::ranges::find(kinds, deployable->name, &Kind::name);
    if (kind == std::end(kinds)) return;
    // These two are set anew at each meeting, while the totals below add up over the groups.
    if (kind->hp) additionalHP = kind->hp(*this);
    if (kind->eDPS) eDPS = kind->eDPS(*this);
    const auto count = static_cast<float>(group.sEnemyList.size());
    if (kind->isIgnored && !(group.*kind->isIgnored)) {
        totalAmountOfEnemiesThatCanAttackThis += count;
        totalAmountOfEnemiesHPThatCanAttackThis += group.totalAmountOfEnemyHP;
        totalAmountOfEnemiesEDPSThatCanAttackThis += group.totalEDPS;
    }
    if (group.sEnemyList.empty()) return;
    const EnemyData& first = *group.sEnemyList.front().enemyData;  // stands for them all
    const float armour = EnemyData::armorResists.Of(first, kind->damageType);
    const float body = EnemyData::bodyResists.Of(first, kind->damageType);
    enemiesAvrgArmorResistAgainstThis += armour;
    enemiesAvrgResistAgainstThis += body;
    if (armour > 0) totalAmountOfEnemiesThatHasArmorResistAgainstThis += count;
    if (body > 0) totalAmountOfEnemiesThatHasResistAgainstThis += count;
}

void SDeployable::Rate(int zombiesSoFar) {
    enemiesAvrgArmorResistAgainstThis /= std::max(zombiesSoFar, 1);
    enemiesAvrgResistAgainstThis /= std::max(zombiesSoFar, 1);
    // Each added 1 keeps a zero from wiping out the product or the divisor. An item with 9 damage
    // a second and no health, facing 99 health of attackers with no damage and no resistance, gets
    // 1000 / 100 = 10.
    effectiveness = std::rint((additionalHP + 1) * 100 * (eDPS + 1) * (totalAmountOfEnemiesEDPSThatCanAttackThis + 1) /
                              ((enemiesAvrgResistAgainstThis + 1) * totalAmountOfEnemiesHPThatCanAttackThis + 1));
    const int spirit =
        ResourceSimulationComponent::StartSpirit() + Driver().GetResourceSimulationComponent()->totalAmountOfIncome;
    // Whole pieces, as both numbers are integers: 100 spirit buys 3 at a cost of 30. A cost of 0
    // gives 0 rather than dividing by zero.
    maximumCount = Cost() == 0 ? 0 : spirit / Cost();
}

void OutpostSimulationComponent::PrepareOutpostDataForSimulation() {
    constexpr float secondsToStockIt = 30;
    for (const Ref<SceneObject> outpost : SceneObject::FindAllByTag("Outpost"))
        Driver().timeRequiredToInstallOutpost +=
            outpost->Get<Entity::Buildables::Outpost::OutpostBehaviour>()->timeNeedToOpen + secondsToStockIt;
    preparedSupportItemDeck.clear();
    for (const SDeployableInput& input : supportItemDeck) {
        const Shared<SDeployable> item = New<SDeployable>();
        item->deployable = DataManager::SharedInstance->DeployablesData()->GetDeployable(input.supportItemData);
        item->lvl = input.lvl;
        item->isAvailable = input.isAvailable;
        item->isFree = item->deployable->priceValue == 0;
        preparedSupportItemDeck.push_back(item);
    }
}

void OutpostSimulationComponent::CalculateSupportItemsEffectiveness() {
    int zombies = 0;
    for (const SEnemyGroup& group : Driver().GetEnemySimulationComponent()->sEnemyGroupList) {
        zombies += static_cast<int>(group.sEnemyList.size());
        for (const Shared<SDeployable>& item : preparedSupportItemDeck) {
            item->Meet(group);
            item->Rate(zombies);
        }
    }
    // `Recommend` walks this from the back, so among equals the later item comes first.
    std::ranges::stable_sort(preparedSupportItemDeck, {}, [](const auto& item) { return item->effectiveness; });
    recomendedFreeSupportDeck = Recommend(true);
    // An item in both decks keeps the share and count of this second call.
    recomendedSupportDeck = Recommend(false);
}

OutpostSimulationComponent::Deck OutpostSimulationComponent::Recommend(bool onlyFree) const {
    constexpr std::size_t slots = 3;
    Deck deck;
    float total = 0;
    for (const Shared<SDeployable>& item : std::views::reverse(preparedSupportItemDeck)) {
        if (deck.size() == slots || !item->isAvailable || (onlyFree && !item->isFree)) continue;
        deck.push_back(item);
        total += item->effectiveness;
    }
    for (const Shared<SDeployable>& item : deck) {
        // Effectiveness of 50, 30 and 20 gives the first a share of 0.5; with a maximum of 5
        // pieces it expects 2, as the cast cuts off the fraction.
        item->normalizedEffectiveness = total > 0 ? item->effectiveness / total : 0;
        item->expectedCount = static_cast<int>(item->normalizedEffectiveness * item->maximumCount);
    }
    return deck;
}

}  // namespace GVLEngine::Simulation
