/*
 * Describes the fields of the squad snapshot, so that heroes, support items and power-ups can be
 * stored as lists inside one record.
 */
#include "game/data/units/TeamSnapshot.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

// Stored under names of their own.
DESCRIBE(PvPSurvivorData) {
    // The key is written out because it differs from the member in its first letter. Changing a
    // key here would leave values stored under the old one unread.
    list.Add<PvPSurvivorData>("heroName", &PvPSurvivorData::HeroName);
    list.Add<PvPSurvivorData>("heroLvl", &PvPSurvivorData::HeroLvl);
    list.Add<PvPSurvivorData>("baseWeaponLvl", &PvPSurvivorData::BaseWeaponLvl);
    list.Add<PvPSurvivorData>("special1WeaponLvl", &PvPSurvivorData::Special1WeaponLvl);
    list.Add<PvPSurvivorData>("special2WeaponLvl", &PvPSurvivorData::Special2WeaponLvl);
}
DESCRIBE(PvPSupportItemData) {
    list.Add<PvPSupportItemData>("supportItemName", &PvPSupportItemData::SupportItemName);
    list.Add<PvPSupportItemData>("supportItemLvl", &PvPSupportItemData::SupportItemLvl);
}
DESCRIBE(PvPPowerUpData) {
    list.Add<PvPPowerUpData>("powerUpName", &PvPPowerUpData::PowerUpName);
    list.Add<PvPPowerUpData>("volumen", &PvPPowerUpData::Volumen);
}
// These members already carry their stored names, so the plain list is enough.
FIELDS(PvPData, userId, pvpTeamRank, pvpHeroes, pvpSupportItems, pvpPowerUps, claimableRewardCash,
       claimableRewardLegendaryBoxes)

}  // namespace GVLEngine::Data
