#pragma once
#include "game/meta/heroes/UpgradeTrack.h"
#include "game/meta/heroes/garage/GarageLayerBehaviour.h"

namespace GVLEngine::LocationStage::Garage {

// The track of the bus, of Rira or of the team's morale.
class GarageDetailsPanel : public UpgradeTrack {
public:
    GarageSkillType skillType{};

    void OnFirstFrame() override;

    void Upgrade() { TryUpgrade(); }
    void ClickResetBtn();
    void ResetSkill() { ResetTrack(); }
    DESCRIBED

private:
    int Level() const override;
    int TopLevel() const override;
    int PriceOfStepFrom(int level) const override;
    void SetLevel(int level) override;
    void AddRows() override;
};

}  // namespace GVLEngine::LocationStage::Garage
