#include "game/battle/control/hud/GUIManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/units/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

FIELDS(GUIManager, teamGO)

Ref<GUIManager> GUIManager::SharedInstance;

bool GUIManager::IsTeamShown() {
    return SharedInstance && SharedInstance->teamGO && SharedInstance->teamGO->IsActive();
}

void GUIManager::OnWake() { engine::BecomeShared(SharedInstance, this); }

void GUIManager::TryResetHeroUIButtons() {}

void GUIManager::Talk(Ref<SceneObject> entity, const std::string& sentence, float /*showTime*/) {
    if (entity) Entity::Tools::ShowText(sentence, entity->Position());
}

}  // namespace GVLEngine::PlayState::Management::GUI
