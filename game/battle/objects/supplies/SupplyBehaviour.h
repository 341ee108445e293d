#pragma once
#include "game/battle/objects/supplies/CrateContent.h"
#include "game/battle/objects/supplies/SupplyData.h"

namespace GVLEngine {

class CrateBehaviour;
class SpriteFlash;

// A supply that lies on the map. Its last clip gives it back to its pool.
class SupplyBehaviour : public Component {
public:
    SupplyData supplyData;
    Ref<SpriteFlash> spriteFlash;

    Ref<CrateBehaviour> crateBehaviourRef;  // that it came out of
    CrateContent crateContentRef;
    bool isInteractableInScene = true;

    void OnEnable() override;

    void TakeUp();
    void PuffSound();
    void Shake();
    DESCRIBED

private:
    Routine Flashing();
};

}  // namespace GVLEngine
