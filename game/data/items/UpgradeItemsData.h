#pragma once
#include "game/data/LevelTable.h"
#include "game/data/items/ItemList.h"
#include "game/data/items/UpgradeItem.h"

namespace GVLEngine::Data {

class RerollScreen;
struct HeroData;
struct UpgradeItemSynergyTypeObject;

// What item levels add to flat modifiers and to the others.
struct LvlBonus {
    int flat = 0;
    float percentage = 0;
};

struct UpgradeItemsSaveableMetaData {
    ItemList upgradeItems;  // in the order added
    DESCRIBED
};

// The player's equipment, and the maker of every item.
struct UpgradeItemsData : Record {
    UpgradeItemsSaveableMetaData saveable;
    // The ranges of new modifiers, by tier.
    LevelTable<float> flatMinValues{5, 13, 20, 26, 40};
    LevelTable<float> flatMaxValues{15, 23, 30, 46, 60};
    LevelTable<float> percentageMinValues{0.01f, 0.028f, 0.043f, 0.058f, 0.073f};
    LevelTable<float> percentageMaxValues{0.03f, 0.045f, 0.06f, 0.075f, 0.09f};

    Shared<UpgradeItem> GenerateUpgradeItem(UpgradeItemSynergyType synergy, bool addToInventory);
    Shared<UpgradeItem> GenerateUpgradeItem(UpgradeItemRarity rarity, bool addToInventory);
    int GenerateRandomFlatMod(int tier) const;
    float GenerateRandomPercentageMod(int tier) const;
    static int CalculateTier(UpgradeItemRarity rarity);
    bool TryAddSecondaryParameter(UpgradeItem& item) const;

    void RerollAParameter(Shared<UpgradeItem> item, RerollScreen& screen, const std::string& parameterName);
    // The item must be in the inventory. Saves nothing.
    Shared<UpgradeItem> RerollItemInCollectionAndKeepItsLvl(Shared<UpgradeItem> item, int valueFlat,
                                                            float valuePercent, RerollScreen& screen);
    Shared<UpgradeItem> ReRollItemAndResetItsLvl(Shared<UpgradeItem> item) const;
    static void IncrementPropertyByName(UpgradeItem& item, const std::string& propertyName, int valueFlat,
                                        float valuePercent);

    void AddToInventory(Shared<UpgradeItem> item);
    int GetNewCount() const;
    ItemList GetItemsOfHero(const std::string& heroName) const;  // in inventory order
    // For item levels 1 to 15; else 0.
    static int GetLvlFlatBonus(int lvl);
    static float GetLvlPercentageBonus(int lvl);
    // Of the `count` levels above `lvl`.
    static LvlBonus SumOfLvlBonuses(int lvl, int count);

    bool IsSynergyWorks(Ref<HeroData> heroData) const;  // an item of each type, whatever their synergy types
    bool IsSynergyWorks(const ItemList& upgradeItems) const;
    Shared<UpgradeItemSynergyTypeObject> GetSynergyTypeOfHero(Ref<HeroData> heroData) const;
    static void AssignNewUID(UpgradeItem& item);
    static void Reset(UpgradeItem& item) { AssignNewUID(item); }
    DESCRIBED
};

}  // namespace GVLEngine::Data
