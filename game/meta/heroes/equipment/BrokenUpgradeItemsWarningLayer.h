#pragma once
#include "game/Common.h"
#include "game/data/items/ItemList.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::LocationStage::Heroes {

class BrokenItemIcon : public Component {
public:
    Ref<Image> iconPlaceholderRef;
    Ref<Text> tierTxt;

    Shared<Data::UpgradeItem> upgradeItem;

    void Init(Shared<Data::UpgradeItem> item);
    void OnRepair() {}
    DESCRIBED
};

// Warns of broken equipment before a mission. Nothing opens it, since items don't break; so paying repairs nothing.
class BrokenUpgradeItemsWarningLayer : public Component {
public:
    static Ref<BrokenUpgradeItemsWarningLayer> SharedInstance;

    Ref<SceneObject> brokenItemIconPrefab;
    std::vector<Ref<SceneObject>> rows, itemsContainerOfHeroes;  // one for each hero
    std::vector<Ref<Image>> heroThumbs;
    int offeredCost = 0;

    Ref<Data::MissionData> missionData;

    void OnWake() override;

    // Each list holds items that one hero wears, and at least one.
    void Init(Ref<Data::MissionData> mission, const std::vector<Data::ItemList>& itemListOfHeroes);
    void FixAndFight(const std::string& placementID);
    void RepairAll() {}
    void StartMission();  // without its entry cost
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
