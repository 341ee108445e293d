// A hero's and its weapons' stats with equipment. All arithmetic is in single precision, in the order written here:
// rounding up makes the last digit count.
#include "engine/core/Log.h"
#include "game/data/DataManager.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/WeaponData.h"

#include <cmath>
#include <functional>

namespace GVLEngine::Data {

namespace {

using Bonuses = UpgradeItemSynergyTypeObject;
using enum DamageType;

// Only a longer reload is shortened by a set.
constexpr float longReload = 8;

// Keeps penalties out of the bonus sums and stops a reduced chance at 0.
float Positive(float value) { return value > 0 ? value : 0; }
// Single precision matters here: 1.1f * 10 rounds to exactly 11 as a float and stays 11, while the
// same product in double is slightly above 11 and would become 12.
int RoundUp(float value) { return static_cast<int>(std::ceil(value)); }

// Of the items' positive modifiers: a negative one takes nothing away. `modifier` is a field or a function of an item.
template <class Modifier>
float Sum(const ItemList& items, Modifier modifier) {
    // An empty list gives 0. Modifiers of 0.1, -0.05 and 0.02 give 0.12, not 0.07.
    float sum = 0;
    for (const Shared<UpgradeItem>& item : items) sum += Positive(std::invoke(modifier, *item));
    return sum;
}

// Picks each item's modifier for one damage type and leaves the adding to the Sum above, so
// negative values are dropped here too.
float Sum(const ItemList& items, const DamageFields<UpgradeItemModifiers>& modifiers, DamageType type) {
    return Sum(items, [&](const UpgradeItem& item) { return modifiers.Of(item, type); });
}

// Zeros when there are none.
Bonuses OrNone(const Shared<Bonuses>& found) { return found ? *found : Bonuses(); }
// For items really worn; BonusesOf below serves the estimates, where only the number of a synergy
// type is known.
Bonuses SetBonuses(const ItemList& items) { return OrNone(UpgradeItemSynergyTypeListData::FindOfSet(items)); }
Bonuses BonusesOf(int synergyType) {
    return OrNone(UpgradeItemSynergyTypeListData::FindAuthored(UpgradeItemSynergyType{synergyType}));
}

// The limit is tested against the row's own cooldown, before items shorten it, and 8 itself is not
// above it: 8 gets no bonus, 8.5 gets all of it.
float SetReloadBonus(float coolDown, const Bonuses& set) {
    return coolDown > longReload ? Positive(set.specialReloadTimeBonus) : 0;
}

// What six usual items of one synergy type and level give.
struct AssumedSet {
    // flatHp is in points of stamina. The other three are shares of the base value, so 0.02 adds 2
    // percent.
    float flatHp = 0, hp = 0, damage = 0, critical = 0;
    LvlBonus levels;
};

// Combines fixed totals, chosen by the rarity of the synergy type, with the bonuses that item
// levels add. The estimates for heroes and weapons share it, so a change to the table moves both.
AssumedSet AssumeSet(int synergyType, int lvl) {
    // By rarity.
    static const AssumedSet sets[] = {
        {20, 0.02f, 0.06f, 0.04f},      {36, 0.0365f, 0.1095f, 0.073f},  {50, 0.0515f, 0.1545f, 0.103f},
        {72, 0.0665f, 0.1995f, 0.133f}, {100, 0.0815f, 0.2445f, 0.163f},
    };
    using enum UpgradeItemSynergyType;
    const UpgradeItemSynergyType type{synergyType};
    // A number outside this run of types gives all zeros, and it never reaches the rarity lookup
    // or the table index.
    if (type < Rookie || type > Cool_Guy) return {};
    // The rarity's number is the row index, so the rows must keep the order of the rarity enum.
    // The row is copied because the level bonuses, which differ from call to call, are filled in
    // afterwards.
    AssumedSet set = sets[static_cast<int>(UpgradeItemMetaListData::GetRarityOfSynergyType(type))];
    set.levels = UpgradeItemsData::SumOfLvlBonuses(0, lvl - 1);
    return set;
}

}  // namespace

// ---- the hero

ItemList HeroData::GetUpgradeItems() const {
    const Ref<DataManager> records = DataManager::SharedInstance;
    const Ref<UpgradeItemsData> inventory = records ? records->UpgradeItemsData() : nullptr;
    // Without a data manager or an inventory the list is empty, and the stat methods then return
    // the authored values.
    return inventory ? inventory->GetItemsOfHero(name) : ItemList();
}

int HeroData::GetActionPointWithUpgradeItemBonus() const {
    // Rounds to the nearest whole number, not up as damage does; in the default rounding mode a
    // half goes to the even side, so 2.5 gives 2.
    return static_cast<int>(std::lrint(Positive(SetBonuses(GetUpgradeItems()).actionPointBonusFlat)));
}

float HeroData::GetCashRewardBonusFlatWithUpgradeItemBonus() const {
    return Positive(SetBonuses(GetUpgradeItems()).cashRewardBonusFlat);
}

float HeroData::GetCashRewardBonusPercentWithUpgradeItemBonus() const {
    return Positive(SetBonuses(GetUpgradeItems()).cashRewardBonusPercent);
}

float HeroData::GetSpiritBonusWithUpgradeItemBonus() const {
    // The set has no field named after spirit; the value comes from its scoreBonus.
    return Positive(SetBonuses(GetUpgradeItems()).scoreBonus);
}

// ---- its row

float CharacterParameter::GetStaminaWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    // Skips the rounding too: a stamina of 100.5 stays so without equipment.
    if (upgradeItems.empty()) return stamina;
    const Bonuses set = SetBonuses(upgradeItems);
    // Flat points are added after the percentages and are not multiplied by them. With 20 points,
    // 5 percent in all and a stamina of 100 the result is 20 + 1.05 * 100 = 125.
    const float flat = Positive(set.healthBonusFlat) + Sum(upgradeItems, &UpgradeItem::flatHpMod);
    // Percentages of the set and of the items are added to each other, not compounded: 10 and 5
    // percent make a factor of 1.15.
    const float factor = 1 + Positive(set.healthBonusPercent) + Sum(upgradeItems, &UpgradeItem::percentageHpMod);
    return std::nearbyint(flat + factor * stamina);
}

