#pragma once
#include "game/Common.h"

namespace GVLEngine {

namespace Data {
enum class DamageType;
enum class HeroType;
struct EnemyData;
struct HeroData;
struct WeaponData;
}  // namespace Data

// Units know the records, their common tools and their weapons by their short names.
namespace Entity {
namespace Tools {}
using namespace Data;
using namespace Tools;
namespace Hero {
namespace Weapon {
namespace Shooters {}
}  // namespace Weapon
using namespace Weapon;
}  // namespace Hero
}  // namespace Entity

// Authored ranges are in pixels.
inline constexpr float pixelsPerUnit = 76.8f;

}  // namespace GVLEngine
