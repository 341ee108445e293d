/*
 * Holds the scene objects and texts of the menu badges, which Refresh sets from the game's data
 * and HideAll switches off together. An AlertText belongs to the AlertGO with the same beginning
 * to its name.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// The counters, marks and labels on the menu buttons, which tell where there is something to do.
class MenuBadges : public Component {
public:
    Ref<SceneObject> prequelsAlertGO, adventuresAlertGO, locationsAlertGO, zombiepediaAlertGO, shopAlertGO,
        equipAlertGO, achieAlertGO, scavengerAlertGO, upgradeItemsAlertGO, weeklyEventAlertGO, tasksAlertGO,
        duskreelAlertGO;
    Ref<Text> prequelsAlertText, adventuresAlertText, locationsAlertText, zombiepediaAlertText, shopAlertText,
        equipAlertText, achieAlertText, scavengerAlertText, upgradeItemsAlertText, weeklyEventAlertText, tasksAlertText,
        duskreelAlertText;
    // These have no text beside them, so they can only be shown or hidden.
    Ref<SceneObject> heroesAlertGO, supportItemsAlertGO, newsAlertGO;
    Ref<SceneObject> prequelsNewItemLabelGO, prequelsRewardTimeLabelGO, adventureNewItemLabelGO,
        adventureRewardTimeLabelGO, heroNewItemLabelGO, supportItemNewItemLabelGO, shopNewItemLabelGO,
        weeklyEventLabelGO, weeklyEventRewardLabelGO;
    // Visible only while an expedition runs; CheckScavenger hides it at the end.
    Ref<SceneObject> scavengerTimerGO;
    Ref<Text> scavengerTimerText;

    void HideAll();
    // Pass true while the scavenger layer is open, to leave the expedition and its timer alone.
    void Refresh(bool isScavengerLayerOpen);
    DESCRIBED

private:
    void CheckAdventures();
    void CheckScavenger();
    void CheckWeeklyEvent();
    void CheckCinema();
};

}  // namespace GVLEngine::LocationStage
