/*
 * Sizes and shows the ring for the selected weapon's range, or hides it.
 */
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"

namespace GVLEngine::Entity::Hero {

FIELDS(HeroRangeCircleBehaviour)

void HeroRangeCircleBehaviour::Show() {
    const Ref<Weapon::HeroWeaponHandler> handler = AmongParents(*this, ai) ? ai->GetHeroWeaponHandler() : nullptr;
    const Shared<WeaponObject> weapon = handler ? handler->GetSelectedWeaponObject() : nullptr;
    // Without a weapon the ring stays as it was, shown or hidden.
    if (!weapon) return;
    // The range is a radius and the scale is the full width: a range of 4 gives 8.
    const float width = 2 * weapon->GetRange();
    object->SetLocalScale({width, width, 1});
    object->SetActive(true);
}

void HeroRangeCircleBehaviour::Hide() { object->SetActive(false); }

}  // namespace GVLEngine::Entity::Hero
