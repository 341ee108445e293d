/*
 * Names the list of shared items; a forward declaration suffices.
 */
#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct UpgradeItem;
using ItemList = std::vector<Shared<UpgradeItem>>;

}  // namespace GVLEngine::Data
