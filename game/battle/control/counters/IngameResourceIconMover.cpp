/*
 * Sends icons from a place in the scene to a counter and makes that counter show its value. The
 * two box methods and DoCollect meet in FlyToPanel, but only DoCollect raises the panel's amount
 * beforehand. Shields take a path of their own, because their counter is refreshed instead of
 * counted up.
 */
#include "game/battle/control/counters/IngameResourceIconMover.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"
#include "game/battle/control/counters/ShieldCounter.h"

namespace GVLEngine::PlayState::Management {

DERIVED_FIELDS(IngameResourceIconMover, IconMover, cashBoxUIPanel, dieselUIPanel, cashPrefab, cashBoxPrefab,
               dieselPrefab, dieselBoxPrefab, aluKeyPrefab, brassKeyPrefab, goldKeyPrefab, commonBoxPrefab,
               uncommonBoxPrefab, rareBoxPrefab, epicBoxPrefab, legendaryBoxPrefab, busShieldIconPrefab)

Ref<IngameResourceIconMover> IngameResourceIconMover::SharedInstance;

void IngameResourceIconMover::OnWake() { BecomeShared(SharedInstance, this); }

void IngameResourceIconMover::DoCollectCashBox(int amount, Ref<SceneObject> fromTr) {
    StartRoutine(FlyToPanel(cashBoxPrefab, amount, fromTr, cashBoxUIPanel));
}

void IngameResourceIconMover::DoCollectDieselBox(int amount, Ref<SceneObject> fromTr) {
    StartRoutine(FlyToPanel(dieselBoxPrefab, amount, fromTr, dieselUIPanel));
}

Routine IngameResourceIconMover::DoCollect(Ref<SceneObject> icon, int amount, Ref<SceneObject> fromTr, Panel panel) {
    // Has to come before FlyToPanel, which starts the number's animation right away and needs the
    // new total by then.
    if (panel) panel->TryIncreaseValue(amount);
    co_await FlyToPanel(icon, amount, fromTr, panel);
}

Routine IngameResourceIconMover::FlyToPanel(Ref<SceneObject> icon, int amount, Ref<SceneObject> fromTr, Panel panel) {
    if (!panel) co_return;
    // Started on the panel and not awaited, so the number counts while the icons are still flying.
    panel->StartRoutine(panel->DoValueAnimation());
    // Without a place to start from, the number still counts but no icons fly.
    if (!fromTr) co_return;
    co_await FlyIcons(icon, CalculateFlyedAmount(amount), fromTr->Position(), panel->GetCurrencyIconPosition());
}

Routine IngameResourceIconMover::DoCollectBusShield(int amount, Ref<SceneObject> fromTr,
                                                    Ref<GUI::ShieldCounter> shieldCounter) {
    if (!shieldCounter) co_return;
    shieldCounter->Refresh();
    co_await FlyIcons(busShieldIconPrefab, CalculateFlyedAmount(amount), fromTr->Position(),
                      shieldCounter->GetCurrencyIconPosition());
}

}  // namespace GVLEngine::PlayState::Management
