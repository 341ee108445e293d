/*
 * Keeps a pin's labels over its label holder on every frame, because they lie apart from the pin
 * and would not follow it, and destroys a shown label before another takes its place.
 */
#include "game/meta/missions/MapPin.h"

#include "engine/data/Fields.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/missions/MissionPinStatus.h"

namespace GVLEngine::LocationStage::Map {

FIELDS(MapPin, dependencies, labelHolderTr)

void MapPin::OnFrame() {
    for (const Ref<SceneObject> label : labels) label->SetPosition(labelHolderTr->Position());
}

void MapPin::ShowLabel(Ref<SceneObject> prefab, Ref<SceneObject>& shown) {
    Destroy(shown);
    if (!prefab) return;
    shown = MakeCopy(prefab, labelHolderTr->Position(), Events::LocationUIManager::SharedInstance->onMapLabelsTr);
    labels.Add(shown);
}

}  // namespace GVLEngine::LocationStage::Map
