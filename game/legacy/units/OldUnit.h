#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
class SpriteFlash;
}
namespace GVLEngine::Data {
struct SurvivorSaveableMetaData;
}

// What the old units share.
namespace GVLEngine::Entity::Deprecated {

class StaminaController;

inline float InUnits(int pixels) { return static_cast<float>(pixels) / pixelsPerUnit; }

// Their bodies are drawn facing left. A direction next to none leaves the body as it is.
void Face(Ref<SceneObject> body, float direction);
void FlashRed(Ref<SpriteFlash> flash);
const SurvivorSaveableMetaData& LevelsOf(Ref<HeroData> hero);  // who must be in the roster

// Carries its object along after a push, until it is stopped or switched off.
class Momentum : public Component {
public:
    Vector2 velocity;

    void OnFixedStep() override;
    void OnDisable() override { Stop(); }

    void Push(Vector2 impulse) { velocity += impulse; }
    void Stop() { velocity = {}; }
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Deprecated
