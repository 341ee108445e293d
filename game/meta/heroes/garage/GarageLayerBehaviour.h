#pragma once
#include "game/meta/tutorials/CoachedLayer.h"

namespace GVLEngine::LocationStage::Garage {

class BusGarageBehaviour;
class ShieldLayerBehaviour;

enum class GarageSkillType { RIRA, BUS, TEAM };

// The garage: three tracks of upgrades on tabs, the bus's shields, and now and then a zombie with loose change.
class GarageLayerBehaviour : public CoachedLayer {
public:
    static Ref<GarageLayerBehaviour> SharedInstance;

    Ref<ShieldLayerBehaviour> shieldLayerBehaviour;
    Ref<BusGarageBehaviour> busGarageBehaviour;
    Ref<SceneObject> busUpgradesDetailsPanelRef, mikesSkillDetailsPanelRef, teamMoraleDetailsPanelRef;  // templates
    Ref<SceneObject> detailsTr, garageSkillResetConfirmWindowPrefab;
    Ref<SceneObject> zombie1GO, zombie2GO, zombie3GO;
    Ref<SceneObject> currentDetailsPanelGO;

    Ref<SceneObject> resetConfirmWindowGO;

    void OnWake() override;
    void OnFirstFrame() override;

    void SelectBusUpgrades() { SelectTab(busUpgradesDetailsPanelRef); }
    void SelectMikesSkills() { SelectTab(mikesSkillDetailsPanelRef); }
    void SelectTeamMorale() { SelectTab(teamMoraleDetailsPanelRef); }
    void ShotZombie1() { ShotZombie(zombie1GO); }
    void ShotZombie2() { ShotZombie(zombie2GO); }
    void ShotZombie3() { ShotZombie(zombie3GO); }

    void ShowResetConfirmationWindow(GarageSkillType skillType);
    void OnShieldsChanged();  // saves them, and redraws all that shows them
    DESCRIBED

private:
    void SelectTab(Ref<SceneObject> panelPrefab);
    void ShotZombie(Ref<SceneObject> zombie);
};

}  // namespace GVLEngine::LocationStage::Garage
