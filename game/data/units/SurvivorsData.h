#pragma once
#include "game/data/Common.h"
#include "game/data/UnitStatus.h"

#include <array>
#include <utility>

namespace GVLEngine::Data {

enum class DamageType;
struct HeroData;
struct WeaponData;

struct SurvivorSaveableMetaData {
    UnitStatus status{};
    int heroLvl = 1;
    int baseWeaponLvl = 1, special1WeaponLvl = 1, special2WeaponLvl = 1;
    int xp = 0;
    int xpCoinNum = 0;
    DESCRIBED
};

struct SurvivorDataFirestore {
    std::string heroName;
    UnitStatus status{};
    int heroLvl = 0, baseWeaponLvl = 0, special1WeaponLvl = 0, special2WeaponLvl = 0;
    int xp = 0;
    int xpCoinNum = 0;
    DESCRIBED
};

// A hero of the roster, with the player's progress on it.
struct Survivor {
    Ref<HeroData> heroData;
    SurvivorSaveableMetaData saveables;
    Ref<SceneObject> ingameHeroObjectPrefab, flyingHeroIconPrefab, flyingPrequelCardPrefab, unlockUILayerPrefab,
        heroThumbPrefab, heroManagerBodyPrefab, detailWindowPrefab, deckViewPrefab;
    AcquisitionType acquisitionType{};
    int dieselCost = 0;
    Ref<Picture> shopWindowBG;
    std::string descriptionText, special1DescriptionText, special2DescriptionText;

    std::array<std::pair<Ref<WeaponData>, int>, 3> GetWeapons() const;  // with their levels
    DESCRIBED
};

// The player's own entry, also for a battle copy of the hero.
Shared<Survivor> PlayersSurvivor(Ref<HeroData> heroData);

struct SurvivorsData : Record {
    std::vector<Shared<Survivor>> heroes;

    // ---- by the hero's name, so that a battle copy finds its hero
    Shared<Survivor> GetSurvivorByHeroData(Ref<HeroData> heroData) const;
    Shared<Survivor> GetSurvivorByHeroName(const std::string& heroName) const;
    Ref<HeroData> GetHeroDataByName(const std::string& heroName) const;
    Ref<SceneObject> GetHeroObjectPrefabByName(const std::string& heroName) const;
    bool CheckIfHeroIsUsable(const std::string& heroName) const;
    // ---- by the very object
    UnitStatus GetSurvivorStatusByHeroData(Ref<HeroData> heroData) const;
    AcquisitionType GetAcquisitionType(Ref<HeroData> heroData) const;  // the hero must be in the roster

    int GetUnlockedHeroesCount() const;
    int GetNewOrUnseenHeroesCount() const;
    int GetUnlockedFreeHeroesCount() const { return GetUnlockedHeroesCount(); }
    int GetNewOrUnseenFreeHeroesCount() const { return GetNewOrUnseenHeroesCount(); }
    int GetAvailableUpgradeCount() const;
    bool AreThereHeroWithDamageType(DamageType damageType) const;

    // ---- changes that save the hero
    void SetSurvivorStatusByHeroData(Ref<HeroData> heroData, UnitStatus status);
    void UpgradeBaseWeaponLvl(Ref<HeroData> heroData);
    void UpgradeSpecial1WeaponLvl(Ref<HeroData> heroData);
    void UpgradeSpecial2WeaponLvl(Ref<HeroData> heroData);
    int ResetHero(Ref<HeroData> heroData);  // the coins given back
    // ---- changes whose callers save
    void SetHeroToWaitForUnlockState(Ref<HeroData> heroData);
    void SetHeroToWaitForSeenUnlockState(Ref<HeroData> heroData);

    // Fills the run-time copies of all heroes and weapons from their rows, levels and equipment.
    void InitLastParameters();
    DESCRIBED
};

}  // namespace GVLEngine::Data
