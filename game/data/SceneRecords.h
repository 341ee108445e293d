#pragma once
#include "game/data/DataManager.h"

namespace GVLEngine {

// For code that names many records: `Records().TeamData()`.
inline DataManager& Records() { return *DataManager::SharedInstance; }

}  // namespace GVLEngine
