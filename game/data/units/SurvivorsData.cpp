/*
 * Answers questions about the hero roster and changes the player's progress on it. Lookups go two
 * ways: by the hero's name, which also finds the entry of a battle copy, or by the very object,
 * which does not. Upgrades and resets reach their entry through PlayersSurvivor, so they work on
 * the roster held by the shared DataManager, and then hand it to the save link. InitLastParameters
 * derives the run-time values from levels and equipment; the upgrade methods do not call it.
 */
#include "game/data/units/SurvivorsData.h"

#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/HeroUpgradeCostData.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::Data {

namespace {

// Every status but LOCKED counts as owned, also the ones for heroes the player has not looked at
// yet.
bool IsOwned(const Survivor& hero) { return hero.saveables.status != UnitStatus::LOCKED; }

// Matches by identity, so a battle copy with the same name is not found.
Shared<Survivor> FindVery(const std::vector<Shared<Survivor>>& heroes, Ref<HeroData> heroData) {
    // The null test keeps a null argument from matching a roster entry whose own heroData is null.
    return FindFirst(heroes, [&](const Survivor& hero) { return heroData && hero.heroData == heroData; });
}

// The after-effect counts only while the weapon's flag is on, whatever the row holds. A row with
// the right type but a damage of 0 does not count.
bool Deals(const WeaponData& weapon, int lvl, DamageType damageType) {
    const WeaponParameter& row = weapon.parameters.At(lvl);
    return (row.damageType == damageType && row.damageValue > 0) ||
           (weapon.hasPostAttackEffect && row.postAttackDamageType == damageType && row.postAttack > 0);
}

// The member pointer picks which of the three levels rises, so all weapons share one path. The
// hero must be in the roster, because the result is used untested.
void UpgradeWeapon(Ref<HeroData> heroData, int SurvivorSaveableMetaData::*lvl) {
    const Shared<Survivor> survivor = PlayersSurvivor(heroData);
    ++(survivor->saveables.*lvl);
    // Each level costs one coin, which is what ResetHero relies on when it counts the refund.
    // Money is not touched here. Saving comes last so that the level and the coin go out together.
    --survivor->saveables.xpCoinNum;
    TrySave(&SaveManagerLink::SaveSurvivorToFirestore, survivor);
}

// Only a locked hero changes, so a repeated call cannot turn an UNLOCKED hero back into a new one.
// Nothing is saved here.
void Unlock(const std::vector<Shared<Survivor>>& heroes, Ref<HeroData> heroData, UnitStatus status) {
    for (const Shared<Survivor>& survivor : heroes)
        if (survivor && heroData && survivor->heroData == heroData && !IsOwned(*survivor))
            survivor->saveables.status = status;
}

}  // namespace

// The Firestore form repeats these seven fields and adds heroName, since it has no reference to
// the hero itself.
FIELDS(SurvivorSaveableMetaData, status, heroLvl, baseWeaponLvl, special1WeaponLvl, special2WeaponLvl, xp, xpCoinNum)
FIELDS(SurvivorDataFirestore, heroName, status, heroLvl, baseWeaponLvl, special1WeaponLvl, special2WeaponLvl, xp,
       xpCoinNum)
FIELDS(Survivor, heroData, saveables, ingameHeroObjectPrefab, flyingHeroIconPrefab, flyingPrequelCardPrefab,
       unlockUILayerPrefab, heroThumbPrefab, heroManagerBodyPrefab, detailWindowPrefab, deckViewPrefab, acquisitionType,
       dieselCost, shopWindowBG, descriptionText, special1DescriptionText, special2DescriptionText)
FIELDS(SurvivorsData, heroes)

Shared<Survivor> PlayersSurvivor(Ref<HeroData> heroData) {
    return DataManager::SharedInstance->SurvivorsData()->GetSurvivorByHeroData(heroData);
}

// The order is base, special 1, special 2. A weapon may be null, which the callers test, but
// heroData must be set. The levels are copies, so writing to the result does not change the hero.
std::array<std::pair<Ref<WeaponData>, int>, 3> Survivor::GetWeapons() const {
    return {{{heroData->baseWeapon, saveables.baseWeaponLvl},
             {heroData->special1Weapon, saveables.special1WeaponLvl},
             {heroData->special2Weapon, saveables.special2WeaponLvl}}};
}

Shared<Survivor> SurvivorsData::GetSurvivorByHeroData(Ref<HeroData> heroData) const {
    return heroData ? GetSurvivorByHeroName(heroData->name) : nullptr;
}

Shared<Survivor> SurvivorsData::GetSurvivorByHeroName(const std::string& heroName) const {
    return FindFirst(heroes, [&](const Survivor& hero) { return hero.heroData && hero.heroData->name == heroName; });
}

// Given the name of a battle copy, this yields the roster's own hero object, or null for an
// unknown name.
Ref<HeroData> SurvivorsData::GetHeroDataByName(const std::string& heroName) const {
    const Shared<Survivor> survivor = GetSurvivorByHeroName(heroName);
    return survivor ? survivor->heroData : nullptr;
}

Ref<SceneObject> SurvivorsData::GetHeroObjectPrefabByName(const std::string& heroName) const {
    const Shared<Survivor> survivor = GetSurvivorByHeroName(heroName);
    return survivor ? survivor->ingameHeroObjectPrefab : nullptr;
}

bool SurvivorsData::CheckIfHeroIsUsable(const std::string& heroName) const {
    return HasAny(heroes, [&](const Survivor& hero) {
        return hero.heroData && hero.heroData->name == heroName && IsOwned(hero);
    });
}

