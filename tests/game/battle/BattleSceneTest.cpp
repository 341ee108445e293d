#include "engine/content/Content.h"
#include "engine/core/Scene.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "tests/kit/Game.h"

using namespace engine;
using namespace GVLEngine;
using GVLEngine::PlayState::Management::EnemyController;
using GVLEngine::PlayState::Management::Team::TeamController;

namespace {

// The sample battle, with everything as the player gets it.
class BattleScene : public Game {
protected:
    BattleScene() {
        Content::Load("content");
        Content::ServeScenes();
        Scenes::Load("Battle");
        Frames(2);
    }
    ~BattleScene() override { Content::Clear(); }
};

TEST_F(BattleScene, LeftAloneTheSquadFightsUntilAHeroFalls) {
    const std::size_t zombies = EnemyController::SharedInstance->enemyList.size();
    const int& spirit = PlayState::Management::GUI::PlayerInventoryManager::SharedInstance->spiritAmount;
    const int startSpirit = spirit;
    for (const auto& member : TeamController::SharedInstance->teamMemberObjectList) member.ai->stamina /= 3;
    int mostAttackers = 0;
    bool wasDown = false;
    for (int second = 0; second < 150 && TeamController::SharedInstance->teamMemberObjectList.size() == 3; ++second) {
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

}  // namespace
