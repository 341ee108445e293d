#pragma once
#include "engine/data/Value.h"
#include "game/data/Common.h"

namespace GVLEngine::Utils {

// A date in a stored document: a map with this one field. The store's marker in it stands for the time of the write.
struct FirestoreDateTime {
    engine::Value myTimestamp;

    DateTime parseMyTimestamp() const;  // in UTC; "no date" when there is none
    DESCRIBED
};

}  // namespace GVLEngine::Utils
