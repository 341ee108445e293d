#pragma once
#include "engine/data/Described.h"
#include "engine/data/Value.h"

namespace GVLEngine::Utils {

// A date in a stored document: a map with this one field. The store's marker in it stands for the time of the write.
struct FirestoreDateTime {
    engine::Value myTimestamp;

    engine::DateTime parseMyTimestamp() const;  // in UTC; "no date" when there is none
    DESCRIBED
};

}  // namespace GVLEngine::Utils
