/*
 * Shows and plays the side effects of battle. Effects and messages are taken from pools by tag,
 * placed and switched on, while MakeDynamic makes real copies. The helpers check for missing
 * pools, managers and references themselves, so callers can pass on what they have, but must
 * expect an empty result.
 */
#include "game/battle/Effects.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/audio/SoundSource.h"
#include "engine/core/Layers.h"
#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "game/battle/control/tactical/UIMessageSetter.h"
#include "game/battle/objects/common/ObjectPooler.h"
#include "game/battle/units/weapons/AoERangeEffectBehaviour.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine {

using Entity::Tools::AoERangeEffectBehaviour;

Ref<SceneObject> ShowPooled(const std::string& tag, Vector3 position) {
    const Ref<ObjectPooler> pool = ObjectPooler::SharedInstance;
    // Empty when there is no pool or the pool hands out nothing for this tag; both end in the
    // return below.
    const Ref<SceneObject> effect = pool ? pool->GetPooledObject(tag) : nullptr;
    if (!effect) return nullptr;
    // Placed before it is switched on, so that whatever starts with activation finds it at its new
    // position.
    effect->SetPosition(position);
    effect->SetActive(true);
    return effect;
}

Ref<SceneObject> ShowPooledLike(Ref<SceneObject> original, Vector3 position) {
    return original ? ShowPooled(original->Tag(), position) : nullptr;
}

void ShowAreaRing(Vector3 centre, float radius) {
    const Ref<SceneObject> ring = ShowPooled("DamageAreaObject", centre);
    if (!ring) return;
    // SetMaxRange is given the diameter: a radius of 3 passes 6.
    if (const Ref<AoERangeEffectBehaviour> range = ring->Get<AoERangeEffectBehaviour>()) range->SetMaxRange(2 * radius);
}

void ShowText(const std::string& text, Vector3 position) {
    const Ref<UIMessagePooler> pool = UIMessagePooler::SharedInstance;
    const Ref<SceneObject> message = pool ? pool->GetPooledMessage("UIMessage") : nullptr;
    if (!message) return;
    message->SetActive(true);
    if (const Ref<UIMessageSetter> setter = message->Get<UIMessageSetter>()) setter->SetMessage(text, position);
}

Ref<SceneObject> MakeDynamic(Ref<SceneObject> original, Vector3 position) {
    if (!original) return nullptr;
    // The parent is looked up by name on every call, so renaming "_Dynamic" in a scene changes
    // where copies go.
    return MakeCopy(original, position, SceneObject::FindByName("_Dynamic"));
}

Ref<SoundSource> PlaySound(Ref<Sound> sound, Vector3 position) {
    const Ref<AudioManager> audio = AudioManager::SharedInstance;
    return audio && sound && !sound->clip.empty() ? audio->PlaySFX(sound, position) : nullptr;
}

Ref<SoundSource> PlayOneOf(const std::vector<Ref<Sound>>& sounds, Vector3 position) {
    if (sounds.empty()) return nullptr;
    // Relies on Random::Int leaving out its upper bound: three sounds have the indexes 0 to 2. The
    // empty list has to be dealt with before.
    return PlaySound(sounds[Random::Int(0, static_cast<int>(sounds.size()))], position);
}

void StopSound(Ref<SoundSource>& source) {
    // Destroys the whole object that carries the source, so nothing else should live on it. The
    // caller's reference is cleared, which makes a second call harmless.
    if (source) Destroy(source->object);
    source = nullptr;
}

void Animate(Ref<AnimationMachine> machine, const char* trigger) {
    if (machine) machine->SetTrigger(trigger);
}

void ShakeGround() { CameraShake::Shake(0.1f, 0.05f); }

void SetLayer(std::initializer_list<Ref<SceneObject>> parts, const char* layer) {
    const int number = engine::Layers::Find(layer);
    // An unknown layer name, seen as a negative number, leaves the parts as they were. Just the
    // listed objects change; their children have to be listed too.
    for (const Ref<SceneObject>& part : parts)
        if (part && number >= 0) part->layer = number;
}

}  // namespace GVLEngine
