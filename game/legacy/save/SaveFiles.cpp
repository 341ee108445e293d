/*
 * Ties the files of the old save folder to the live records they keep. Column tables pair each
 * stored member name with the way to reach its value and, for numbers, the range it may have. The
 * builders join a table with its records into a SaveFile, whose collect makes a StoredObject from
 * the records and whose apply writes such an object back into them. Plain records need only
 * ValuesFile or ListFile; the rest replace apply or supply both functions, to match rows by name
 * or to check what was read. RecordFiles lists the results in a fixed order, and needs the version
 * that VersionFile keeps.
 */
#include "game/legacy/save/SaveFiles.h"

#include "engine/core/Log.h"
#include "game/data/Find.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"
#include "game/legacy/save/Columns.h"
#include "game/legacy/save/GameSaveManager.h"

namespace GVLEngine::Deprecated::SaveGame {

namespace Old = Data::Deprecated;

namespace {

// These are limits for stored values, so raising one widens what a file may hold: three backpack
// slots allow the indexes -1 to 2, five shield slots -1 to 4.
constexpr int mostStars = 3, teamSize = 3, supportItemSlots = 3, backpackSlots = 3, shieldSlots = 5;
constexpr int premiumGasGift = 10;

// Levels count from 1, so the number of rows in the level table is also the highest level: a table
// of 5 rows gives the range 1 to 5.
Number Level(int& lvl, std::ptrdiff_t levelCount) { return {lvl, 1, levelCount}; }
// A hero may have no weapon in this place; the range then shrinks to 1 to 1, as there is no table
// to measure.
Number Level(int& lvl, Ref<Data::WeaponData> weapon) { return Level(lvl, weapon ? std::ssize(weapon->parameters) : 1); }
// Slots count from 0, and -1 is allowed below them, so the upper bound is one less than the count.
Number Slot(int& slot, int slotCount) { return {slot, -1, slotCount - 1}; }

// ---- The stored classes. Names and order of the members are fixed by the files that players have.

const Columns<SaveFileVersionFormat> versionColumns = {{"saveFileVersion", &SaveFileVersionFormat::saveFileVersion}};

// The string is the name in the file, the pointer is the field in memory. The field can be renamed
// at will, the string cannot: isUnlocked is stored as isUnlockedList.
const Columns<Old::EpisodeData> episodeColumns = {
    {"isUnlockedList", &Old::EpisodeData::isUnlocked},
    {"isUnlockedAnimationPlayedList", &Old::EpisodeData::isUnlockedAnimationPlayed},
    {"isCompletedList", &Old::EpisodeData::isCompleted},
    {"isCompletedAnimationPlayedList", &Old::EpisodeData::isCompletedAnimationPlayed},
};

// A lambda stands where a member pointer will not do: the value lies inside saveables, or it needs
// a range, as the stars do with 0 to 3.
const Columns<Data::MissionData> missionColumns = {
    {"missionStatusList", [](auto& mission) { return Named{mission.saveables.missionStatus}; }},
    {"starsEarned", [](auto& mission) { return Number{mission.saveables.starsEarned, 0, mostStars}; }},
    {"starsEarnedLatest", [](auto& mission) { return Number{mission.saveables.starsEarnedLatest, 0, mostStars}; }},
    {"completed", &Data::MissionData::completed},
    {"completeAnimationHasPlayed", [](auto& mission) { return Flag{mission.saveables.completedAnimationHasPlayed}; }},
    {"busShieldHasAlreadyFarmed", [](auto& mission) { return Flag{mission.saveables.busShieldHasAlreadyFarmed}; }},
};

const Columns<Data::MissionRewardData> rewardColumns = {
    {"rewardStatusList", [](auto& reward) { return Named{reward.saveables.status}; }},
    {"completed", [](auto& reward) { return Flag{reward.saveables.completed}; }},
};

// The macro uses the field's own name as the stored name: LESSON(shopHaveSeen) gives
// "shopHaveSeen" and a pointer to shopHaveSeen. Renaming such a field therefore changes the file
// format as well.
#define LESSON(flag) {#flag, &Old::GlobalLearningData::flag}
const Columns<Old::GlobalLearningData> learningColumns = {
    {"state", [](auto& learning) { return Named{learning.state}; }},
    LESSON(heroIntroductionWindowHaveSeen), LESSON(supportItemIntroductionHaveSeen), LESSON(firstHeroHaveGotten),
    LESSON(heroSkillUsageLearning), LESSON(secondHeroIsOnTheTeam), LESSON(firstMainMissionHasUnlocked),
    LESSON(equipMenuHaveVisited), LESSON(equipIntroductionWindowHaveSeen), LESSON(powerUpTapToShowInfoHaveLearned),
    LESSON(powerUpDragToEquipHaveLearned), LESSON(junkMarketHaveVisited), LESSON(junkMarketIntroductionWindowHaveSeen),
    LESSON(rescueMissionWindowHaveSeen), LESSON(luckyWheelHaveSeen), LESSON(shopHaveSeen), LESSON(dailyRewardHaveSeen),
    LESSON(lobbyMenuHaveVisited), LESSON(firstStoryCardVisited), LESSON(firstJunkBoxOpened),
    LESSON(firstLegendaryBoxOpened), LESSON(teamManagementHaveLearned), LESSON(firstBusShieldHasTaken),
    LESSON(garageMenuHaveVisited), LESSON(cashFarmHasVisited), LESSON(gasFarmHasVisited),
};
#undef LESSON

// The name is the key by which SurvivorsFile finds the row again. Each weapon level is bounded by
// the table of that hero's own weapon, so heroData must be set on every survivor before this table
// is used.
const Columns<Old::Survivor> survivorColumns = {
    {"name", [](auto& hero) { return Key{hero.heroData->name}; }},
    {"status", [](auto& hero) { return Named{hero.status}; }},
    {"heroLvl", [](auto& hero) { return Number{hero.heroLvl, 1}; }},  // may lie beyond a table that was shortened
    {"baseWeaponLvl", [](auto& hero) { return Level(hero.baseWeaponLvl, hero.heroData->baseWeapon); }},
    {"special1WeaponLvl", [](auto& hero) { return Level(hero.special1WeaponLvl, hero.heroData->special1Weapon); }},
    {"special2WeaponLvl", [](auto& hero) { return Level(hero.special2WeaponLvl, hero.heroData->special2Weapon); }},
    {"xp", &Old::Survivor::xp},
    {"xpCoinNum", &Old::Survivor::xpCoinNum},
};

// exactItemID has INT_MIN as its lower bound, so negative ids stay within the range.
const Columns<Data::LootContent> lootBoxColumns = {
    {"evaluationType", [](auto& box) { return Named{box.evaluationType}; }},
    {"lootBoxClass", [](auto& box) { return Named{box.lootBoxClass, "NULL"}; }},
    {"exactItemID", [](auto& box) { return Number{box.exactItemID, INT_MIN}; }},
    {"exactItemAmount", &Data::LootContent::exactItemAmount},
};

const Columns<Old::PlayerData> walletColumns = {
    {"starNum", &Old::PlayerData::starNum},
    {"gasolineNum", &Old::PlayerData::gasolineNum},
    {"moneyNum", &Old::PlayerData::moneyNum},
    {"premiumGasNum", &Old::PlayerData::premiumGasNum},
    {"dailyRewardTimePointNum", &Old::PlayerData::dailyRewardTimePointNum},
    {"firstPremiumGasGiftHasBeenGiven", &Old::PlayerData::firstPremiumGasGiftHasBeenGiven},
};

const Columns<JunkItemData> junkColumns = {{"volumen", &JunkItemData::volumen}};

const Columns<Data::PowerUpInventoryItem> powerUpColumns = {
    {"volumen", [](auto& item) { return Number{item.saveables.volumen}; }},
    {"location", [](auto& item) { return Named{item.saveables.location}; }},
    {"inventorySlotNum", [](auto& item) { return Slot(item.saveables.inventorySlotNum, backpackSlots); }},
};

// The layout of version 1. It holds no name, so a row can be matched only by its position.
const Columns<Data::EnemyEntryData> enemyColumns = {
    {"hasChecked", &Data::EnemyEntryData::hasChecked},
    {"hasDiscovered", &Data::EnemyEntryData::hasDiscovered},
};

// The layout of version 2, which adds a name to match by. An entry without enemyData gets the
// fixed key "NonEnemyPage", and the same string is handed to GetEnemyEntryByName on reading, so
// both sides must keep to it.
const Columns<Data::EnemyEntryData> enemyColumns2 = {
    {"name", [](auto& entry) { return Key{entry.enemyData ? entry.enemyData->name : "NonEnemyPage"}; }},
    {"hasChecked", &Data::EnemyEntryData::hasChecked},
    {"hasDiscovered", &Data::EnemyEntryData::hasDiscovered},
};

const Columns<Old::DeployablesData> slotCountColumns = {
    {"unlockedSlotCount", [](auto& table) { return Number{table.unlockedSlotCount, 0, supportItemSlots}; }},
};

const Columns<Old::Deployable> deployableColumns = {
    {"status", [](auto& item) { return Named{item.status}; }},
    {"lvl", [](auto& item) { return Level(item.lvl, item.deployableData->GetLevelCount()); }},
    {"isUnlockPopupOpened", &Old::Deployable::isUnlockPopupOpened},
};

const Columns<Data::BusData> busColumns = {
    {"busLevel", [](auto& bus) { return Level(bus.saveables.busLvl, std::ssize(bus.parameters)); }},
};

// Only the slot has a range here. Whether a shieldID exists is checked against the catalogue in
// ShieldsFile.
const Columns<Data::BusSlotItem> shieldColumns = {
    {"slotID", [](auto& shield) { return Slot(shield.slotID, shieldSlots); }},
    {"shieldID", &Data::BusSlotItem::shieldID},
};

const Columns<Data::TeamMoraleData> moraleColumns = {
    {"teamMoraleLvl", [](auto& morale) { return Level(morale.saveables.lvl, std::ssize(morale.parameters)); }},
};

const Columns<Data::MikesSkillData> skillColumns = {
    {"mikesSkillLvl", [](auto& skill) { return Level(skill.saveables.lvl, std::ssize(skill.parameters)); }},
};

const Columns<Data::Achievement> achievementColumns = {
    {"pieces", [](auto& entry) { return Number{entry.saveables.pieces}; }},
    {"isCompleted", [](auto& entry) { return Flag{entry.saveables.isCompleted}; }},
    {"isHaveReachedPopupShowed", [](auto& entry) { return Flag{entry.saveables.isHaveReachedPopupShowed}; }},
    {"isClaimed", [](auto& entry) { return Flag{entry.saveables.isClaimed}; }},
};

// ---- Files that need no more than their columns.

template <class Row>
SaveFile ValuesFile(std::string name, const char* className, const Columns<Row>& columns, Row& row) {
    // The row is captured by reference and must outlive the SaveFile. The tables are captured the
    // same way, which holds because they are constants of this file that live as long as the
    // program.
    const auto collect = [className, &columns, &row] {
        StoredObject object{className};
        columns.AddValues(object, row);
        return object;
    };
    return {std::move(name), collect, [&columns, &row](const StoredObject& object) { columns.Apply(object, row); }};
}

// The list of rows is taken by value, so the file works on the entries that were there when it was
// built. After a record list has been given other entries, a new SaveFile is needed to see them.
template <class Row, class Entry>
SaveFile ListFile(std::string name, const char* className, const Columns<Row>& columns, std::vector<Entry> rows) {
    const auto collect = [className, &columns, rows] {
        StoredObject object{className};
        columns.AddArrays(object, rows);
        return object;
    };
    return {std::move(name), collect,
            [&columns, rows](const StoredObject& object) { columns.ApplyByPosition(object, rows); }};
}

// ---- The others.

std::string Shown(const Cell& cell) {
    // Only flags and numbers can be shown. For a cell that holds text, std::get<int> would throw
    // std::bad_variant_access.
    if (const bool* flag = std::get_if<bool>(&cell)) return *flag ? "True" : "False";
    return std::to_string(std::get<int>(cell));
}

// Makes an object with a single text array. Two names give one member with two cells; an empty
// list still gives the member, with no cells.
StoredObject NamesObject(const char* className, const char* memberName, const std::vector<std::string>& names) {
    StoredObject object{className, {{memberName, CellType::Text, true}}};
    for (const std::string& name : names) object.members.front().cells.push_back(Key{name}.Get());
    return object;
}

// The episodes are stored in the order of the packs and read back by position, so changing the
// order of the packs would hand progress to the wrong episode.
SaveFile EpisodesFile(const std::vector<MissionPackData>& packs) {
    std::vector<Ref<Old::EpisodeData>> episodes;
    for (const MissionPackData& pack : packs) episodes.push_back(pack.episodeData);
    return ListFile("episodeData_save.gvl", "EpisodeDataSaveFormat", episodeColumns, episodes);
}

// Writing is that of a plain list, but reading looks up each hero by the stored name, so the
// roster may change its order without mixing up progress.
SaveFile SurvivorsFile(Ref<Old::SurvivorsData> roster) {
    SaveFile file = ListFile("survivors_data.gvl", "SurvivorsDataSaveFormat", survivorColumns, roster->heroes);
    file.apply = [roster](const StoredObject& object) {
        survivorColumns.ApplyByName(object, [&](const std::string& name) { return roster->GetSurvivorByName(name); });
    };
    return file;
}

// Stores just the names of the team. The roster is needed on reading, to tell which of them are
// still heroes of the game.
SaveFile TeamFile(Ref<Data::TeamData> team, Ref<Old::SurvivorsData> roster) {
    const auto collect = [team] { return NamesObject("TeamDataSaveFormat", "heroName", team->saveables.heroes); };
    const auto apply = [team, roster](const StoredObject& object) {
        std::vector<std::string>& heroes = team->saveables.heroes;
        // The stored team replaces the present one instead of adding to it; a file without a
        // usable name leaves the team empty.
        heroes.clear();
        for (const Cell& cell : object["heroName"]) {
            const StoredText& name = std::get<StoredText>(cell);
            // Null cells, names that the roster does not know and repeated names are left out.
            // From A, null, A, B the team becomes A, B. The test for null has to come first, as
            // the other two read the text.
            if (name && roster->GetHeroDataByName(*name) && !Data::Contains(heroes, *name)) heroes.push_back(*name);
            // The check follows the insertion, so reading ends as soon as the third hero is in and
            // further names are ignored.
            if (heroes.size() == teamSize) break;
        }
    };
    return {"team_data.gvl", collect, apply};
}

// Makes fresh rows, one for each stored entry, for lists whose length is decided by the file and
// not by the game.
template <class Row>
std::vector<Shared<Row>> NewRows(const StoredObject& object, const Columns<Row>& columns) {
    std::vector<Shared<Row>> rows(object.EntryCount());
    // The vector starts with empty pointers. Calling New once per place gives each its own row;
    // filling the vector with one value would make all places share a single row.
    std::ranges::generate(rows, New<Row>);
    columns.ApplyByPosition(object, rows);
    return rows;
}

// Two tables share one object here: the loot boxes as arrays, the wallet as single values.
SaveFile PlayerFile(Ref<Old::PlayerData> player) {
    const auto collect = [player] {
        StoredObject object{"PlayerDataSaveFormat"};
        // The arrays go in before the wallet, since the order of the members is part of the
        // format. DeployablesFile has it the other way round.
        lootBoxColumns.AddArrays(object, player->lootBoxes);
        walletColumns.AddValues(object, *player);
        return object;
    };
    const auto apply = [player](const StoredObject& object) {
        player->lootBoxes = NewRows(object, lootBoxColumns);
        walletColumns.Apply(object, *player);
        bool& hasGift = player->firstPremiumGasGiftHasBeenGiven;
        Log::Message("playerDataSaveFormat.firstPremiumGasGiftHasBeenGiven: " + Shown(hasGift));
        // This must follow the wallet's Apply, which would otherwise overwrite both flag and
        // amount. std::exchange returns the old flag and sets it: a player without the gift who
        // had 4 now has 10, not 14. Once the flag has been saved as true, later loads keep the
        // stored amount.
        if (!std::exchange(hasGift, true)) player->premiumGasNum = premiumGasGift;
    };
    return {"player_data.gvl", collect, apply};
}

// Both versions use the same file name but differ in class name and columns. Version 1 is read by
// position; any other number gets the second layout, which is read by name.
SaveFile EnemiesFile(Ref<Data::EnemyCollectionData> enemies, int version) {
    const std::string name(enemyCollectionFile);
    const auto& entries = enemies->saveables.enemyCollection;
    if (version == 1) return ListFile(name, "EnemyCollectionSaveFormat", enemyColumns, entries);
    SaveFile file = ListFile(name, "EnemyCollectionSaveFormat2", enemyColumns2, entries);
    file.apply = [enemies](const StoredObject& object) {
        enemyColumns2.ApplyByName(object, [&](const std::string& kind) { return enemies->GetEnemyEntryByName(kind); });
    };
    return file;
}

SaveFile DeployablesFile(Ref<Old::DeployablesData> table) {
    const auto collect = [table] {
        StoredObject object{"DeployablesSaveFormat"};
        // The slot count comes before the arrays, an order that the format fixes.
        slotCountColumns.AddValues(object, *table);
        deployableColumns.AddArrays(object, table->deployables);
        return object;
    };
    const auto apply = [table](const StoredObject& object) {
        slotCountColumns.Apply(object, *table);
        deployableColumns.ApplyByPosition(object, table->deployables);
    };
    return {"deployables_data.gvl", collect, apply};
}

// Support items are stored by name alone, so the deployables are needed to check on reading that a
// name still exists.
SaveFile SupportItemsFile(Ref<Data::SupportItemsData> equipped, Ref<Old::DeployablesData> table) {
    const auto collect = [equipped] {
        return NamesObject("SupportItemsSaveFormat", "supportItemName", equipped->saveable.usedSupportItems);
    };
    const auto apply = [equipped, table](const StoredObject& object) {
        const std::vector<Cell>& names = object["supportItemName"];
        // One null among the names is enough to keep the present slots. The loop below relies on
        // this return, as it reads the text of each cell without testing it.
        if (Data::Contains(names, Cell(StoredText()))) return;  // older files hold only nulls
        std::vector<std::string>& slots = equipped->saveable.usedSupportItems;
        // The number of slots never changes here. With 3 slots, 5 stored names fill them from the
        // first three, while 2 stored names leave the third slot as it was.
        for (std::size_t i = 0; i < std::min(names.size(), slots.size()); ++i) {
            const std::string& name = *std::get<StoredText>(names[i]);
            // An empty name is accepted and empties the slot. An unknown name is skipped, and the
            // slot keeps what it held.
            if (name.empty() || table->GetDeployableByName(name)) slots[i] = name;
        }
    };
    return {"support_items_data.gvl", collect, apply};
}

SaveFile ShieldsFile(Ref<Data::BusShieldStoreData> store, Ref<Data::BusShieldListData> catalogue) {
    SaveFile file =
        ListFile("bus_shield_store_data.gvl", "BusShieldStoreDataSaveFormat", shieldColumns, store->shieldList);
    file.apply = [store, catalogue](const StoredObject& object) {
        Log::Message("Load bus shield store");
        Log::Message(fmt::format("Load bus shield store Length: {}", object.EntryCount()));
        // The rows are read into a list of their own, so the store stays untouched until all the
        // ids have been checked.
        const auto shields = NewRows(object, shieldColumns);
        // A single id that the catalogue lacks rejects the whole stored list, not just that
        // shield.
        const auto isUnknown = [&](const auto& shield) { return !catalogue->GetShieldByShieldID(shield.shieldID); };
        if (!Data::HasAny(shields, isUnknown)) store->shieldList = shields;  // older files hold 0 for every id
    };
    return file;
}

// Achievements carry no name in the file and are matched by position, so new ones belong at the
// end of the list; one put in the middle would shift the progress of those after it.
SaveFile AchievementsFile(Ref<Data::AchievementsData> data) {
    SaveFile file =
        ListFile("achievements_data.gvl", "AchievementsDataSaveFormat", achievementColumns, data->achievements);
    file.apply = [data](const StoredObject& object) {
        // Logs the stored values before they are applied. The smaller count keeps both indexes
        // valid: 10 stored entries and 12 achievements give 10 rounds.
        for (std::size_t i = 0; i < std::min(object.EntryCount(), data->achievements.size()); ++i) {
            Log::Message("Achievements pieces: " + Shown(object["pieces"][i]));
            Log::Message("Achievements isComplete: " + Shown(object["isCompleted"][i]));
            Log::Message("Achievements popup: " + Shown(object["isHaveReachedPopupShowed"][i]));
            Log::Message("Achievements isClaimed: " + Shown(object["isClaimed"][i]));
        }
        achievementColumns.ApplyByPosition(object, data->achievements);
    };
    return file;
}

}  // namespace

// Kept out of RecordFiles because that function must be told the version before it can choose a
// layout. The version object is held by reference and must outlive the result.
SaveFile VersionFile(SaveFileVersionFormat& version) {
    return ValuesFile("save_file_version.gvl", "SaveFileVersionFormat", versionColumns, version);
}

// Several records are dereferenced while the list is built, so all of them must be set before the
// call.
std::vector<SaveFile> RecordFiles(const GameSaveManager& records, int version) {
    std::vector<SaveFile> files = {EpisodesFile(records.missionPackList)};
    for (int number = 0; const MissionPackData& pack : records.missionPackList) {
        // The number is the position of the pack, counted from 0. Moving a pack therefore ties it
        // to the files of another.
        const std::string prefix = fmt::format("missionPack{}", number++);
        files.push_back(
            ListFile(prefix + "_missionData_save.gvl", "MissionDataSaveFormat", missionColumns, pack.missionDataList));
        // No underscore follows the number here, unlike in the mission file: the first pack has
        // missionPack0missionRewardData_save.gvl. Players' files are found by this exact name, so
        // it has to stay.
        files.push_back(ListFile(prefix + "missionRewardData_save.gvl", "MissionRewardDataSaveFormat", rewardColumns,
                                 pack.missionRewardDataList));
    }
    // The version matters to the enemies alone. The team and the support items also receive the
    // list against which their names are checked.
    files.insert(files.end(), {
        ValuesFile("global_learning_data.gvl", "GlobalLearningDataSaveFormat", learningColumns,
                   *records.globalLearningData),
        SurvivorsFile(records.survivorsData),
        TeamFile(records.teamData, records.survivorsData),
        PlayerFile(records.playerData),
        ListFile("junk_data.gvl", "JunkDataSaveFormat", junkColumns, records.junkData->junks),
        ListFile("powerup_inventory_data.gvl", "PowerUpInventorySaveFormat", powerUpColumns,
                 records.powerUpInventoryData->inventory),
        EnemiesFile(records.enemyCollectionData, version),
        DeployablesFile(records.deployablesData),
        SupportItemsFile(records.supportItemsData, records.deployablesData),
        ValuesFile("bus_data.gvl", "BusDataSaveFormat", busColumns, *records.busData),
        ShieldsFile(records.busShieldStoreData, records.busShieldListData),
        ValuesFile("team_morale_data.gvl", "TeamMoraleDataSaveFormat", moraleColumns, *records.teamMoraleData),
        ValuesFile("mikes_skill_data.gvl", "MikesSkillDataSaveFormat", skillColumns, *records.mikesSkillData),
        AchievementsFile(records.achievementsData),
    });
    return files;
}

}  // namespace GVLEngine::Deprecated::SaveGame
