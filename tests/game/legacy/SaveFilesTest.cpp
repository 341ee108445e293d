/*
 * Checks that the old save manager writes game records to files and reads them back, across two
 * file versions and with damaged or foreign data. The fixture fills the live records, saves,
 * starts over and loads, then compares them as JSON or one by one. For the exact form of the
 * files, small helpers build byte streams by hand in the record layout of .NET binary
 * serialization. Other tests decode a saved file, change some cells and store it again. The
 * records are shared by all steps of a test, so the order of playing, saving, starting over and
 * loading matters.
 */
#include "engine/content/Content.h"
#include "engine/core/App.h"
#include "engine/core/Preferences.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"
#include "game/legacy/save/GameSaveManager.h"
#include "game/legacy/save/SaveFiles.h"
#include "tests/kit/Game.h"

#include <filesystem>
#include <fstream>

using namespace engine;
using namespace GVLEngine::Deprecated::SaveGame;
using namespace std::string_literals;
using testing::ElementsAre;
namespace Data = GVLEngine::Data;
namespace Old = GVLEngine::Data::Deprecated;

namespace {

// Copies the bytes in the machine's own order, which matches the files on a little-endian machine.
// The length is given because the bytes contain zeros.
std::string Int(int number) { return {reinterpret_cast<const char*>(&number), 4}; }
// The length takes one byte, which is enough for texts of up to 127 characters. Longer ones need a
// length of several bytes, as in the test of damaged files.
std::string Str(const std::string& text) { return static_cast<char>(text.size()) + text; }
Cell Name(const char* text) { return New<const std::string>(text); }

// Up to the root's member count.
std::string StreamStart(const std::string& className, const std::string& library = "gvl") {
    // The suffix s keeps the leading zero byte; as a plain literal the text would end there and
    // the byte would be lost.
    return "\x00"s + Int(1) + Int(-1) + Int(1) + Int(0) + "\x0C" + Int(2) + Str(library) + "\x05" + Int(1) +
           Str("GVLEngine.Deprecated.SaveGame." + className);
}

// A team file whose declared length is independent of its elements, so that a test can make the
// two disagree. The array has id 3, so the texts in it are numbered from 4. The different library
// name must not keep the file from being read.
std::string TeamStream(int length, const std::string& elements) {
    return StreamStart("TeamDataSaveFormat", "another build") + Int(1) + Str("heroName") + "\x06" + Int(2) + "\x09" +
           Int(3) + "\x11" + Int(3) + Int(length) + elements + "\x0B";
}

class OldSave : public Game {
protected:
    Ref<GameSaveManager> saves;

    OldSave() {
        // The tests write straight into the records the manager refers to, so the content is read
        // anew before each test to keep one from seeing another's changes.
        Content::Reload("content");
        saves = MakeCopy(Content::Template("legacy/SaveManager"))->Get<GameSaveManager>();
    }

    // These shortcuts return references into the live records, so assigning through them changes
    // what is saved next. The names and indices passed must exist, since the results are used
    // without a check.
    int& Version() { return saves->saveFileVersionFormat.saveFileVersion; }
    Data::MissionData& Mission(int pack, int number) { return *saves->missionPackList[pack].missionDataList[number]; }
    Old::Survivor& Hero(const char* name) { return *saves->survivorsData->GetSurvivorByName(name); }
    Data::EnemyEntryData& Enemy(const char* name) { return *saves->enemyCollectionData->GetEnemyEntryByName(name); }
    std::vector<std::string>& Team() { return saves->teamData->saveables.heroes; }
    std::vector<std::string>& Slots() { return saves->supportItemsData->saveable.usedSupportItems; }
    std::vector<Shared<Data::BusSlotItem>>& Shields() { return saves->busShieldStoreData->shieldList; }

