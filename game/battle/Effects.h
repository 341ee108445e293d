#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// What shots, hits and deaths show and play. Each does nothing, and answers none, where the scene lacks what it needs.

Ref<SceneObject> ShowPooled(const std::string& tag, Vector3 position);
Ref<SceneObject> ShowPooledLike(Ref<SceneObject> original, Vector3 position);  // its tag names the pool
void ShowAreaRing(Vector3 centre, float radius);
void ShowText(const std::string& text, Vector3 position);
// A copy under the object for things made in battle.
Ref<SceneObject> MakeDynamic(Ref<SceneObject> original, Vector3 position);

Ref<SoundSource> PlaySound(Ref<Sound> sound, Vector3 position);  // one without a recording is skipped
Ref<SoundSource> PlayOneOf(const std::vector<Ref<Sound>>& sounds, Vector3 position);
void StopSound(Ref<SoundSource>& source);  // and removes it

void Animate(Ref<AnimationMachine> machine, const char* trigger);
void ShakeGround();  // when something heavy lands

// What the fog of war covers is in a layer that no camera draws.
inline constexpr const char *hiddenLayer = "Hidden Objects", *defaultLayer = "Default";
void SetLayer(std::initializer_list<Ref<SceneObject>> parts, const char* layer);

}  // namespace GVLEngine
