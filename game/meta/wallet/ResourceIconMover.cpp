/*
 * Turns a reward into a swarm of icons that flies from a scene object to a wallet panel or a menu
 * button. Currencies go through DoCollect, which looks up panel and icon in the currency table and
 * also starts the panel's counting; the rest goes through FlyBetween. Both end in
 * MoveIconsFromGamespaceToUI, where Swarm fades the backgrounds of two screens out, flies the
 * icons and fades them in again. Nothing here changes a balance. Once a frame, the panels with an
 * unlock flag are shown or hidden by it.
 */
#include "game/meta/wallet/ResourceIconMover.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/gear/PowerUpData.h"
#include "game/meta/economy/shop/ChestOpeningUI.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"
#include "game/meta/wallet/Currencies.h"
#include "game/meta/wallet/CurrencyUIPanel.h"

namespace GVLEngine::Utils {

DERIVED_FIELDS(ResourceIconMover, IconMover, moneyUIPanel, dieselUIPanel, aluKeyUIPanel, brassKeyUIPanel,
               goldKeyUIPanel, eventTicketUIPanel, rerollPointUIPanel, cashPrefab, dieselPrefab, aluKeyPrefab,
               brassKeyPrefab, goldKeyPrefab, eventTicektPrefab, rerollPointPrefab, xpPrefab, commonBoxPrefab,
               uncommonBoxPrefab, rareBoxPrefab, epicBoxPrefab, legendaryBoxPrefab, weeklyEventsIconPrefab,
               scavengerIconPrefab)

Ref<ResourceIconMover> ResourceIconMover::SharedInstance;

namespace {

using engine::RoutineHandle;
using LocationStage::Events::LocationUIManager;

// Empty in a scene without a LocationUIManager; FlyBetween then flies nothing.
Ref<SceneObject> MenuButton(const std::string& name) {
    return LocationUIManager::SharedInstance ? LocationUIManager::SharedInstance->FindMenuButton(name) : nullptr;
}

template <class Screen>
void FadeBackground(Ref<SceneObject> layer, bool isFlying) {
    // A missing or inactive screen is left alone. The fade runs on the screen itself, and nobody
    // here waits for it.
    if (!layer || !layer->IsActive()) return;
    const Ref<Screen> screen = layer->Get<Screen>();
    screen->StartRoutine(isFlying ? screen->LerpOutBgAlpha() : screen->LerpInBgAlpha());
}

// Two screens darken the wallet and the menu, where the icons land.
void FadeBackgrounds(bool isFlying) {
    const Ref<LocationUIManager> shell = LocationUIManager::SharedInstance;
    if (!shell) return;
    FadeBackground<LocationStage::StarRewardsGUIBehaviour>(shell->starRewardLayerGO, isFlying);
    FadeBackground<Shop::ChestOpeningUI>(shell->chestOpeningUIGO, isFlying);
}

}  // namespace

void ResourceIconMover::OnWake() { BecomeShared(SharedInstance, this); }

void ResourceIconMover::OnFrame() {
    Data::PlayerSaveableMetaData& player = DataManager::SharedInstance->PlayerData()->saveables;
    for (const Wallet::Currency& currency : Wallet::AllCurrencies()) {
        // Panels of currencies without an unlock flag are left as the scene has them.
        if (!currency.hasPanelUnlocked || !(this->*currency.panel)) continue;
        // The flag is only raised here: a balance of 3 sets it, and spending down to 0 leaves it
        // set, so the panel stays.
        player.*currency.hasPanelUnlocked |= player.*currency.balance > 0;
        (this->*currency.panel)->object->SetActive(player.*currency.hasPanelUnlocked);
    }
}

// The flight's own handle is dropped, and counting starts at once rather than when the icons land.
// Without an icon nothing flies, but the panel still counts.
RoutineHandle ResourceIconMover::DoCollect(Currency kind, int amount, Place from) {
    const Wallet::Currency* currency = Wallet::FindCurrency(kind);
    if (!currency || !(this->*currency->panel)) return {};
    const auto panel = this->*currency->panel;
    MoveIconsFromGamespaceToUI(this->*currency->icon, CalculateFlyedAmount(amount), from->Position(),
                               panel->GetCurrencyIconPosition());
    return StartRoutine(panel->DoValueAnimation());
}

void ResourceIconMover::DoCollectBox(Data::LOOTBOX_CLASS boxClass, int value, Place from) {
    DoCollectBox(boxClass, value, from, MenuButton("ShopBtn"));
}

void ResourceIconMover::DoCollectBox(Data::LOOTBOX_CLASS boxClass, int value, Place from, Place to) {
    FlyBetween(IconOf(boxClass), value, from, to);
}

void ResourceIconMover::DoCollectPowerUp(Ref<Data::PowerUpData> powerUp, int volumen, Place from) {
    FlyBetween(powerUp->flyingDeployableIconPrefab, volumen, from, MenuButton("EquipmentBtn"));
}

void ResourceIconMover::DoCollectUpgradeItem(Ref<SceneObject> icon, int volumen, Place from) {
    FlyBetween(icon, volumen, from, MenuButton("UpgradeItemsBtn"));
}

void ResourceIconMover::DoCollectWeeklyEventFeature(Place from) {
    FlyBetween(weeklyEventsIconPrefab, 1, from, MenuButton("WeeklyEventsBtn"));
}

void ResourceIconMover::DoCollectScavengerFeature(Place from) {
    FlyBetween(scavengerIconPrefab, 1, from, MenuButton("ScavengerBtn"));
}

RoutineHandle ResourceIconMover::DoCollectXPWithWait(int amount, Place from) {
    return FlyBetween(xpPrefab, amount, from, MenuButton("SurvivorsBtn"));
}

RoutineHandle ResourceIconMover::FlyBetween(Ref<SceneObject> icon, int amount, Place from, Place to) {
    if (!from || !to) return {};
    // Positions are taken now, so neither object is needed once the swarm is under way.
    return MoveIconsFromGamespaceToUI(icon, CalculateFlyedAmount(amount), from->Position(), to->Position());
}

RoutineHandle ResourceIconMover::MoveIconsFromGamespaceToUI(Ref<SceneObject> icon, int count, Vector3 from, Vector3 to,
                                                            float scale) {
    if (!icon || count <= 0) return {};
    return StartRoutine(Swarm(icon, count, from, to, scale));
}

// The arguments are copies because the coroutine lives on after the call that started it.
Routine ResourceIconMover::Swarm(Ref<SceneObject> icon, int count, Vector3 from, Vector3 to, float scale) {
    FadeBackgrounds(true);
    co_await FlyIcons(icon, count, from, to, scale);
    FadeBackgrounds(false);
}

Ref<SceneObject> ResourceIconMover::IconOf(Data::LOOTBOX_CLASS boxClass) const {
    const Ref<SceneObject> icons[] = {commonBoxPrefab, uncommonBoxPrefab, rareBoxPrefab, epicBoxPrefab,
                                      legendaryBoxPrefab};
    // Class 1 becomes index 0, the common box, and class 5 index 4, the legendary one. Class 0
    // gives -1 and class 6 gives 5; both return an empty icon, for which nothing flies.
    const int index = static_cast<int>(boxClass) - 1;
    return index >= 0 && index < std::ssize(icons) ? icons[index] : nullptr;
}

}  // namespace GVLEngine::Utils