    static std::string PathOf(const std::string& file) { return App::UserFolder() + "/save_game/" + file; }
    // The temporary stream closes at the end of the statement, so the file is complete before
    // anything reads it. It replaces an existing file but creates no folder; a save has to come
    // first.
    static void Put(const std::string& file, const std::string& bytes) { std::ofstream(PathOf(file)) << bytes; }
    static std::string Bytes(const std::string& file) {
        std::ifstream stream(PathOf(file));
        return {std::istreambuf_iterator<char>(stream), {}};
    }
    // Counts from the last clearing of the log.
    static int Warnings() { return std::ranges::count(Log::Lines(), LogLevel::Warning, &LogLine::level); }

    // Replaces a member of the saved file.
    void Alter(const std::string& name, const char* member, std::vector<Cell> cells) {
        // The list depends on the version, so the file to alter must belong to the current one.
        // What collect returns from the live records tells Decode which shape to expect, while the
        // values come from the file. Only the cells are exchanged, so a test can give a member
        // another length than its neighbours.
        const std::vector<SaveFile> files = RecordFiles(*saves, Version());
        StoredObject object = Decode(Bytes(name), std::ranges::find(files, name, &SaveFile::name)->collect());
        std::ranges::find(object.members, member, &StoredMember::name)->cells = std::move(cells);
        Put(name, Encode(object));
    }

    // Every field of every record, told without the help of the save files.
    std::string Records() {
        std::string all;
        // Goes through the described fields of any record type, so a field that the save files
        // forget still shows up as a difference.
        const auto add = [&]<class T>(Ref<T> record) { all += ToJson(DescriptionOf<T>().Write(record.Get())) + "\n"; };
        for (const MissionPackData& pack : saves->missionPackList) {
            add(pack.episodeData);
            std::ranges::for_each(pack.missionDataList, add);
            std::ranges::for_each(pack.missionRewardDataList, add);
        }
        const auto addAll = [&](auto... records) { (add(records), ...); };
        addAll(saves->globalLearningData, saves->survivorsData, saves->teamData, saves->playerData, saves->junkData,
               saves->powerUpInventoryData, saves->enemyCollectionData, saves->deployablesData, saves->supportItemsData,
               saves->busData, saves->busShieldStoreData, saves->teamMoraleData, saves->mikesSkillData,
               saves->achievementsData);
        return all;
    }

    // Leaves no kept field as a new game has it.
    void PlayAWhile() {
        Old::EpisodeData& episode = *saves->missionPackList[1].episodeData;
        episode.isUnlocked = episode.isUnlockedAnimationPlayed = true;
        episode.isCompleted = episode.isCompletedAnimationPlayed = true;
        Mission(1, 2).saveables = {Data::MapItemStatus::UNLOCKED, 2, 3, false, true, true};
        Mission(1, 2).completed = true;
        saves->missionPackList[2].missionRewardDataList[0]->saveables = {Data::MapItemStatus::UNLOCKED, true};
        saves->globalLearningData->state = Old::GLOBAL_LEARNING_STATE::PASSED;
        // Finds the flags by their type, so a new bool is covered without a change here. Those
        // ending in IsAvailable are left as they are. The cast that follows is valid only because
        // the type was tested.
        for (const Field& field : DescriptionOf<Old::GlobalLearningData>().fields)
            if (dynamic_cast<const ValueFieldType<bool>*>(field.type) && !field.name.ends_with("IsAvailable"))
                *static_cast<bool*>(field.In(saves->globalLearningData.Get())) = true;
        Old::Survivor& robin = Hero("Robin");
        // Replaces the whole record by position but hands its data and prefab back in. The order
        // of the values must follow the members of the type.
        robin = {robin.heroData, Old::SurvivorStatus::UNLOCKED_NEW, 14, 4, 3, 2, 2500, 6, robin.ingameHeroObjectPrefab};
        Team() = {"Robin", "Vu. Radidi"};
        Old::PlayerData& player = *saves->playerData;
        // One box is filled and one left as it was made, so both forms have to survive.
        player.lootBoxes = {New<Data::LootContent>(), New<Data::LootContent>()};
        *player.lootBoxes[0] = {Data::EVALUATION_TYPE::PERCENTAGE, Data::LOOTBOX_CLASS::RARE_BOX, 4, 9};
        player.starNum = 11, player.gasolineNum = 12, player.moneyNum = 70000, player.premiumGasNum = 14;
        player.dailyRewardTimePointNum = 15, player.firstPremiumGasGiftHasBeenGiven = true;
        saves->junkData->junks[2]->volumen = 8;
        saves->powerUpInventoryData->inventory[3]->saveables = {2, Data::PowerUpLocation::TEAM_BACKPACK, 1};
        Enemy("Nurse").hasChecked = Enemy("Nurse").hasDiscovered = true;
        saves->deployablesData->unlockedSlotCount = 3;
        Old::Deployable& medkit = *saves->deployablesData->GetDeployableByName("Medkit");
        medkit.status = Old::DeployableStatus::UNLOCKED, medkit.lvl = 2, medkit.isUnlockPopupOpened = true;
        // The empty name in the middle has to keep its place, or the turret would move up a slot.
        Slots() = {"Medkit", "", "Turret"};
        saves->busData->saveables.busLvl = 2, saves->teamMoraleData->saveables.lvl = 3;
        saves->mikesSkillData->saveables.lvl = 4;
        // The numbers are the slot and then the shield's id; a slot of -1 means that the shield is
        // in none.
        Shields() = {New<Data::BusSlotItem>(1, 2), New<Data::BusSlotItem>(-1, 3)};
        saves->achievementsData->achievements[1]->saveables = {1, true, true, true};
    }

