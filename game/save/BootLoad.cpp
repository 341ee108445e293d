/*
 * Fills the player's records from stored documents at start-up and evens out records that
 * contradict each other. PrepareBootLoad reads the user and the latest versions; BootLoad then
 * walks the table of kinds and awaits each kind's reader in turn. The readers here all work on the
 * one GameSaveManager, whose gate tells between steps whether the load has been called off.
 * Without an owner they fetch nothing but still run through. The order of kinds matters, since
 * some steps look at records that earlier ones must have read.
 */
#include "game/save/BootLoad.h"

#include "engine/core/Log.h"
#include "game/data/Find.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/IntroLink.h"
#include "game/save/Kinds.h"
#include "game/save/NewGame.h"
#include "game/save/account/ExternalLoader.h"
#include "game/save/documents/UserDocuments.h"

namespace GVLEngine::SaveGame {

using namespace Data;
using services::Document;

namespace {

void Show(const char* text) {
    if (const auto overlay = Utils::ExternalLoader::SharedInstance)
        overlay->SetStatusText(Utils::ExternalSystemStatus::ON_SYNCRONIZING, text);
}
void Show(const char* text, float bar) {
    Show(text);
    if (const auto overlay = Utils::ExternalLoader::SharedInstance) overlay->SetStatusValue(bar);
}

// ---- reading of records that are stored as they are

Task<> ReadCollection(GameSaveManager& save, std::string collection, StoredRecords (*list)(const Records&),
                      const char* note = nullptr) {
    const std::vector<Document> documents = co_await ReadDocuments({save.SaveGameCollection(collection)});
    const StoredRecords records = list(save);
    for (const Document& document : documents) {
        if (note) Log::Message(note);
        // The list may span several collections, as WorldDocuments does in ReadWorld, so an id
        // alone is not enough to match. Documents with no record here are passed over.
        for (const StoredRecord& record : records)
            if (record.id == document.Id() && record.collection == collection) record.read(document);
    }
}

// ---- where records disagree

// What a rung of the star ladder gives is owned exactly when the rung was collected.
void FollowStarReward(const Shared<StarReward>& reward, UnitStatus& status) {
    if (!reward) return;
    // An uncollected rung locks the unit whatever was stored. A collected one lifts only LOCKED,
    // so a unit with any other status keeps it and is not made new again.
    if (!reward->saveables.isCollected) status = UnitStatus::LOCKED;
    else if (status == UnitStatus::LOCKED) status = UnitStatus::UNLOCKED_NEW;
}

void FollowStarRewards(GameSaveManager& save) {
    const auto& rewards = save.starRewardData->starRewards;
    for (const Shared<Deployable>& item : save.deployablesData->deployables) {
        const auto gives = [&](const StarReward& reward) { return reward.supportItemName == item->name; };
        FollowStarReward(FindFirst(rewards, gives), item->saveable.status);
    }
    for (const Shared<Survivor>& hero : save.survivorsData->heroes) {
        const auto gives = [&](const StarReward& reward) {
            // A hero without heroData must not match a reward that gives no hero, as both would be
            // empty.
            return hero->heroData && reward.heroData == hero->heroData;
        };
        FollowStarReward(FindFirst(rewards, gives), hero->saveables.status);
    }
}

// Whoever has upgraded something has learned it. True when somebody has.
bool LearnFromLevels(GameSaveManager& save) {
    bool hasLearned = false;
    const auto learn = [&](GLOBAL_LEARNING_STATE state) {
        // Counts as learned only where the phase exists, so a missing phase causes no save.
        if (const auto phase = save.globalLearningData->GetPhase(state)) phase->hasLearned = hasLearned = true;
    };
    for (const Shared<Deployable>& item : save.deployablesData->deployables)
        if (item->saveable.status != UnitStatus::LOCKED && item->saveable.lvl > 1)
            learn(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_UPGRADE_FIRST_DEPLOYABLE);
    for (const Shared<Survivor>& survivor : save.survivorsData->heroes) {
        const SurvivorSaveableMetaData& hero = survivor->saveables;
        if (hero.status == UnitStatus::LOCKED) continue;
        // A level above 1 means an upgrade. Special 1 at level 2 with the base weapon at 1 teaches
        // both phases; the base weapon at 2 alone teaches only the hero upgrade.
        const bool hasSkill = hero.special1WeaponLvl > 1 || hero.special2WeaponLvl > 1;
        if (hasSkill) learn(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_CHOOSE_SKILL);
        if (hasSkill || hero.baseWeaponLvl > 1) learn(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_UPGRADE_FIRST_HERO);
    }
    return hasLearned;
}

// The mission that brings a hero; empty when none does.
Ref<MissionData> MissionFor(const WorldData& world, Ref<HeroData> hero) {
    const auto info = world.GetLocationInfoOfHero(hero);
    const Ref<LocationData> location = info ? world.GetLocationByID(info->locationID) : nullptr;
    if (!location) return nullptr;
    const auto adventure = FindFirst(location->adventureList,
                                     [&](const AdventureData& it) { return it.adventureName == info->adventureName; });
    return adventure ? FindFirst(adventure->missionDataList,
                                 [&](const MissionData& it) { return it.title == info->missionName; })
                     : nullptr;
}

// An older game could miss to give this hero.
void CheckHarper(GameSaveManager& save) {
    const Ref<HeroData> harper = save.survivorsData->GetHeroDataByName("Harper");
    const Ref<MissionData> mission = harper ? MissionFor(*save.worldData, harper) : nullptr;
    if (!mission) return;
    // One star in either count is enough to go on: 0 and 2 pass, 0 and 0 return.
    if (mission->saveables.starsEarned <= 0 && mission->saveables.starsEarnedLatest <= 0) return;
    save.survivorsData->SetHeroToWaitForUnlockState(harper);
    save.SaveSurvivorToFirestore(save.survivorsData->GetSurvivorByHeroData(harper));
    save.heroCheckNeeded = true;
    save.checkableHeroData = harper;
}

// The squad may name a hero of another version of the game. Nobody could give that place to somebody else.
void LeaveOutUnknownHeroes(GameSaveManager& save) {
    std::erase_if(save.teamData->saveables.heroes,
                  [&](const std::string& name) { return !save.survivorsData->GetHeroDataByName(name); });
}

// Locking by star rewards precedes the learning check, which skips locked units: something
// upgraded but locked again here teaches nothing. Only the learning phases and Harper are saved;
// the other corrections are made in memory.
void SettleRoster(GameSaveManager& save) {
    LeaveOutUnknownHeroes(save);
    FollowStarRewards(save);
    if (LearnFromLevels(save)) save.SaveGlobalLearningDataToFirestore();
    CheckHarper(save);
}

}  // namespace

// ---- steps that do more than read

Task<> ReadWorld(GameSaveManager& save) {
    const struct {
        const char *text, *collection, *note;
    } steps[] = {{"Loading Adventures...", "Adventures/AdventureDatas", nullptr},
                 {"Loading Missions...", "Adventures/MissionDatas", "mission"},
                 {"Loading Mission Rewards...", "Adventures/MissionRewardDatas", nullptr},
                 {"Loading Supply Runs...", "Adventures/SupplyRunDatas", "mission"}};
    for (const auto& step : steps) {
        // Asked before every collection, so a load that is called off ends between two reads.
        if (save.gate.IsSpoiled()) co_return;
        Show(step.text);
        if (save.HasOwner()) co_await ReadCollection(save, step.collection, WorldDocuments, step.note);
        co_await NextFrame();
    }
}

Task<> ReadDeployables(GameSaveManager& save) {
    co_await ReadRecords(save, DeployableDocuments);
    // Settling needs the star rewards, survivors, missions, squad and learning phases as stored,
    // so their kinds have to be read before the deployables.
    SettleRoster(save);
}

Task<> ReadSupportItems(GameSaveManager& save) {
    co_await ReadRecords(save, SupportItemsDocument);
    // Comes after the read, which would otherwise overwrite the reset. The slot count is the
    // player's, so the player record has to be read earlier.
    if (save.playerData->saveables.unlockedSupportItemSlotCount == 1) ResetSupportItemDatas(save);
}

Task<> ReadAchievements(GameSaveManager& save) {
    co_await ReadRecords(save, AchievementDocuments);
    const std::size_t count = save.achievementsData->achievements.size();
    const auto overlay = Utils::ExternalLoader::SharedInstance;
    // With 1 achievement the bar goes to 0.85, with 10 to 0.805; an empty list would divide by
    // zero.
    if (overlay && save.HasOwner() && count > 0) overlay->SetStatusValue(0.8f + 0.05f / static_cast<float>(count));
    co_await NextFrame();
}

// ---- plain steps, and all of them

Task<> ReadRecords(GameSaveManager& save, StoredRecord (*document)(const Records&)) {
    if (save.HasOwner()) {
        const int game = save.gate.Game();  // a read-back in play may be overtaken by a reset
        const StoredRecord record = document(save);
        const Document stored = co_await ReadDocument(save.SaveGameCollection(record.collection).Document(record.id));
        // The number taken before the wait is compared after it; when a reset has changed it, the
        // old game's document is dropped.
        if (stored.exists && game == save.gate.Game()) record.read(stored);
    }
    co_await NextFrame();
}

Task<> ReadRecords(GameSaveManager& save, StoredRecords (*documents)(const Records&)) {
    const StoredRecords records = documents(save);
    // The first record names the collection for all of them, so a list that mixes collections
    // needs a read for each, as in ReadWorld.
    if (save.HasOwner() && !records.empty()) co_await ReadCollection(save, records.front().collection, documents);
    co_await NextFrame();
}

Task<> PrepareBootLoad(GameSaveManager& save) {
    Log::Message("Prepapre loading the game");
    Show("Syncing User...", 0.03f);
    co_await ReadUserMeta(save);
    if (save.gate.IsSpoiled()) co_return;
    Show("Checking version...", 0.05f);
    co_await ReadLatestVersions(save);
    if (const auto intro = IntroLink::SharedInstance; intro && !save.gate.IsSpoiled()) intro->TryShowNewUpdateWindow();
}

Task<> BootLoad(GameSaveManager& save) {
    Log::Message("Start load game");
    for (const KindRow& kind : AllKinds()) {
        // Kinds without a reader are skipped. Once the gate is spoiled the loop only runs out,
        // without text or read.
        if (!kind.read || save.gate.IsSpoiled()) continue;
        Show(kind.loadingText, kind.loadingBar);
        co_await kind.read(save);
    }
}

}  // namespace GVLEngine::SaveGame
