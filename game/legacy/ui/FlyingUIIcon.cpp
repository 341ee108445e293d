/*
 * Enabling finds the counter by name, and CreateFlyingIcon places a copy of the icon beside this
 * object. In a battle it also hides the stage objects by layer and starts StartFly, which ends by
 * changing the layer again and switching this object off. At a mission's end the copy is only
 * placed, and StartFly has to be started separately.
 */
#include "game/legacy/ui/FlyingUIIcon.h"

#include "engine/core/Layers.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated {

ENUM(StageType, INGAME, MISSION_END_STAGE, MISSION_MAP, SURVIVOR_MANAGER, LOOT_STAGE, JUNK_MARKET, EQUIP_STAGE,
     LUCKY_WHEEL)
ENUM(FlyingIconType, LEGENDARY_BOX, JUNK_BOX, MONEY, CASH_BOX, GAS_BOX)
FIELDS(FlyingUIIcon, stageType, iconType, iconPrefab, onStageObjects, startPos, posMod, flyTime)
EVENTS(FlyingUIIcon, CreateFlyingIcon)

void FlyingUIIcon::OnEnable() {
    // Indexed by iconType, so the names have to keep the order of FlyingIconType: MONEY is 2 and
    // finds "MoneyIcon".
    constexpr const char* counters[] = {"LegendaryBoxIcon", "JunkBoxIcon", "MoneyIcon", "CashBoxIcon", "GasBoxIcon"};
    uiIcon = SceneObject::FindByName(counters[static_cast<int>(iconType)]);
}

void FlyingUIIcon::CreateFlyingIcon() {
    Destroy(flyingIcon);
    const bool isInBattle = stageType == StageType::INGAME;
    if (!isInBattle && stageType != StageType::MISSION_END_STAGE) return;
    pos = object->Position() + startPos;
    flyingIcon = MakeCopy(iconPrefab, pos, isInBattle ? nullptr : SceneObject::FindByName("MissionEndUI"));
    if (!isInBattle) return;
    PutOnLayer("Hidden Objects");
    PlayUISound("GetSpirit");
    StartRoutine(StartFly());
}

Routine FlyingUIIcon::StartFly() {
    const auto isOnItsWay = [&] { return std::abs(pos.x - endPos.x) > 0.1f && std::abs(pos.y - endPos.y) > 0.1f; };
    // The share applies to the way still left: with a flyTime of 2, a frame at 0.5 seconds covers
    // a quarter of it.
    for (float elapsed = 0; stageType == StageType::INGAME && elapsed < flyTime; elapsed += Time::UnscaledFrame()) {
        Approach(elapsed / flyTime);
        co_await NextFrame();
    }
    for (float elapsed = 0; stageType == StageType::MISSION_END_STAGE && isOnItsWay(); elapsed += Time::fixedStep) {
        Approach(elapsed / 100);
        co_await NextFrame();
    }
    Destroy(flyingIcon);
    if (stageType == StageType::INGAME) {
        PutOnLayer("Supplies");
        object->SetActive(false);
    }
    co_await NextFrame();
}

void FlyingUIIcon::Approach(float share) {
    // Read anew at each step, so the icon follows a counter that moves; without a counter the last
    // endPos stays.
    if (uiIcon) endPos = uiIcon->Position() + posMod;
    pos = Vector3(Lerp(Vector2(pos), Vector2(endPos), share), pos.z);
    if (flyingIcon) flyingIcon->SetPosition(pos);
}

void FlyingUIIcon::PutOnLayer(const std::string& layer) {
    object->layer = engine::Layers::Find(layer);
    for (const Ref<SceneObject>& other : onStageObjects)
        if (other) other->layer = object->layer;
}

}  // namespace GVLEngine::Deprecated
