/*
 * Describes heroes and their level rows to the data system, and checks each hero record in the
 * content. The check covers the name, speed, experience table and weapons, then uses CheckCopy to
 * compare the run-time copies, lastCharacterParameter and each weapon's lastParameter, with the
 * first rows of their tables. The hero type decides how strict that comparison is: a MECHANIC
 * needs no place in a roster, but his copies must be written out in full.
 */
#include "game/data/units/HeroData.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/RecordCheck.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/WeaponData.h"

#include <algorithm>
#include <functional>

namespace GVLEngine::Data {

ENUM(HeroType, RANGED, MEELE, MECHANIC, SUPPORT)

FIELDS(CharacterParameter, stamina, chaseRange, damageReductionMultiplier, bulletResist, hitResist, explosionResist,
       fireResist, electricResist, coldResist, poisonResist)
FIELDS(HeroData, name, heroType, memberSelectionButton, heroUIThumbOffSprite, heroUIThumbOnSprite,
       heroUISpecial1DisabledSprite, heroUISpecial2DisabledSprite, cancelUsObjectBtn, markerPortrait,
       chooseCharacterSound, moveToPositionSound, moveToActionSound, reachPositionSound, panicSound, deathSound,
       healSound, special1Sound, special2Sound, surpriseSound, collectPartsSound, completeTaskSound, repairBusSound,
       completeRepairBusSound, footStepSound, takeDamageSound, music, characterParameters, lastCharacterParameter,
       xpLevelTable, speed, baseWeapon, special1Weapon, special2Weapon, rewardPanel, managerIconSpecial1Off,
       managerIconSpecial1On, managerIconSpecial2Off, managerIconSpecial2On, perkData, enduranceSkillNameText,
       enduranceSkillMainText, enduranceSkillWarriorText, enduranceSkillMasterText)

const DamageFields<CharacterParameter> CharacterParameter::resists = {
    {&CharacterParameter::bulletResist, &CharacterParameter::hitResist, &CharacterParameter::explosionResist,
     &CharacterParameter::fireResist, &CharacterParameter::electricResist, &CharacterParameter::coldResist,
     &CharacterParameter::poisonResist}};

namespace {

bool IsInRoster(const HeroData& hero) {
    // One roster that knows the name is enough.
    for (const Ref<SurvivorsData>& roster : engine::Content::All<SurvivorsData>())
        if (roster->GetSurvivorByHeroName(hero.name)) return true;
    return false;
}

// The roster fills the run-time copies of its heroes. Everything else is copied by hand.
template <class Row>
void CheckCopy(const Row& copy, const LevelTable<Row>& rows, bool isFilled, const std::string& entry,
               const RecordProblems& problems) {
    // Without a row there is nothing to compare with, and front() below needs one.
    if (rows.empty()) return;
    const Row blank;
    // Going through the field description covers each described field of a row, so a new one is
    // checked as soon as it is listed in FIELDS.
    for (const engine::Field& field : engine::DescriptionOf<Row>().fields) {
        // Compares values in written form, so one comparison serves fields of different types.
        const auto in = [&](const Row& row) { return field.type->Write(field.In(&row), nullptr); };
        // A filled copy may leave a field at its default. With 120 stamina in the first row, a
        // copy of 0 passes here but fails for the MECHANIC, and a copy of 100 fails for both.
        if (isFilled && in(copy) == in(blank)) continue;
        problems.Unless(in(copy) == in(rows.front()), entry + "." + field.name, "must be as in the first row");
    }
}

}  // namespace

static const RecordCheck<HeroData> heroes([](const HeroData& hero, const RecordProblems& problems) {
    problems.Unless(!hero.name.empty() && hero.name.find('/') == std::string::npos, "name",
                    "must be a text without \"/\", since documents are named after it");
    problems.Unless(hero.speed > 0, "speed", "must be above 0");
    problems.Unless(static_cast<bool>(hero.heroUIThumbOffSprite), "heroUIThumbOffSprite", "is missing");
    const LevelTable<int>& xp = hero.xpLevelTable;
    // Looks for a neighbour pair that does not rise: 0, 100, 250 has none, while 0, 100, 100 is
    // caught at the second pair. An empty table also counts as rising, so the size is tested next,
    // before xp[0] is read.
    const bool isRising = std::adjacent_find(xp.begin(), xp.end(), std::greater_equal<>()) == xp.end();
    problems.Unless(isRising && xp.size() > 1 && xp[0] == 0, "xpLevelTable", "must rise from 0");
    const std::pair<const char*, Ref<WeaponData>> weapons[] = {{"baseWeapon", hero.baseWeapon},
                                                               {"special1Weapon", hero.special1Weapon},
                                                               {"special2Weapon", hero.special2Weapon}};
    const bool isFilled = hero.heroType != HeroType::MECHANIC;  // he comes with the bus, not from the roster
    problems.Unless(!isFilled || IsInRoster(hero), "(top)", "is not among the roster's heroes");
    CheckCopy(hero.lastCharacterParameter, hero.characterParameters, isFilled, "lastCharacterParameter", problems);
    for (const auto& [field, weapon] : weapons) {
        // A missing weapon and one without rows get the same message; only the missing one ends
        // the turn here, since its parameters cannot be read.
        problems.Unless(weapon && !weapon->parameters.empty(), field, "has no level");
        if (!weapon) continue;
        CheckCopy(weapon->lastParameter, weapon->parameters, isFilled, std::string(field) + ".lastParameter", problems);
    }
    // The level of the base weapon also selects the hero's row, so a base weapon with 10 levels
    // needs at least 10 hero rows.
    if (hero.baseWeapon)
        problems.Unless(hero.characterParameters.size() >= hero.baseWeapon->parameters.size(), "characterParameters",
                        "has fewer levels than the base weapon");
});

}  // namespace GVLEngine::Data
