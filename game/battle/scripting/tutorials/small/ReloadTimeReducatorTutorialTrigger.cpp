/*
 * Shortens the cooldown of a hero's two specials while the node lasts. Activation changes them and
 * remembers which ones it changed; completion, which follows once the other node is complete or
 * gone, takes the change back from just those.
 */
#include "game/battle/scripting/tutorials/small/ReloadTimeReducatorTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/framework/NamedHero.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(ReloadTimeReducatorTutorialTrigger, GameEventTrigger, heroName, completionTrigger, timeMod)

void ReloadTimeReducatorTutorialTrigger::OnActivated() {
    const auto hero = NamedHero(*this, heroName);
    // Without the hero nothing is quickened, but the node still waits for its completion trigger.
    if (!hero) return;
    const auto weapons = hero->GetHeroWeaponHandler();
    for (const auto& special : {weapons->GetSpecial1WeaponObject(), weapons->GetSpecial2WeaponObject()}) {
        if (!special) continue;
        special->SetCoolDownMod(timeMod);
        quickened.push_back(special);
    }
}

void ReloadTimeReducatorTutorialTrigger::CheckCompletion() {
    if (IsCompleteOrGone(completionTrigger)) Complete();
}

void ReloadTimeReducatorTutorialTrigger::Complete() {
    // Takes the same `timeMod` that was set, so the value must not change in between.
    for (const auto& special : quickened) special->ResetCoolDownMod(timeMod);
    GameEventTrigger::Complete();
}

}  // namespace GVLEngine::PlayState::Events
