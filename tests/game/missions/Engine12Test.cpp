#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Map.h"

using namespace engine;
using namespace GVLEngine;
using Entity::Hero::HeroAIBehaviour;

namespace {

const std::string doctor = "Vu. Radidi";

class Engine12 : public Map {
protected:
    Engine12() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets",
                 "campaign/Nightfall"});
        HaveClaimed("Turret");
        HaveClaimed(doctor);
    }
    void ThrowAsTheHandShows() {
        player.TapButton("Special2/Button");
        player.Wait(3);
        player.Drag(Player::Hero(doctor), Vector2(Find("AntidoteLesson/Hand")->Position()));
        player.WaitUntil([] { return IsComplete("AntidoteLesson"); }, "both are protected", 5);
    }
    // Somebody within the doctor's reach who is about to meet a Gasbag, when the antidote is ready.
    static Ref<SceneObject> WhoNeedsTheAntidote() {
        const Ref<SceneObject> thrower = Player::Hero(doctor);
        if (!thrower || !thrower->Get<HeroAIBehaviour>()->GetHeroWeaponHandler()->GetSpecial2WeaponObject()->IsReady())
            return nullptr;
        for (const Ref<SceneObject>& hero : {Player::Hero("Derrick"), Player::Hero("Roger"), thrower}) {
            if (!hero || Distance(hero->Position(), thrower->Position()) > 6) continue;
            for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy"))
                if (zombie->Name() == "Gasbag" && Distance(zombie->Position(), hero->Position()) < 4) return hero;
        }
        return nullptr;
    }
    // Only the doctor's specials are used.
    void Fight(const std::string& waves) {
        WaitFor(waves);
        while (!IsComplete(waves)) {
            NurseUntil([&] { return IsComplete(waves) || WhoNeedsTheAntidote(); }, waves + " are beaten");
            if (IsComplete(waves)) return;
            player.FireByJoystick(doctor, 2, WhoNeedsTheAntidote());
            player.Wait(1);
            Picture(waves);
        }
    }
};

TEST_F(Engine12, TheDoctorBringsRogerThroughTheGasAndDerrickDown) {
    Enter("campaign/Engine12");
    Show("AntidoteLesson");
    ThrowAsTheHandShows();
    player.Send(doctor, {2.4f, -0.4f});
    Fight("FirstWhiff");
    player.WalkSquad({19, 0});
    player.WorkOn("Roger", Find("ShieldCrate"), [] { return Record("campaign/Engine12")->busShieldHasJustFarmed; });
    player.SendSquad(Find("Laundry"));
    Fight("Tenants");
    player.SendSquad(Find("Siren"));
    Show("DerrickTalk");
    WaitFor("OldTown");
    player.WorkOn("Derrick", Find("Outpost"), [] { return IsComplete("BuildOutpost"); });
    player.Build(Find("Outpost"), "Turret", {40.4f, 0.8f});
    player.Send(doctor, {40.4f, -0.2f});
    Fight("OldTown");
    ReadEndScreen();
    Picture("End");

    EXPECT_TRUE(Record("campaign/Engine12")->GetCompleted());
    EXPECT_NE(Save().survivorsData->GetSurvivorByHeroName("Derrick")->saveables.status, Data::UnitStatus::LOCKED);
    EXPECT_EQ(Save().busShieldStoreData->shieldList.size(), 1);
}

TEST_F(Engine12, TheComicLeadsToTheLessonWhereAThrowThatMissesIsTriedAgain) {
    HaveLearnedEverything();
    Record("campaign/Engine12")->GetAdventure()->saveables.isAdventureStarted = true;
    Arrive();
    TapPin("Engine12");
    Tap("Go");
    ReadComic("Engine12Comic");
    PlayUntilScene("MAP_Engine12");

    Show("AntidoteLesson");
    player.TapButton("Special2/Button");
    player.Wait(1);
    player.Drag(Player::Hero(doctor), {-2.8f, 0});
    player.Wait(5);
    EXPECT_TRUE(IsActive("AntidoteLesson"));
    ThrowAsTheHandShows();
}

}  // namespace
