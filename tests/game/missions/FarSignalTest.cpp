/*
 * Plays a mission with Mason alone, once to the win and once without the key. The constructor
 * takes him past the opening talk, and FindGate and ClearTheMast bring him to the pad, in that
 * order, because the call for the drop becomes available only after the gate is found. The tests
 * differ in what he does at the pad: he stays until the key falls, or he walks off too early.
 */
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/Campaign.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Management::MapDataManager;

namespace {

class FarSignal : public Campaign {
protected:
    FarSignal() {
        HaveWon({"campaign/DayOne"});
        HaveClaimed("Mason");
        Enter("campaign/FarSignal");
        Show("VoiceTalk");
        Hurry();
    }
    // Gives no order to fire: Mason is walked into place and shoots by himself. The wait ends when
    // none of the named zombies can be found any more, so a name that was never on the map counts
    // as shot.
    void ShootFrom(Vector2 place, const std::vector<std::string>& zombies) {
        player.Walk("Mason", place);
        player.WaitUntil([&] { return std::ranges::none_of(zombies, [](const auto& name) { return !!Find(name); }); },
                         "they are shot");
    }
    void FindGate() {
        ShootFrom({8, -0.4f}, {"Angler1", "Angler2"});
        ShootFrom({13, 0}, {"Gatekeeper"});
        player.WorkOn("Mason", Find("FindGate"), [] { return IsComplete("FindGate"); });
        WaitFor("CallTheDrop");
        Hurry();
    }
    void ClearTheMast() {
        ShootFrom({27.4f, -0.4f}, {"Bubbles"});
        ShootFrom({33.6f, -1}, {"Birdwatcher1", "Birdwatcher2"});
    }
    static bool HasAchieved(const std::string& name) {
        return Data::AchievementsLink::SharedInstance->IsAchievementCompleted(name);
    }
};

TEST_F(FarSignal, MasonMeetsTheVanCallsDownTheKeyAndLeavesByTheGate) {
    FindGate();
    Picture("Gate");
    // Checked before the van is reached, so that the same check afterwards proves that the meeting
    // earned the achievement.
    EXPECT_FALSE(HasAchieved("Where is WW"));
    player.Send("Mason", Find("Van/WorkArea"));
    Show("VanTalkEnds");
    EXPECT_TRUE(HasAchieved("Where is WW"));
    Hurry();
    ClearTheMast();
    player.Walk("Mason", Find("Pad"));
    player.FireByJoystick("Mason", 1, ZombieNear(Find("Pad"), 4.5f));
    Picture("Call");
    player.WaitUntil([] { return !!SceneObject::FindByTag("Key1"); }, "the key falls");
    EXPECT_TRUE(PlayState::Events::ClickManager::IsScripted()) << "Jana would still ask for a key that is taken";
    WaitFor("KeyHint");
    player.Tap(SceneObject::FindByTag("Key1"));
    Picture("Key");
    Hurry();
    player.Walk("Mason", Find("Medkit"));
    player.Wait(2);
    player.Walk("Mason", {27.4f, -0.4f});
    player.FireByJoystick("Mason", 1, ZombieNear(Player::Hero("Mason"), 4.5f));
    // Any zombie left over, not just the named ones, would keep this wait from ending.
    player.WaitUntil([] { return !SceneObject::FindByTag("Enemy"); }, "the way back is clear");
    player.Walk("Mason", {18.5f, 2});
    player.WorkOn("Mason", Find("DryLand"), MapDataManager::HasEnded);
    Picture("DryLand");
    ReadEndScreen();

    EXPECT_TRUE(Result().success);
    EXPECT_EQ(Progress("Mason").xp, 60);
    EXPECT_TRUE(HasAchieved("S.t.a.l.k.e.r."));
}

TEST_F(FarSignal, AnUnfinishedCallBringsNoKeyAndWithoutItNobodyPassesTheFence) {
    FindGate();
    ClearTheMast();
    player.Walk("Mason", Find("Pad"));
    player.Walk("Mason", Find("Medkit"));
    player.WaitUntil([] { return IsComplete("Listeners"); }, "those who heard the call are gone");
    // The step is still open although the listeners are gone, so the call was begun and not
    // finished.
    EXPECT_TRUE(IsActive("CallTheDrop"));
    player.Walk("Mason", {18.5f, 2});
    player.Send("Mason", Find("DryLand"));
    player.Wait(4);
    // He was sent beyond the fence and had four seconds. A smaller y than the gate's means that he
    // is still on the near side.
    EXPECT_LT(Player::Hero("Mason")->Position().y, Find("Gate")->Position().y);
}

}  // namespace
