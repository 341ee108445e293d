#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::GrimvaleNews {

class GVLStory;

// The news as a paper's front page, with the corner of the communities. Opening it marks the news as read.
class GrimvaleNewsLayerBehaviour : public Component {
public:
    static Ref<GrimvaleNewsLayerBehaviour> SharedInstance;

    Ref<Text> todayTxt;
    Ref<GVLStory> headlineStory, leadStory2, leadStory3;  // they keep their authored content when news are few
    Ref<SceneObject> secondaryStoryPrefab, secondaryStoriesTr, tertiaryStoriesTr;
    Ref<SceneObject> communityBonusesWaitForActionGO, communitiesGO;
    Ref<SceneObject> wrongCodeWarningPrefab, typeTheCodeWarningPrefab;

    Ref<SceneObject> wrongCodeWarningGO;

    void OnWake() override;
    void OnEnable() override;

    void ShowWrongCodeWarning() { ShowWarning(wrongCodeWarningPrefab); }
    void ShowTypeTheCodeWarning() { ShowWarning(typeTheCodeWarningPrefab); }
    void ClickDiscord();
    void ClickReddit();
    DESCRIBED

private:
    Ref<GVLStory> BlockFor(int index);
    void ShowWarning(Ref<SceneObject> prefab);
};

}  // namespace GVLEngine::LocationStage::GrimvaleNews
