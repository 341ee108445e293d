#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {
class HeroWeaponHandler;
enum class WeaponDefinition;
struct WeaponObject;
}  // namespace GVLEngine::Entity::Hero::Weapon

namespace GVLEngine {

// One of a hero's two specials, so that what holds for both is written once.
struct SpecialSlot {
    int index;  // 0 or 1

    bool operator==(const SpecialSlot&) const = default;
    SpecialSlot Other() const { return {1 - index}; }
    // Its one of two twins: slot.Of(ui.special1, ui.special2)
    template <class T>
    T&& Of(T&& first, T&& second) const {
        return std::forward<T>(index == 0 ? first : second);
    }

    Entity::Hero::WeaponDefinition Definition() const;
    Shared<Entity::Hero::WeaponObject> WeaponOf(Entity::Hero::HeroWeaponHandler& weapons) const;  // may be none
};

inline constexpr SpecialSlot firstSpecial{0}, secondSpecial{1};

}  // namespace GVLEngine
