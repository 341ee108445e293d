#pragma once

namespace GVLEngine::Data {

enum class DamageType {
    BULLET_DAMAGE, HIT_DAMAGE, EXPLOSION_DAMAGE, FIRE_DAMAGE, ELECTRIC_DAMAGE, COLD_DAMAGE, POISON_DAMAGE,
    ULTIMATE,  // nothing resists it, and of all equipment only a full set raises it
};

// Those that can be resisted.
inline constexpr DamageType resistibleDamageTypes[] = {
    DamageType::BULLET_DAMAGE,   DamageType::HIT_DAMAGE,  DamageType::EXPLOSION_DAMAGE, DamageType::FIRE_DAMAGE,
    DamageType::ELECTRIC_DAMAGE, DamageType::COLD_DAMAGE, DamageType::POISON_DAMAGE,
};

// Finds, among the named fields of a record, the one for a damage type:
//     CharacterParameter::resists.Of(row, DamageType::FIRE_DAMAGE)    is row.fireResist
// What belongs to no type (`ULTIMATE`) reads as 0 and can't be set.
template <class T>
struct DamageFields {
    float T::*fields[7];  // in the order of DamageType

    float Of(const T& record, DamageType type) const { return IsKnown(type) ? record.*Field(type) : 0; }
    void Set(T& record, DamageType type, float value) const {
        if (IsKnown(type)) record.*Field(type) = value;
    }

private:
    static bool IsKnown(DamageType type) { return type >= DamageType::BULLET_DAMAGE && type < DamageType::ULTIMATE; }
    float T::*Field(DamageType type) const { return fields[static_cast<int>(type)]; }
};

}  // namespace GVLEngine::Data
