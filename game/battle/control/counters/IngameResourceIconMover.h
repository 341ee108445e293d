#pragma once
#include "game/startup/ui/IconMover.h"

namespace GVLEngine::PlayState::Management::GUI {
class BattleCurrencyUIPanel;
class ShieldCounter;
}  // namespace GVLEngine::PlayState::Management::GUI

namespace GVLEngine::PlayState::Management {

// Flies resources from a place to their counter.
class IngameResourceIconMover : public IconMover {
public:
    using Panel = Ref<GUI::BattleCurrencyUIPanel>;
    static Ref<IngameResourceIconMover> SharedInstance;

    Ref<GUI::BattleCurrencyUIPanel> cashBoxUIPanel, dieselUIPanel;
    Ref<SceneObject> cashPrefab, cashBoxPrefab, dieselPrefab, dieselBoxPrefab, aluKeyPrefab, brassKeyPrefab,
        goldKeyPrefab, commonBoxPrefab, uncommonBoxPrefab, rareBoxPrefab, epicBoxPrefab, legendaryBoxPrefab,
        busShieldIconPrefab;

    IngameResourceIconMover() : IconMover({.secondsBetweenIcons = 0.05f, .secondsToFullStep = 5}) {}

    void OnWake() override;

    // These leave the counter's amount alone.
    void DoCollectCashBox(int amount, Ref<SceneObject> fromTr);
    void DoCollectDieselBox(int amount, Ref<SceneObject> fromTr);

    // Each adds the amount to the panel, and ends when the last icon has landed.
    Routine DoCollect(Ref<SceneObject> icon, int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectMoney(int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectDiesel(int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectAluKey(int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectBrassKey(int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectGoldKey(int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectCommonBox(int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectUncommonBox(int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectRareBox(int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectEpicBox(int amount, Ref<SceneObject> fromTr, Panel panel);
    Routine DoCollectLegendaryBox(int amount, Ref<SceneObject> fromTr, Panel panel);

    Routine DoCollectBusShield(int amount, Ref<SceneObject> fromTr, Ref<GUI::ShieldCounter> shieldCounter);
    DESCRIBED

private:
    Routine FlyToPanel(Ref<SceneObject> icon, int amount, Ref<SceneObject> fromTr, Panel panel);
};

}  // namespace GVLEngine::PlayState::Management
