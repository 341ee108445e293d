#pragma once
#include "game/save/GameSaveManager.h"
#include "game/save/account/CloudAccount.h"
#include "game/save/account/ExternalLoader.h"
#include "services/documents/LocalDocumentStore.h"
#include "tests/kit/GameData.h"

// A game with a save manager, a signed-in player and one of everything that is saved. Nothing is loaded yet;
// the player was found to have no save, so `ResetSaveGame` alone begins a new game.
class SavedGame : public GameData {
protected:
    services::LocalDocumentStore* store = nullptr;
    engine::Ref<GVLEngine::Utils::CloudAccount> auth;
    engine::Ref<GVLEngine::Utils::ExternalLoader> overlay;
    engine::Ref<GVLEngine::SaveGame::GameSaveManager> save;

    SavedGame();
    // Reaches the documents in this file, with the versions of this game published.
    void OpenStore(const std::string& file);
    void SignIn(const std::string& id) { auth->currentUser = {id, id + "@example.org", "Player " + id}; }
    // As the start-up does it.
    void Load();
    void AwaitSaves();  // that were asked for and not awaited, as loading does it
    void PublishVersions(engine::Value::Map versions);  // "playerDataVersion" ...; empty: no document

    // "users/ana/SaveGame/TeamData", and all documents of a collection.
    engine::Value Stored(const std::string& document);
    std::string StoredIds(const std::string& collection);
    void Store(const std::string& document, engine::Value fields);

    GVLEngine::Shared<GVLEngine::Data::Survivor> AddHero(const std::string& name);

private:
    void FillRecords();
};
