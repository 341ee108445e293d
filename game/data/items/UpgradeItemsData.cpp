/*
 * Generates equipment by chance, rerolls it and keeps the player's collection. A new item goes
 * from DrawKind through MakeItem, which sets the tier, to DrawModifiers, which draws a main
 * modifier for the item type and then secondary ones from groups still free; AddToInventory puts
 * it into saveable.upgradeItems and saves it. Rerolls exchange one modifier, replace an owned item
 * in place or return a changed copy. The worn set is worked out from the owner names at each
 * request, so there is no second list to keep in step.
 */
#include "game/data/items/UpgradeItemsData.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/RecordCheck.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/daily/RandomChoice.h"
#include "game/data/items/RerollScreen.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemModifier.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/HeroData.h"

#include <cmath>
#include <cstdio>
#include <iterator>
#include <stdexcept>

namespace GVLEngine::Data {

using enum ModifierGroup;

FIELDS(UpgradeItemsSaveableMetaData, upgradeItems)
FIELDS(UpgradeItemsData, saveable, flatMinValues, flatMaxValues, percentageMinValues, percentageMaxValues)

namespace {

// The upper bound of Random::Int is excluded: 3 or 4 here, 1 to 7 in DrawNumber.
int DrawSecondaryCount() { return Random::Int(3, 5); }
int DrawNumber() { return Random::Int(1, 8); }  // of a modifier in a group of seven

// A kind of the catalogue whose field has that value.
template <class Wanted>
Shared<UpgradeItemMetaData> DrawKind(Wanted UpgradeItemMetaData::*field, Wanted wanted) {
    std::vector<Shared<UpgradeItemMetaData>> kinds;
    for (const auto& kind : DataManager::SharedInstance->UpgradeItemMetaListData()->upgradeItemMetaDataList)
        if (kind && (*kind).*field == wanted) kinds.push_back(kind);
    if (kinds.empty()) {
        const auto value = static_cast<std::int64_t>(wanted);
        throw std::runtime_error(fmt::format("The catalogue of equipment has nothing of the kind {} ({}).", value,
                                             engine::EnumNames::NameOf(typeid(Wanted), value)));
    }
    return GetRandomElement(kinds);
}

void DrawModifier(const UpgradeItemsData& data, UpgradeItem& item, ModifierGroup group, int number = 1) {
    // Group and number must name an existing row, as the pointer isn't tested. The tier picks the
    // range, so it has to be set before. An old value is overwritten, not added to.
    const UpgradeItemModifier& modifier = *FindModifier(group, number);
    item.*modifier.field =
        modifier.IsFlat() ? data.GenerateRandomFlatMod(item.tier) : data.GenerateRandomPercentageMod(item.tier);
}

// Fails when the item has a modifier of the group.
bool TryDrawModifier(const UpgradeItemsData& data, UpgradeItem& item, ModifierGroup group) {
    // A group without a number 2 has a single modifier, so no number is drawn for it.
    const bool isSingle = !FindModifier(group, 2);
    for (const UpgradeItemModifier& modifier : upgradeItemModifiers) {
        const float value = item.*modifier.field;
        // One modifier blocks its whole group: with 0.05 fire resist no other resist can be drawn.
        if (modifier.group == group && (isSingle ? value > 0 : value != 0)) return false;
    }
    DrawModifier(data, item, group, isSingle ? 1 : DrawNumber());
    return true;
}

// The cases must agree with mainOf in the modifier table, by which
// RerollItemInCollectionAndKeepItsLvl picks the modifiers to raise. Both numbers come from the
// callers for every item type, though only Light_Weapon and Shield use them.
void DrawMainModifier(const UpgradeItemsData& data, UpgradeItem& item, int flatDamageNumber, int resistNumber) {
    switch (item.itemType) {
        case UpgradeItemType::Hygienic: return DrawModifier(data, item, FLAT_HP);
        case UpgradeItemType::Food: return DrawModifier(data, item, CRIT_DAMAGE);
        case UpgradeItemType::Light_Weapon: return DrawModifier(data, item, FLAT_DAMAGE, flatDamageNumber);
        case UpgradeItemType::Shield: return DrawModifier(data, item, RESIST, resistNumber);
        case UpgradeItemType::Heavy_Weapon:
            if (Random::Int(1, 3) == 2) return DrawModifier(data, item, CRIT_CHANCE);
            return DrawModifier(data, item, PERCENTAGE_DAMAGE, DrawNumber());
        case UpgradeItemType::Relic: return DrawModifier(data, item, Random::Int(1, 3) == 2 ? COOLDOWN : PERCENTAGE_HP);
    }
}

// For an item without any.
void DrawModifiers(const UpgradeItemsData& data, UpgradeItem& item, int secondaryCount, int flatDamageNumber,
                   int resistNumber) {
    // The main modifier goes first, while its group is still free; a secondary one drawn earlier
    // could be overwritten by it or end up beside it in the same group.
    DrawMainModifier(data, item, flatDamageNumber, resistNumber);
    // Only successes count; a taken group leads to another draw. The main modifier and at most
    // four secondary ones need five of the eight groups, so a free one remains.
    while (secondaryCount > 0)
        if (data.TryAddSecondaryParameter(item)) --secondaryCount;
}

Shared<UpgradeItem> MakeItem(const UpgradeItemMetaData& kind, UpgradeItemRarity rarity) {
    const auto item = New<UpgradeItem>();
    item->synergyType = kind.synergyType;
    item->itemType = kind.type;
    item->tier = UpgradeItemsData::CalculateTier(rarity);
    // Replaces the default of 1, so that a new item starts at the lowest level, shown as 1.
    item->changeables.lvlCurrent = 0;
    UpgradeItemsData::AssignNewUID(*item);
    return item;
}

void Raise(UpgradeItem& item, const UpgradeItemModifier& modifier, int valueFlat, float valuePercent) {
    item.*modifier.field += modifier.IsFlat() ? valueFlat : valuePercent;
}

// The first item of each type that the hero wears.
ItemList SlotsOf(const ItemList& itemsOfHero) {
    // There are six item types, so the result has at most six items. The order of the given list
    // decides which of two items of one type counts.
    ItemList slots;
    for (const Shared<UpgradeItem>& item : itemsOfHero)
        if (!FindFirst(slots, [&](const UpgradeItem& other) { return other.itemType == item->itemType; }))
            slots.push_back(item);
    return slots;
}

}  // namespace

Shared<UpgradeItem> UpgradeItemsData::GenerateUpgradeItem(UpgradeItemSynergyType synergy, bool addToInventory) {
    const auto kind = DrawKind(&UpgradeItemMetaData::synergyType, synergy);
    const auto item = MakeItem(*kind, UpgradeItemMetaListData::GetRarityOfSynergyType(synergy));
    const int flatDamageNumber = DrawNumber();
    const int resistNumber = DrawNumber();
    DrawModifiers(*this, *item, DrawSecondaryCount(), flatDamageNumber, resistNumber);
    if (addToInventory) AddToInventory(item);
    return item;
}

// Draws in another order than the form above.
Shared<UpgradeItem> UpgradeItemsData::GenerateUpgradeItem(UpgradeItemRarity rarity, bool addToInventory) {
    // Draws the kind, the secondary count, the flat damage number and the resist number; the other
    // form draws the count after both numbers. From the same random sequence, another order would
    // make other items.
    const auto item = MakeItem(*DrawKind(&UpgradeItemMetaData::rarity, rarity), rarity);
    const int secondaryCount = DrawSecondaryCount();
    const int flatDamageNumber = DrawNumber();
    DrawModifiers(*this, *item, secondaryCount, flatDamageNumber, DrawNumber());
    if (addToInventory) AddToInventory(item);
    return item;
}

int UpgradeItemsData::GenerateRandomFlatMod(int tier) const {
    // Flat modifiers are whole, with halves going to the even neighbour: 2.5 becomes 2 and 3.5
    // becomes 4.
    return static_cast<int>(std::lrint(Random::Float(flatMinValues.At(tier), flatMaxValues.At(tier))));
}

float UpgradeItemsData::GenerateRandomPercentageMod(int tier) const {
    return Random::Float(percentageMinValues.At(tier), percentageMaxValues.At(tier));
}

int UpgradeItemsData::CalculateTier(UpgradeItemRarity rarity) {
    // An unknown rarity gets tier 1, like COMMON; LEGENDARY, 4 in the enum, gives 5.
    const bool isKnown = rarity >= UpgradeItemRarity::COMMON && rarity <= UpgradeItemRarity::LEGENDARY;
    return isKnown ? static_cast<int>(rarity) + 1 : 1;
}

bool UpgradeItemsData::TryAddSecondaryParameter(UpgradeItem& item) const {
    // Draws one of the groups 1 to 8. On false the item is unchanged and the caller may try again.
    return TryDrawModifier(*this, item, static_cast<ModifierGroup>(Random::Int(1, 9)));
}

void UpgradeItemsData::RerollAParameter(Shared<UpgradeItem> item, RerollScreen& screen,
                                        const std::string& parameterName) {
    const int lvl = item->changeables.lvlCurrent;
    // The values are drawn before it is known which modifier is gained, so a flat one and a
    // percentage are both made and one is dropped below.
    const int flatBase = GenerateRandomFlatMod(item->tier);
    const float percentageBase = GenerateRandomPercentageMod(item->tier);
    const LvlBonus extra = SumOfLvlBonuses(lvl, lvl);
    const int flat = Random::Int(flatBase, flatBase + extra.flat);
    const float percentage = Random::Float(percentageBase, percentageBase + extra.percentage);

    const UpgradeItemModifier* gained = FindModifier(screen.GetRandomVariableNameFromNonExisting(item));
    const UpgradeItemModifier* lost = FindModifier(parameterName);
    // Tested before the payment, so a reroll that can't happen costs no points. A "" from the
    // screen ends here too.
    if (!gained || !lost) {
        Log::Error(fmt::format("The modifier '{}' of an item can't be rerolled.", parameterName));
        return;
    }
    if (!screen.TryPayRerollPoints(item->GetRerollPrice())) return screen.ShowNotEnoughRerollPointsWarning();

    for (const UpgradeItemModifier* modifier : {gained, lost}) {
        Log::Message(modifier->name);
        Log::Message(fmt::format("float {}", modifier->name));
    }
    // The text has to be made before the field goes to 0.
    const std::string oldValue = lost->TextOf((*item).*lost->field);
    (*item).*lost->field = 0;
    (*item).*gained->field = gained->IsFlat() ? flat : percentage;
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
    TrySave(&SaveManagerLink::SaveUpgradeItemWithoutDateDataToFirestore, item);
    screen.ShowRerolledItem(item, lost->name, oldValue, gained->name, fmt::format("{}", (*item).*gained->field));
}

Shared<UpgradeItem> UpgradeItemsData::RerollItemInCollectionAndKeepItsLvl(Shared<UpgradeItem> item, int valueFlat,
                                                                          float valuePercent, RerollScreen& screen) {
    // With false the new item stays out of the collection; it only supplies values for the entry
    // already there.
    const auto fresh = GenerateUpgradeItem(item->synergyType, false);
    // The item must be in the collection, because the entry found is dereferenced at once.
    const auto kept =
        FindFirst(saveable.upgradeItems, [&](const UpgradeItem& owned) { return owned.UID == item->UID; });
    // Only these three values survive the copy. The owner becomes empty, isNew true and
    // currentPoints 0, and the item type may change, since any kind of the synergy type can be
    // drawn. Writing through `kept` leaves its place in the list as it is, and others who hold the
    // item see the new values.
    fresh->UID = kept->UID;
    fresh->changeables.lvlCurrent = kept->changeables.lvlCurrent;
    fresh->changeables.isMarked = kept->changeables.isMarked;
    *kept = *fresh;
    // More than one modifier can match: a Relic with both cooldown and percentage health gets both
    // raised. The item type is the one after the copy.
    for (const UpgradeItemModifier& modifier : upgradeItemModifiers)
        if (modifier.mainOf == kept->itemType && (*kept).*modifier.field > 0)
            Raise(*kept, modifier, valueFlat, valuePercent);
    // The name "" or that of the cooldown raises nothing here, whereas the loop above does raise a
    // cooldown.
    IncrementPropertyByName(*kept, screen.GetRandomVariableNameFromExisting(kept), valueFlat, valuePercent);
    return kept;
}

Shared<UpgradeItem> UpgradeItemsData::ReRollItemAndResetItsLvl(Shared<UpgradeItem> item) const {
    const int secondaryCount = DrawSecondaryCount();
    const int flatDamageNumber = DrawNumber();
    const int resistNumber = DrawNumber();
    // The copy keeps UID, owner, mark, item type and tier; the given item and the collection stay
    // untouched.
    const auto rerolled = New<UpgradeItem>(*item);
    // Assigns to the base part alone, so the modifiers go to 0 and the rest stays. Old ones left
    // in place would block their groups in DrawModifiers.
    static_cast<UpgradeItemModifiers&>(*rerolled) = {};
    rerolled->changeables.lvlCurrent = 0;
    rerolled->changeables.isNew = true;
    rerolled->changeables.currentPoints = 0;
    DrawModifiers(*this, *rerolled, secondaryCount, flatDamageNumber, resistNumber);
    return rerolled;
}

void UpgradeItemsData::IncrementPropertyByName(UpgradeItem& item, const std::string& propertyName, int valueFlat,
                                               float valuePercent) {
    const UpgradeItemModifier* modifier = FindModifier(propertyName);
    if (modifier && modifier->group != COOLDOWN) return Raise(item, *modifier, valueFlat, valuePercent);
    std::puts("Property not found or not of a supported type.");
}

void UpgradeItemsData::AddToInventory(Shared<UpgradeItem> item) {
    // Generated items come with a UID and keep it; a later reroll in the collection finds its item
    // by it.
    if (item->UID.empty()) AssignNewUID(*item);
    saveable.upgradeItems.push_back(item);
    const auto saveManager = SaveManagerLink::SharedInstance;
    // Without a save manager the item is still in the collection, only not saved.
    if (!saveManager) return;
    if (saveManager->globalLearningData)
        saveManager->globalLearningData->LearnOnce(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_GET_FIRST_UPGRADE_ITEM);
    saveManager->SaveUpgradeItemDataToFirestore(item);
}

int UpgradeItemsData::GetNewCount() const {
    return CountOf(saveable.upgradeItems, [](const UpgradeItem& item) { return item.changeables.isNew; });
}

ItemList UpgradeItemsData::GetItemsOfHero(const std::string& heroName) const {
    ItemList items;
    // With "" this gives the items that nobody wears, in the order of the collection.
    for (const Shared<UpgradeItem>& item : saveable.upgradeItems)
        if (item && item->changeables.ownerHeroName == heroName) items.push_back(item);
    return items;
}

int UpgradeItemsData::GetLvlFlatBonus(int lvl) {
    constexpr int bonuses[] = {3, 3, 3, 3, 3, 4, 4, 5, 5, 6, 6, 6, 6, 6, 6};
    // Level 6 gives bonuses[5] = 4; below 1 and above 15 the bonus is 0. 15 is also the highest
    // value of GetMaxLvl.
    return lvl >= 1 && lvl <= std::ssize(bonuses) ? bonuses[lvl - 1] : 0;
}

float UpgradeItemsData::GetLvlPercentageBonus(int lvl) { return GetLvlFlatBonus(lvl) / 100.0f; }

LvlBonus UpgradeItemsData::SumOfLvlBonuses(int lvl, int count) {
    LvlBonus sum;
    // Starts at the level after `lvl`: from 4 with a count of 3 it adds the levels 5, 6 and 7, so
    // 3 + 4 + 4 = 11 flat and 0.11. Levels above 15 add nothing.
    for (int i = 1; i <= count; ++i) {
        sum.flat += GetLvlFlatBonus(lvl + i);
        sum.percentage += GetLvlPercentageBonus(lvl + i);
    }
    return sum;
}

bool UpgradeItemsData::IsSynergyWorks(Ref<HeroData> heroData) const {
    return IsSynergyWorks(SlotsOf(GetItemsOfHero(heroData->name)));
}

// Counts the items alone; GetSynergyTypeOfHero also compares their synergy types. After SlotsOf,
// more than 5 means that all six slots are filled.
bool UpgradeItemsData::IsSynergyWorks(const ItemList& upgradeItems) const { return upgradeItems.size() > 5; }

Shared<UpgradeItemSynergyTypeObject> UpgradeItemsData::GetSynergyTypeOfHero(Ref<HeroData> heroData) const {
    return UpgradeItemSynergyTypeListData::FindOfSet(SlotsOf(GetItemsOfHero(heroData->name)));
}

void UpgradeItemsData::AssignNewUID(UpgradeItem& item) { item.UID = Random::NewGuid(); }

static const RecordCheck<UpgradeItemsData> ranges([](const UpgradeItemsData& data, const RecordProblems& problems) {
    const std::pair<const char*, const LevelTable<float>*> tables[] = {
        {"flatMinValues", &data.flatMinValues},
        {"flatMaxValues", &data.flatMaxValues},
        {"percentageMinValues", &data.percentageMinValues},
        {"percentageMaxValues", &data.percentageMaxValues}};
    // The generators read these tables by the tier of an item, which CalculateTier keeps from 1 to
    // 5.
    for (const auto& [field, table] : tables)
        problems.Unless(table->size() == 5, field, "must have 5 entries, one for each tier");
});

}  // namespace GVLEngine::Data
