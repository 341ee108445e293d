/*
 * Boots the whole game inside a test, closes and reopens it, and compares the records in memory
 * with the stored ones. Both checks start alike: the save kinds give their document writes, whose
 * fields become JSON text. That text is held against the same text after a restart, or against
 * what the document store answers. Opening loads the first scene but passes no frame, so whoever
 * restarts must let frames pass before the save can be loaded.
 */
#include "tests/kit/WholeGame.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/data/Json.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/economy/scavenging/Expedition.h"
#include "game/startup/scenes/SceneChanger.h"
#include "services/documents/DocumentStore.h"

using namespace engine;
using namespace GVLEngine;

// Offers and events go by the day of the week. On this Wednesday both a weekly event and double rewards run.
WholeGame::WholeGame() {
    Time::SetUtcNow(DateTime::Of(2026, 5, 6, 12));
    Open();
}

SaveGame::GameSaveManager& WholeGame::Save() { return *SaveGame::GameSaveManager::SharedInstance; }

// The content comes first, because the name of the first scene is read from its settings.
void WholeGame::Open() {
    Content::Reload("content");
    Content::ServeScenes();
    Time::SetFrameLength(Time::fixedStep);
    Scenes::Load(Content::Settings()["firstScene"].Text());
}

// The runtime is destroyed and built again in the same place, so the clock has to be read before
// and set after. The offset is kept in hours: a local time 7200 seconds ahead gives 2. Open saves
// are finished first, or the new game could load older records.
void WholeGame::Restart() {
    Await(Save().FinishSaves());
    const DateTime now = Time::UtcNow();
    const double hoursEast = Time::LocalNow().SecondsSince(now) / 3600;
    std::destroy_at(&runtime);
    std::construct_at(&runtime);
    Time::SetUtcNow(now, hoursEast);
    Open();
}

// The records in memory, as a save of everything would write them.
static SaveGame::DocumentWrites WritesOf(SaveGame::GameSaveManager& save) {
    SaveGame::DocumentWrites all;
    // Kinds that lack either direction are left out, as they could not be compared after a load.
    for (const SaveGame::KindRow& kind : SaveGame::AllKinds())
        if (kind.write && kind.read) std::ranges::move(kind.write(save), std::back_inserter(all));
    return all;
}

static std::map<std::string, std::string> DocumentsOf(SaveGame::GameSaveManager& save) {
    std::map<std::string, std::string> documents;
    // Several writes may go to one document, so their texts are joined in the order of the kinds.
    for (const SaveGame::DocumentWrite& write : WritesOf(save))
        documents[write.collection.Document(write.id).Text()] += ToJson(write.fields);
    return documents;
}

void WholeGame::RestartWithNothingLost() {
    Save().cinemaData->GetCinemaOffersOfToday();  // or the load draws those of a new player
    const auto before = DocumentsOf(Save());
    Restart();
    Frames();
    PlayUntil([] { return Save().isSaveGameLoaded; }, "the save is loaded");
    auto after = DocumentsOf(Save());
    // A document that is gone reads as an empty text here, and so fails the comparison. The second
    // loop finds the opposite case, a document that only the load has made.
    for (const auto& [path, fields] : before) EXPECT_EQ(after[path], fields) << path;
    for (const auto& [path, fields] : after) EXPECT_TRUE(before.contains(path)) << path << " is new";
}

void WholeGame::StoreEverything() {
    // Saves under way end first, so that none of them lands on top of this one.
    Await(Save().FinishSaves());
    Await(SaveGame::Perform(WritesOf(Save())));
}

std::string WholeGame::WhatIsNotStored() {
    PlayUntil([] { return !Save().HasOpenSaves(); }, "all saves have ended");
    std::vector<std::pair<SaveGame::DocumentWrite, Task<services::Document>>> answers;  // they come in the same frame
    for (SaveGame::DocumentWrite& write : WritesOf(Save())) {
        // Taken before the write is moved into the list.
        const services::DocumentPath path = write.collection.Document(write.id);
        answers.emplace_back(std::move(write), services::DocumentStore::Current().Get(path));
    }
    const bool isFirstExpedition =  // which is not stored
        Save().scavengerData->saveables.currentExplorationID == LocationStage::Scavenge::tutorialExploration;
    std::string missing;
    for (const auto& [write, answer] : answers) {
        const services::Document stored = Await(answer);
        const std::string path = stored.path.Text();
        // An upgrade item without a document counts as lost, while other absent documents are
        // passed over by the next line.
        if (!stored.exists && path.find("/UpgradeItems/") != std::string::npos) missing += path + "\n";
        if (!stored.exists || (isFirstExpedition && path.ends_with("/ScavengerData"))) continue;
        for (const auto& [field, value] : *write.fields.As<Value::Map>()) {
            const std::string now = ToJson(value);
            // The store fills in this time itself, so the two texts would differ even after a good
            // save.
            const bool isTimeOfWrite = now.find("$serverTime") != std::string::npos;
            if (!isTimeOfWrite && now != ToJson(stored.fields[field])) missing += path + ": " + field + "\n";
        }
    }
    return missing;
}

void WholeGame::PlayUntilScene(const std::string& name) {
    // The name alone is not enough: the scene changer may still cover the new scene.
    const auto isClear = [] { return SceneChanger::SharedInstance->animator->IsInState("Clear"); };
    PlayUntil([&] { return Scenes::CurrentName() == name && isClear(); }, name + " is shown");
}

void WholeGame::AcceptConsent() {
    Frames(2);
    Tap("ConsentSettings/Accept");
}

void WholeGame::StartAsNewPlayer() {
    AcceptConsent();
    PlayUntilScene("CutScene01");
    // The mission is looked up once the cutscene is shown, not before.
    PlayUntilScene(Save().playerData->missionDataToLoad->sceneName);
}
