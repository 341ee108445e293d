/*
 * Plays one escort mission to a full win, a weaker win and a loss, and stages one case in which
 * the postman comes late. The fixture settles the save before Enter, since the mission starts from
 * it. The tests then move the squad through the route's steps or by hand, and wait for HasEnded
 * before they read Result().
 */
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/triggers/squad/NPCEscortMissionTrigger.h"
#include "game/battle/scripting/triggers/squad/NPCScriptedEventExecutor.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "tests/kit/Campaign.h"
#include "tests/kit/routes/DesertedStreetsRoute.h"

using namespace engine;
using namespace GVLEngine;
using PlayState::Events::NPCEscortMissionTrigger;
using PlayState::Management::MapDataManager;

namespace {

class DesertedStreets : public Campaign, protected routes::DesertedStreetsRoute {
protected:
    DesertedStreets() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
        HaveClaimed("Vu. Radidi");
        Enter("campaign/DesertedStreets");
    }
};

TEST_F(DesertedStreets, WithSpecialsTheEscortEarnsThreeStars) {
    PlayThrough();
    EXPECT_EQ(Result().starsEarnedLatest, 3);
    EXPECT_EQ(Save().busShieldStoreData->shieldList.size(), 1);
}

TEST_F(DesertedStreets, WhoSkipsTheLessonsAndEscortsWithoutSpecialsEarnsFewer) {
    Show("ArrivalTalk");
    MarchUntil({22, -3}, "NurseTalk");
    CrossTheSquare();
    FetchTheKey();
    HelpGrandma();
    FetchTheBags();
    Escort(false);
    player.WaitUntil(MapDataManager::HasEnded, "the mission is decided");
    EXPECT_TRUE(Result().success);
    EXPECT_LT(Result().starsEarnedLatest, 3);
}

TEST_F(DesertedStreets, ThePostOfficeStaysShutToTheSquadAndWithoutGrandmaAllIsLost) {
    Show("ArrivalTalk");
    const Ref<DoorBehaviour> door = Find<DoorBehaviour>("PostDoor");
    // Waits until the door has registered an attempt. Without it the door would be CLOSED simply
    // because nobody had tried it.
    player.WorkOn("Ziro", door->object, [&] { return door->isTriedToOpen; });
    EXPECT_EQ(door->doorStatus, DoorStatus::CLOSED);
    Find<Entity::NPC::NPCAIBehaviour>("Grandma")->Die();
    player.WaitUntil(MapDataManager::HasEnded, "the mission is decided");
    EXPECT_FALSE(Result().success);
}

// The postman goes after zombies on his way, and has the key.
TEST_F(DesertedStreets, GrandmaWaitsBeforeThePostOfficeForALatePostman) {
    Show("ArrivalTalk");
    player.WaitForControl();
    for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy")) Destroy(zombie);
    const auto escort = Find<NPCEscortMissionTrigger>("Escort");
    for (const auto& event : escort->npcScriptedEvents) {
        event->npcRef->SetPosition({5, -0.6f});
        // Puts each escorted person on the last leg: with four way points the index becomes 3.
        event->index = static_cast<int>(event->wayPoints.size()) - 1;
    }
    Find<Entity::NPC::NPCAIBehaviour>("Grandma")->isWounded = false;
    const auto postman = Find<PausableObject>("Postman");
    postman->isPaused = true;
    // The earlier steps are not played here, so the escort must not depend on them.
    escort->dependencies.clear();
    player.Wait(20);
    // Grandma has had 20 seconds to arrive, so an escort that is still active shows that she alone
    // does not complete it.
    EXPECT_TRUE(IsActive("Escort"));
    postman->isPaused = false;
    player.WaitUntil([] { return IsComplete("Escort"); }, "both are in the post office", 30);
}

}  // namespace
