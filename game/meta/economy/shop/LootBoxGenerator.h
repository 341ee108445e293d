#pragma once
#include "engine/core/Random.h"
#include "game/Common.h"
#include "game/data/economy/LootContent.h"

#include <span>

namespace GVLEngine::Shop {

// Makes unopened boxes, whose contents are drawn when they are opened.
class LootBoxGenerator {
public:
    static Shared<Data::LootContent> GeneratePercentageTypeBox(Data::LOOTBOX_CLASS boxClass) {
        return New<Data::LootContent>(Data::LootContent{Data::EVALUATION_TYPE::PERCENTAGE, boxClass});
    }
    // The index of the weight in which this share of their sum falls; -1 without any.
    static int Choose(std::span<const float> probs, float share = Random::Share());
};

}  // namespace GVLEngine::Shop
