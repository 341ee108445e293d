/*
 * Turns pointer input into map drags and pin actions. A press classifies the touch and remembers
 * the object hit, the held phase may turn it into a drag, and the release acts on whatever status
 * is left. The three operations share their state through the ClickManager, so a drag can keep
 * gliding after the finger has gone.
 */
#include "game/meta/map/IE_LocationBase.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/missions/MissionPinBehaviour.h"
#include "game/meta/missions/MissionRewardBehaviour.h"
#include "game/meta/missions/MissionRewardStatus.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/meta/wallet/Wallet.h"

namespace GVLEngine::LocationStage::Events {

DERIVED_FIELDS(IE_LocationBase, InputEventHandler)

namespace {

using Data::CurrencyType;
using engine::Pointer;

constexpr float dragDistance = 0.2f, restDistance = 0.01f;
constexpr float followedShare = 10 * Time::fixedStep;  // of the finger's lead, in each frame
constexpr float keptMomentum = 0.98f;

// Pays out either a currency or a box. A reward that is neither falls through both branches, and
// the pin is not marked as claimed.
void ClaimReward(Ref<SceneObject> pin) {
    const Data::MissionRewardData& reward = *pin->Get<Map::MissionRewardStatus>()->rewardData;
    const auto behaviour = pin->Get<Map::MissionRewardBehaviour>();
    if (const std::optional<CurrencyType> currency = Wallet::CurrencyOf(reward.type)) {
        Wallet::Earn(*currency, reward.value);
        behaviour->SetClaimed();
        // Only the flight differs, not the payment: a value of 3 in a currency other than CASH or
        // DIESEL earns 3 but passes 1 to Fly, while 500 CASH passes 500.
        const bool isKey = currency != CurrencyType::CASH && currency != CurrencyType::DIESEL;
        Wallet::Fly(*currency, isKey ? 1 : reward.value, pin);
    } else if (const Data::LOOTBOX_CLASS box = Wallet::BoxOf(reward.type); box != Data::LOOTBOX_CLASS::NONE) {
        DataManager::SharedInstance->PlayerData()->AddLootBox(New<Data::LootContent>(reward.content));
        behaviour->SetClaimed();
        Utils::ResourceIconMover::SharedInstance->DoCollectBox(box, 1, pin);
    }
}

}  // namespace

void IE_LocationBase::OnMouseJustPressed() {
    if (!Pointer::WentDown() || Pointer::IsOverInterface()) return;
    ClickManager& input = GetClickManager();
    input.firstTap = !input.DoubleClick();
    input.tapStatus = input.firstTap ? TapStatus::TAP : TapStatus::DOUBLE_TAP;
    input.isMousePressed = true;
    // The hit is kept until the release, because a pin must not react if the touch becomes a drag.
    // A tag found below replaces TAP or DOUBLE_TAP, so a quick second tap on a pin still counts
    // for the pin.
    input.hitObject = input.RaycastMap();
    if (!input.hitObject) return;
    if (input.hitObject->Tag() == "MissionReward") input.tapStatus = TapStatus::TAP_MISSION_REWARD;
    if (input.hitObject->Tag() == "MissionMarker") input.tapStatus = TapStatus::TAP_MISSION_MARKER;
}

void IE_LocationBase::OnMousePressed() {
    ClickManager& input = GetClickManager();
    // A reference into the ClickManager: the last offset of the drag outlives this call and feeds
    // the glide.
    Vector2& offset = input.lastMousePositionDifference;
    if (input.isMousePressed) {
        offset = input.actualMousePosition - input.mouseStartPos2D;
        // Once set, DRAG_MAP stays for the rest of the press, even if the finger returns to within
        // 0.2 of the start.
        if (offset.Length() > dragDistance) input.tapStatus = TapStatus::DRAG_MAP;
        if (input.tapStatus == TapStatus::DRAG_MAP) MoveCameraAgainst(offset);
    } else if (input.tapStatus == TapStatus::DRAG_MAP && offset.Length() > restDistance) {
        // After the release the offset shrinks by 2% a frame. From a length of 1.0 it takes about
        // 228 frames to reach 0.01, and then the status goes back to NONE.
        offset = offset * keptMomentum;
        MoveCameraAgainst(offset);
    } else {
        input.tapStatus = TapStatus::NONE;
    }
}

void IE_LocationBase::OnMouseJustReleased() {
    if (!Pointer::WentUp()) return;
    ClickManager& input = GetClickManager();
    // Taking the object out leaves nothing behind for a later release to act on.
    const Ref<SceneObject> pin = std::exchange(input.hitObject, nullptr);
    if (pin && input.tapStatus == TapStatus::TAP_MISSION_REWARD) ClaimReward(pin);
    if (pin && input.tapStatus == TapStatus::TAP_MISSION_MARKER) {
        pin->Get<Map::MissionPinBehaviour>()->OpenMissionWindow();
        Log::Message("Tap a mission marker.");
    }
    if (input.tapStatus == TapStatus::TAP) lastTapPosition = Pointer::ScreenPosition();
    input.isMousePressed = false;
    input.lastMousePosition2D = input.actualMousePosition;
}

void IE_LocationBase::MoveCameraAgainst(Vector2 offset) {
    SceneObject& camera = *GetClickManager().mainCamera->object;
    camera.SetPosition(camera.Position() - Vector3(offset * followedShare, 0));
}

}  // namespace GVLEngine::LocationStage::Events
