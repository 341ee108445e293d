/*
 * Counts a food item on the bus panel and lets Rira speak when it is picked up. The two come at
 * different moments: the speech starts in Complete, as the work ends, while the count goes up only
 * when the animation raises the IncreaseFoodItem event.
 */
#include "game/battle/objects/workplaces/CollectibleFoodItemBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine {

using PlayState::Management::Team::TeamController;

DERIVED_FIELDS(CollectibleFoodItemBehaviour, Collectible)
EVENTS(CollectibleFoodItemBehaviour, IncreaseFoodItem)

static const engine::GraphCheck<CollectibleFoodItemBehaviour> foodGraph({.events = {"IncreaseFoodItem"}},
                                                                        &Collectible::animator);

static void LetRiraCheer() {
    const Ref<TeamController> team = TeamController::SharedInstance;
    // Each link may be missing, for instance when the squad has no such hero; then nothing is said
    // and the pick-up goes on.
    const Ref<SceneObject> hero = team ? team->GetHeroByName("Rira") : nullptr;
    const auto rira = hero ? hero->Get<Entity::Hero::HeroAIBehaviour>() : nullptr;
    if (const auto data = rira ? rira->GetInstantiatedHeroData() : nullptr)
        rira->TrySpeechVoice(data->completeTaskSound);
}

void CollectibleFoodItemBehaviour::IncreaseFoodItem() {
    if (const auto panel = BusPanel::SharedInstance) panel->IncreaseFoodItem();
}

void CollectibleFoodItemBehaviour::Complete() {
    // Starts the collecting clip through Collect.
    Collectible::Complete();
    LetRiraCheer();
}

}  // namespace GVLEngine
