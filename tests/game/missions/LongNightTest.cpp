/*
 * Plays a mission without a win, where the squad lasts as long as it can in the light of a lamp
 * and its score grows with time. A battery outside the light has to be worked to charge the lamp,
 * so one hero at a time goes out while the others stay. ShelterUntil wraps each wait and records
 * how close the zombies came. The other tests look at the fog at the ends of the pitch, and at a
 * floodlight that shows more but protects nobody.
 */
#include "engine/paths/PathGraph.h"
#include "engine/render/PaintedTexture.h"
#include "game/battle/objects/base/BuildableBehaviour.h"
#include "game/battle/objects/field/LightRepairArea.h"
#include "game/battle/objects/vision/CalculateVision.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/campaign/MissionResultData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/RunningEvent.h"

using namespace engine;
using namespace GVLEngine;
using Entity::Buildables::BUILDABLE_STATE;
using Entity::Buildables::BuildableBehaviour;
using PlayState::Management::MapDataManager;

namespace {

const Vector2 lamp{0, -1.4f}, battery{4.8f, -1.4f};

class LongNight : public Campaign {
protected:
    void SetUp() override {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
        HaveClaimed("Turret");
        HaveClaimed("Vu. Radidi");
        // The weekly event has to be running before Enter, and the far date keeps it from ending
        // during a test.
        RunWeeklyEventUntil(DateTime::Of(2100, 1, 1));
        Enter("campaign/LongNight");
    }

    void PutUp(const std::string& site, const std::string& hero) {
        const auto work = Find<BuildableBehaviour>(site);
        player.WorkOn(hero, work->object, [&] { return work->states == BUILDABLE_STATE::CONSTRUCTED; });
    }

    // Waits, and sees to it that no zombie gets further than the rim of the light.
    void ShelterUntil(const Player::Condition& holds, const std::string& what) {
        // Starts above any distance that matters, so a wait without zombies passes the check at
        // the end.
        float nearest = 100;
        // Measures each time the condition is asked, so that the smallest distance of the whole
        // wait is kept and not just the one at its end.
        const auto watch = [&] {
            for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy"))
                nearest = std::min(nearest, Player::Place(zombie).DistanceTo(lamp));
            return holds();
        };
        NurseUntil(watch, what);
        EXPECT_GT(nearest, 1.8f) << what;
    }

    static float StaminaOf(const std::string& hero) {
        // A hero who has fallen counts as 0, so FitterOne picks the other one. On a tie it takes
        // Ziro.
        return Player::Hero(hero) ? Player::Hero(hero)->Get<Entity::Hero::HeroAIBehaviour>()->stamina : 0;
    }
    // For what has to be done outside the light.
    static std::string FitterOne() { return StaminaOf("Harper") > StaminaOf("Ziro") ? "Harper" : "Ziro"; }
    static float Charge() { return Find<EventGamePlay::LightRepairArea>("UVLamp")->repairTimeElapsed; }
};

TEST_F(LongNight, ThePitchIsKnownToItsEndsFromTheStart) {
    const auto fog = Find<CalculateVision>("Mission/Fog");
    const Rect ground = fog->ground->area, plane = fog->visionPlane->Bounds();
    for (const float x : {ground.x, ground.x + ground.width}) {
        // Turns a place in the world into a column of the fog's grid. On a plane from -20 with a
        // width of 40, x = 10 gives a share of 0.75, which in a grid of 64 is column 48.
        const float share = (x - plane.x) / plane.width;
        const int column = static_cast<int>(share * static_cast<float>(fog->gridWidth));
        EXPECT_TRUE(fog->visionGrid.WasVisible(column, fog->gridHeight / 2)) << x;
    }
}

TEST_F(LongNight, TheLampSheltersASquadThatKeepsItChargedAndTimeIsTheScore) {
    Show("BatteryAdvice");
    // Sturdy enough that it's the light that counts, not the luck of whoever has to leave it.
    for (const char* hero : {"Ziro", "Harper", "Vu. Radidi"}) {
        const auto ai = Player::Hero(hero)->Get<Entity::Hero::HeroAIBehaviour>();
        // Evaluated from the right: the maximum is doubled first, then the stamina is set to it. A
        // hero with 70 of 100 would get 200 of 200.
        ai->stamina = ai->staminaMax *= 2;
    }
    player.Send("Ziro", battery);
    player.Send("Vu. Radidi", lamp + Vector2{1, -0.4f});
    PutUp("Outpost", "Harper");
    player.Send("Harper", lamp + Vector2{1, 0.4f});
    player.Build(Find("Outpost"), "Turret", lamp + Vector2{0, 1});
    // Each round charges and then drains the lamp: the fitter hero works until the charge is above
    // 19 or his stamina below 60, then rests in the light until it falls below 6. He is chosen
    // anew each round. The end of the loop is checked only between rounds.
    while (!IsComplete("HalfTime")) {
        const std::string fitter = FitterOne();
        player.Send(fitter, battery);
        ShelterUntil([&] { return Charge() > 19 || StaminaOf(fitter) < 60; }, "the lamp is full");
        player.Send(fitter, lamp);
        ShelterUntil([] { return Charge() < 6; }, "the lamp runs low");
    }
    Picture("HalfTime");

    PutUp("PhysioTent", FitterOne());
    player.Wait(1);
    EXPECT_TRUE(Find("PhysioTent/Body/Built/Medkit")->IsActive());
    Picture("Tent");
    // About 12.5 from the lamp, so its light is of no more use to them.
    player.SendSquad({-12, 2});
    player.TapButton("DoubleSpeed");
    player.WaitUntil(MapDataManager::HasEnded, "the squad has fallen in the dark", 120);
    // The division drops the started half minute: 170 seconds give 5. It is read before the end
    // screen, so that the time spent there does not count.
    const int halfMinutes = static_cast<int>(Time::SinceScene() / 30);
    ReadEndScreen();
    EXPECT_GE(Result().personalCollectibles, 5);
    EXPECT_NEAR(Result().personalCollectibles, halfMinutes, 1);
}

TEST_F(LongNight, AFloodlightShowsItsEndOfThePitchButKeepsNobodyOut) {
    const Ref<SceneObject> sight = Find("WestFloodlight/Body/Built/Lookout");
    EXPECT_FALSE(sight->IsActive());
    PutUp("WestFloodlight", "Harper");
    player.Wait(1);
    EXPECT_TRUE(sight->IsActive());
    Picture("Floodlight");

    player.TapButton("DoubleSpeed");
    player.WaitUntil(MapDataManager::HasEnded, "the idle squad has fallen", 90);
    // The squad that kept its lamp charged reaches at least 5, so light alone without shelter has
    // to bring less.
    EXPECT_LT(Result().personalCollectibles, 5);
}

}  // namespace
