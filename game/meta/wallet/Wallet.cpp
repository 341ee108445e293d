/*
 * Pays and charges currencies by kind, and translates the reward enums of missions, stars, weekly
 * events, the scavenger and daily offers into currencies or boxes. FindCurrency gives a row of
 * member pointers, which are applied to the shared ResourceIconMover for panel and icon and to the
 * player's saveables for the balance. Changes go through the panel where there is one; Earn can
 * also do without. PayOut joins Earn and Fly, so the balance is there before the icons move.
 */
#include "game/meta/wallet/Wallet.h"

#include "game/data/DataManager.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/meta/wallet/Currencies.h"
#include "game/meta/wallet/CurrencyUIPanel.h"

namespace GVLEngine::Wallet {

namespace {

using Data::LOOTBOX_CLASS;
using Utils::ResourceIconMover;

// The kinds of rewards number their values each in its own way, but give them the same names.
template <class Type>
std::optional<CurrencyType> CurrencyNamed(Type type) {
    if (type == Type::CASH) return CurrencyType::CASH;
    if (type == Type::DIESEL) return CurrencyType::DIESEL;
    if (type == Type::ALU_KEY) return CurrencyType::ALU_KEY;
    if (type == Type::GOLD_KEY) return CurrencyType::GOLD_KEY;
    // An enum without a BRASS_KEY would not compile here, so the test exists only for those that
    // have it.
    if constexpr (requires { Type::BRASS_KEY; })
        if (type == Type::BRASS_KEY) return CurrencyType::BRASS_KEY;
    return {};
}

template <class Type>
LOOTBOX_CLASS BoxNamed(Type type) {
    // Common and uncommon boxes are looked for only in enums that name COMMON_BOX; such an enum
    // must name UNCOMMON_BOX too.
    if constexpr (requires { Type::COMMON_BOX; }) {
        if (type == Type::COMMON_BOX) return LOOTBOX_CLASS::COMMON_BOX;
        if (type == Type::UNCOMMON_BOX) return LOOTBOX_CLASS::UNCOMMON_BOX;
    }
    if (type == Type::RARE_BOX) return LOOTBOX_CLASS::RARE_BOX;
    if (type == Type::EPIC_BOX) return LOOTBOX_CLASS::EPIC_BOX;
    if (type == Type::LEGENDARY_BOX) return LOOTBOX_CLASS::LEGENDARY_BOX;
    return LOOTBOX_CLASS::NONE;
}

}  // namespace

Ref<LocationStage::CurrencyPanels::CurrencyUIPanel> PanelOf(CurrencyType kind) {
    const Currency* currency = FindCurrency(kind);
    if (!currency || !ResourceIconMover::SharedInstance) return nullptr;
    // The mover is dereferenced first, then the member pointer picks the panel, which may itself
    // be unset in this scene.
    return *ResourceIconMover::SharedInstance.*currency->panel;
}

int Balance(CurrencyType kind) {
    const Currency* currency = FindCurrency(kind);
    return currency ? DataManager::SharedInstance->PlayerData()->saveables.*currency->balance : 0;
}

Ref<SceneObject> IconOf(CurrencyType kind) { return *ResourceIconMover::SharedInstance.*FindCurrency(kind)->icon; }

bool Spend(CurrencyType kind, int amount) { return PanelOf(kind)->TryDecreaseValue(amount); }

bool HasRoomFor(CurrencyType kind, int amount) {
    const auto panel = PanelOf(kind);
    // Without a panel there is no limit to ask about. That fits Earn, which then adds straight to
    // the balance.
    return !panel || panel->CheckIfRoom(amount);
}

// Some scenes that pay have no bar.
void Earn(CurrencyType kind, int amount) {
    if (const auto panel = PanelOf(kind)) panel->TryIncreaseValue(amount);
    else DataManager::SharedInstance->PlayerData()->saveables.*FindCurrency(kind)->balance += amount;
}

void Fly(CurrencyType kind, int amount, Ref<SceneObject> from) {
    if (ResourceIconMover::SharedInstance) ResourceIconMover::SharedInstance->DoCollect(kind, amount, from);
}

void PayOut(CurrencyType kind, int amount, Ref<SceneObject> from) {
    // Earning comes first because Fly starts the panel's counting, which is to reach the new
    // balance.
    Earn(kind, amount);
    Fly(kind, amount, from);
}

std::optional<CurrencyType> CurrencyOf(Data::MissionRewardType type) { return CurrencyNamed(type); }

std::optional<CurrencyType> CurrencyOf(Data::StarRewardType type) { return CurrencyNamed(type); }

std::optional<CurrencyType> CurrencyOf(Data::WeeklyRewardType type) {
    // CurrencyNamed looks for the plain names only, so the big variants are mapped here.
    if (type == Data::WeeklyRewardType::BIG_CASH) return CurrencyType::CASH;
    if (type == Data::WeeklyRewardType::BIG_DIESEL) return CurrencyType::DIESEL;
    return CurrencyNamed(type);
}

std::optional<CurrencyType> CurrencyOf(Data::ScavengerCurrentRewardType type) { return CurrencyNamed(type); }

std::optional<CurrencyType> CurrencyOf(Data::DailyOfferType type) {
    return type == Data::DailyOfferType::REROLL_POINT ? CurrencyType::REROLL_POINT : CurrencyNamed(type);
}

LOOTBOX_CLASS BoxOf(Data::MissionRewardType type) { return BoxNamed(type); }

LOOTBOX_CLASS BoxOf(Data::StarRewardType type) { return BoxNamed(type); }

LOOTBOX_CLASS BoxOf(Data::WeeklyRewardType type) { return BoxNamed(type); }

}  // namespace GVLEngine::Wallet
