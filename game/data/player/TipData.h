#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

// Texts of which one is shown at random.
struct TipData : Record {
    std::vector<std::string> tipList;
    DESCRIBED
};

}  // namespace GVLEngine::Data
