/*
 * Runs a placement from press to release for the classes that supply template, spot and commit. A
 * press on the field makes the ghost at once; one on the interface waits until it has become a
 * drag. The touch status carries this choice to the release, where a drag ends the placement,
 * built or not, while a mere tap on the interface only drops the touch.
 */
#include "game/battle/control/input/PlacementHandler.h"

#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/paths/PathGraph.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/objects/deployables/DeployableHologramBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::Outpost::OutpostUIBehaviour;

DERIVED_FIELDS(PlacementHandler, InputEventHandler)

void PlacementHandler::OnMouseJustPressed() {
    ClickManager& hub = Hub();
    hub.isMousePressed = true;
    hub.mouseStartPos2D = hub.actualMousePosition;
    hub.tapStatus = IsPressForHud() ? TapStatus::TAP_UI_ELEMENT : DragStatus();
    if (hub.tapStatus != DragStatus()) return;
    OutpostUIBehaviour::SharedInstance->HideRingMenu();
    CloseMemberButtons();
    MakeGhost();
    TryDrawDeployableHologram();
}

bool PlacementHandler::IsPressForHud() const { return engine::Pointer::IsOverInterface(); }

void PlacementHandler::OnMousePressed() {
    ClickManager& hub = Hub();
    if (!hub.isMousePressed) return;
    if (MeasureDrag()) {
        OutpostUIBehaviour::SharedInstance->HideRingMenu();
        hub.tapStatus = DragStatus();
    }
    if (hub.tapStatus != DragStatus()) return;
    // A press that began on the interface has made no ghost yet.
    if (!deployableHologram) MakeGhost();
    TryDrawDeployableHologram();
}

void PlacementHandler::OnMouseJustReleased() {
    if (Hub().tapStatus == DragStatus()) {
        // The spot is found afresh, and a lost pointer builds nothing. Commit goes before Exit,
        // since Leave forgets the item that Commit copies.
        if (const Spot spot = FindSpot(); spot.isPlaceable && !engine::Pointer::WasLost()) Commit(spot);
        Exit();
    }
    DropTouch();
}

void PlacementHandler::Leave() {
    DropTouch();
    CloseOutpostMenu();
    Destroy(deployableHologram);
}

void PlacementHandler::DropTouch() {
    Hub().tapStatus = TapStatus::NONE;
    Hub().isMousePressed = false;
}

void PlacementHandler::MakeGhost() {
    // The old ghost goes first, so that two never hover at once.
    Destroy(deployableHologram);
    if (const Ref<SceneObject> original = Hologram()) deployableHologram = MakeCopy(original);
}

void PlacementHandler::TryDrawDeployableHologram() {
    if (!deployableHologram) return;
    // The same FindSpot decides on release, so the look shown matches the answer the player will
    // get there.
    const Spot spot = FindSpot();
    deployableHologram->SetPosition(spot.position);
    const Ref<DeployableHologramBehaviour> look = deployableHologram->Get<DeployableHologramBehaviour>();
    if (!look) return;
    if (spot.isPlaceable) look->ShowEnabled();
    else look->ShowDisabled();
}

bool PlacementHandler::IsPlaceable(Vector2 from, Vector2 point) {
    PathGraph& graph = *PathGraph::SharedInstance;
    if (!graph.area.Contains(point)) return false;  // there the nearest node is one at the edge
    // The start snaps to walkable ground, so an outpost on a blocked node still has a way out; the
    // end must be walkable itself.
    const PathNode start = graph.Nearest(from, {.walkableOnly = true}), end = graph.Nearest(point);
    return start && end && graph.IsWalkable(end) && graph.IsWay(start, end);
}

}  // namespace GVLEngine::PlayState::Events
