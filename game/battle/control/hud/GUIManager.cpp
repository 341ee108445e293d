#include "game/battle/control/hud/GUIManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

FIELDS(GUIManager, teamGO)

Ref<GUIManager> GUIManager::SharedInstance;

bool GUIManager::IsTeamShown() {
    return SharedInstance && SharedInstance->teamGO && SharedInstance->teamGO->IsActive();
}

void GUIManager::OnWake() { BecomeShared(SharedInstance, this); }

void GUIManager::TryResetHeroUIButtons() {}

void GUIManager::Talk(Ref<SceneObject> entity, const std::string& sentence, float /*showTime*/) {
    if (entity) ShowText(sentence, entity->Position());
}

}  // namespace GVLEngine::PlayState::Management::GUI
