#pragma once
#include "game/meta/wallet/ResourceIconMover.h"

#include <span>

namespace GVLEngine::Wallet {

// Where a currency is kept and shown. The rest of the game uses Wallet.h.
struct Currency {
    Data::CurrencyType kind;
    int Data::PlayerSaveableMetaData::* balance;
    bool Data::PlayerSaveableMetaData::* hasPanelUnlocked;  // none: the panel is always there
    Ref<LocationStage::CurrencyPanels::CurrencyUIPanel> Utils::ResourceIconMover::* panel;
    Ref<SceneObject> Utils::ResourceIconMover::* icon;
};

std::span<const Currency> AllCurrencies();
const Currency* FindCurrency(Data::CurrencyType kind);  // power-ups are none

}  // namespace GVLEngine::Wallet
