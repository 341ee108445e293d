/*
 * Picks a weighted index by using up a share of the weights' sum, so the weights need not add up
 * to one.
 */
#include "game/meta/economy/shop/LootBoxGenerator.h"

#include <numeric>

namespace GVLEngine::Shop {

int LootBoxGenerator::Choose(std::span<const float> probs, float share) {
    const int count = static_cast<int>(probs.size());
    float rest = std::accumulate(probs.begin(), probs.end(), 0.0f) * share;
    for (int i = 0; i < count; ++i) {
        if (rest < probs[i]) return i;
        rest -= probs[i];
    }
    // Rounding can leave a small rest past the last weight.
    return count - 1;
}

}  // namespace GVLEngine::Shop
