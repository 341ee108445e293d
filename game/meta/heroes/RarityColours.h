#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
enum class UpgradeItemRarity;
}

namespace GVLEngine::LocationStage::Heroes {

inline Colour ColourOf(Data::UpgradeItemRarity rarity) {
    constexpr Colour colours[] = {{0.60f, 0.64f, 0.68f, 1}, {0.45f, 0.74f, 0.29f, 1}, {0.31f, 0.53f, 0.78f, 1},
                                  {0.62f, 0.40f, 0.82f, 1}, {0.94f, 0.60f, 0.16f, 1}};
    return colours[static_cast<int>(rarity)];
}

// The same hue for its word, dark enough to be read on paper.
inline Colour InkOf(Data::UpgradeItemRarity rarity) {
    constexpr Colour inks[] = {{0.37f, 0.42f, 0.45f, 1}, {0.23f, 0.47f, 0.10f, 1}, {0.16f, 0.42f, 0.72f, 1},
                               {0.55f, 0.27f, 0.81f, 1}, {0.62f, 0.35f, 0, 1}};
    return inks[static_cast<int>(rarity)];
}

}  // namespace GVLEngine::LocationStage::Heroes
