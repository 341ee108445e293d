/*
 * Turns one level of a hero's or a weapon's table into rows on a StatSheet. A Writer joins the
 * table and the level with the record of what was last shown, and its helpers decide whether a
 * stat gets a row, what the next level brings and how far the figure has moved. Both entry points
 * only add rows, so the caller clears the sheet first, and the level has to lie within the table,
 * counted from 1.
 */
#include "game/meta/heroes/roster/SkillSheet.h"

#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"
#include "game/meta/heroes/StatSheet.h"

namespace GVLEngine::LocationStage::Heroes {

namespace {

using Data::CharacterParameter;
using Data::DamageType;
using Data::ItemList;
using W = Data::WeaponParameter;

enum Unit { Plain, Percent };

// By damage type.
constexpr const char* damageNames[] = {"Bullet", "Melee", "Explosion", "Fire", "Electric", "Cold", "Poison"};

// ULTIMATE has no name in the table, so callers leave it out before they ask.
std::string NameOf(DamageType type) { return damageNames[static_cast<int>(type)]; }

// Writes the rows of one level table.
template <class Parameter>
struct Writer {
    StatSheet& sheet;
    const Data::LevelTable<Parameter>& table;
    int level;
    // Refers to the record kept by the hero or weapon, so even a const Writer changes it, and it
    // outlives the drawing.
    Parameter& lastShown;

    const Parameter& Now() const { return table.At(level); }

    // A stat has its row on all levels, or on none.
    template <class Value>
    bool IsEverAboveZero(Value value) const {
        // std::invoke takes both a pointer to a field and a function of the row, so figures with
        // bonuses can be tested too.
        return std::ranges::any_of(table, [&](const Parameter& row) { return std::invoke(value, row) > 0; });
    }

    template <class Number>
    StatSheet::Row RowOf(const std::string& name, Number Parameter::* value, Unit unit) const {
        StatSheet::Row row{name, static_cast<float>(Now().*value), {}, unit == Percent};
        // On the last level there is no next value. Otherwise it is the bare table figure, without
        // what the items add.
        if (level < std::ssize(table)) row.next = static_cast<float>(table.At(level + 1).*value);
        return row;
    }

    template <class Number>
    void Add(const std::string& name, Number Parameter::* value, Unit unit = Plain) const {
        sheet.Add(RowOf(name, value, unit));
    }

    template <class Number>
    void AddIfAny(const std::string& name, Number Parameter::* value) const {
        if (IsEverAboveZero(value)) Add(name, value);
    }

