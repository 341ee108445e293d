/*
 * Plays one random campaign battle per seed, from a save prepared for it to the taps on whatever
 * screen is left at the end. The seed picks the mission, and the tapper's draws pick the player's
 * progress, the squad, the backpack and the length of the fight. The fight alternates blind
 * touches with purposeful ones and checks the game after each, and a forced result may follow. A
 * touch can end the battle at any moment, so the steps ask IsRunning again before they go on.
 */
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/missions/MissionLaunch.h"
#include "tests/kit/RandomPlay.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::MapDataManager;

namespace {

// The seed chooses one, in turn.
const std::string missions[] = {"DayOne",     "CrazyWorld",   "OnTheRoad",  "DesertedStreets",
                                "Nightfall",  "HotSituation", "LastFerry",  "NightClass",
                                "LastBeat",   "SmokeAlarm",   "FarSignal",  "FiveToTwelve",
                                "Engine12",   "PumpAction",   "LongNight",  "Airdrop"};

class BattleTapper : public RandomPlay {
protected:
    // Seeds beyond the list wrap round: with 16 missions, seed 4 plays Nightfall and seed 17
    // CrazyWorld. The next member is built from this one, so it must stay declared first.
    const int number = GetParam() % std::ssize(missions);
    const std::string mission = "campaign/" + missions[number];
    // Drawn once, so a play either tops up health before each act in Do or never does.
    const bool isKeptAlive = !tapper.OneIn(4);

    // The first three missions teach, and are met as a new player meets them; or replayed, as all may be.
    void Prepare() {
        // DayOne has three ways in: as a new player, replayed with only itself won, or, when both
        // draws fail, with everything open. The next two missions have only the last two ways.
        if (number == 0 && !tapper.OneIn(4)) return StartAsNewPlayer();
        if (number < 3 && !tapper.OneIn(4)) {
            HaveWon(number == 2 ? std::vector<std::string>{"campaign/DayOne", "campaign/CrazyWorld"}
                                : std::vector<std::string>{"campaign/DayOne"});
            HaveClaimed("Barricade");
            if (number == 2) HaveClaimed("Turret");
            for (const auto& rung : Save().starRewardData->starRewards)  // or the next load locks it again
                rung->saveables.isCollected = number == 2 && rung->supportItemName == "Turret";
            StoreEverything();
            return Enter(mission);
        }
        HaveEverything(tapper.OneIn(2));
        Record(mission)->selectedDifficult = static_cast<Data::MissionDifficulty>(tapper.Below(4));
        ChooseSquad();
        // Comes after ChooseSquad, which empties the team first; the heroes an adventure requires
        // are added on top of the drawn ones.
        if (const auto adventure = Record(mission)->GetAdventure())
            for (const auto& hero : adventure->requiredHeroes) HaveClaimed(hero->name);
        StoreEverything();
        if (Record(mission)->missionType == Data::MissionType::WEEKLY_EVENT_MISSION) JoinWeeklyEvent();
        if (Record(mission)->comicName.empty()) Enter(mission);
        else LeafThroughComic();
    }

    // Lets the game decide between comic and battle, then touches until a battle runs. Giving up
    // after 200 touches is no failure here: Fight simply finds nothing running.
    void LeafThroughComic() {
        LocationStage::LeaveForComicOrBattle(Record(mission));
        for (int touch = 0; touch < 200 && !IsRunning(); ++touch) tapper.Touch();
    }

    void JoinWeeklyEvent() {
        // The clock is set before the events are fetched, and PumpAction gets a day one week
        // before that of the other weekly missions.
        Time::SetUtcNow(DateTime::Of(2026, 5, missions[number] == "PumpAction" ? 6 : 13));
        Multiplayer::WeeklyChallengeManager& weekly = *Multiplayer::WeeklyChallengeManager::SharedInstance;
        // The fetch must be finished before GetOngoingEvent is read on the next line.
        Await(weekly.TryGetOngoingWeeklyEvents());
        weekly.CreatePlayerDataForWeeklyEvent(weekly.GetOngoingEvent());
    }

