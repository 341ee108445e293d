#pragma once
#include "game/legacy/ui/OldStage.h"

namespace GVLEngine {
struct JunkItemData;
struct JunkListData;
}  // namespace GVLEngine

namespace GVLEngine::Data::Deprecated {
struct GlobalLearningData;
}

namespace GVLEngine::Deprecated {

// A kind of junk in the market. Each tap sells one piece; nothing is saved.
class JunkItemBehaviour : public Component {
public:
    Ref<Image> pic;
    Ref<Text> priceText, volumenText;
    Ref<SceneObject> paffPrefab;

    Shared<JunkItemData> junkItemData;

    void Init(Shared<JunkItemData> junk);
    void Click();
    DESCRIBED

private:
    void GetMoney();
};

// Lists the junk, also the kinds that have run out.
class JunkManager : public Component {
public:
    Ref<JunkListData> junkListData;
    Ref<SceneObject> junkCardPrefab, junkTransform;

    void OnFirstFrame() override;
    DESCRIBED
};

class JunkMarketStageManager : public OldStage {
public:
    Ref<Data::Deprecated::GlobalLearningData> globalLearningData;

    void OnFirstFrame() override;

    void Flash() { Shake(); }
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
