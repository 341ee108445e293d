/*
 * Plays out an air drop in steps, each an event for the animation clip, which sets their order and
 * timing. The sounds have events of their own and do not come with `GiveContent`, which shakes the
 * ground and makes a copy of `contentPrefab` at this object's position.
 */
#include "game/battle/objects/supplies/ParachuteContentBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

FIELDS(ParachuteContentBehaviour, contentPrefab, parachuteAppear, giveContent)
EVENTS(ParachuteContentBehaviour, ParachuteAppear, GiveContentSound, GiveContent, Shake)
FIELDS(DroppableAnimationFunctions, appearSound)
EVENTS(DroppableAnimationFunctions, PuffSound, Shake)

static const engine::GraphCheck<ParachuteContentBehaviour> parachuteGraph({.events = {"GiveContent"}});

void ParachuteContentBehaviour::ParachuteAppear() { PlaySound(parachuteAppear, object->Position()); }
void ParachuteContentBehaviour::GiveContentSound() { PlaySound(giveContent, object->Position()); }

void ParachuteContentBehaviour::GiveContent() {
    Shake();
    // Without a prefab the drop still shakes the ground but leaves nothing behind.
    if (contentPrefab) MakeCopy(contentPrefab, object->Position());
}

void ParachuteContentBehaviour::Shake() { ShakeGround(); }

void DroppableAnimationFunctions::PuffSound() { PlaySound(appearSound, object->Position()); }
void DroppableAnimationFunctions::Shake() { ShakeGround(); }

}  // namespace GVLEngine
