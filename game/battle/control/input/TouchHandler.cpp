/*
 * Turns a press into a tap status and a clicked object on the shared hub, from which the release
 * is acted on. BeginTouch settles whether the press belongs to the HUD, Scan then tries each hit
 * against the rules through Classify, and Prefer can turn the touch over to a unit afterwards.
 * Rest and EndTouch wind the state down again.
 */
#include "game/battle/control/input/TouchHandler.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "game/battle/control/input/CameraPan.h"
#include "game/battle/objects/common/ClickableUnit.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(TouchHandler, InputEventHandler)

static Ref<SceneObject> UnitBehind(const SceneObject& hit) {
    const Ref<ClickableUnit> clickable = hit.Get<ClickableUnit>();
    return clickable ? clickable->unitRef : nullptr;
}

// The blanks round both strings make only whole tags match: in "Hero Tower" the tag "Hero" is
// found, but "Tow" is not.
static bool Names(const TagRule& rule, const std::string& tag) {
    return fmt::format(" {} ", rule.tags).find(' ' + tag + ' ') != std::string::npos;
}

// A press on the HUD is no half of a double tap: the one that starts a pause would stop the clock within its window.
void TouchHandler::CountTap() {
    ClickManager& hub = Hub();
    hub.firstTap = engine::Pointer::IsOverInterface() || !hub.DoubleClick();
    hub.tapStatus = hub.firstTap ? TapStatus::TAP : TapStatus::DOUBLE_TAP;
    hub.isMousePressed = true;
}

bool TouchHandler::BeginTouch() {
    ClickManager& hub = Hub();
    // A status that already says HUD is kept, and the press is not counted as a tap.
    if (hub.tapStatus != TapStatus::TAP_UI_ELEMENT) {
        CountTap();
        if (engine::Pointer::IsOverInterface()) hub.tapStatus = TapStatus::TAP_UI_ELEMENT;
    }
    // CountTap has set this to true, so it must be worked out again once the HUD may have claimed
    // the touch.
    hub.isMousePressed = hub.tapStatus != TapStatus::TAP_UI_ELEMENT;
    return hub.isMousePressed;
}

void TouchHandler::Scan(std::span<const TagRule> rules) {
    for (const Ref<SceneObject> hit : Hub().RayCastAllGameObjects())
        if (const TagRule* rule = Classify(hit, rules); rule && rule->whose == TagRule::Hit) return;
}

const TagRule* TouchHandler::Classify(Ref<SceneObject> hit, std::span<const TagRule> rules) {
    if (!hit) return nullptr;
    const TagRule::Whose whose = hit->Tag() == "ClickableUnit" ? TagRule::Unit : TagRule::Hit;
    const Ref<SceneObject> meant = whose == TagRule::Unit ? UnitBehind(*hit) : hit;
    // A clickable that stands for no unit is skipped, so the scan goes on to what else was hit.
    if (!meant) return nullptr;
    for (const TagRule& rule : rules) {
        if (rule.whose != whose || !Names(rule, meant->Tag())) continue;
        Hub().clickedGameObject = meant;
        Hub().tapStatus = rule.status;
        if (rule.log) Log::Message(rule.log);
        if (rule.sound) PlayUISound(rule.sound);
        // The hub already holds the new object and status here, so an override can read both.
        OnClassified(rule.status);
        return &rule;
    }
    return nullptr;
}

void TouchHandler::Prefer(const char* unitTag, TapStatus status) {
    ClickManager& hub = Hub();
    if (hub.tapStatus == status) return;
    // The loop runs on after a match, so that a later and therefore higher unit replaces an
    // earlier one.
    for (const Ref<SceneObject> hit : hub.clickedGameObjects) {  // the topmost comes last
        const Ref<SceneObject> unit = UnitBehind(*hit);
        if (!unit || unit->Tag() != unitTag) continue;
        hub.clickedGameObject = unit;
        hub.tapStatus = status;
    }
}

void TouchHandler::Rest() {
    ClickManager& hub = Hub();
    // The order matters: Glide is called only after a pan, and the status lasts until it answers
    // false.
    if (hub.tapStatus != TapStatus::DRAG_MAP || !CameraPan::Glide(hub)) hub.tapStatus = TapStatus::NONE;
}

void TouchHandler::EndTouch() {
    Hub().ClearPointerState();
    Hub().lastMousePosition2D = Hub().actualMousePosition;
}

}  // namespace GVLEngine::PlayState::Events
