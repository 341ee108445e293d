/*
 * Builds a save manager on top of a document store in a local file, and gives tests direct access
 * to the stored documents. The constructor opens the store and signs the player in before it makes
 * the manager, then gives it records, fills them and awaits the first synchronization. `Load` runs
 * the loading steps in their order, while `Stored`, `StoredIds` and `Store` go past the manager to
 * the same store. Paths with slashes are turned into the store's nested paths by two helpers.
 */
#include "tests/kit/SavedGame.h"

#include "engine/core/SceneObject.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using services::CollectionPath;
using services::DocumentPath;

namespace {

// "users/ana/SaveGame": names of collections and documents in turn.
CollectionPath CollectionNamed(const std::string& path) {
    // Works from the end. In "users/ana/SaveGame" the slashes are at 9 and 5, so "users" goes into
    // the next call, "ana" is the document and "SaveGame" the collection in it. The number of
    // names must be odd; a single name ends the recursion.
    const std::size_t id = path.rfind('/');
    if (id == std::string::npos) return CollectionPath(path);
    const std::size_t above = path.rfind('/', id - 1);
    return CollectionNamed(path.substr(0, above))
        .Document(path.substr(above + 1, id - above - 1))
        .Collection(path.substr(id + 1));
}

// The last name is the document, the rest its collection, so the number of names must be even:
// "users/ana/SaveGame/TeamData".
DocumentPath DocumentNamed(const std::string& path) {
    const std::size_t id = path.rfind('/');
    return CollectionNamed(path.substr(0, id)).Document(path.substr(id + 1));
}

}  // namespace

SavedGame::SavedGame() {
    OpenStore(folder.path + "/documents.db");
    auth = SceneObject::Make("Auth")->Add<Utils::CloudAccount>();
    auth->isInitialized = true;
    SignIn("ana");
    overlay = SceneObject::Make("ExternalLoader")->Add<Utils::ExternalLoader>();

    const Ref<SceneObject> object = SceneObject::Make("GameSaveManager");
    // The manager is added to an inactive object, which is switched on only after the records are
    // there, so it does not become active without them.
    object->SetActive(false);
    save = object->Add<SaveGame::GameSaveManager>();
    GiveNewRecords(*save);
    object->SetActive(true);
    // `data` refers to the manager's own records, so what `FillRecords` adds to them next is seen
    // from both sides.
    data->shopData = save->shopData;
    data->cinemaData = save->cinemaData;
    data->tasksData = save->tasksData;
    FillRecords();
    // Needs the store, the signed-in player and the filled records, and so comes last.
    Await(save->TrySyncronizeUserMetaDatasFromFirestore());
}

void SavedGame::OpenStore(const std::string& file) {
    // The store in use is let go before the next one opens its file, which may be the same file.
    services::DocumentStore::Use(nullptr);
    auto local = std::make_unique<services::LocalDocumentStore>(file);
    // The service takes over ownership below. This plain pointer stays valid until another store
    // is put to use.
    store = local.get();
    services::DocumentStore::Use(std::move(local));
    PublishVersions(
        {{"upgradeItemsDataVersion", "0.0.4"}, {"playerDataVersion", "0.0.2"}, {"cinemaDataVersion", "0.0.1"}});
}

void SavedGame::PublishVersions(Value::Map versions) {
    Value::Map documents;
    // The field is added only to versions that exist. With an empty map "latestVersion" is
    // published without a document.
    if (!versions.empty()) {
        versions["latestVersion"] = "{version}";
        documents["latestVersion2"] = std::move(versions);
    }
    store->Publish(Value::Map{{"latestVersion", documents}});
}

void SavedGame::Load() {
    save->ResetSaveGame();
    Await(save->PrepareLoading());
    Await(save->LoadGame());
    // Loading may leave saves open. Once they are done, a test can compare what is stored.
    AwaitSaves();
}

void SavedGame::AwaitSaves() {
    while (save->HasOpenSaves()) Frames();
}