// A hero that is null or not in the roster reads as LOCKED.
UnitStatus SurvivorsData::GetSurvivorStatusByHeroData(Ref<HeroData> heroData) const {
    const Shared<Survivor> survivor = FindVery(heroes, heroData);
    return survivor ? survivor->saveables.status : UnitStatus::LOCKED;
}

AcquisitionType SurvivorsData::GetAcquisitionType(Ref<HeroData> heroData) const {
    return FindVery(heroes, heroData)->acquisitionType;
}

int SurvivorsData::GetUnlockedHeroesCount() const { return CountOf(heroes, IsOwned); }

// Counts owned heroes that have not yet reached plain UNLOCKED.
int SurvivorsData::GetNewOrUnseenHeroesCount() const {
    return CountOf(heroes,
                   [](const Survivor& hero) { return IsOwned(hero) && hero.saveables.status != UnitStatus::UNLOCKED; });
}

// Each weapon is judged alone against the full purse, so the result is not how many upgrades can
// be bought together. With 500 money, one coin and three weapons priced at 200 each, it is 3.
int SurvivorsData::GetAvailableUpgradeCount() const {
    const Ref<DataManager> records = DataManager::SharedInstance;
    const int money = records->PlayerData()->saveables.moneyNum;
    const LevelTable<int>& prices = records->HeroUpgradeCostData()->upgradeCost;
    int count = 0;
    for (const Shared<Survivor>& survivor : heroes) {
        // An upgrade takes a coin, so a hero without one adds nothing, however much money there
        // is.
        if (!survivor || !survivor->heroData || survivor->saveables.xpCoinNum <= 0) continue;
        // The level must be below the number of rows: with 10 rows, level 9 can still rise and
        // level 10 cannot. This is tested before the price is looked up, and a price equal to the
        // money is affordable.
        for (const auto& [weapon, lvl] : survivor->GetWeapons())
            if (weapon && lvl < std::ssize(weapon->parameters) && prices.At(lvl) <= money) ++count;
    }
    return count;
}

bool SurvivorsData::AreThereHeroWithDamageType(DamageType damageType) const {
    for (const Shared<Survivor>& survivor : heroes) {
        // heroData has to be tested before GetWeapons, which dereferences it.
        if (!survivor || !survivor->heroData || !IsOwned(*survivor)) continue;
        for (const auto& [weapon, lvl] : survivor->GetWeapons())
            if (weapon && Deals(*weapon, lvl, damageType)) return true;
    }
    return false;
}

void SurvivorsData::SetSurvivorStatusByHeroData(Ref<HeroData> heroData, UnitStatus status) {
    if (const Shared<Survivor> survivor = FindVery(heroes, heroData)) survivor->saveables.status = status;
    if (const Shared<Survivor> survivor = GetSurvivorByHeroData(heroData))
        TrySave(&SaveManagerLink::SaveSurvivorToFirestore, survivor);
}

void SurvivorsData::UpgradeBaseWeaponLvl(Ref<HeroData> heroData) {
    UpgradeWeapon(heroData, &SurvivorSaveableMetaData::baseWeaponLvl);
}

void SurvivorsData::UpgradeSpecial1WeaponLvl(Ref<HeroData> heroData) {
    UpgradeWeapon(heroData, &SurvivorSaveableMetaData::special1WeaponLvl);
}

void SurvivorsData::UpgradeSpecial2WeaponLvl(Ref<HeroData> heroData) {
    UpgradeWeapon(heroData, &SurvivorSaveableMetaData::special2WeaponLvl);
}

// Undoes the upgrades of all three weapons and returns the coins to the hero. The money spent is
// not given back, and heroLvl and xp stay.
int SurvivorsData::ResetHero(Ref<HeroData> heroData) {
    const Shared<Survivor> survivor = PlayersSurvivor(heroData);
    SurvivorSaveableMetaData& levels = survivor->saveables;
    // Levels start at 1, so the 3 takes off the levels that were never paid for. Levels 4, 2 and 1
    // give 7 - 3 = 4 coins. This must be computed before the next line sets the levels back.
    const int coins = levels.baseWeaponLvl + levels.special1WeaponLvl + levels.special2WeaponLvl - 3;
    levels.baseWeaponLvl = levels.special1WeaponLvl = levels.special2WeaponLvl = 1;
    levels.xpCoinNum += coins;
    TrySave(&SaveManagerLink::SaveSurvivorToFirestore, survivor);
    return coins;
}

void SurvivorsData::SetHeroToWaitForUnlockState(Ref<HeroData> heroData) {
    Unlock(heroes, heroData, UnitStatus::UNLOCKED_NEW_UNSEEN);
}

void SurvivorsData::SetHeroToWaitForSeenUnlockState(Ref<HeroData> heroData) {
    Unlock(heroes, heroData, UnitStatus::UNLOCKED_NEW);
}

// Starts from the table rows and not from the earlier run-time values, so running it again does
// not add the equipment twice.
void SurvivorsData::InitLastParameters() {
    for (const Shared<Survivor>& survivor : heroes) {
        if (!survivor || !survivor->heroData) continue;
        HeroData& hero = *survivor->heroData;
        const ItemList items = hero.GetUpgradeItems();
        // The hero's own row follows the base weapon's level, not heroLvl.
        const int lvl = survivor->saveables.baseWeaponLvl;
        if (!hero.characterParameters.empty())
            hero.lastCharacterParameter.SetWithUpgradeItems(hero.characterParameters.At(lvl), items);
        for (const auto& [weapon, weaponLvl] : survivor->GetWeapons())
            if (weapon && !weapon->parameters.empty())
                weapon->lastParameter.SetWithUpgradeItems(weapon->parameters.At(weaponLvl), items);
    }
}

}  // namespace GVLEngine::Data
