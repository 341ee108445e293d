/*
 * Holds the modifiers of an item as a table, so that code can loop over them, draw them by group
 * and number or find them by name instead of spelling out each field. Both searches go through
 * FindRow and return a pointer into the constant table, which the caller must not free.
 */
#include "game/data/items/UpgradeItemModifier.h"

#include <fmt/format.h>

#include <algorithm>

namespace GVLEngine::Data {

using enum ModifierGroup;
using enum DamageType;
using enum UpgradeItemType;

// Makes the name and the pointer from one word, so that they can't differ.
#define MOD(field) #field, &UpgradeItemModifiers::field

// A number means the same damage type in the three groups of seven: 6 is cold and 7 electric, also
// in RESIST, where those two rows stand the other way round. A row too few would still compile and
// leave a zeroed one, with a null name, at the end.
const std::array<UpgradeItemModifier, 26> upgradeItemModifiers{{
    {MOD(flatHpMod), FLAT_HP, 1, ULTIMATE, Hygienic, '+', "Health: "},
    {MOD(percentageHpMod), PERCENTAGE_HP, 1, ULTIMATE, Relic, '+', "Health: "},
    {MOD(percentageCooldownMod), COOLDOWN, 1, ULTIMATE, Relic, '-', "Cooldown: "},
    {MOD(percentageHitDmgMod), PERCENTAGE_DAMAGE, 1, HIT_DAMAGE, Heavy_Weapon, '+', "Hit Damage: "},
    {MOD(percentageBulletDmgMod), PERCENTAGE_DAMAGE, 2, BULLET_DAMAGE, Heavy_Weapon, '+', "Bullet Damage: "},
    {MOD(percentageFireDmgMod), PERCENTAGE_DAMAGE, 3, FIRE_DAMAGE, Heavy_Weapon, '+', "Fire Damage: "},
    {MOD(percentageExplosionDmgMod), PERCENTAGE_DAMAGE, 4, EXPLOSION_DAMAGE, Heavy_Weapon, '+', "Explosion Damage: "},
    {MOD(percentagePoisonDmgMod), PERCENTAGE_DAMAGE, 5, POISON_DAMAGE, Heavy_Weapon, '+', "Poison Damage: "},
    {MOD(percentageColdDmgMod), PERCENTAGE_DAMAGE, 6, COLD_DAMAGE, Heavy_Weapon, '+', "Cold Damage: "},
    {MOD(percentageElectricDmgMod), PERCENTAGE_DAMAGE, 7, ELECTRIC_DAMAGE, Heavy_Weapon, '+', "Electric Damage: "},
    {MOD(flatHitDmgMod), FLAT_DAMAGE, 1, HIT_DAMAGE, Light_Weapon, '+', "Hit Damage: "},
    {MOD(flatBulletDmgMod), FLAT_DAMAGE, 2, BULLET_DAMAGE, Light_Weapon, '+', "Bullet Damage: "},
    {MOD(flatFireDmgMod), FLAT_DAMAGE, 3, FIRE_DAMAGE, Light_Weapon, '+', "Fire Damage: "},
    {MOD(flatExplosionDmgMod), FLAT_DAMAGE, 4, EXPLOSION_DAMAGE, Light_Weapon, '+', "Explosion Damage: "},
    {MOD(flatPoisonDmgMod), FLAT_DAMAGE, 5, POISON_DAMAGE, Light_Weapon, '+', "Poison Damage: "},
    {MOD(flatColdDmgMod), FLAT_DAMAGE, 6, COLD_DAMAGE, Light_Weapon, '+', "Cold Damage: "},
    {MOD(flatElectricDmgMod), FLAT_DAMAGE, 7, ELECTRIC_DAMAGE, Light_Weapon, '+', "Electric Damage: "},
    {MOD(percentageCritChanceMod), CRIT_CHANCE, 1, ULTIMATE, Heavy_Weapon, '+', "Critical Chance: "},
    {MOD(percentageCritDmgMod), CRIT_DAMAGE, 1, ULTIMATE, Food, '+', "Critical Damage: "},
    {MOD(hitResistMod), RESIST, 1, HIT_DAMAGE, Shield, '+', "Hit Resist: "},
    {MOD(bulletResistMod), RESIST, 2, BULLET_DAMAGE, Shield, '+', "Bullet Resist: "},
    {MOD(fireResistMod), RESIST, 3, FIRE_DAMAGE, Shield, '+', "Fire Resist: "},
    {MOD(explosionResistMod), RESIST, 4, EXPLOSION_DAMAGE, Shield, '+', "Explosion Resist: "},
    {MOD(poisonResistMod), RESIST, 5, POISON_DAMAGE, Shield, '+', "Poison Resist: "},
    {MOD(electricResistMod), RESIST, 7, ELECTRIC_DAMAGE, Shield, '+', "Electric Resist: "},
    {MOD(coldResistMod), RESIST, 6, COLD_DAMAGE, Shield, '+', "Cold Resist: "},
}};

#undef MOD

// The sign is not included, and a fraction is rounded to one decimal: 0.0456 gives "4.6%".
std::string UpgradeItemModifier::TextOf(float value) const {
    return IsFlat() ? fmt::format("{}", value) : fmt::format("{:.1f}%", value * 100);
}

namespace {

template <class Fits>
const UpgradeItemModifier* FindRow(Fits fits) {
    const auto found = std::find_if(upgradeItemModifiers.begin(), upgradeItemModifiers.end(), fits);
    return found == upgradeItemModifiers.end() ? nullptr : &*found;
}

}  // namespace

// Compares the whole name, case included; the "" that a RerollScreen may return finds no row.
const UpgradeItemModifier* FindModifier(std::string_view name) {
    return FindRow([&](const UpgradeItemModifier& row) { return row.name == name; });
}

// Number 2 exists only in the groups of seven, by which TryDrawModifier tells them from the groups
// with a single modifier.
const UpgradeItemModifier* FindModifier(ModifierGroup group, int number) {
    return FindRow([&](const UpgradeItemModifier& row) { return row.group == group && row.number == number; });
}

}  // namespace GVLEngine::Data
