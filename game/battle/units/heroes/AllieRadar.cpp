/*
 * Searches a distance band around the object, either for the nearest zombie through NearestZombie
 * or for a squad member through LowestMember, which both ally searches share and feed with the
 * value to compare. Those two return null when nobody fits.
 */
#include "game/battle/units/heroes/AllieRadar.h"

#include "engine/data/Fields.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Hero {

using PlayState::Management::Team::TeamController;

FIELDS(AllieRadar)

void AllieRadar::OnFirstFrame() { hAI = Get<HeroAIBehaviour>(); }

Ref<SceneObject> AllieRadar::FindClosestEnemy(float min, float max) const {
    return NearestZombie(object->Position(), min, max);
}

// The squad member in range of whom `valueOf` is lowest; the first wins a tie.
template <class ValueOf>
static Ref<SceneObject> LowestMember(Vector3 from, float min, float max, ValueOf valueOf) {
    if (!TeamController::SharedInstance) return nullptr;
    Ref<SceneObject> lowest;
    float lowestValue = 0;
    for (const auto& member : TeamController::SharedInstance->teamMemberObjectList) {
        // Nothing here leaves out the radar's own hero: with a `min` of 0 he may be the result
        // himself.
        if (!member.GO || !member.GO->IsActive() || !member.ai) continue;
        const float distance = Distance(from, member.GO->Position()), value = valueOf(*member.ai);
        // `lowest` is tested before `lowestValue`, so the starting 0 is never compared: with
        // values 40, 25, 25 the second member wins.
        if (distance < min || distance > max || (lowest && value >= lowestValue)) continue;
        lowest = member.GO;
        lowestValue = value;
    }
    return lowest;
}

Ref<SceneObject> AllieRadar::FindClosestAndWeakestAllie(float min, float max) const {
    return LowestMember(object->Position(), min, max, [](HeroAIBehaviour& hero) { return hero.stamina; });
}

Ref<SceneObject> AllieRadar::FindClosestAndLowestPoisionResistAllie(float min, float max) const {
    return LowestMember(object->Position(), min, max, [](HeroAIBehaviour& hero) {
        // Resistance is read from the parameters at the hero's endurance level.
        return hero.GetInstantiatedHeroData()->characterParameters.At(hero.enduranceLvl).poisonResist;
    });
}

}  // namespace GVLEngine::Entity::Hero
