/*
 * Answers questions about the heroes on the roster and computes their current parameters. Some
 * lookups compare the hero's name and others the HeroData record itself, so two records with one
 * name are told apart only by the latter. InitLastParameters combines the saved levels with the
 * upgrade items and writes the results into the hero and weapon records, so it needs the levels to
 * be loaded first.
 */
#include "game/data/SurvivorsData.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/HeroData.h"
#include "game/data/WeaponData.h"
#include "game/data/items/UpgradeItemsData.h"

#include <array>
#include <utility>

namespace GVLEngine::Data {

namespace {

bool IsOwned(const Survivor& hero) { return hero.saveables.status != UnitStatus::LOCKED; }

// Matches the record itself, not its name. The test for null keeps an empty argument from matching
// a survivor that has no heroData.
Shared<Survivor> FindVery(const std::vector<Shared<Survivor>>& heroes, Ref<HeroData> heroData) {
    return FindFirst(heroes, [&](const Survivor& hero) { return heroData && hero.heroData == heroData; });
}

// With their levels.
std::array<std::pair<Ref<WeaponData>, int>, 3> WeaponsOf(const Survivor& survivor) {
    // The caller must have checked that heroData is set. A weapon in the result may still be null,
    // which the caller tests.
    const HeroData& hero = *survivor.heroData;
    const SurvivorSaveableMetaData& levels = survivor.saveables;
    return {{{hero.baseWeapon, levels.baseWeaponLvl},
             {hero.special1Weapon, levels.special1WeaponLvl},
             {hero.special2Weapon, levels.special2WeaponLvl}}};
}

}  // namespace

FIELDS(SurvivorSaveableMetaData, status, heroLvl, baseWeaponLvl, special1WeaponLvl, special2WeaponLvl, xp, xpCoinNum)
FIELDS(SurvivorDataFirestore, heroName, status, heroLvl, baseWeaponLvl, special1WeaponLvl, special2WeaponLvl, xp,
       xpCoinNum)
FIELDS(Survivor, heroData, saveables, ingameHeroObjectPrefab, flyingHeroIconPrefab, flyingPrequelCardPrefab,
       unlockUILayerPrefab, heroThumbPrefab, heroManagerBodyPrefab, detailWindowPrefab, deckViewPrefab, acquisitionType,
       dieselCost, shopWindowBG, descriptionText, special1DescriptionText, special2DescriptionText)
FIELDS(SurvivorsData, heroes)

Shared<Survivor> SurvivorsData::GetSurvivorByHeroData(Ref<HeroData> heroData) const {
    // Goes through the name, so a different HeroData record with the same name finds the survivor
    // too.
    return heroData ? GetSurvivorByHeroName(heroData->name) : nullptr;
}

Shared<Survivor> SurvivorsData::GetSurvivorByHeroName(const std::string& heroName) const {
    return FindFirst(heroes, [&](const Survivor& hero) { return hero.heroData && hero.heroData->name == heroName; });
}

Ref<HeroData> SurvivorsData::GetHeroDataByName(const std::string& heroName) const {
    const Shared<Survivor> survivor = GetSurvivorByHeroName(heroName);
    return survivor ? survivor->heroData : nullptr;
}

Ref<SceneObject> SurvivorsData::GetHeroObjectPrefabByName(const std::string& heroName) const {
    const Shared<Survivor> survivor = GetSurvivorByHeroName(heroName);
    return survivor ? survivor->ingameHeroObjectPrefab : nullptr;
}

bool SurvivorsData::CheckIfHeroIsUsable(const std::string& heroName) const {
    // Ownership is part of the search condition, so a locked entry does not end the search. An
    // unknown name gives false.
    return FindFirst(heroes, [&](const Survivor& hero) {
               return hero.heroData && hero.heroData->name == heroName && IsOwned(hero);
           }) != nullptr;
}

UnitStatus SurvivorsData::GetSurvivorStatusByHeroData(Ref<HeroData> heroData) const {
    const Shared<Survivor> survivor = FindVery(heroes, heroData);
    // A hero that is not on the roster counts as locked, so callers need no separate check for it.
    return survivor ? survivor->saveables.status : UnitStatus::LOCKED;
}

AcquisitionType SurvivorsData::GetAcquisitionType(Ref<HeroData> heroData) const {
    // Expects a hero that is on the roster; there is no fallback value as there is for the status.
    return FindVery(heroes, heroData)->acquisitionType;
}

int SurvivorsData::GetUnlockedHeroesCount() const { return CountOf(heroes, IsOwned); }

// Counts UNLOCKED_NEW_UNSEEN and UNLOCKED_NEW. With one hero in each of the four statuses this
// gives 2, while GetUnlockedHeroesCount gives 3.
int SurvivorsData::GetNewOrUnseenHeroesCount() const {
    return CountOf(heroes,
                   [](const Survivor& hero) { return IsOwned(hero) && hero.saveables.status != UnitStatus::UNLOCKED; });
}

void SurvivorsData::InitLastParameters() {
    const auto facade = Utils::DataManager::SharedInstance;
    // Without a DataManager or an inventory the item list stays empty, and the parameters are
    // still set from the levels.
    const Ref<UpgradeItemsData> inventory = facade ? facade->UpgradeItemsData() : nullptr;
    for (const Shared<Survivor>& survivor : heroes) {
        if (!survivor || !survivor->heroData) continue;
        HeroData& hero = *survivor->heroData;
        const ItemList items = inventory ? inventory->GetItemsOfHero(hero.name) : ItemList();
        const int lvl = survivor->saveables.baseWeaponLvl;
        if (!hero.characterParameters.empty())
            hero.lastCharacterParameter.SetWithUpgradeItems(hero.characterParameters.At(lvl), items);
        // The hero's items apply to all three weapons, each at its own level. The result lives in
        // the weapon record, so if two heroes share a weapon, the later one in the list determines
        // it.
        for (const auto& [weapon, weaponLvl] : WeaponsOf(*survivor))
            if (weapon && !weapon->parameters.empty())
                weapon->lastParameter.SetWithUpgradeItems(weapon->parameters.At(weaponLvl), items);
    }
}

}  // namespace GVLEngine::Data
