#pragma once
#include "game/data/items/UpgradeItem.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::Shop {

// What a class of boxes costs, and what it holds.
struct BoxClass {
    struct Range {
        int from, below;
    };

    Data::LOOTBOX_CLASS lootBoxClass;
    const char *title, *adjective;
    int price;  // diesel
    Data::CurrencyType key;
    int keyCount;  // that open one; as many come with one from the shop
    Data::UpgradeItemRarity rarity;
    float extraItemChance;
    Range cash, powerUps;

    bool HasKeys() const;  // the player, for one box
};

namespace BoxClassTable {

const BoxClass* Find(Data::LOOTBOX_CLASS lootBoxClass);  // none for NONE

}  // namespace BoxClassTable

}  // namespace GVLEngine::Shop
