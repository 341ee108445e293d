/*
 * Plays a long mission in stages: across a square, through a locked yard for a key, then bags to
 * fetch, and at last an old woman to bring back west. The squad moves in two ways: it marches
 * until the mission reaches some node, or it takes a stand and stays until no zombie is near. Work
 * on objects comes after such a stand, when the heroes are less likely to be disturbed.
 */
#pragma once
#include "game/battle/objects/workplaces/DoorBehaviour.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "tests/kit/MissionPlayer.h"

#include <gtest/gtest.h>

namespace routes {
using namespace engine;
using namespace GVLEngine;

class DesertedStreetsRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        Show("ArrivalTalk");
        MarchUntil({15, -1.2f}, "NurseTalk");
        Show("PauseLesson");
        // The same button starts the pause and ends it, and the lesson about planning shows in
        // between.
        player.TapButton("TacticalPause");
        Show("PlanLesson");
        player.TapButton("TacticalPause");
        CrossTheSquare();
        Show("DoorLesson");
        player.WorkOn("Ziro", Find("YardDoor"), [] { return IsComplete("DoorLesson"); });
        // The lesson ends although the door stays shut, because its key is still to be found.
        EXPECT_EQ(Find<DoorBehaviour>("YardDoor")->doorStatus, DoorStatus::CLOSED);
        FetchTheKey();
        HelpGrandma();
        FetchTheBags();
        SearchShieldCrate("Ziro");
        Escort(true);
        ReadEndScreen();
        Picture("End");
    }

protected:
    // Asks whether the hero is at full stamina, and needs a hero who is still there.
    static bool IsWell(const std::string& name) {
        const auto hero = Player::Hero(name)->Get<Entity::Hero::HeroAIBehaviour>();
        return hero->stamina >= hero->staminaMax;
    }
    void MarchUntil(Vector2 goal, const std::string& node) {
        Hurry();
        player.SendSquad(goal);
        WaitFor(node);
    }
    void HoldAt(Vector2 stand) {
        Hurry();
        player.WalkSquad(stand);
        // The count is taken around the stand, not around the heroes, so a straggler does not
        // change it.
        NurseUntil([&] { return ZombiesAround(stand, 6.5f) == 0; }, "no zombie is near");
    }
    void CrossTheSquare() {
        HoldAt({17.6f, -1.4f});
        player.WorkOn("Ziro", Find("ClinicMedkit"), [] { return IsWell("Ziro"); });
        MarchUntil({39, -1.2f}, "DoorLesson");
    }
    void FetchTheKey() {
        HoldAt({49.4f, -1});
        // The crate is done when the key lies in the scene, and the tap below picks it up.
        player.WorkOn("Ziro", Find("Crate"), [] { return static_cast<bool>(SceneObject::FindByTag("Key1")); });
        player.Wait(1.5f);
        Picture("Key");
        player.Tap(SceneObject::FindByTag("Key1"));
    }
    void HelpGrandma() {
        player.Walk("Vu. Radidi", {42, 0.8f});
        player.Send("Vu. Radidi", Find("Yard"));
        Show("AnkleTalk");
        Hurry();
        // Both guard the yard while the doctor works, one on each side of her later place.
        player.Send("Ziro", {43, -0.4f});
        player.Send("Harper", {41.5f, -0.2f});
        player.WorkOn("Vu. Radidi", Find("FirstAidBox"), [] { return IsComplete("OpenBox"); });
        player.Wait(0.1f);
        player.WorkOn("Vu. Radidi", Find("Grandma"), [] { return IsComplete("Bandage"); });
        Picture("Bandaged");
        player.Send("Vu. Radidi", {42, 0.4f});
        NurseUntil([] { return IsComplete("Quiet"); }, "the yard is quiet");
        WaitFor("AllBags");
    }
    void FetchTheBags() {
        Hurry();
        for (const std::string bag : {"Cheese", "Apples", "Bread"}) {
            // Three units east of the bag, so the squad clears the surroundings before the doctor
            // picks it up.
            HoldAt(Vector2(Find(bag)->Position()) + Vector2{3, 0});
            player.WorkOn("Vu. Radidi", Find(bag), [&] { return IsComplete("Fetch" + bag); });
        }
        Picture("Bags");
    }
    // From stand to stand, each a little ahead of Grandma. Who takes care goes in short steps, and uses specials.
    void Escort(bool withCare) {
        MarchUntil({41.6f, -1.2f}, "Escort");
        Hurry();
        using Stands = std::vector<std::pair<float, float>>;
        // Each pair is where the squad stands and the x that Grandma must reach before it moves
        // on. She walks west, so x falls: the squad waits at 34 until she is at 32 or less, then
        // goes to 29.
        const Stands careful{{34, 32}, {29, 27}, {24, 22}, {19, 17}, {14, 12}, {9, 7}, {5, 4}};
        const Stands careless{{34, 32}, {25.5f, 21}, {13.5f, 10}, {5, 4}};
        for (const auto [stand, passing] : withCare ? careful : careless) {
            player.WalkSquad({stand, -1});
            // The name has the rounded stand, so 25.5 gives "Escort26".
            Picture(fmt::format("Escort{:.0f}", stand));
            // Up to 100 looks of 0.3 seconds give her about 30 seconds for each stand. The
            // assertion returns from this method, which therefore has to be void.
            for (int look = 0; Find("Grandma")->Position().x > passing; ++look) {
                ASSERT_LT(look, 100) << "Grandma does not come past " << passing;
                if (withCare) FireWhatIsReady();
                player.Wait(0.3f);
            }
        }
        Show("FarewellTalk");
    }
};

}  // namespace routes
