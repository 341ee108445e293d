/*
 * Answers whether an object is in view by comparing its distance with each source's range plus a
 * margin, separately for the squad and for the static sources. Both tests stop at the first source
 * that is near enough, and answer no when the registry or the object is absent.
 */
#include "game/battle/objects/vision/Sight.h"

#include "engine/core/SceneObject.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/vision/StaticVision.h"
#include "game/battle/objects/vision/StaticVisionController.h"

namespace GVLEngine {

using namespace PlayState::Management::Team;

namespace {

constexpr float staticSightMargin = 1.5f;

bool IsCloser(Vector2 place, const SceneObject& source, float distance) {
    return Distance(place, Vector2(source.Position())) < distance;
}

}  // namespace

bool SeenBySquad(Ref<SceneObject> object, float margin) {
    const Ref<TeamController> team = TeamController::SharedInstance;
    if (!team || !object) return false;
    const Vector2 place = object->Position();
    return std::ranges::any_of(team->teamMemberObjectList, [&](const TeamMemberObject& member) {
        // With a range of 5 and a margin of 2, a member sees what is less than 7 away; at exactly
        // 7 it is unseen.
        return member.GO && member.ai && IsCloser(place, *member.GO, member.ai->unitVision.range + margin);
    });
}

bool SeenByStaticVision(Ref<SceneObject> object) {
    const Ref<StaticVisionController> registry = StaticVisionController::SharedInstance;
    if (!registry || !object) return false;
    const Vector2 place = object->Position();
    for (const Ref<StaticVision> source : registry->visionList) {
        const float reach = source->unitVision.range + staticSightMargin;
        if (source->makesObjectVisible && IsCloser(place, *source->object, reach)) return true;
    }
    return false;
}

}  // namespace GVLEngine
