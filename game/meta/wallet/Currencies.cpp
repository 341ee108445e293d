/*
 * Ties each currency to the player's fields that hold its balance and unlock its panel, and to the
 * icon mover's panel and prefab. The table holds pointers to members, not values, so callers apply
 * them to the player or mover at hand.
 */
#include "game/meta/wallet/Currencies.h"

namespace GVLEngine::Wallet {

namespace {

using enum Data::CurrencyType;
using Mover = Utils::ResourceIconMover;
using Player = Data::PlayerSaveableMetaData;

constexpr Currency currencies[] = {
    {CASH, &Player::moneyNum, nullptr, &Mover::moneyUIPanel, &Mover::cashPrefab},
    {DIESEL, &Player::dieselNum, nullptr, &Mover::dieselUIPanel, &Mover::dieselPrefab},
    {ALU_KEY, &Player::aluKeyNum, &Player::hasAluKeyUIPanelUnlocked, &Mover::aluKeyUIPanel, &Mover::aluKeyPrefab},
    {BRASS_KEY, &Player::brassKeyNum, nullptr, &Mover::brassKeyUIPanel, &Mover::brassKeyPrefab},
    {GOLD_KEY, &Player::goldKeyNum, &Player::hasGoldKeyUIPanelUnlocked, &Mover::goldKeyUIPanel, &Mover::goldKeyPrefab},
    {EVENT_TICKET, &Player::eventTicketNum, &Player::hasEventTicketUIPanelUnlocked, &Mover::eventTicketUIPanel,
     &Mover::eventTicektPrefab},
    {REROLL_POINT, &Player::rerollPointNum, &Player::hasRerollPointUIPanelUnlocked, &Mover::rerollPointUIPanel,
     &Mover::rerollPointPrefab},
};

}  // namespace

std::span<const Currency> AllCurrencies() { return currencies; }

// The result points into the constant table, so it stays valid and nobody has to free it. A kind
// without a row gives null, which callers must test before they use its members.
const Currency* FindCurrency(Data::CurrencyType kind) {
    const auto found = std::ranges::find(currencies, kind, &Currency::kind);
    return found == std::end(currencies) ? nullptr : found;
}

}  // namespace GVLEngine::Wallet