    void ChooseSquad() {
        Save().teamData->saveables.heroes.clear();
        // One to five draws, not one to five different heroes, as the same survivor can be drawn
        // again.
        for (int hero = 1 + tapper.Below(5); hero > 0; --hero)
            HaveClaimed(tapper.OneOf(Save().survivorsData->heroes)->heroData->name);
        for (int slot = 0; slot < 3; ++slot) {
            const auto item = tapper.OneOf(Save().powerUpInventoryData->inventory);
            // An item that has run out or already sits in a slot leaves this slot empty; there is
            // no second draw.
            if (item->saveables.volumen <= 0 || item->saveables.inventorySlotNum >= 0) continue;
            Save().powerUpInventoryData->SetPowerUpLocation(item->powerUpData, Data::PowerUpLocation::TEAM_BACKPACK,
                                                            slot);
            // Nobody packs without having learned it; the backpack's lesson would wait for a free slot.
            Save().globalLearningData->LearnOnce(Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_DRAG_EQUIP);
        }
    }

    // False before a battle is loaded as well as after its result is fixed. The pointer is tested
    // first, so IsDecided is not asked without a manager.
    static bool IsRunning() { return MapDataManager::SharedInstance && !MapDataManager::IsDecided(); }

    // Else few plays would see the second half of a mission.
    static void KeepAlive() {
        // Current value and maximum are raised together, so a unit counts as unhurt and not as one
        // with 100 of 2000 left.
        constexpr float plenty = 2000;
        for (const auto& member : PlayState::Management::Team::TeamController::SharedInstance->LiveMembers())
            if (!member.ai->IsInPanic()) member.ai->stamina = member.ai->staminaMax = plenty;
        if (const auto bus = Entity::BaseCamp::BaseCampBehaviour::SharedInstance) bus->health = bus->maxHealth = plenty;
    }

    void Do(void (Tapper::*act)(), int times) {
        // A count of 0 does nothing, and an act that ends the battle also ends the loop, so
        // KeepAlive runs only while there is a battle.
        while (times-- > 0 && IsRunning()) {
            if (isKeptAlive) KeepAlive();
            (tapper.*act)();
            Check();
        }
    }

    // Nonsense and sense in turn. Twenty-five rounds are enough to win about every other mission.
    void Fight() {
        // A round has at most 24 blind touches and 6 pursuits, so ten rounds make no more than 300
        // acts.
        for (int round = tapper.OneOf(std::array{4, 10, 25}); round > 0 && IsRunning(); --round) {
            Do(&Tapper::Touch, tapper.Below(25));
            tapper.RegainControl();
            if (IsRunning() && Time::Scale() < 2 && ReachFor("DoubleSpeed").hindrance.empty()) Tap("DoubleSpeed");
            Do(&Tapper::Pursue, 6);
        }
    }

    // So that there are end screens to tap on; what is not decided is left by the pause window.
    void MaybeDecide() {
        if (tapper.OneIn(2)) return;
        tapper.RegainControl();
        // Asked after RegainControl, because the battle may be over by then and the manager gone.
        if (!IsRunning()) return;
        if (tapper.OneIn(2)) MapDataManager::SharedInstance->ForceSuccess();
        else MapDataManager::SharedInstance->ForceFail();
    }
};

TEST_P(BattleTapper, TheSquadCanAlwaysBeOrderedAgainAndTheMapBeReached) {
    Run([&] {
        Prepare();
        Fight();
        MaybeDecide();
        TapAbout(50);
    });
}
// By their place in the list, 0 is DayOne, 4 is Nightfall and 15 is Airdrop.
INSTANTIATE_TEST_SUITE_P(Seed, BattleTapper, RandomPlay::Seeds({0, 4, 15}), testing::PrintToStringParamName());

}  // namespace
