/*
 * Shows and hides a unit by moving its listed parts from one layer to another. Show and Hide both
 * go through SetHidden, which remembers the state for bars that join later.
 */
#include "game/battle/objects/vision/EntityVisibilityController.h"

#include "engine/core/Layers.h"
#include "engine/data/Fields.h"
#include "engine/render/Drawable.h"

namespace GVLEngine::Entity {

FIELDS(EntityVisibilityController, teamLayer, clickablesLayer, defaultLayer, uiLayer, hiddenLayer, teamObjectList,
       ingameObjectList, uiObjectList, clickableObjectList)

static void Move(const std::vector<Ref<SceneObject>>& parts, const std::string& layerName) {
    if (parts.empty()) return;
    // A negative index leaves the parts on the layer they had.
    const int layer = engine::Layers::Find(layerName);
    for (const Ref<SceneObject>& part : parts)
        if (part && layer >= 0) part->layer = layer;
}

void EntityVisibilityController::AddBar(SceneObject& bar) {
    // Drops entries whose object is gone, so that replaced bars don't pile up.
    std::erase_if(uiObjectList, [](const Ref<SceneObject>& part) { return !part; });
    for (const auto drawn : bar.GetAllInChildren<engine::Drawable>()) uiObjectList.push_back(drawn->object);
    // Applies the remembered state again, so a bar made while the unit is hidden is hidden too.
    SetHidden(isHidden);
}

void EntityVisibilityController::SetHidden(bool hidden) {
    isHidden = hidden;
    Move(teamObjectList, teamLayer);
    Move(ingameObjectList, hidden ? hiddenLayer : defaultLayer);
    Move(uiObjectList, hidden ? hiddenLayer : uiLayer);
    Move(clickableObjectList, clickablesLayer);
}

}  // namespace GVLEngine::Entity
