#pragma once
#include "game/data/player/PlayerData.h"
#include "game/startup/ui/IconMover.h"

namespace GVLEngine::Data {
struct PowerUpData;
}
namespace GVLEngine::LocationStage::CurrencyPanels {
class CurrencyUIPanel;
}

namespace GVLEngine::Utils {

// Shows rewards flying into the wallet or a menu button; whoever asks for that has paid them before. It also knows the
// wallet's panels, and hides those of currencies that the player has never had.
//
// Flights run here, so they outlive their caller and the object that they start from. A handle can be waited for.
class ResourceIconMover : public IconMover {
    using Currency = Data::CurrencyType;
    using Flight = engine::RoutineHandle;
    using Place = Ref<SceneObject>;

public:
    static Ref<ResourceIconMover> SharedInstance;
    static constexpr float usualScale = 0.6f;

    Ref<LocationStage::CurrencyPanels::CurrencyUIPanel> moneyUIPanel, dieselUIPanel, aluKeyUIPanel, brassKeyUIPanel,
        goldKeyUIPanel, eventTicketUIPanel, rerollPointUIPanel;
    Ref<SceneObject> cashPrefab, dieselPrefab, aluKeyPrefab, brassKeyPrefab, goldKeyPrefab, eventTicektPrefab,
        rerollPointPrefab, xpPrefab;
    Ref<SceneObject> commonBoxPrefab, uncommonBoxPrefab, rareBoxPrefab, epicBoxPrefab, legendaryBoxPrefab;
    Ref<SceneObject> weeklyEventsIconPrefab, scavengerIconPrefab;

    ResourceIconMover() : IconMover({.secondsBetweenIcons = 0.025f, .secondsToFullStep = 2}) {}

    void OnWake() override;
    void OnFrame() override;

    Ref<SceneObject> IconOf(Data::LOOTBOX_CLASS boxClass) const;

    // ---- into the wallet; the handle is that of the panel's counting
    Flight DoCollect(Currency kind, int amount, Place from);
    Flight DoCollectCashWithWait(int amount, Place from) { return DoCollect(Currency::CASH, amount, from); }
    void DoCollectCash(int amount, Place from) { DoCollect(Currency::CASH, amount, from); }
    void DoCollectDiesel(int amount, Place from) { DoCollect(Currency::DIESEL, amount, from); }
    void DoCollectAluKey(int amount, Place from) { DoCollect(Currency::ALU_KEY, amount, from); }
    void DoCollectBrassKey(int amount, Place from) { DoCollect(Currency::BRASS_KEY, amount, from); }
    void DoCollectGoldKey(int amount, Place from) { DoCollect(Currency::GOLD_KEY, amount, from); }
    void DoCollectEventTicket(int amount, Place from) { DoCollect(Currency::EVENT_TICKET, amount, from); }
    void DoCollectRerollPoint(int amount, Place from) { DoCollect(Currency::REROLL_POINT, amount, from); }

    // ---- to a menu button
    void DoCollectBox(Data::LOOTBOX_CLASS boxClass, int value, Place from);
    void DoCollectBox(Data::LOOTBOX_CLASS boxClass, int value, Place from, Place to);
    void DoCollectPowerUp(Ref<Data::PowerUpData> powerUp, int volumen, Place from);
    void DoCollectUpgradeItem(Ref<SceneObject> icon, int volumen, Place from);
    void DoCollectWeeklyEventFeature(Place from);
    void DoCollectScavengerFeature(Place from);
    Flight DoCollectXPWithWait(int amount, Place from);

    Flight MoveIconsFromGamespaceToUI(Ref<SceneObject> icon, int count, Vector3 from, Vector3 to,
                                      float scale = usualScale);
    DESCRIBED

private:
    Flight FlyBetween(Ref<SceneObject> icon, int amount, Place from, Place to);
    Routine Swarm(Ref<SceneObject> icon, int count, Vector3 from, Vector3 to, float scale);
};

}  // namespace GVLEngine::Utils
