#pragma once
#include "game/Common.h"
#include "game/data/items/ItemList.h"

namespace GVLEngine::Data {
struct HeroData;
struct WeaponData;
}  // namespace GVLEngine::Data
namespace GVLEngine::LocationStage {
class StatSheet;
}

// The rows of a hero's skills, for a level from 1 and with what the hero wears. Each notes what it has shown in the
// record's run-time copy, so that a change is marked once.
namespace GVLEngine::LocationStage::Heroes {

void DrawCharacterParameters(StatSheet& sheet, int level, Data::HeroData& hero, const Data::ItemList& items);
void DrawWeaponParameters(StatSheet& sheet, int level, Data::WeaponData& weapon, const Data::ItemList& items);

}  // namespace GVLEngine::LocationStage::Heroes
