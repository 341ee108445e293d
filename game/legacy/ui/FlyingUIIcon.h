#pragma once
#include "game/Common.h"

namespace GVLEngine::Deprecated {

enum class StageType {
    INGAME,
    MISSION_END_STAGE,
    MISSION_MAP,
    SURVIVOR_MANAGER,
    LOOT_STAGE,
    JUNK_MARKET,
    EQUIP_STAGE,
    LUCKY_WHEEL
};
enum class FlyingIconType { LEGENDARY_BOX, JUNK_BOX, MONEY, CASH_BOX, GAS_BOX };

// Sends an icon from its object to the counter of its kind: in a battle, and at a mission's end.
class FlyingUIIcon : public Component {
public:
    StageType stageType{};
    FlyingIconType iconType{};
    Ref<SceneObject> iconPrefab;
    std::vector<Ref<SceneObject>> onStageObjects;  // hidden with this one while the icon flies in a battle
    Vector3 startPos, posMod;                      // from this object, and from the counter
    float flyTime = 0;                             // real seconds, in a battle

    Ref<SceneObject> uiIcon, flyingIcon;
    Vector3 pos, endPos;

    void OnEnable() override;

    void CreateFlyingIcon();  // in a battle it starts the flight too
    Routine StartFly();
    DESCRIBED

private:
    void Approach(float share);
    void PutOnLayer(const std::string& layer);
};

}  // namespace GVLEngine::Deprecated
