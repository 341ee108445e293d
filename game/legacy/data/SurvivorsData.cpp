/*
 * Finds heroes in the roster, counts them by status and moves them on from LOCKED. Entries are
 * matched either by the hero's name or by the identical HeroData reference, and the two can give
 * different answers when definitions share a name. Setting a status directly also tries to save,
 * whereas the step to WAIT_FOR_UNLOCK shows an achievement and calls no save itself.
 */
#include "game/legacy/data/SurvivorsData.h"

#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/ServiceLinks.h"
#include "game/data/units/HeroData.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::Data::Deprecated {

using enum SurvivorStatus;

namespace {

// The first text must equal the name in HeroData exactly; heroes not listed here have no
// achievement.
constexpr std::pair<std::string_view, const char*> achievementOfHero[] = {
    {"Aiden", "The last ninja"},        {"Mason", "S.t.a.l.k.e.r."},          {"Derrick", "Backdraft"},
    {"Marty", "Like a time traveller"}, {"Roger", "Guardians of the street"},
};

// An entry without a definition matches no name, not even an empty one.
bool IsNamed(const Survivor& hero, const std::string& name) { return hero.heroData && hero.heroData->name == name; }

// The null test matters: without it, a null argument would match an entry whose own definition is
// missing.
Shared<Survivor> FindVery(const std::vector<Shared<Survivor>>& heroes, Ref<HeroData> heroData) {
    return FindFirst(heroes, [&](const Survivor& hero) { return heroData && hero.heroData == heroData; });
}

void ShowAchievementOf(const HeroData& hero) {
    if (!HasAchievementsManager()) return;
    for (const auto& [name, achievement] : achievementOfHero)
        if (name == hero.name) ShowAchievementOnce(achievement);
}

}  // namespace

ENUM(SurvivorStatus, LOCKED, WAIT_FOR_UNLOCK, UNLOCKED_NEW, UNLOCKED)
FIELDS(Survivor, heroData, status, heroLvl, baseWeaponLvl, special1WeaponLvl, special2WeaponLvl, xp, xpCoinNum,
       ingameHeroObjectPrefab)
FIELDS(SurvivorsData, heroes)

int SurvivorsData::GetUnlockedHeroesCount() const {
    // WAIT_FOR_UNLOCK counts here too, though CheckIfHeroIsUsable refuses it: LOCKED,
    // WAIT_FOR_UNLOCK and UNLOCKED give 2, with one usable hero.
    return CountOf(heroes, [](const Survivor& hero) { return hero.status != LOCKED; });
}

int SurvivorsData::GetNewOrUnseenHeroesCount() const {
    return CountOf(heroes,
                   [](const Survivor& hero) { return hero.status == WAIT_FOR_UNLOCK || hero.status == UNLOCKED_NEW; });
}

Shared<Survivor> SurvivorsData::GetSurvivorByName(const std::string& name) const {
    return FindFirst(heroes, [&](const Survivor& hero) { return IsNamed(hero, name); });
}

Shared<Survivor> SurvivorsData::GetSurvivorByHeroData(Ref<HeroData> heroData) const {
    // Goes by name, so it also finds an entry that holds another definition with the same name.
    return heroData ? GetSurvivorByName(heroData->name) : nullptr;
}

Ref<HeroData> SurvivorsData::GetHeroDataByName(const std::string& name) const {
    const Shared<Survivor> hero = GetSurvivorByName(name);
    return hero ? hero->heroData : nullptr;
}

Ref<SceneObject> SurvivorsData::GetHeroObjectPrefabByName(const std::string& name) const {
    const Shared<Survivor> hero = GetSurvivorByName(name);
    return hero ? hero->ingameHeroObjectPrefab : nullptr;
}

bool SurvivorsData::CheckIfHeroIsUsable(const std::string& name) const {
    // One usable entry of that name is enough, even if an earlier one is still locked.
    return HasAny(heroes, [&](const Survivor& hero) {
        return IsNamed(hero, name) && (hero.status == UNLOCKED_NEW || hero.status == UNLOCKED);
    });
}

SurvivorStatus SurvivorsData::GetSurvivorStatusByHeroData(Ref<HeroData> heroData) const {
    const Shared<Survivor> hero = FindVery(heroes, heroData);
    // A hero who is not in the roster reads as LOCKED.
    return hero ? hero->status : LOCKED;
}

void SurvivorsData::SetSurvivorStatusByHeroData(Ref<HeroData> heroData, SurvivorStatus status) {
    if (const Shared<Survivor> hero = FindVery(heroes, heroData)) hero->status = status;
    TrySave(&GVLEngine::SaveGame::GameSaveManager::SaveSurvivorDataToFirestore);
}

void SurvivorsData::SetHeroToWaitForUnlockState(Ref<HeroData> heroData) {
    for (const Shared<Survivor>& hero : heroes) {
        // Only LOCKED entries move on, so a repeated call neither sets an unlocked hero back nor
        // asks for the achievement again. Unlike the lookups, this handles every matching entry.
        if (!hero || !heroData || hero->heroData != heroData || hero->status != LOCKED) continue;
        hero->status = WAIT_FOR_UNLOCK;
        ShowAchievementOf(*heroData);
    }
}

}  // namespace GVLEngine::Data::Deprecated
