#pragma once
#include "game/Common.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::Data {
enum class DailyOfferType;
enum class MissionRewardType;
enum class ScavengerCurrentRewardType;
enum class StarRewardType;
enum class WeeklyRewardType;
}  // namespace GVLEngine::Data
namespace GVLEngine::LocationStage::CurrencyPanels {
class CurrencyUIPanel;
}

// Earning and spending by the kind of currency, through the panels of the scene's `ResourceIconMover`. Whoever earns
// or spends has the player saved; only a spending of aluminium or gold keys does that by itself.
namespace GVLEngine::Wallet {

using Data::CurrencyType;

Ref<LocationStage::CurrencyPanels::CurrencyUIPanel> PanelOf(CurrencyType kind);
int Balance(CurrencyType kind);
Ref<SceneObject> IconOf(CurrencyType kind);  // the template of its flying icons

// False, and the player is shown how to get more, when there is not enough.
bool Spend(CurrencyType kind, int amount);
// False, and the player is told so, when he can't carry so much more: nobody pays for what would be lost.
bool HasRoomFor(CurrencyType kind, int amount);
// The panel shows it only when icons fly.
void Earn(CurrencyType kind, int amount);
void Fly(CurrencyType kind, int amount, Ref<SceneObject> from);
void PayOut(CurrencyType kind, int amount, Ref<SceneObject> from);  // both

// ---- what the kinds of rewards pay: none, or NONE, when it is something else
std::optional<CurrencyType> CurrencyOf(Data::MissionRewardType type);
std::optional<CurrencyType> CurrencyOf(Data::StarRewardType type);
std::optional<CurrencyType> CurrencyOf(Data::WeeklyRewardType type);
std::optional<CurrencyType> CurrencyOf(Data::ScavengerCurrentRewardType type);
std::optional<CurrencyType> CurrencyOf(Data::DailyOfferType type);
Data::LOOTBOX_CLASS BoxOf(Data::MissionRewardType type);
Data::LOOTBOX_CLASS BoxOf(Data::StarRewardType type);
Data::LOOTBOX_CLASS BoxOf(Data::WeeklyRewardType type);

}  // namespace GVLEngine::Wallet
