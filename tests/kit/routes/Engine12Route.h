/*
 * Plays a mission in which the doctor's antidote protects the others from gas. After a lesson that
 * throws it by hand, each group of waves runs through one loop: nurse the squad until somebody
 * needs the antidote, throw it, and look again until the waves are beaten. Between the fights the
 * squad moves on, and the doctor is placed so that those she protects stay within her reach.
 */
#pragma once
#include "tests/kit/MissionPlayer.h"

namespace routes {
using namespace engine;
using namespace GVLEngine;

class Engine12Route : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        Show("AntidoteLesson");
        ThrowAsTheHandShows();
        player.Send(doctor, {2.4f, -0.4f});
        Fight("FirstWhiff");
        player.WalkSquad({19, 0});
        SearchShieldCrate("Roger");
        player.SendSquad(Find("Laundry"));
        WaitFor("Tenants");
        player.Send(doctor, {21.4f, 0});  // within reach of Roger, who falls back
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
    }

protected:
    const std::string doctor = "Vu. Radidi";

    void ThrowAsTheHandShows() {
        player.TapButton("Special2/Button");
        player.Wait(3);
        // The drag starts at the doctor and ends where the lesson's hand is, so it follows the
        // lesson if that is moved.
        player.Drag(Player::Hero(doctor), Vector2(Find("AntidoteLesson/Hand")->Position()));
        player.WaitUntil([] { return IsComplete("AntidoteLesson"); }, "both are protected", 5);
    }
    // Somebody within the doctor's reach who is about to meet a Gasbag, when the antidote is ready.
    Ref<SceneObject> WhoNeedsTheAntidote() const {
        const Ref<SceneObject> thrower = Player::Hero(doctor);
        // Without a ready special nobody is named, so the fight goes on nursing instead of trying
        // a throw.
        if (!IsReady(doctor, 2)) return nullptr;
        // The order is the priority: Derrick, then Roger, then the doctor herself. She is at
        // distance 0 from herself, so reach never rules her out.
        for (const Ref<SceneObject>& hero : {Player::Hero("Derrick"), Player::Hero("Roger"), thrower}) {
            if (!hero || Distance(hero->Position(), thrower->Position()) > 6) continue;
            // For a hero 5 from the doctor, a Gasbag 3 away is enough; with the hero at 7 it is
            // not looked at.
            for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy"))
                if (zombie->Name() == "Gasbag" && Distance(zombie->Position(), hero->Position()) < 4) return hero;
        }
        return nullptr;
    }
    // Only the doctor's specials are used.
    void Fight(const std::string& waves) {
        WaitFor(waves);
        while (!IsComplete(waves)) {
            // The wait has two ends, so the next line has to find out which one came.
            NurseUntil([&] { return IsComplete(waves) || WhoNeedsTheAntidote(); }, waves + " are beaten");
            if (IsComplete(waves)) return;
            // The target is looked up anew, since the wait answers only that there is one.
            player.FireByJoystick(doctor, 2, WhoNeedsTheAntidote());
            player.Wait(1);
            Picture(waves);
        }
    }
};

}  // namespace routes
