#pragma once
#include "game/data/economy/LootContent.h"
#include "game/legacy/ui/OldStage.h"

#include <deque>

namespace GVLEngine {
struct JunkListData;
}
namespace GVLEngine::Data::Deprecated {
struct GlobalLearningData;
}

namespace GVLEngine::Deprecated {

class LootBoxUIBehaviour;

// Shows the player's boxes of one class one by one, and sells one more when none is left. Nothing is saved.
class LootStageManager : public Component {
public:
    static Ref<LootStageManager> SharedInstance;

    Ref<JunkListData> junkListData;
    Ref<Data::Deprecated::GlobalLearningData> globalLearningData;
    Ref<SceneObject> junkBoxPrefab, legendaryBoxPrefab, junkCardPrefab, legendaryCardPrefab, boxTransform;
    Ref<SceneObject> nextBoxBtn, claimBtn, openOneMoreBtn, tapToOpenText;
    Ref<Text> costText;
    Ref<SceneObject> leftIconListGO, doneBtnGO, panelsGO;  // shown after a claim

    Data::LOOTBOX_CLASS actualLootBoxClass{};
    std::deque<Shared<Data::LootContent>> lootContentList;  // still to be opened
    Ref<SceneObject> actualLootBox, card;
    Shared<Data::LootContent> actualLootContent;  // opened, and not yet claimed
    int actualItemID = 0, actualItemAmount = 0;

    void OnWake() override;
    void OnFirstFrame() override { TryStartShowingSelectedBoxTypes(); }

    void TryStartShowingSelectedBoxTypes();
    void DisplayNextBox();
    void OpenActualBox();
    void Claim();
    void OpenOneMore();
    DESCRIBED

private:
    void QueueBoxes();
};

// On a box, for the clip that opens it.
class LootBoxEvents : public Component {
public:
    void OpenActualBox() { LootStageManager::SharedInstance->OpenActualBox(); }
    DESCRIBED
};

class JunkCardBehaviour : public Component {
public:
    Ref<Image> pic;
    Ref<Text> volumenText;

    void Init(int junkID, int volumen);
    DESCRIBED
};

// Counts the boxes on the buttons of the two classes.
class LootStageGUIManager : public OldStage {
public:
    Ref<LootBoxUIBehaviour> junkBoxBtnBehaviour, legendaryBoxBtnBehaviour;
    Ref<AnimationMachine> junkBoxBtnAnimator, legendaryBoxBtnAnimator;

    void OnFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