    // A reset leaves the support slots alone, so they are emptied by hand. Otherwise a load that
    // skipped them would go unnoticed.
    void StartOver() {
        saves->ResetSaveGame();
        Slots() = {"", "", ""};
    }

    // The limits that hold after any accepted file, however strange its values. A failed check
    // leaves only this method, so the caller has to ask for fatal failures itself.
    void ExpectAllInRange() {
        const auto within = [](int value, int least, std::ptrdiff_t most) { return value >= least && value <= most; };
        for (const MissionPackData& pack : saves->missionPackList)
            for (const auto& mission : pack.missionDataList) {
                const Data::MissionSaveableMetaData& kept = mission->saveables;
                ASSERT_TRUE(within(kept.starsEarned, 0, 3) && within(kept.starsEarnedLatest, 0, 3));
                ASSERT_TRUE(within(static_cast<int>(kept.missionStatus), 0, 1));
            }
        for (const auto& hero : saves->survivorsData->heroes) {
            const Data::HeroData& kind = *hero->heroData;
            ASSERT_TRUE(hero->heroLvl >= 1 && hero->xp >= 0 && hero->xpCoinNum >= 0);
            // Levels count from 1, and the weapon's table has one row for each. A level of 0 or
            // above the number of rows would have no parameters.
            ASSERT_TRUE(within(hero->baseWeaponLvl, 1, std::ssize(kind.baseWeapon->parameters)));
            ASSERT_TRUE(within(hero->special1WeaponLvl, 1, std::ssize(kind.special1Weapon->parameters)));
            ASSERT_TRUE(within(hero->special2WeaponLvl, 1, std::ssize(kind.special2Weapon->parameters)));
        }
        // Each team name must lead to a hero, whereas a support slot may be empty.
        for (const std::string& name : Team()) ASSERT_TRUE(saves->survivorsData->GetHeroDataByName(name));
        for (const std::string& name : Slots())
            ASSERT_TRUE(name.empty() || saves->deployablesData->GetDeployableByName(name));
        for (const auto& item : saves->deployablesData->deployables)
            ASSERT_TRUE(within(item->lvl, 1, item->deployableData->GetLevelCount()));
        // Here too -1 stands for an item that is in no slot.
        for (const auto& item : saves->powerUpInventoryData->inventory)
            ASSERT_TRUE(item->saveables.volumen >= 0 && within(item->saveables.inventorySlotNum, -1, 2));
        for (const auto& shield : Shields()) {
            ASSERT_TRUE(within(shield->slotID, -1, 4));
            ASSERT_TRUE(saves->busShieldListData->GetShieldByShieldID(shield->shieldID));
        }
        ASSERT_TRUE(Slots().size() == 3 && Team().size() <= 3 && saves->playerData->moneyNum >= 0);
        ASSERT_TRUE(within(saves->deployablesData->unlockedSlotCount, 0, 3));
        ASSERT_TRUE(within(saves->busData->saveables.busLvl, 1, std::ssize(saves->busData->parameters)));
        ASSERT_TRUE(within(saves->teamMoraleData->saveables.lvl, 1, std::ssize(saves->teamMoraleData->parameters)));
        ASSERT_TRUE(within(saves->mikesSkillData->saveables.lvl, 1, std::ssize(saves->mikesSkillData->parameters)));
    }
};

TEST_F(OldSave, AllRecordsSurviveBothVersions) {
    for (const int version : {1, 2}) {
        Version() = version;
        StartOver();
        // Taken after starting over and before playing, this shows what a new game looks like.
        // Comparing with it again before loading proves that the played values really were gone
        // and can only come from the files.
        const std::string fresh = Records();
        PlayAWhile();
        const std::string played = Records();
        saves->SaveGame();
        StartOver();
        EXPECT_EQ(Records(), fresh);
        saves->LoadGame();
        EXPECT_EQ(Records(), played) << "version " << version;
    }
    EXPECT_EQ(Warnings(), 0);
}

TEST_F(OldSave, TheFilesHaveTheirFixedNamesAndForm) {
    EXPECT_FALSE(saves->IsSaveFile());
    // One mission pack keeps the list of names short; each pack has two files of its own, with its
    // number in their names.
    saves->missionPackList.resize(1);
    // A box and an enemy entry without any values show which texts are written in place of missing
    // names: NULL and NonEnemyPage.
    saves->playerData->lootBoxes = {New<Data::LootContent>()};
    saves->enemyCollectionData->saveables.enemyCollection.push_back(New<Data::EnemyEntryData>());
    saves->SaveGame();
    EXPECT_TRUE(saves->IsSaveFile());
    std::vector<std::string> names;
    // The stem leaves out the ending, so the names below stand without it.
    for (const auto& file : std::filesystem::directory_iterator(PathOf(""))) names.push_back(file.path().stem());
    EXPECT_THAT(names, testing::UnorderedElementsAre(
        "save_file_version", "episodeData_save", "missionPack0_missionData_save", "missionPack0missionRewardData_save",
        "global_learning_data", "survivors_data", "team_data", "player_data", "junk_data", "powerup_inventory_data",
        "enemy_collection_data", "deployables_data", "support_items_data", "bus_data", "bus_shield_store_data",
        "team_morale_data", "mikes_skill_data", "achievements_data"));
    // The start takes 79 bytes, and the rest 4 + 9 + 2 + 4 + 4 + 1 = 24, together 103. The number
    // stands on its own, so a mistake shared with the helper functions would still be noticed.
    EXPECT_EQ(Bytes("bus_data.gvl").size(), 103u);
    EXPECT_EQ(Bytes("bus_data.gvl"),
              StreamStart("BusDataSaveFormat") + Int(1) + Str("busLevel") + "\x00\x08"s + Int(2) + Int(1) + "\x0B");
    // Both lists are first mentioned by their ids 3 and 4 and follow afterwards. The texts in them
    // go on with 5 and 6, and an equal text is written out again instead of being referred to.
    EXPECT_EQ(Bytes("missionPack0missionRewardData_save.gvl"),
              StreamStart("MissionRewardDataSaveFormat") + Int(2) + Str("rewardStatusList") + Str("completed") +
                  "\x06\x07\x01" + Int(2) + "\x09" + Int(3) + "\x09" + Int(4) +
                  "\x11" + Int(3) + Int(2) + "\x06" + Int(5) + Str("UNSEEN") + "\x06" + Int(6) + Str("UNSEEN") +
                  "\x0F" + Int(4) + Int(2) + "\x01\x00\x00\x0B"s);
    EXPECT_THAT(Bytes("player_data.gvl"), testing::HasSubstr(Str("NULL")));
    EXPECT_THAT(Bytes("enemy_collection_data.gvl"), testing::HasSubstr(Str("NonEnemyPage")));
}

TEST_F(OldSave, TheVersionsDecideWhatIsRead) {
    // Version 1 is still read by 2, except for the enemies, while a newer file is not read by an
    // older version. Versions 0 and 3 are unknown, so nothing is even saved.
    const struct { int stored, current; bool isRead, areEnemiesRead; } cases[] = {
        {1, 2, true, false}, {2, 1, false, false}, {3, 3, false, false}, {0, 2, false, false}, {2, 2, true, true},
    };
    for (const auto& [stored, current, isRead, areEnemiesRead] : cases) {
        SCOPED_TRACE(fmt::format("{} read by {}", stored, current));
        // Clears what the previous case left, or its files could be read in place of missing ones.
        std::filesystem::remove_all(PathOf(""));
        PlayAWhile();
        Version() = stored;
        saves->SaveGame();
        // Asking whether a missing folder is empty throws, so saving has to leave a folder behind
        // even when it writes no file.
        EXPECT_EQ(std::filesystem::is_empty(PathOf("")), stored != 1 && stored != 2);
        StartOver();
        Version() = current;
        saves->LoadGame();
        // Playing sets level 2 and starting over sets 1, so the value tells whether the file was
        // used.
        EXPECT_EQ(saves->busData->saveables.busLvl, isRead ? 2 : 1);
        EXPECT_EQ(Enemy("Nurse").hasDiscovered, areEnemiesRead);
        // After a file of version 1 was loaded by version 2, the enemy file must already be in the
        // new form on disk, without another save.
        if (isRead) EXPECT_THAT(Bytes("enemy_collection_data.gvl"), testing::HasSubstr("EnemyCollectionSaveFormat2"));
    }
}

TEST_F(OldSave, AResetKeepsWhatIsNotItsOwnAndDeveloperModeKeepsAll) {
    PlayAWhile();
    Mission(0, 0).saveables.isCompleted = true;
    saves->globalLearningData->cashFarmIsAvailable = true;
    saves->globalLearningData->starRequirementForGasFarm = 30;
    Preferences::Set("Volume", 3);
    const std::string played = Records();
    saves->developerMode = true;
    // In developer mode all three calls must do nothing: no file appears, and the records stay as
    // played.
    saves->SaveGame(), saves->LoadGame(), saves->ResetSaveGame();
    EXPECT_FALSE(saves->IsSaveFile());
    EXPECT_EQ(Records(), played);

    saves->developerMode = false;
    saves->ResetSaveGame();
    // The reset also wipes preferences, even one that has nothing to do with the save files.
    EXPECT_EQ(Preferences::Number("Volume"), 0);
    // Some things outlast a reset: this mission's completion, the star requirement and the support
    // slots. The farm's flag, set in the same way, does not.
    EXPECT_TRUE(Mission(0, 0).saveables.isCompleted);
    EXPECT_FALSE(saves->globalLearningData->cashFarmIsAvailable);
    EXPECT_EQ(saves->globalLearningData->starRequirementForGasFarm, 30);
    EXPECT_THAT(Slots(), ElementsAre("Medkit", "", "Turret"));
    EXPECT_TRUE(Enemy("Sleeper").hasChecked && Enemy("Slowie").hasDiscovered);
    using enum Old::DeployableStatus;
    // Medkit was unlocked by playing, so its return to LOCKED_FREE is the work of the reset. It is
    // also the only one of the three whose popup has not been opened.
    for (const auto& [name, status] :
         {std::pair{"Turret", UNLOCKED}, {"Medkit", LOCKED_FREE}, {"Beartrap", LOCKED_ELITE}}) {
        EXPECT_EQ(saves->deployablesData->GetDeployableByName(name)->status, status);
        EXPECT_EQ(saves->deployablesData->GetDeployableByName(name)->isUnlockPopupOpened, status != LOCKED_FREE);
    }
}

TEST_F(OldSave, HeroesAndEnemiesAreFoundByNameAndTheGasIsGivenOnce) {
    PlayAWhile();
    saves->playerData->firstPremiumGasGiftHasBeenGiven = false;
    saves->SaveGame();
    StartOver();
    // With both lists turned round after saving, a load that went by position would give the
    // values to the wrong hero or enemy.
    std::ranges::reverse(saves->survivorsData->heroes);
    std::ranges::reverse(saves->enemyCollectionData->saveables.enemyCollection);
    saves->LoadGame();
    EXPECT_EQ(Hero("Robin").xp, 2500);
    EXPECT_TRUE(Enemy("Nurse").hasChecked);
    // Playing left 14, and the load makes it 10 and sets the flag: the gift replaces the number
    // instead of adding to it.
    EXPECT_EQ(saves->playerData->premiumGasNum, 10);
    EXPECT_TRUE(saves->playerData->firstPremiumGasGiftHasBeenGiven);
}

TEST_F(OldSave, OnlyTheValueThatDoesNotFitIsSkipped) {
    PlayAWhile();
    saves->SaveGame();
    StartOver();
    // The second text is null and OPEN is no known status. The third mission therefore stays
    // UNSEEN, but its stars from the same file are still taken.
    Alter("missionPack1_missionData_save.gvl", "missionStatusList", {Name("UNLOCKED"), StoredText(), Name("OPEN")});
    Alter("bus_data.gvl", "busLevel", {99});
    // More values than there are junks; the surplus is ignored and the last junk still gets its 5.
    Alter("junk_data.gvl", "volumen", std::vector<Cell>(40, 5));
    // Four names for three slots: the unknown Laser leaves the first slot empty, and Beartrap has
    // no slot left.
    Alter("support_items_data.gvl", "supportItemName",
          {Name("Laser"), Name("Turret"), Name("Medkit"), Name("Beartrap")});
    // As other writers store texts: one that came before by its id, and nulls in runs.
    Put("team_data.gvl", TeamStream(9, "\x06" + Int(4) + Str("Nobody") + "\x06" + Int(5) + Str("Ziro") +
                                           "\x09" + Int(4) + "\x0D\x02\x0E" + Int(2) + "\x0A" +
                                           "\x06" + Int(6) + Str("Alice")));
    saves->LoadGame();
    EXPECT_EQ(Warnings(), 0);
    EXPECT_EQ(Mission(1, 0).saveables.missionStatus, Data::MapItemStatus::UNLOCKED);
    EXPECT_EQ(Mission(1, 2).saveables.missionStatus, Data::MapItemStatus::UNSEEN);
    EXPECT_EQ(Mission(1, 2).saveables.starsEarned, 2);
    EXPECT_EQ(saves->busData->saveables.busLvl, 1);
    EXPECT_EQ(saves->junkData->junks.back()->volumen, 5);
    EXPECT_THAT(Slots(), ElementsAre("", "Turret", "Medkit"));
    EXPECT_THAT(Team(), ElementsAre("Ziro", "Alice"));
}

TEST_F(OldSave, OlderFilesWithoutIdsAndNamesCostNoShieldAndNoSlot) {
    PlayAWhile();
    // Two missions have had their shields farmed, but only this one has both flags set.
    Mission(0, 1).saveables.busShieldHasAlreadyFarmed = Mission(0, 1).busShieldHasJustFarmed = true;
    Mission(1, 1).saveables.busShieldHasAlreadyFarmed = true;
    saves->SaveGame();
    // Ids of 0 and names of null stand for files that did not hold them yet. There is no starting
    // over before the load, so the shields and slots in memory must be left as they are.
    Alter("bus_shield_store_data.gvl", "shieldID", {0, 0});
    Alter("support_items_data.gvl", "supportItemName", std::vector<Cell>(3, StoredText()));
    saves->LoadGame();
    EXPECT_THAT(Slots(), ElementsAre("Medkit", "", "Turret"));
    ASSERT_EQ(Shields().size(), 2u);
    EXPECT_EQ(Shields()[1]->shieldID, 3);

    // With no shields in memory, the load rebuilds the list from the missions. Only the one with
    // both flags brings its shield back, and it is put in no slot.
    Shields().clear();
    saves->LoadGame();
    ASSERT_EQ(Shields().size(), 1u);
    EXPECT_EQ(Shields()[0]->shieldID, Mission(0, 1).busShieldData->shieldID);
    EXPECT_EQ(Shields()[0]->slotID, -1);
}

TEST_F(OldSave, ADamagedFileGivesOneWarningAndTheOthersAreRead) {
    PlayAWhile();
    saves->SaveGame();
    const std::string ziro = "\x06" + Int(4) + Str("Ziro"), whole = TeamStream(1, ziro);
    // Each case breaks one rule. A run of two nulls after one text makes three elements where two
    // were declared, and id 9 was never given. 65537 is one more than 65536. The length bytes 80
    // 80 40 mean 64 * 16384 = 1048576, exactly the number of x that follow, so that text is
    // refused for its size and not for being cut.
    const std::pair<std::string, const char*> cases[] = {
        {whole.substr(0, whole.size() - 1), "ends too early"},
        {whole + "?", "does not end"},
        {Bytes("bus_data.gvl"), "another class"},
        {TeamStream(2, ziro + "\x0D\x02"), "nulls"},
        {TeamStream(2, ziro + "\x09" + Int(9)), "a text is missing"},
        {TeamStream(65537, "\x0E" + Int(65537)), "too long"},
        {TeamStream(1, "\x06" + Int(4) + "\x80\x80\x40" + std::string(1 << 20, 'x')), "too large"},
    };
    for (const auto& [bytes, reason] : cases) {
        SCOPED_TRACE(reason);
        Put("team_data.gvl", bytes);
        // Returns to 70000 only if the player's own file is still read beside the damaged one.
        saves->playerData->moneyNum = 0;
        Log::Clear();
        saves->LoadGame();
        EXPECT_EQ(Warnings(), 1);
        EXPECT_TRUE(Log::Contains(reason));
        // The team is the one in memory, not Ziro: nothing is taken from a damaged file, not even
        // the part that could be read.
        EXPECT_THAT(Team(), ElementsAre("Robin", "Vu. Radidi"));
        EXPECT_EQ(saves->playerData->moneyNum, 70000);
    }
    // One slot against two shield ids: the file itself can be decoded, but its lists do not belong
    // together.
    Alter("bus_shield_store_data.gvl", "slotID", {0});
    saves->LoadGame();
    EXPECT_TRUE(Log::Contains("differ in length"));
}

TEST_F(OldSave, NoCutAndNoAlteredByteSpoilsARecord) {
    Log::SetVerbose(false);  // thousands of files would each tell what they hold
    PlayAWhile();
    // The enemy file has another form in version 1, so that one is added to all the files of
    // version 2.
    std::vector<SaveFile> files = RecordFiles(*saves, 2);
    for (const SaveFile& file : RecordFiles(*saves, 1))
        if (file.name == enemyCollectionFile) files.push_back(file);
    int taken = 0;
    for (const SaveFile& file : files) {
        const StoredObject expected = file.collect();
        const std::string whole = Encode(expected);
        for (std::size_t at = 0; at < whole.size(); ++at) {
            SCOPED_TRACE(fmt::format("{} at {}", file.name, at));
            // A file cut at any byte, from empty to one byte short, must be refused.
            ASSERT_THROW(Decode(whole.substr(0, at), expected), DamagedFile);
            // The lowest bit makes small changes to numbers and the highest makes large or
            // negative ones; a random pattern adds others.
            for (const int flipped : {0x01, 0x80, Random::Int(2, 256)}) {
                std::string bytes = whole;
                bytes[at] ^= static_cast<char>(flipped);
                try {
                    // Decoding and applying may both refuse the file. If neither does, the altered
                    // value is in the records, and since nothing is reset in between, such values
                    // pile up.
                    file.apply(Decode(bytes, expected));
                } catch (const DamagedFile&) {
                    continue;
                }
                ++taken;
                // Without this wrapper a failed check would only end the helper, and the loop
                // would go on.
                ASSERT_NO_FATAL_FAILURE(ExpectAllInRange());
            }
        }
    }
    // Guards the test itself: if nearly every altered file were refused, the range check would
    // hardly ever have run.
    EXPECT_GT(taken, 1000);
}

}  // namespace
