/*
 * Pays a pending grant into the wallet and lists what was paid. The payment takes place as the
 * window is enabled, so it does not depend on the player closing it; Close plays the flight of the
 * icons and clears the amounts. Both walk the same table, which ties a currency to its amount, row
 * and text.
 */
#include "game/meta/wallet/CompensationWindowBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/economy/CompensationRewardData.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage {

FIELDS(CompensationWindowBehaviour, cashValueRowRef, dieselValueRowRef, aluKeyValueRowRef, goldKeyValueRowRef,
       rerollPointValueRowRef, eventTicketValueRowRef, cashValueText, dieselValueText, aluKeyValueText,
       goldKeyValueText, rerollPointValueText, eventTicketValueText)
OPERATIONS(CompensationWindowBehaviour, Close)

namespace {

using Data::SaveManagerLink;
using Grant = Data::CompensationRewardData;
using Window = CompensationWindowBehaviour;
using enum Data::CurrencyType;

// Pointers to members let one loop serve every currency; a further one needs a line here besides
// its fields.
constexpr struct Line {
    Data::CurrencyType kind;
    int Grant::* amount;
    Ref<SceneObject> Window::* row;
    Ref<Text> Window::* text;
} lines[] = {
    {CASH, &Grant::moneyNum, &Window::cashValueRowRef, &Window::cashValueText},
    {DIESEL, &Grant::dieselNum, &Window::dieselValueRowRef, &Window::dieselValueText},
    {ALU_KEY, &Grant::aluKeyNum, &Window::aluKeyValueRowRef, &Window::aluKeyValueText},
    {GOLD_KEY, &Grant::goldKeyNum, &Window::goldKeyValueRowRef, &Window::goldKeyValueText},
    {REROLL_POINT, &Grant::rerollPointNum, &Window::rerollPointValueRowRef, &Window::rerollPointValueText},
    {EVENT_TICKET, &Grant::eventTicketNum, &Window::eventTicketValueRowRef, &Window::eventTicketValueText},
};

Ref<Grant> TheGrant() {
    return SaveManagerLink::SharedInstance ? SaveManagerLink::SharedInstance->compensationRewardData : nullptr;
}

}  // namespace

void CompensationWindowBehaviour::OnEnable() {
    // Rows are hidden before the early return below, so a window without a grant to pay shows
    // none.
    for (const Line& line : lines) SetActive(this->*line.row, false);
    // Close switches the map's clicks on again. This too comes before the return, to keep the two
    // paired.
    Events::ClickManager::SwitchOff();
    const Ref<Grant> grant = TheGrant();
    // The amounts stay in the grant until Close, so the flag is what stops a second payment if the
    // window is enabled again before that.
    if (!grant || grant->hasCompensationHappened) return;
    for (const Line& line : lines) {
        const int amount = *grant.*line.amount;
        // Amounts of zero or less are neither shown nor paid.
        if (amount <= 0) continue;
        SetActive(this->*line.row, true);
        (this->*line.text)->text = std::to_string(amount);
        Wallet::Earn(line.kind, amount);
    }
    grant->hasCompensationHappened = true;
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
}

void CompensationWindowBehaviour::Close() {
    PlayUISound("Click3");
    Events::ClickManager::SwitchOn();
    // The exchange reads an amount and leaves 0 behind: a moneyNum of 200 flies as 200 and is 0
    // afterwards. Amounts could not be cleared at payment, since the flight needs them here.
    if (const Ref<Grant> grant = TheGrant())
        for (const Line& line : lines)
            if (const int amount = std::exchange(*grant.*line.amount, 0); amount > 0)
                Wallet::Fly(line.kind, amount, this->*line.row);
    Destroy(Ref<SceneObject>(object));
}

}  // namespace GVLEngine::LocationStage
