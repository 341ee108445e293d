#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::PlayState::Events {

FIELDS(SpecialTutorialTrigger, tutorializedHeroName, specialType)

void SpecialTutorialTrigger::PauseTutorial() {}
void SpecialTutorialTrigger::ResumeTutorial() {}
void SpecialTutorialTrigger::StartShowClickAndDragAimControl() {}
void SpecialTutorialTrigger::StopShowClickAndDragAimControl() {}
void SpecialTutorialTrigger::StartShowTheSpecialButton() {}

}  // namespace GVLEngine::PlayState::Events
