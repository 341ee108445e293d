/*
 * Runs battle scenes built by the Mission kit. One leaves the squad to fight a horde by itself and
 * watches it through the shared controllers; the other pushes the camera away and checks where it
 * is held.
 */
#include "engine/render/Camera.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "tests/kit/Mission.h"

using namespace engine;
using namespace GVLEngine;
using GVLEngine::PlayState::Management::EnemyController;
using GVLEngine::PlayState::Management::Team::TeamController;

namespace {

using BattleScene = Mission;

TEST_F(BattleScene, LeftAloneTheSquadFightsUntilAHeroFalls) {
    Start(Horde(22));
    const std::size_t zombies = EnemyController::SharedInstance->enemyList.size();
    // A reference, so it follows the live amount, while the next line keeps a copy of the start.
    const int& spirit = PlayState::Management::GUI::PlayerInventoryManager::SharedInstance->spiritAmount;
    const int startSpirit = spirit;
    // A third of the stamina lets a hero fall within the 150 seconds of the loop.
    for (const auto& member : TeamController::SharedInstance->teamMemberObjectList) member.ai->stamina /= 3;
    int mostAttackers = 0;
    bool wasDown = false;
    for (int second = 0; second < 150 && TeamController::SharedInstance->teamMemberObjectList.size() == 3; ++second) {
        // The states are sampled once per second, so a shorter panic may go unseen.
        Play(1);
        for (const auto& member : TeamController::SharedInstance->teamMemberObjectList) {
            mostAttackers = std::max(mostAttackers, member.ai->GetAttackerSlots()->GetAttackersCount());
            wasDown |= member.ai->IsInPanic();
        }
    }
    EXPECT_GE(mostAttackers, 2);
    EXPECT_TRUE(wasDown);
    EXPECT_LT(TeamController::SharedInstance->teamMemberObjectList.size(), 3u);
    EXPECT_LT(EnemyController::SharedInstance->enemyList.size(), zombies - 5);
    EXPECT_GT(spirit, startSpirit);
}

TEST_F(BattleScene, TheViewStopsALittleBeyondTheWalkableArea) {
    // The area runs from -10 to 30 across and from -6 to 6 upwards. The view may pass it by 3,
    // hence 33 and -9.
    Start("", R"({"name": "Paths", "components": [{"PathGraph": {"area": [-10, -6, 40, 12]}}]})");
    Camera::Main()->object->SetPosition({100, -100});
    Frames();
    const Rect view = Camera::Main()->View();
    EXPECT_NEAR(view.x + view.width, 33, 0.01f);
    EXPECT_NEAR(view.y, -9, 0.01f);
}

}  // namespace
