#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {
enum class WeaponDefinition;
}

namespace GVLEngine::PlayState::Events {

// Teaches one special of one hero.
class SpecialTutorialTrigger : public Component {
public:
    std::string tutorializedHeroName;
    Entity::Hero::Weapon::WeaponDefinition specialType{};

    void PauseTutorial();
    void ResumeTutorial();
    void StartShowClickAndDragAimControl();
    void StopShowClickAndDragAimControl();
    void StartShowTheSpecialButton();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