Value SavedGame::Stored(const std::string& document) { return Await(store->Get(DocumentNamed(document))).fields; }

// Joins the ids with single spaces, in the order in which the store finds them. An empty
// collection gives an empty text.
std::string SavedGame::StoredIds(const std::string& collection) {
    std::string ids;
    for (const services::Document& document : Await(store->Find({CollectionNamed(collection)})))
        ids += (ids.empty() ? "" : " ") + document.Id();
    return ids;
}

void SavedGame::Store(const std::string& document, Value fields) {
    Await(store->Set(DocumentNamed(document), std::move(fields)));
}

// The hero joins the saved team at once. The result is the same entry, so a test can go on to
// change it.
Shared<Survivor> SavedGame::AddHero(const std::string& name) {
    const auto hero = New<Survivor>();
    hero->heroData = MakeRecord<HeroData>();
    hero->heroData->name = name;
    save->survivorsData->heroes.push_back(hero);
    return hero;
}

// One location holds an adventure, with a mission and its reward, and a supply run. The records
// are linked first and named afterwards, which works because the lists hold references to them.
void SavedGame::FillRecords() {
    const Ref<LocationData> location = MakeRecord<LocationData>();
    const Ref<AdventureData> adventure = MakeRecord<AdventureData>();
    const Ref<MissionData> mission = MakeRecord<MissionData>(), supplyRun = MakeRecord<MissionData>();
    const Ref<MissionRewardData> reward = MakeRecord<MissionRewardData>();
    save->worldData->locationList = {location};
    location->adventureList = {adventure};
    location->supplyRunList = {supplyRun};
    adventure->missionDataList = {mission};
    adventure->missionRewardDataList = {reward};
    adventure->UID = "adventure";
    adventure->alwaysAvailable = true;
    mission->UID = "mission";
    supplyRun->UID = "supply run";
    reward->UID = "mission reward";

    AddHero("Ziro");
    AddHero("Rira");
    // Makes an entry of whatever type the list's pointers point to, and returns the pointer, so
    // that the caller can set more fields of the entry just added.
    const auto addEntry = [](auto& list, const char* UID) {
        list.push_back(New<typename std::remove_reference_t<decltype(list)>::value_type::element>());
        list.back()->UID = UID;
        return list.back();
    };
    addEntry(save->starRewardData->starRewards, "star reward")->supportItemName = "Turret";
    addEntry(save->achievementsData->achievements, "achievement");
    addEntry(save->deployablesData->deployables, "deployable")->name = "Barricade";
    addEntry(save->powerUpInventoryData->inventory, "power-up");
    addEntry(save->powerUpInventoryData->inventory, "second power-up");
    const auto enemy = addEntry(save->enemyCollectionData->saveables.enemyCollection, "enemy");
    enemy->enemyData = MakeRecord<EnemyData>();
    enemy->enemyData->name = "Spitter";

    // The ID is the length of the list before the push. From an empty list that gives 0, 1 and 2,
    // and the cash offer, with ID 0, is the free one.
    for (const auto type : {DailyOfferType::CASH, DailyOfferType::UPGRADE_ITEM, DailyOfferType::DIESEL}) {
        const auto package = New<DailyOfferPackage>();
        package->ID = static_cast<int>(save->shopData->dailyOfferPackages.size());
        package->dailyOfferType = type;
        package->isFree = package->ID == 0;
        save->shopData->dailyOfferPackages.push_back(package);
    }
    // IDs are given in the same way, so they match the positions in the list.
    for (const auto type : {CinemaOfferType::CASH, CinemaOfferType::ALU_KEY, CinemaOfferType::DIESEL_BONUS}) {
        const auto package = New<CinemaOfferPackage>();
        package->ID = static_cast<int>(save->cinemaData->cinemaOfferPackages.size());
        package->cinemaOfferType = type;
        save->cinemaData->cinemaOfferPackages.push_back(package);
    }
}
