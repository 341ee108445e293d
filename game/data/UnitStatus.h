#pragma once

namespace GVLEngine::Data {

// Of a hero or a support item. All but LOCKED count as owned.
enum class UnitStatus {
    LOCKED,
    UNLOCKED_NEW_UNSEEN,  // won, not presented yet
    UNLOCKED_NEW,         // presented, still marked as new
    UNLOCKED,
};

// How it is obtained: on the star ladder, in a mission, for diesel, or in another way.
enum class AcquisitionType { STAR_REWARD, MISSION_REWARD, ELITE, PREMIUM };

}  // namespace GVLEngine::Data
