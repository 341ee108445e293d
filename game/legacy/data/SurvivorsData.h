#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {
struct HeroData;
}

namespace GVLEngine::Data::Deprecated {

enum class SurvivorStatus { LOCKED, WAIT_FOR_UNLOCK, UNLOCKED_NEW, UNLOCKED };

struct Survivor {
    Ref<HeroData> heroData;
    SurvivorStatus status{};
    int heroLvl = 1, baseWeaponLvl = 1, special1WeaponLvl = 1, special2WeaponLvl = 1;
    int xp = 0, xpCoinNum = 0;
    Ref<SceneObject> ingameHeroObjectPrefab;
    DESCRIBED
};

// The roster of the earlier game flow. What is looked for is the first one in the list, and may be absent.
struct SurvivorsData : Record {
    std::vector<Shared<Survivor>> heroes;

    int GetUnlockedHeroesCount() const;
    int GetUnlockedFreeHeroesCount() const { return GetUnlockedHeroesCount(); }
    int GetNewOrUnseenHeroesCount() const;
    int GetNewOrUnseenFreeHeroesCount() const { return GetNewOrUnseenHeroesCount(); }

    // ---- by the hero's name
    Shared<Survivor> GetSurvivorByName(const std::string& name) const;
    Shared<Survivor> GetSurvivorByHeroData(Ref<HeroData> heroData) const;
    Ref<HeroData> GetHeroDataByName(const std::string& name) const;
    Ref<SceneObject> GetHeroObjectPrefabByName(const std::string& name) const;
    bool CheckIfHeroIsUsable(const std::string& name) const;

    // ---- by the very definition
    SurvivorStatus GetSurvivorStatusByHeroData(Ref<HeroData> heroData) const;
    void SetSurvivorStatusByHeroData(Ref<HeroData> heroData, SurvivorStatus status);  // saves the live roster
    void SetHeroToWaitForUnlockState(Ref<HeroData> heroData);
    DESCRIBED
};

}  // namespace GVLEngine::Data::Deprecated
