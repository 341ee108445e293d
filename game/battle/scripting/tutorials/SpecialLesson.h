#pragma once
#include "game/battle/control/input/SpecialSlot.h"
#include "game/battle/scripting/tutorials/BattleLesson.h"

namespace GVLEngine {
class EnemyGroupBehaviour;
class HeroGroupToGivePosionResist;
class SurvivorGroupToHeal;
}  // namespace GVLEngine
namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::PlayState::Events {

// What both lessons about a hero's special have: whose and which it is, and what it is to be used for.
class SpecialLesson : public BattleLesson {
public:
    std::string tutorializedHeroName;
    Entity::Hero::WeaponDefinition specialType = firstSpecial.Definition();
    // The goals; any one of them ends the lesson.
    Ref<EnemyGroupBehaviour> enemyGroupBehaviour;
    Ref<SurvivorGroupToHeal> survivorGroupBehaviour;
    Ref<HeroGroupToGivePosionResist> heroGroupBehaviour;

    Ref<Entity::Hero::HeroAIBehaviour> tutorializedHeroAI;
    bool waitForReloadWeapon = false;  // while it is paused

    virtual void StartShowTheSpecialButton() = 0;  // only while a goal is pending
    virtual void PauseTutorial();                  // gives the battlefield back to the player
    void ResumeTutorial();
    const std::string& GetTutorializedHeroName() const { return tutorializedHeroName; }
    Entity::Hero::WeaponDefinition GetSpecialType() const { return specialType; }
    DESCRIBED

protected:
    void OnActivated() override;
    SpecialSlot Slot() const { return specialType == secondSpecial.Definition() ? secondSpecial : firstSpecial; }
    bool IsGoalPending() const;
    bool IsGoalReached() const;
    static Routine CameraMove();  // the running one; a frame where there is none
};

}  // namespace GVLEngine::PlayState::Events
