/*
 * Decides when each named hero of a group has been treated, for the frame by frame check in
 * GroupListener. The base class walks the names, and the derived ones look up the hero and test
 * one condition.
 */
#include "game/battle/scripting/enemies/HeroGroups.h"

#include "engine/data/Fields.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine {

using Entity::Hero::HeroAIBehaviour;
using PlayState::Management::Team::TeamController;

DERIVED_FIELDS(HeroGroup, GroupListener, survivorList)
DERIVED_FIELDS(HeroGroupToGivePosionResist, HeroGroup)
DERIVED_FIELDS(SurvivorGroupToHeal, HeroGroup)

bool HeroGroup::DoAllPass() const {
    // The controller is tested first because both versions of IsHealed use it without a test.
    // Until it exists the group doesn't pass.
    return TeamController::SharedInstance &&
           std::ranges::all_of(survivorList, [this](const std::string& name) { return IsHealed(name); });
}

bool HeroGroupToGivePosionResist::IsHealed(const std::string& heroName) const {
    const Ref<SceneObject> hero = TeamController::SharedInstance->GetHeroByName(heroName);
    const auto effect = hero ? hero->Get<HeroAIBehaviour>()->GetEffectDurationController() : nullptr;
    // Only the effect shown at this moment counts, so a hero whose resistance has run out holds
    // the group back again.
    return effect && effect->ShownEffect() == Entity::Tools::EffectType::POISON_RESIST;
}

bool SurvivorGroupToHeal::IsHealed(const std::string& heroName) const {
    const Ref<SceneObject> hero = TeamController::SharedInstance->GetJoinWaitingHeroByName(heroName);
    const Ref<HeroAIBehaviour> ai = hero ? hero->Get<HeroAIBehaviour>() : nullptr;
    return ai && ai->stamina == ai->staminaMax;
}

}  // namespace GVLEngine
