/*
 * Pairs each kind of battle resource with the icon that flies for it. The two box methods start
 * their flight themselves and give nothing back, while the others return a routine that the caller
 * can await. Cash and diesel boxes go to the panels held here; the other methods are told their
 * counter by the caller.
 */
#pragma once
#include "game/startup/ui/IconMover.h"

namespace GVLEngine::PlayState::Management::GUI {
// The names are enough, as this header only holds references to the two classes.
class BattleCurrencyUIPanel;
class ShieldCounter;
}  // namespace GVLEngine::PlayState::Management::GUI

namespace GVLEngine::PlayState::Management {

// Flies resources from a place to their counter.
class IngameResourceIconMover : public IconMover {
public:
    using Place = Ref<SceneObject>;
    using Panel = Ref<GUI::BattleCurrencyUIPanel>;
    static Ref<IngameResourceIconMover> SharedInstance;

    // The goals of the two box methods. Without its panel, such a call does nothing.
    Ref<GUI::BattleCurrencyUIPanel> cashBoxUIPanel, dieselUIPanel;
    Ref<SceneObject> cashPrefab, cashBoxPrefab, dieselPrefab, dieselBoxPrefab, aluKeyPrefab, brassKeyPrefab,
        goldKeyPrefab, commonBoxPrefab, uncommonBoxPrefab, rareBoxPrefab, epicBoxPrefab, legendaryBoxPrefab,
        busShieldIconPrefab;

    IngameResourceIconMover() : IconMover({.secondsBetweenIcons = 0.05f, .secondsToFullStep = 5}) {}

    void OnWake() override;

    // These leave the counter's amount alone: the object that gives the boxes writes its own count there.
    void DoCollectCashBox(int amount, Ref<SceneObject> fromTr);
    void DoCollectDieselBox(int amount, Ref<SceneObject> fromTr);

    // Each adds the amount to the panel, and ends when the last icon has landed.
    Routine DoCollect(Ref<SceneObject> icon, int amount, Ref<SceneObject> fromTr, Panel panel);
    // These one-liners only choose the icon, so a missing panel or place is treated just as in
    // DoCollect.
    Routine DoCollectMoney(int n, Place from, Panel to) { return DoCollect(cashPrefab, n, from, to); }
    Routine DoCollectDiesel(int n, Place from, Panel to) { return DoCollect(dieselPrefab, n, from, to); }
    Routine DoCollectAluKey(int n, Place from, Panel to) { return DoCollect(aluKeyPrefab, n, from, to); }
    Routine DoCollectBrassKey(int n, Place from, Panel to) { return DoCollect(brassKeyPrefab, n, from, to); }
    Routine DoCollectGoldKey(int n, Place from, Panel to) { return DoCollect(goldKeyPrefab, n, from, to); }
    Routine DoCollectCommonBox(int n, Place from, Panel to) { return DoCollect(commonBoxPrefab, n, from, to); }
    Routine DoCollectUncommonBox(int n, Place from, Panel to) { return DoCollect(uncommonBoxPrefab, n, from, to); }
    Routine DoCollectRareBox(int n, Place from, Panel to) { return DoCollect(rareBoxPrefab, n, from, to); }
    Routine DoCollectEpicBox(int n, Place from, Panel to) { return DoCollect(epicBoxPrefab, n, from, to); }
    Routine DoCollectLegendaryBox(int n, Place from, Panel to) { return DoCollect(legendaryBoxPrefab, n, from, to); }

    // The amount only decides how many icons fly; the counter reads its text from the mission.
    Routine DoCollectBusShield(int amount, Ref<SceneObject> fromTr, Ref<GUI::ShieldCounter> shieldCounter);
    DESCRIBED

private:
    // Shared by the box methods and DoCollect. It adds nothing to the panel's amount itself, so
    // that must be up to date before the call.
    Routine FlyToPanel(Ref<SceneObject> icon, int amount, Ref<SceneObject> fromTr, Panel panel);
};

}  // namespace GVLEngine::PlayState::Management
