#pragma once
#include "game/Common.h"
#include "game/data/economy/LootContent.h"

namespace GVLEngine::Shop {

// Makes unopened boxes, whose contents are drawn when they are opened.
class LootBoxGenerator {
public:
    static Shared<Data::LootContent> GeneratePercentageTypeBox(Data::LOOTBOX_CLASS boxClass) {
        return New<Data::LootContent>(Data::LootContent{Data::EVALUATION_TYPE::PERCENTAGE, boxClass});
    }
};

}  // namespace GVLEngine::Shop
