/*
 * Measures loading and saving for a player with 300 upgrade items, against a document store in a
 * temporary folder. RichSave prepares the store, the content, the save manager and the account in
 * an order that later steps build on, and fills the save. The benchmarks then start one save task
 * at a time and run frames until it has finished.
 */
#include "engine/content/Content.h"
#include "engine/core/Runtime.h"
#include "engine/core/Time.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/CloudAccount.h"
#include "services/documents/LocalDocumentStore.h"

#include <benchmark/benchmark.h>

#include <filesystem>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

namespace {

constexpr std::size_t itemCount = 300;

// A player who has a lot. Frames follow each other at once, so the figures are the work alone.
class RichSave {
public:
    RichSave() {
        // What a broken-off run left behind must not get into the new store.
        std::filesystem::remove_all(folder);
        Time::SetFrameLength(Time::fixedStep);
        services::DocumentStore::Use(std::make_unique<services::LocalDocumentStore>(folder / "documents.db"));
        Content::Load("content");
        MakeCopy(Content::Template("data/DataManager"));
        save = MakeCopy(Content::Template("data/GameSaveManager"))->Get<SaveGame::GameSaveManager>();
        const auto auth = SceneObject::Make("Auth")->Add<Utils::CloudAccount>();
        auth->isInitialized = true;
        auth->currentUser = {"guest", "", ""};
        Finish(save->TrySyncronizeUserMetaDatasFromFirestore());
        save->ResetSaveGame();
        for (std::size_t i = 0; i < itemCount; ++i)
            save->upgradeItemsData->saveable.upgradeItems.push_back(
                save->upgradeItemsData->GenerateUpgradeItem(UpgradeItemRarity::EPIC, false));
        // The user changes after the items are made and before the handover starts, so
        // HandRecordsOver already runs with the new one.
        auth->currentUser = {"player", "", "Player"};
        Finish(save->HandRecordsOver());
    }
    ~RichSave() {
        // The store goes before the folder that has its file, since some platforms don't delete
        // open files.
        services::DocumentStore::Use(nullptr);
        std::filesystem::remove_all(folder);
    }

    template <class T>
    void Finish(const Task<T>& task) {
        while (!task.IsFinished()) runtime.Frame(Time::fixedStep);
    }

private:
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "gvl-bench-save";
    Runtime runtime;

public:
    Ref<SaveGame::GameSaveManager> save;
};

void Load(benchmark::State& state) {
    RichSave game;
    for (auto _ : state) {
        // Without the reset the count below could be met by the items of the round before.
        game.save->ResetSaveGame();
        game.Finish(game.save->LoadGame());
        if (game.save->upgradeItemsData->saveable.upgradeItems.size() != itemCount)
            state.SkipWithError("items are missing");
    }
}
// Real time includes waits and the work of other threads, which the CPU time of this thread leaves
// out.
BENCHMARK(Load)->Name("load_rich_save")->Unit(benchmark::kMillisecond)->UseRealTime();

void SavePlayer(benchmark::State& state) {
    RichSave game;
    for (auto _ : state) game.Finish(game.save->SavePlayerDataToFirestore());
}
BENCHMARK(SavePlayer)->Name("save_player")->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
