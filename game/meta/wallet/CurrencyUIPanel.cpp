/*
 * Shows the balance of one currency and changes it: spending, earning and, for ALU_KEY, a refill
 * over time. The balance lives in the player's saved data and is reached through the currency
 * table, so the panel keeps no copy to bring in line. TryDecreaseValue either subtracts and
 * animates the count or turns to HaveNotEnoughCurrency, which picks a popup, the shop or a label.
 * OnFrame drives the refill, whose visible timer also tells TryDecreaseValue that a period is
 * already running.
 */
#include "game/meta/wallet/CurrencyUIPanel.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/shop/ShopManager.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/wallet/Currencies.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/ui/TimeSpanText.h"

namespace GVLEngine::LocationStage::CurrencyPanels {

DERIVED_FIELDS(CurrencyUIPanel, CountUp, currencyType, ruleLabelGO, notEnoughLabelGO, timerGO, maxGO, timerTxt)

namespace {

using Data::CurrencyType;
using SaveGame::GameSaveManager;
using Shell = Events::LocationUIManager;
using Shop::ShopCategories;
using enum Data::GLOBAL_LEARNING_STATE;

// Time refills keys up to 8, while earned ones can pile up to 99. The label counts against the 8,
// so 12 keys read as 12/8.
constexpr int refilledKeys = 8, mostKeys = 99;
constexpr double secondsForAKey = 3 * 60 * 60;
// Below 13 stars a shortage brings the plain popup, and from 13 to 18 the one with the shop. From
// 19 on the shop itself may open.
constexpr int starsToOfferShop = 13, starsToOpenShop = 19;

// What a player is shown who has too little of a currency that is explained first.
struct Shortage {
    CurrencyType kind;
    Ref<SceneObject> Shell::*popup, Shell::*popupWithShop;
    Data::GLOBAL_LEARNING_STATE lesson;
    ShopCategories category;
};

constexpr Shortage shortages[] = {
    {CurrencyType::CASH, &Shell::needMoreCashPopupPrefab, &Shell::needMoreCashPopupWithShopPrefab,
     LOCATIONS_WAIT_FOR_NEED_CASH_TUTORIAL, ShopCategories::CASH},
    {CurrencyType::DIESEL, &Shell::needMoreFuelPopupPrefab, &Shell::needMoreFuelPopupWithShopPrefab,
     LOCATIONS_WAIT_FOR_NEED_FUEL_TUTORIAL, ShopCategories::DIESEL},
    {CurrencyType::GOLD_KEY, &Shell::needMoreGoldKeyPopupPrefab, &Shell::needMoreGoldKeyPopupWithShopPrefab,
     LOCATIONS_WAIT_FOR_NEED_GOLD_KEY_TUTORIAL, ShopCategories::DEALER},
};

Data::PlayerSaveableMetaData& Player() { return DataManager::SharedInstance->PlayerData()->saveables; }

void Explain(const Shortage& shortage, Shell& shell) {
    const int stars = DataManager::SharedInstance->PlayerData()->GetStars();
    // The order of the tests matters: LearnOnce also marks the lesson, so it must not run below 19
    // stars. Where it returns true, or the shop is already open, the popup is shown instead.
    if (stars >= starsToOpenShop && !DataManager::SharedInstance->GlobalLearningData()->LearnOnce(shortage.lesson) &&
        !shell.shopLayerGO->IsActiveSelf())  // an open one would scroll at most, and say nothing
        return shell.ShowShop(false, shortage.category, true);
    shell.ShowTapCover();  // or the second tap of two would press the window's button
    shell.ShowPopup(shell.*(stars < starsToOfferShop ? shortage.popup : shortage.popupWithShop));
}

void StartRefillPeriod() {
    Player().aluKeyReloadStartDate = Time::UtcNow();
    TrySave(&GameSaveManager::SaveUserMetaDataToFirestore);
    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
}

}  // namespace

void CurrencyUIPanel::OnFrame() {
    if (currencyType == CurrencyType::ALU_KEY && Player().hasAluKeyUIPanelUnlocked) RefillKeys();
}

// One key for each whole period that has passed; the rest of the time is dropped.
void CurrencyUIPanel::RefillKeys() {
    Data::PlayerSaveableMetaData& player = Player();
    // Hiding the timer here is also what lets the next spent key start a fresh period in
    // TryDecreaseValue.
    if (player.aluKeyNum >= refilledKeys) return SetActive(timerGO, false);
    // Without a start date there is nothing to measure from, so the first period begins now and
    // gives no key yet.
    if (!player.aluKeyReloadStartDate) {
        Log::Message("DataManager.SharedInstance.PlayerData.saveables.aluKeyReloadStartDate == null");
        return StartRefillPeriod();
    }
    const double passed = Time::UtcNow().SecondsSince(player.aluKeyReloadStartDate);
    if (passed < 0) return StartRefillPeriod();  // the clock ran ahead
    SetActive(timerGO, passed < secondsForAKey);
    if (passed < secondsForAKey) {
        if (timerTxt) timerTxt->text = TimeSpanText(secondsForAKey - passed);
        return;
    }
    // At least one period has passed here. With 5 keys and 25000 seconds, 25000 / 10800 is cut to
    // 2 and gives 7 keys; after 50000 seconds it would be 4 more, held at 8.
    player.aluKeyNum = std::min(player.aluKeyNum + static_cast<int>(passed / secondsForAKey), refilledKeys);
    Refresh();
    // Comes after the keys are added, so that the player's data is saved with the new count and
    // not just the new date.
    StartRefillPeriod();
}

bool CurrencyUIPanel::CheckIfHave(int value) const { return Wallet::Balance(currencyType) >= value; }

bool CurrencyUIPanel::TryDecreaseValue(int value) {
    // Nothing is subtracted on this path: the player sees why, and the caller learns from false
    // that it must not hand out the goods.
    if (!CheckIfHave(value)) {
        HaveNotEnoughCurrency();
        return false;
    }
    const int before = Wallet::Balance(currencyType);
    if (const Wallet::Currency* currency = Wallet::FindCurrency(currencyType)) Player().*currency->balance -= value;
    SetCount(before, Wallet::Balance(currencyType));

    // A visible timer means that a period is running, and spending must not restart it: going from
    // 7 keys to 6 keeps the time already waited. Going from 8 to 7 finds no timer and starts one.
    // Starting a period saves as well, so the branch below is for the cases that start none.
    const bool isRefilling = timerGO && timerGO->IsActiveSelf();
    if (currencyType == CurrencyType::ALU_KEY && !isRefilling) StartRefillPeriod();
    else if (currencyType == CurrencyType::ALU_KEY || currencyType == CurrencyType::GOLD_KEY)
        TrySave(&GameSaveManager::SavePlayerDataToFirestore);
    StartRoutine(DoValueAnimation());
    return true;
}

void CurrencyUIPanel::TryIncreaseValue(int value) {
    const Wallet::Currency* currency = Wallet::FindCurrency(currencyType);
    if (!currency) return;
    int& balance = Player().*currency->balance;
    const int before = balance;
    balance += value;
    // Keys over the limit are lost: 95 and 10 more make 99. Callers can ask CheckIfRoom
    // beforehand.
    if (currencyType == CurrencyType::ALU_KEY) balance = std::min(balance, mostKeys);
    // Earning a currency for the first time unlocks its panel; for ALU_KEY this also sets off the
    // refill in OnFrame.
    if (currency->hasPanelUnlocked) Player().*currency->hasPanelUnlocked = true;
    ShowMaximum();
    // Counts up to the balance after the limit, not to the sum that was asked for.
    SetCount(before, balance);
}

void CurrencyUIPanel::HaveNotEnoughCurrency() {
    const Ref<Shell> shell = Shell::SharedInstance;
    // Popups and shop belong to the map's UI manager, so where there is none a label on the panel
    // has to do.
    if (!shell) return SetActive(notEnoughLabelGO, true);
    for (const Shortage& shortage : shortages)
        if (shortage.kind == currencyType) return Explain(shortage, *shell);
    if (currencyType == CurrencyType::ALU_KEY || currencyType == CurrencyType::BRASS_KEY)
        return shell->ShowShop(false, ShopCategories::KEYS, true);
    // Kinds not handled by now show nothing. Tickets lead to the shop during a weekly event, and
    // otherwise to the rule's label.
    if (currencyType != CurrencyType::EVENT_TICKET) return;
    const auto weekly = Multiplayer::WeeklyChallengeManager::SharedInstance;
    if (weekly && weekly->IsEventOngoing()) shell->ShowShop(false, ShopCategories::EVENT_TICKETS, true);
    else SetActive(ruleLabelGO, true);
}

bool CurrencyUIPanel::CheckIfRoom(int value) const {
    // Exactly 99 still fits: with 90 keys, 9 more are accepted and 10 are refused with a warning.
    // Other currencies have no limit.
    if (currencyType != CurrencyType::ALU_KEY || Player().aluKeyNum + value <= mostKeys) return true;
    if (const auto shop = Shop::ShopManager::SharedInstance) shop->ShowEnoughAluKeysWarning();
    return false;
}

bool CurrencyUIPanel::IsAtMaximum() const {
    return currencyType == CurrencyType::ALU_KEY && Player().aluKeyNum >= mostKeys;
}

void CurrencyUIPanel::Refresh() {
    // Power-ups have no row in the currency table, hence no balance to show.
    if (currencyType == CurrencyType::POWERUP) return;
    FakeRefresh(Wallet::Balance(currencyType));
    ShowMaximum();
}

void CurrencyUIPanel::FakeRefresh(int fakeValue) {
    // The base class must write the number first, as the limit is appended to it: 5 becomes 5/8.
    CountUp::FakeRefresh(fakeValue);
    if (valueText && currencyType == CurrencyType::ALU_KEY) valueText->text += "/" + std::to_string(refilledKeys);
}

void CurrencyUIPanel::ShowMaximum() { SetActive(maxGO, IsAtMaximum()); }

}  // namespace GVLEngine::LocationStage::CurrencyPanels
