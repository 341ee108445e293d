/*
 * Sorts a touch on the episode map into a marker tap, a button tap, a plain tap or a drag, and
 * acts on it through press, hold and release. The press sets tapStatus, holding can turn a tap
 * into a drag, and the release opens a scene if the finger is still on its button. The camera
 * either pans with the drag or follows a target, and panning ends the following. The control mode
 * limits input twice: Handler can refuse all touches, and IsAllowed refuses single buttons.
 */
#include "game/legacy/map/ClickManagerEpisodeMap.h"

#include "engine/audio/Sound.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"
#include "game/data/economy/LootContent.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/ui/OldStage.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated {

DERIVED_FIELDS(ClickManagerEpisodeMap, TouchHub, trackList)

Ref<ClickManagerEpisodeMap> ClickManagerEpisodeMap::SharedInstance;

using enum TapStatusEpisodeMap;
using enum ControlModeEpisodeMap;

void ClickManagerEpisodeMap::OnWake() { BecomeShared(SharedInstance, this); }

void ClickManagerEpisodeMap::OnFirstFrame() { PlayTracks(trackList); }

Ref<TouchSteps> ClickManagerEpisodeMap::Handler() {
    // The other tutorial modes still let the map be panned and leave the buttons to IsAllowed.
    return controlMode == ON_WINDOW_OPENED || controlMode == ON_TUTORIAL_RESCUE_MISSION ? nullptr : this;
}

void ClickManagerEpisodeMap::OnMouseJustPressed() {
    // A first guess, overwritten below: a double tap on a marker or button counts as a tap on it.
    tapStatus = DoubleClick() ? DOUBLE_TAP : TAP;
    if (HasClicked({"HeroMissionMarker", "SideMissionMarker", "MainMissionMarker"})) {
        PlayUISound("Click1");
        tapStatus = TAP_MISSION_MARKER;
    } else if (HasClicked({"SurvivorsBtn", "JunkBoxBtn", "ShopBtn", "DailyRewardBtn", "EquipmentBtn", "JunkMarketBtn",
                           "RescueBtn", "LegendaryBoxBtn", "LuckyWheelBtn"})) {
        PlayUISound("Click1");
        tapStatus = TAP_MENU_ICON;
        AnimateClicked("OnTap");
    }
}

// The camera keeps moving for as long as the finger is held away from where it went down.
void ClickManagerEpisodeMap::OnMousePressed() {
    // A reference, so the value left here is the speed the next call starts from.
    Vector2& drag = lastMousePositionDifference;
    if (!isMousePressed) {
        // After the release the map glides on: each call keeps 80 percent of the last step, so 10
        // becomes 8, then 6.4, until the rest threshold ends it.
        if (tapStatus == DRAG_MAP && drag.Length() > restThreshold) Pan(drag = drag * 0.8f);
        else tapStatus = NONE;
    } else if (tapStatus == TAP_MENU_ICON) {
        // A finger that slides off the button gives it up: forgetting the object keeps the release
        // from opening its scene.
        if (!clickedGameObject || RaycastUIElements() == clickedGameObject) return;
        AnimateClicked("OnRelease");
        clickedGameObject = nullptr;
    } else {
        drag = actualMousePosition - mouseStartPos2D;
        // Once set, the drag lasts even if the finger returns near its start. A marker tap can
        // become a drag too.
        if (drag.Length() > dragThreshold) tapStatus = DRAG_MAP;
        if (tapStatus != DRAG_MAP) return;
        // Otherwise OnLateFrame would pull the camera back to its target.
        cameraFollowTarget = nullptr;
        Pan(drag * (Time::fixedStep * 10));
    }
}

void ClickManagerEpisodeMap::OnMouseJustReleased() {
    // A marker tap or a double tap leaves the camera following.
    if (tapStatus == TAP || tapStatus == DRAG_MAP) cameraFollowTarget = nullptr;
    if (tapStatus != TAP_MENU_ICON || !clickedGameObject) return;
    AnimateClicked("OnRelease");
    // Checked after the animation, so a forbidden button still springs back but leads nowhere.
    if (IsAllowed(clickedGameObject->Tag())) UseButton(clickedGameObject->Tag());
}

void ClickManagerEpisodeMap::OnLateFrame() {
    // Only x and y come from the target; the depth is fixed at -10.
    if (cameraFollowTarget) mainCamera->object->SetPosition({Vector2(cameraFollowTarget->Position()), -10});
}

void ClickManagerEpisodeMap::Pan(Vector2 way) {
    // Subtracted, so the camera moves against the drag and the map appears to go with the finger.
    mainCamera->object->SetPosition(mainCamera->object->Position() - Vector3(way));
}

bool ClickManagerEpisodeMap::IsAllowed(const std::string& button) const {
    if (controlMode == BASE) return true;
    if (controlMode == ON_TUTORIAL_FIRST_MISSION) return false;
    if (controlMode != ON_TUTORIAL_JUNK_BOX) return button == "SurvivorsBtn";
    // In the box tutorial, a place opens once its boxes are used up: with one common box left the
    // junk market stays shut, with none it opens.
    if (button == "EquipmentBtn") return ScenePlayer().GetUncommonBoxCount() == 0;
    if (button == "JunkMarketBtn") return ScenePlayer().GetCommonBoxCount() == 0;
    return button == "JunkBoxBtn" || button == "LegendaryBoxBtn";
}

void ClickManagerEpisodeMap::UseButton(const std::string& button) {
    using enum Data::LOOTBOX_CLASS;
    static constexpr struct {
        const char *button, *scene;
        // NONE marks a way that has nothing to do with boxes.
        Data::LOOTBOX_CLASS boxes = Data::LOOTBOX_CLASS::NONE;
    } ways[] = {{"SurvivorsBtn", "SurvivorsManager"},    {"EquipmentBtn", "EquipStage"},
                {"JunkMarketBtn", "JunkMarketStage"},    {"LuckyWheelBtn", "LuckyWheel"},
                {"JunkBoxBtn", "LootStage", COMMON_BOX}, {"LegendaryBoxBtn", "LootStage", UNCOMMON_BOX}};
    for (const auto& way : ways) {
        if (way.button != button) continue;
        // Both box buttons lead to the same scene, so the class has to be stored before leaving.
        // Other buttons keep the old value.
        if (way.boxes != Data::LOOTBOX_CLASS::NONE) ScenePlayer().lootboxClassToHandle = way.boxes;
        FadeToOldScene(way.scene);
    }
}

}  // namespace GVLEngine::Deprecated