float CharacterParameter::GetResistWithUpgradeItemBonus(DamageType type, const ItemList& upgradeItems) const {
    const float resist = resists.Of(*this, type);
    if (upgradeItems.empty()) return resist;
    const Bonuses set = SetBonuses(upgradeItems);
    // Four shares are added: the row's, the items' for this type, the set's for this type and the
    // set's for all types. With 0.5, 0.3, 0.2 and 0.1 the sum of 1.1 is cut to 1, full resistance.
    return std::min(1.0f, resist + Sum(upgradeItems, UpgradeItem::resistMods, type) +
                              Positive(Bonuses::resistBonuses.Of(set, type)) + Positive(set.allResistBonus));
}

float CharacterParameter::GetBulletResistWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    return GetResistWithUpgradeItemBonus(BULLET_DAMAGE, upgradeItems);
}
float CharacterParameter::GetHitResistWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    return GetResistWithUpgradeItemBonus(HIT_DAMAGE, upgradeItems);
}
float CharacterParameter::GetExplosionResistWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    return GetResistWithUpgradeItemBonus(EXPLOSION_DAMAGE, upgradeItems);
}
float CharacterParameter::GetFireResistWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    return GetResistWithUpgradeItemBonus(FIRE_DAMAGE, upgradeItems);
}
float CharacterParameter::GetElectricResistWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    return GetResistWithUpgradeItemBonus(ELECTRIC_DAMAGE, upgradeItems);
}
float CharacterParameter::GetColdResistWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    return GetResistWithUpgradeItemBonus(COLD_DAMAGE, upgradeItems);
}
float CharacterParameter::GetPoisonResistWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    return GetResistWithUpgradeItemBonus(POISON_DAMAGE, upgradeItems);
}

float CharacterParameter::CalculateParameterValueWithUpgradeItemBonus(float currentValue, float bonusFlatValue,
                                                                      float bonusPercentageValue) const {
    // Uses the bonuses as given: negative ones count and nothing is rounded. For 100 with 20 flat
    // and 0.05 the result is 125.
    return (1 + bonusPercentageValue) * currentValue + bonusFlatValue;
}

float CharacterParameter::GetStaminaWithSynergyAndGivenItemLvl(int synergyType, int lvl) const {
    const Bonuses set = BonusesOf(synergyType);
    const AssumedSet items = AssumeSet(synergyType, lvl);
    // Mirrors GetStaminaWithUpgradeItemBonus, with the assumed totals and their level bonuses in
    // place of the sums over items. This is the one estimate that uses the flat part of the level
    // bonuses.
    const float flat = Positive(set.healthBonusFlat) + items.levels.flat + items.flatHp;
    const float factor = 1 + Positive(set.healthBonusPercent) + items.levels.percentage + items.hp;
    return std::nearbyint(flat + factor * stamina);
}

