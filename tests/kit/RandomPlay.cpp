/*
 * Plays the whole game by random touches that follow from one seed, and ends the play with an
 * exception as soon as something is wrong. `Run` wraps a test's play: afterwards it seeks the map,
 * restarts the game and checks it once more, and it turns an exception from any of these steps
 * into a test failure with the latest touches. `TapAbout` checks after each touch, so a failure
 * shows up close to its cause. Choices are drawn from `tapper` in turn, so a draw that is added,
 * removed or moved changes what the existing seeds play.
 */
#include "tests/kit/RandomPlay.h"

#include "engine/render/Camera.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/economy/scavenging/Expedition.h"
#include "game/meta/economy/shop/LootBoxGenerator.h"
#include "game/meta/wallet/Currencies.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

// "17" fills only `first` and gives the single seed 17; "100-399" fills both. The end of
// `testing::Range` is exclusive, hence the 1 added: 100 to 400 yields 399 as the last seed. A
// variable that is unset, empty or no number leads to `usual`.
testing::internal::ParamGenerator<int> RandomPlay::Seeds(std::vector<int> usual) {
    int first = 0, last = 0;
    const char* range = std::getenv("SEEDS");
    const int numbers = range ? std::sscanf(range, "%d-%d", &first, &last) : 0;
    if (numbers < 1) return testing::ValuesIn(usual);
    return testing::Range(first, (numbers == 2 ? last : first) + 1);
}

// `tapper` is a member with its own initializer, so it is seeded before this body and can be drawn
// from here.
RandomPlay::RandomPlay() {
    const Vector2 screens[] = {{1280, 720}, {1024, 768}, {1680, 720}};
    Screen::SetSize(screen = tapper.OneOf(screens));
    Random::Seed(GetParam());
    Random::SeedGuids(GetParam());  // items of one chest are loaded in the order of theirs
    // Starts up to two weeks later, at a whole number of hours, in a time zone of at most 12 hours
    // ahead.
    Time::SetUtcNow(Time::UtcNow().PlusSeconds(3600 * tapper.Below(14 * 24)), tapper.Below(24) - 11);
    // The presence of the variable counts, not its value: VERBOSE=0 is verbose too.
    Log::SetVerbose(std::getenv("VERBOSE"));
}

void RandomPlay::Run(const std::function<void()>& play) {
    try {
        play();
        tapper.FindTheMap();
        Play(2);
        // The first expedition is not stored: it starts anew.
        if (Save().scavengerData->saveables.currentExplorationID == LocationStage::Scavenge::tutorialExploration)
            Save().SaveScavengeDataToFirestore();
        RestartWithNothingLost();
        // Looks at the restarted game, so the balances are those that were loaded again.
        Check();
    } catch (const std::exception& failure) {
        ADD_FAILURE() << "Seed " << GetParam() << ": " << failure.what() << "\n" << tapper.Trail();
        Picture(fmt::format("Seed {}", GetParam()));
    }
}

// Throws instead of using a test assertion, so that the play stops at the first fault and `Run`
// can add the trail and a picture.
void RandomPlay::Check() {
    const auto expectOwned = [](int amount, const std::string& what) {
        if (amount < 0) throw std::runtime_error(fmt::format("The balance of {} is {}.", what, amount));
    };
    // Comes first because it holds in every scene, even where there is no save manager yet and the
    // rest is skipped.
    if (Log::HasErrors()) throw std::runtime_error("An error was logged.");
    if (!SaveGame::GameSaveManager::SharedInstance) return;
    // `balance` is a pointer to a member of the player's saveables, so a currency added to the
    // table is checked here without further code.
    for (const Wallet::Currency& currency : Wallet::AllCurrencies())
        expectOwned(Save().playerData->saveables.*currency.balance,
                    fmt::format("currency {}", static_cast<int>(currency.kind)));
    for (const auto& hero : Save().survivorsData->heroes)
        expectOwned(hero->saveables.xpCoinNum, hero->heroData->name + "'s coins");
    for (const auto& item : Save().powerUpInventoryData->inventory)
        expectOwned(item->saveables.volumen, item->powerUpData->name);
    if (const auto purse = PlayState::Management::GUI::PlayerInventoryManager::SharedInstance) {
        expectOwned(purse->spiritAmount, "spirit");
        expectOwned(purse->GetAvailableActionPoints(), "action points");
    }
    CheckIfStored();
}

