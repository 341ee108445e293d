#pragma once
#include "engine/core/Shared.h"

#include <vector>

namespace GVLEngine::Data {

struct UpgradeItem;
using ItemList = std::vector<engine::Shared<UpgradeItem>>;

}  // namespace GVLEngine::Data