void CharacterParameter::SetWithUpgradeItems(const CharacterParameter& row, const ItemList& upgradeItems) {
    // `row` should be the authored row, not this object: feeding an effective row back in would
    // add the same equipment once more with each call.
    stamina = row.GetStaminaWithUpgradeItemBonus(upgradeItems);
    for (const DamageType type : resistibleDamageTypes)
        resists.Set(*this, type, row.GetResistWithUpgradeItemBonus(type, upgradeItems));
}

void CharacterParameter::ResetCharacterParameters(Ref<HeroData> heroData, int currentLvl) {
    // The table counts levels from 1, hence the + 1 on a level that counts from 0.
    SetWithUpgradeItems(heroData->characterParameters.At(currentLvl + 1), heroData->GetUpgradeItems());
}

void CharacterParameter::Reset(Ref<HeroData> heroData) {
    // The hero's row follows the level of the base weapon. The stored level counts from 1, so
    // level 3 goes on as 2 and comes out as At(3).
    ResetCharacterParameters(heroData, PlayersSurvivor(heroData)->saveables.baseWeaponLvl - 1);
}

// ---- a weapon's row

int WeaponParameter::GetDamageWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    if (upgradeItems.empty()) return damageValue;
    const Bonuses set = SetBonuses(upgradeItems);
    // Item modifiers count only if they are for this weapon's damage type, while the set adds a
    // bonus for all damage as well as one for the type.
    const float flat = Positive(set.allDamageBonusFlat) + Sum(upgradeItems, UpgradeItem::flatDamageMods, damageType);
    const float factor = 1 + Positive(set.allDamageBonusPercent) +
                         Positive(Bonuses::damageBonuses.Of(set, damageType)) +
                         Sum(upgradeItems, UpgradeItem::percentageDamageMods, damageType);
    // With 3 flat points, 11 percent in all and a damage of 50 this is 3 + 55.5 = 58.5, rounded up
    // to 59.
    return RoundUp(flat + factor * damageValue);
}

int WeaponParameter::GetPostDamageWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    if (upgradeItems.empty()) return postAttack;
    // The later damage has a type of its own, which selects the item modifiers. Set bonuses have
    // no part in it.
    const float flat = Sum(upgradeItems, UpgradeItem::flatDamageMods, postAttackDamageType);
    const float factor = 1 + Sum(upgradeItems, UpgradeItem::percentageDamageMods, postAttackDamageType);
    return RoundUp(flat + factor * postAttack);
}

float WeaponParameter::GetCooldownWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    if (upgradeItems.empty()) return coolDown;
    float cut = 0;
    for (const Shared<UpgradeItem>& item : upgradeItems) {
        // A modifier that would lengthen the cooldown is ignored, as Sum does, but the loop is
        // written out to log the running total.
        if (item->percentageCooldownMod <= 0) continue;
        cut += item->percentageCooldownMod;
        Log::Message(fmt::format("Cooldownmod: {}", cut));
    }
    // Item shares are added up and applied first, then the set's bonus is subtracted as a fixed
    // amount. For a cooldown of 10 with cuts of 0.1 and 0.05 and a set bonus of 1 the result is 10
    // * 0.85 - 1 = 7.5.
    return coolDown * (1 - cut) - SetReloadBonus(coolDown, SetBonuses(upgradeItems));
}

float WeaponParameter::GetMissChanceWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    if (upgradeItems.empty()) return missChance;
    // Only the set lowers the chance to miss, and not below 0: 0.1 less 0.15 gives 0.
    return Positive(missChance - Positive(SetBonuses(upgradeItems).missShotBonus));
}

float WeaponParameter::GetCriticalChanceWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    if (upgradeItems.empty()) return critChance;
    // A chance ends at 1, so bonuses beyond a certain critical hit are lost.
    return std::min(1.0f, critChance + Sum(upgradeItems, &UpgradeItem::percentageCritChanceMod) +
                              Positive(SetBonuses(upgradeItems).criticalHitBonus));
}

