#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/core/Scene.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "tests/kit/Game.h"

using namespace engine;
using namespace GVLEngine;
using GVLEngine::Entity::Hero::HeroAIBehaviour;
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

    static Ref<HeroAIBehaviour> Hero(std::size_t index) {
        return TeamController::SharedInstance->teamMemberObjectList[index].ai;
    }
    void Touch(Vector2 place) {
        const Vector2 point = Camera::Main()->WorldToScreen(place);
        Pointer::Press(point);
        Pointer::Release(point);
        Frames(2);
    }
    static bool IsNear(Ref<HeroAIBehaviour> hero, Vector2 place) {
        return Distance(Vector2(hero->object->Position()), place) < 0.5f;
    }
};

TEST_F(BattleScene, TouchesSendTheChosenHeroOrEverybody) {
    const Vector2 before = Hero(1)->object->Position();
    Touch(Vector2(Hero(0)->object->Position()) + Vector2(0, 1));
    Touch({0, 3});
    EXPECT_TRUE(Hero(0)->bodyAnimator->StateName().starts_with("Run"));
    Play(3);
    EXPECT_TRUE(IsNear(Hero(0), {0, 3}));
    EXPECT_FALSE(Hero(0)->bodyAnimator->StateName().starts_with("Run"));
    EXPECT_TRUE(IsNear(Hero(1), before));

    Touch(Vector2(Hero(0)->object->Position()) + Vector2(0, 1));
    Touch({0, -3});
    Play(6);
    for (std::size_t i = 0; i < 3; ++i) EXPECT_TRUE(Hero(i)->object->Position().y < -1.5f) << i;
}

TEST_F(BattleScene, LeftAloneTheSquadFightsUntilItFalls) {
    const std::size_t zombies = EnemyController::SharedInstance->enemyList.size();
    int mostAttackers = 0;
    bool wasDown = false;
    for (int second = 0; second < 150 && !TeamController::SharedInstance->teamMemberObjectList.empty(); ++second) {
        Play(1);
        for (const auto& member : TeamController::SharedInstance->teamMemberObjectList) {
            mostAttackers = std::max(mostAttackers, member.ai->GetAttackerSlots()->GetAttackersCount());
            wasDown |= member.ai->IsInPanic();
        }
    }
    EXPECT_GE(mostAttackers, 2);
    EXPECT_TRUE(wasDown);
    EXPECT_TRUE(TeamController::SharedInstance->teamMemberObjectList.empty());
    EXPECT_LT(EnemyController::SharedInstance->enemyList.size(), zombies - 5);
    EXPECT_GT(PlayState::Management::GUI::PlayerInventoryManager::SharedInstance->spiritAmount, 300);
}

}  // namespace