void RandomPlay::CheckIfStored() {
    const auto shell = LocationStage::Events::LocationUIManager::SharedInstance;
    // With a menu or another layer open, or before the map is ready, nothing is demanded of the
    // store.
    if (!shell || !shell->isReady || shell->AreThereMenuLayerOpened() || shell->CountStackedLayers() > 0) return;
    const std::string missing = WhatIsNotStored();
    if (!missing.empty()) throw std::runtime_error("Not stored:\n" + missing);
}

void RandomPlay::TapAbout(int touches) {
    while (touches-- > 0) {
        // The two draws are independent: both may happen before the same touch, and 300 touches
        // bring about two of each.
        if (tapper.OneIn(150)) Reopen();
        if (tapper.OneIn(150)) LetTimePass();
        tapper.Touch();
        Check();
    }
}

void RandomPlay::Reopen() {
    tapper.Note("closes the game");
    Frames();
    Restart();
    // Gives the new run the size that the seed chose in the constructor.
    Screen::SetSize(screen);
    if (tapper.OneIn(2)) LetTimePass();
    Frames();
}

void RandomPlay::LetTimePass() {
    // 24 stands here twice, so a jump of one day comes up in two of five cases.
    const int hours[] = {1, 5, 24, 24, 80};
    const DateTime now = Time::UtcNow();
    // The time zone is kept: local time less UTC, in hours. Three hours ahead is 10800 / 3600 = 3.
    Time::SetUtcNow(now.PlusSeconds(3600 * tapper.OneOf(hours)), Time::LocalNow().SecondsSince(now) / 3600);
    tapper.Note("comes back at " + Time::UtcNow().ToText());
}

void RandomPlay::HaveEverything(bool isRich) {
    HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets",
             "campaign/Nightfall", "campaign/HotSituation", "campaign/LastFerry"});
    Record("campaign/Nightfall")->GetAdventure()->saveables.isAdventureStarted = true;
    for (const auto& rung : Save().starRewardData->starRewards) {
        // Rungs of up to 14 stars are collected without a draw, the higher ones by chance.
        // Changing the rungs therefore also shifts all later draws of a seed.
        rung->saveables.isCollected = rung->starRequirement <= 14 || tapper.OneIn(2);
        if (rung->saveables.isCollected && rung->heroData) HaveClaimed(rung->heroData->name);
        if (rung->saveables.isCollected && !rung->supportItemName.empty()) HaveClaimed(rung->supportItemName);
    }
    for (const auto& phase : Save().globalLearningData->saveables.learningPhases)
        phase->hasLearned =  // some of the layers' coaches are still to be met
            phase->learningState <= GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_START_FIRST_ADVENTURE || tapper.OneIn(2);
    // Rich means currencies below 60, money below 60 * 60 * 30 = 108000 and diesel below 10800.
    // Otherwise the limits are 3, 270 and 27, so that many prices cannot be paid.
    const int most = isRich ? 60 : 3;
    PlayerSaveableMetaData& wallet = Save().playerData->saveables;
    for (const Wallet::Currency& currency : Wallet::AllCurrencies()) {
        wallet.*currency.balance = tapper.Below(most);
        if (currency.hasPanelUnlocked) wallet.*currency.hasPanelUnlocked = true;
    }
    // Set after the loop, so these larger ranges stand whatever the loop has put there.
    wallet.moneyNum = tapper.Below(most * most * 30);
    wallet.dieselNum = tapper.Below(most * most * 3);
    for (const auto& hero : Save().survivorsData->heroes) hero->saveables.xpCoinNum = tapper.Below(most);
    for (const auto& item : Save().powerUpInventoryData->inventory) item->saveables.volumen = tapper.Below(4);
    for (int box = tapper.Below(8); box > 0; --box)
        Save().playerData->AddLootBox(
            Shop::LootBoxGenerator::GeneratePercentageTypeBox(static_cast<LOOTBOX_CLASS>(1 + tapper.Below(5))));
    for (int item = tapper.Below(25); item > 0; --item)
        Save().upgradeItemsData->GenerateUpgradeItem(static_cast<UpgradeItemRarity>(tapper.Below(5)), true);
    // Must stay last: what is changed after it would differ from the store, and `CheckIfStored`
    // would throw on the free map.
    StoreEverything();
}
