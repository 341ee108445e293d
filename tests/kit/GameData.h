/*
 * Provides a fixture with a filled data facade and a save manager that keeps a list of requests in
 * place of storing anything. The fixture's constructor makes the facade and its records;
 * AddSaveManager is a separate call, for tests of code that saves. From then on a request made
 * through the link ends in Note, and the test reads the names from saves.
 */
#pragma once
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "tests/kit/Game.h"

// Writes nothing, but notes which saves were asked for: "PlayerData", "Survivor" ...
class SaveManagerStandIn : public engine::Component, public GVLEngine::Data::SaveManagerLink {
    using Saved = engine::Task<bool>;

public:
    // In the order of the calls, with repeats kept, so a test can also check how often something
    // was asked for.
    std::vector<std::string> saves;

    // Sets the shared instance through which other code reaches the link, so the requests land
    // here.
    void OnWake() override { SharedInstance = engine::Ref<SaveManagerStandIn>(this); }
    Saved SavePlayerDataToFirestore() override { return Note("PlayerData"); }
    Saved SaveGlobalLearningDataToFirestore() override { return Note("GlobalLearningData"); }
    Saved SaveSurvivorToFirestore(engine::Shared<GVLEngine::Data::Survivor>) override { return Note("Survivor"); }
    Saved SaveTeamDataToFirestore() override { return Note("TeamData"); }
    Saved SaveDeployableToFirestore(engine::Shared<GVLEngine::Data::Deployable>) override { return Note("Deployable"); }
    Saved SaveSupportItemDataToFirestore() override { return Note("SupportItemData"); }
    Saved SaveAchievementToFirestore(engine::Shared<GVLEngine::Data::Achievement>) override {
        return Note("Achievement");
    }
    Saved SavePowerUpDataToFirestore() override { return Note("PowerUpData"); }
    Saved SaveEnemyEntryDataToFirestore(engine::Shared<GVLEngine::Data::EnemyEntryData>) override {
        return Note("EnemyEntryData");
    }
    Saved SaveScavengeDataToFirestore() override { return Note("ScavengeData"); }
    Saved SaveTasksOfTodayToFirestore() override { return Note("TasksOfToday"); }
    Saved SaveUpgradeItemDataToFirestore(engine::Shared<GVLEngine::Data::UpgradeItem>) override {
        return Note("UpgradeItemData");
    }
    Saved SaveUpgradeItemWithoutDateDataToFirestore(engine::Shared<GVLEngine::Data::UpgradeItem>) override {
        return Note("UpgradeItemWithoutDateData");
    }
    Saved SaveShopDailyOffersToFirestore() override { return Note("ShopDailyOffers"); }
    Saved SaveCinemaOffersToFirestore() override { return Note("CinemaOffers"); }
    DESCRIBED

private:
    // The name is noted at the call itself, before the returned task is awaited by anyone.
    Saved Note(std::string name) {
        saves.push_back(std::move(name));
        return GVLEngine::Data::NothingToSave();
    }
};

// A running game whose scene has a data facade, with an empty record of each kind.
class GameData : public Game {
protected:
    // Owns the records that the facade, the save manager and MakeRecord's callers refer to, so
    // those references hold as long as the fixture lives.
    std::vector<std::unique_ptr<engine::Object>> records;
    engine::Ref<GVLEngine::Utils::DataManager> data;

    GameData();
    // With the same records, as in the game.
    engine::Ref<SaveManagerStandIn> AddSaveManager();
    template <class T>
    engine::Ref<T> MakeRecord() {
        // The description of T makes a T, which is why the cast below needs no check.
        records.emplace_back(engine::DescriptionOf<T>().Make());
        return static_cast<T*>(records.back().get());
    }
    // Gives every reference of the component to a record a new one.
    void GiveNewRecords(engine::Component& component);
};
