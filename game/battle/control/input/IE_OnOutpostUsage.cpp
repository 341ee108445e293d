/*
 * Turns a press into a deployable built within reach of the outpost whose menu is in use. The base
 * class drives the touch: it asks FindSpot whenever it draws the ghost and once more on release,
 * and calls Commit only for a placeable spot. The chosen function supplies ghost, copy and price,
 * so it must be set before the press and stays until Leave. The place and time of that choice tell
 * a second tap on its button from a press on the field.
 */
#include "game/battle/control/input/IE_OnOutpostUsage.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/daily/TasksData.h"
#include "game/data/gear/DeployablesData.h"

namespace GVLEngine::PlayState::Events {

using namespace Data;
using namespace Management::GUI::Outpost;
using Entity::BaseCamp::BaseCampBehaviour;
using Management::GUI::PlayerInventoryManager;

DERIVED_FIELDS(IE_OnOutpostUsage, PlacementHandler, deployPoint)

static Ref<OutpostBehaviour> Anchor() { return OutpostUIBehaviour::SharedInstance->outpostBehaviourRef; }

void IE_OnOutpostUsage::OnMousePressed() {
    // Over the interface a press neither grows into a drag nor moves the ghost, which stays where
    // it was last drawn.
    if (!Hub().isMousePressed || engine::Pointer::IsOverInterface()) return;
    Log::Message("????");
    PlacementHandler::OnMousePressed();
}

// As the camera zooms out, the ring slides away beneath a finger that taps its button once more to call the placement
// off. That must build nothing; a drag from there does.
bool IE_OnOutpostUsage::IsPressForButton() const {
    // With a screen 1080 high the limit is 90: a press 60 away and 0.5 after the choice is for the
    // button, one 100 away is not.
    const float buttonSize = engine::Screen::Size().y / 12;
    return Time::RealClock() < tapTime + 1 && Distance(engine::Pointer::PressPosition(), tapPlace) < buttonSize;
}

bool IE_OnOutpostUsage::IsPressForHud() const { return PlacementHandler::IsPressForHud() || IsPressForButton(); }

void IE_OnOutpostUsage::OnMouseJustReleased() {
    const bool isTap = Hub().tapStatus == TapStatus::TAP_UI_ELEMENT;
    // A tap does not have the drag status, so the base call below only drops the touch and builds
    // nothing.
    if (isTap && IsPressForButton() && !engine::Pointer::IsOverInterface()) Exit();
    PlacementHandler::OnMouseJustReleased();
}

void IE_OnOutpostUsage::Leave() {
    PlacementHandler::Leave();
    actualOutpostFunctionBehaviour = nullptr;
}

Ref<SceneObject> IE_OnOutpostUsage::Hologram() const {
    return actualOutpostFunctionBehaviour ? actualOutpostFunctionBehaviour->deployableObjectHologram : nullptr;
}

// The ghost floats above the finger, so a finger in front of the bus or the outpost puts it behind, where nobody would
// see what is built.
static bool IsBehind(Ref<SceneObject> clickable, Vector2 point) {
    // Without a clickable or a collider there is nothing to be hidden by.
    const Ref<engine::Collider> picture = clickable ? clickable->Get<engine::Collider>() : nullptr;
    return picture && picture->Contains(point);
}

static bool IsHidden(Vector2 point) {
    const Ref<BaseCampBehaviour> bus = BaseCampBehaviour::SharedInstance;
    return IsBehind(Anchor()->clickable, point) || (bus && IsBehind(bus->clickable, point));
}

PlacementHandler::Spot IE_OnOutpostUsage::FindSpot() {
    if (!Anchor() || !actualOutpostFunctionBehaviour) return {Wanted()};
    const Vector2 outpost = Anchor()->object->Position(), way = Wanted() - outpost;
    // With the outpost at (0, 0), a range of 5 and a wish at (6, 8), which is 10 away, the spot
    // becomes (3, 4), and the point of a lesson must then lie within 2 of it instead of 3.
    const Vector2 position = outpost + way.Clamped(Anchor()->range);
    const float leeway = way.Length() > Anchor()->range ? 2 : 3;  // around the point of a lesson
    const bool isAllowed = !deployPoint || Distance(position, Vector2(deployPoint->Position())) <= leeway;
    return {position, isAllowed && IsPlaceable(outpost, position) && !IsHidden(position)};
}

// FindSpot has just called the spot placeable, so the function is set. Destroying the point at the
// end lifts the limit of the lesson for later buildings.
void IE_OnOutpostUsage::Commit(const Spot& spot) {
    MakeCopy(actualOutpostFunctionBehaviour->deployableObjectPrefab, spot.position);
    PlayerInventoryManager::SharedInstance->TryDecreaseSpiritAmount(actualOutpostFunctionBehaviour->price);
    TryCalculateUseSupportItemBasedDailyTasks();
    CountAchievement("Architect");
    if (!deployPoint) return;
    Log::Warning("Deploy point törlése");
    Destroy(deployPoint);
}

void IE_OnOutpostUsage::SetActualOutpostFunctionBehaviour(Ref<OutpostFunctionBehaviour> function) {
    actualOutpostFunctionBehaviour = function;
    tapPlace = engine::Pointer::ScreenPosition();
    tapTime = Time::RealClock();
}

void IE_OnOutpostUsage::TryCalculateUseSupportItemBasedDailyTasks() {
    // Each of today's tasks for this item's name advances; without the task service or a known
    // deployable nothing is counted.
    if (!TasksLink::SharedInstance) return;
    const Ref<DataManager> records = DataManager::SharedInstance;
    const auto item = records->DeployablesData()->GetDeployable(actualOutpostFunctionBehaviour->deployableData);
    if (!item) return;
    for (const auto& task :
         records->TasksData()->GetTodaysTaskOfUseSupportItemType(GVLTaskType::USE_SUPPORT_ITEM, item->name))
        TasksLink::SharedInstance->TryIncreaseTask(task->ID);
}

}  // namespace GVLEngine::PlayState::Events
