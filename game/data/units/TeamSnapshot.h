#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

// The squad as it was at one moment: what others see of it.

struct PvPSurvivorData {
    std::string HeroName;
    int HeroLvl = 0, BaseWeaponLvl = 0, Special1WeaponLvl = 0, Special2WeaponLvl = 0;
    DESCRIBED
};

struct PvPSupportItemData {
    std::string SupportItemName;
    int SupportItemLvl = 0;
    DESCRIBED
};

struct PvPPowerUpData {
    std::string PowerUpName;
    int Volumen = 0;
    DESCRIBED
};

// With the team's rank, for finding an opponent.
struct PvPData : Record {
    std::string userId;
    int pvpTeamRank = 0;
    std::vector<PvPSurvivorData> pvpHeroes;
    std::vector<PvPSupportItemData> pvpSupportItems;
    std::vector<PvPPowerUpData> pvpPowerUps;
    int claimableRewardCash = 0;
    int claimableRewardLegendaryBoxes = 0;
    DESCRIBED
};
using PvPDataFirestore = PvPData;

}  // namespace GVLEngine::Data