    template <class Number>
    void AddWithBonus(const std::string& name, Number Parameter::* value, Number withBonus, Unit unit = Plain,
                      bool isGreaterBetter = true) const {
        StatSheet::Row row = RowOf(name, value, unit);
        row.withBonus = static_cast<float>(withBonus);
        // Stores the new figure and compares it with the one it replaces: 10 shown before and 12
        // now give a change of 2, and a second drawing gives 0. The figures include the bonus, so
        // another item can count as a change too.
        row.change = static_cast<float>(withBonus - std::exchange(lastShown.*value, withBonus));
        row.isGreaterBetter = isGreaterBetter;
        sheet.Add(row);
    }
};

void DrawHits(const Writer<W>& rows, const ItemList& items) {
    const W& now = rows.Now();
    if (rows.IsEverAboveZero(&W::damageValue) && now.damageType != DamageType::ULTIMATE)
        rows.AddWithBonus(NameOf(now.damageType) + " damage", &W::damageValue,
                          now.GetDamageWithUpgradeItemBonus(items));
    // Judged with the items' bonus, so a weapon whose table has no critical chance still gets both
    // rows when an item gives some.
    if (rows.IsEverAboveZero([&](const W& row) { return row.GetCriticalChanceWithUpgradeItemBonus(items); })) {
        rows.AddWithBonus("Critical chance", &W::critChance, now.GetCriticalChanceWithUpgradeItemBonus(items), Percent);
        rows.AddWithBonus("Critical damage", &W::critDamageModifier, now.GetCriticalDamageWithUpgradeItemBonus(items),
                          Percent);
    }
    if (rows.IsEverAboveZero(&W::missChance))
        rows.AddWithBonus("Miss chance", &W::missChance, now.GetMissChanceWithUpgradeItemBonus(items), Percent, false);
}

void DrawSupport(const Writer<W>& rows) {
    rows.AddIfAny("Heal", &W::healValue);
    rows.AddIfAny("Stun", &W::stunValue);
    rows.AddIfAny("Poison Resist Duration", &W::temporaryPoisonResistDuration);
    rows.AddIfAny("Shield Duration", &W::temporaryShieldDuration);
    // The duration alone decides on both rows, as a bonus that lasts no time has nothing to show.
    if (rows.IsEverAboveZero(&W::temporaryDamageUpDuration)) {
        rows.Add("Team Damage Bonus", &W::temporaryDamageUpMultiplier, Percent);
        rows.Add("Effect Duration", &W::temporaryDamageUpDuration);
    }
    if (rows.IsEverAboveZero(&W::temporaryMechanicSupportDuration)) {
        rows.Add("Engineering Bonus", &W::temporaryMechanicSupportMultiplier, Percent);
        rows.Add("Effect Duration", &W::temporaryMechanicSupportDuration);
    }
}

void DrawAfterEffect(const Writer<W>& rows, const ItemList& items) {
    const W& now = rows.Now();
    if (!rows.IsEverAboveZero(&W::postAttack)) return;
    // An ULTIMATE effect loses only its damage row; duration and cooldown are still listed.
    if (now.postAttackDamageType != DamageType::ULTIMATE)
        rows.AddWithBonus("Effect damage (" + NameOf(now.postAttackDamageType) + ")", &W::postAttack,
                          now.GetPostDamageWithUpgradeItemBonus(items));
    rows.Add("Effect duration", &W::postAttackDuration);
    rows.Add("Effect cooldown", &W::postAttackReloadTime);
}

}  // namespace

void DrawCharacterParameters(StatSheet& sheet, int level, Data::HeroData& hero, const ItemList& items) {
    using enum DamageType;
    const Writer<CharacterParameter> rows{sheet, hero.characterParameters, level, hero.lastCharacterParameter};
    rows.AddWithBonus("Health", &CharacterParameter::stamina, rows.Now().GetStaminaWithUpgradeItemBonus(items));
    for (const DamageType type :
         {BULLET_DAMAGE, COLD_DAMAGE, ELECTRIC_DAMAGE, EXPLOSION_DAMAGE, FIRE_DAMAGE, HIT_DAMAGE, POISON_DAMAGE}) {
        // The same function tests all levels and gives the present figure, so a resistance that
        // only begins on a later level is already listed.
        const auto withBonus = [&](const CharacterParameter& row) {
            return row.GetResistWithUpgradeItemBonus(type, items);
        };
        if (rows.IsEverAboveZero(withBonus))
            rows.AddWithBonus(NameOf(type) + " Resist", CharacterParameter::resists.fields[static_cast<int>(type)],
                              withBonus(rows.Now()), Percent);
    }
}

void DrawWeaponParameters(StatSheet& sheet, int level, Data::WeaponData& weapon, const ItemList& items) {
    const Writer<W> rows{sheet, weapon.parameters, level, weapon.lastParameter};
    DrawHits(rows, items);
    DrawSupport(rows);
    rows.AddWithBonus("Cooldown", &W::coolDown, rows.Now().GetCooldownWithUpgradeItemBonus(items), Plain, false);
    rows.AddIfAny("Area of effect", &W::aoe);
    DrawAfterEffect(rows, items);
}

}  // namespace GVLEngine::LocationStage::Heroes
