#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
struct SupplyData;
}

namespace GVLEngine::PlayState::Management::Team {

// The supplies that the squad carries, as a row of thumbs below this object.
class TeamInventoryManager : public Component {
public:
    static Ref<TeamInventoryManager> SharedInstance;

    RefList<SceneObject> supplies;  // the thumbs, as they were picked up
    Ref<SceneObject> _dynamic;

    void OnWake() override;
    void OnFirstFrame() override;

    void TakeUpSupply(Ref<SceneObject> targetSupply);
    void AddSupply(Shared<SupplyData> supplyData);
    void RefreshInventory(Shared<SupplyData> newSupplyData);
    void RemoveSupply(Ref<SceneObject> supplyThumb);
    void RemoveSupply(Shared<SupplyData> supplyData);  // that very record
    Shared<SupplyData> FindSupplyByName(const std::string& supplyName) const;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::Team