float WeaponParameter::GetCriticalDamageWithUpgradeItemBonus(const ItemList& upgradeItems) const {
    // Needs no test for an empty list, because the sum is then 0. It has no upper limit and takes
    // nothing from the set.
    return critDamageModifier + Sum(upgradeItems, &UpgradeItem::percentageCritDmgMod);
}

float WeaponParameter::CalculateParameterValueWithUpgradeItemBonus(float currentValue, float bonusFlatValue,
                                                                   float bonusPercentageValue) const {
    return (1 + bonusPercentageValue) * currentValue + bonusFlatValue;
}

int WeaponParameter::GetDamageWithSynergyAndGivenItemLvl(int synergyType, int lvl) const {
    const Bonuses set = BonusesOf(synergyType);
    const AssumedSet items = AssumeSet(synergyType, lvl);
    // The level percentage raises damage here just as it raises stamina in the hero's estimate,
    // but the flat level bonus is left out.
    const float factor = 1 + Positive(set.allDamageBonusPercent) +
                         Positive(Bonuses::damageBonuses.Of(set, damageType)) + items.levels.percentage + items.damage;
    return RoundUp(Positive(set.allDamageBonusFlat) + factor * damageValue);
}

int WeaponParameter::GetPostDamageWithSynergyAndGivenItemLvl(int synergyType, int lvl) const {
    const AssumedSet items = AssumeSet(synergyType, lvl);
    // As with worn items, the set's own bonuses do not apply to the later damage, so only the
    // assumed items raise it.
    return RoundUp((1 + items.levels.percentage + items.damage) * postAttack);
}

float WeaponParameter::GetMissChanceWithSynergyAndGivenItemLvl(int synergyType, int /*lvl*/) const {
    // The item level changes nothing here, since only the set lowers the chance to miss.
    return Positive(missChance - Positive(BonusesOf(synergyType).missShotBonus));
}

float WeaponParameter::GetCriticalChanceWithSynergyAndGivenItemLvl(int synergyType, int lvl) const {
    const AssumedSet items = AssumeSet(synergyType, lvl);
    return std::min(1.0f, critChance + Positive(BonusesOf(synergyType).criticalHitBonus) + items.levels.percentage +
                              items.critical);
}

float WeaponParameter::GetCriticalDamageWithSynergyAndGivenItemLvl(int synergyType, int lvl) const {
    const AssumedSet items = AssumeSet(synergyType, lvl);
    return critDamageModifier + items.levels.percentage + items.critical;
}

float WeaponParameter::GetCooldownWithSynergyAndGivenItemLvl(int synergyType, int lvl) const {
    return coolDown * (1 - AssumeSet(synergyType, lvl).damage) - SetReloadBonus(coolDown, BonusesOf(synergyType));
}

void WeaponParameter::SetWithUpgradeItems(const WeaponParameter& row, const ItemList& upgradeItems) {
    // Each line reads `row` and writes this object, so the order is free as long as the two are
    // different objects. Fields not named here keep their values.
    coolDown = row.GetCooldownWithUpgradeItemBonus(upgradeItems);
    critChance = row.GetCriticalChanceWithUpgradeItemBonus(upgradeItems);
    critDamageModifier = row.GetCriticalDamageWithUpgradeItemBonus(upgradeItems);
    damageValue = row.GetDamageWithUpgradeItemBonus(upgradeItems);
    missChance = row.GetMissChanceWithUpgradeItemBonus(upgradeItems);
    postAttack = row.GetPostDamageWithUpgradeItemBonus(upgradeItems);
}

void WeaponParameter::ResetWeaponParameters(Ref<HeroData> heroData, Ref<WeaponData> weaponData, int currentLvl) {
    // Takes a level from 0, as the hero's version does, and reads the weapon's row at one more.
    SetWithUpgradeItems(weaponData->parameters.At(currentLvl + 1), heroData->GetUpgradeItems());
}

void WeaponParameter::Reset(Ref<HeroData> heroData) {
    // Works on a copy, so that putting in the given hero leaves the player's own survivor
    // untouched.
    Survivor given = *PlayersSurvivor(heroData);
    given.heroData = heroData;  // a battle's copy has weapons of its own
    // Finds its weapon by address: this object must be the lastParameter inside one of the hero's
    // weapons. For a separate copy nothing matches, and the values stay as they were.
    for (const auto& [weapon, lvl] : given.GetWeapons())
        if (weapon && &weapon->lastParameter == this) return ResetWeaponParameters(heroData, weapon, lvl - 1);
}

}  // namespace GVLEngine::Data
