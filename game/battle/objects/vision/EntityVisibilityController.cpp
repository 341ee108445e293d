#include "game/battle/objects/vision/EntityVisibilityController.h"

#include "engine/core/Layers.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity {

FIELDS(EntityVisibilityController, teamLayer, clickablesLayer, defaultLayer, uiLayer, hiddenLayer, teamObjectList,
       ingameObjectList, uiObjectList, clickableObjectList)

static void Move(const std::vector<Ref<SceneObject>>& parts, const std::string& layerName) {
    if (parts.empty()) return;
    const int layer = engine::Layers::Find(layerName);
    for (const Ref<SceneObject>& part : parts)
        if (part && layer >= 0) part->layer = layer;
}

void EntityVisibilityController::MoveParts(const std::string& ingame, const std::string& ui) {
    Move(teamObjectList, teamLayer);
    Move(ingameObjectList, ingame);
    Move(uiObjectList, ui);
    Move(clickableObjectList, clickablesLayer);
}

}  // namespace GVLEngine::Entity
