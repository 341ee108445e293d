/*
 * Fades a panel to a quarter of its opacity while a tagged hand lies inside its rectangle, and
 * back afterwards.
 */
#include "game/battle/scripting/tutorials/HandClearance.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/layout/RectPlace.h"

namespace GVLEngine::PlayState::Events {

FIELDS(HandClearance)

void HandClearance::OnLateFrame() {
    float wanted = 1;
    for (const Ref<SceneObject> hand : SceneObject::FindAllByTag("LessonHand"))
        if (Get<engine::RectPlace>()->Contains(hand->Position())) wanted = 0.25f;
    float& alpha = Get<engine::FadeGroup>()->alpha;
    // At 60 frames a second each step covers a tenth of the gap: from 1 towards 0.25 the first
    // gives 0.925.
    alpha = engine::Lerp(alpha, wanted, 6 * Time::UnscaledFrame());
}

}  // namespace GVLEngine::PlayState::Events
