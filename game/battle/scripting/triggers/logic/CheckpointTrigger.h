#pragma once
#include "game/battle/scripting/framework/HeroAreaTrigger.h"
#include "game/battle/scripting/tutorials/CoachedLesson.h"

namespace GVLEngine::Data {
struct DialogueData;
}

namespace GVLEngine::PlayState::Events {

enum class COMPLETION_METHOD { ALL_HERO, ONE_HERO, ANYONE };

// A marked place that the heroes are to reach. A coach may point it out, and a conversation may follow.
class CheckpointTrigger : public WithHeroArea<CoachedLesson> {
public:
    COMPLETION_METHOD completionMethod{};
    std::string executorHeroName;  // for ONE_HERO; anybody will do when the squad lacks that hero
    bool isSelectionOfUnitsNeeded = false;
    Ref<Data::DialogueData> dialogueData;
    Ref<SceneObject> clickableObject, pin, talkIcon, sensorArea, light, dashedCircleGO;
    std::vector<Ref<SceneObject>> objectsToDeleteOnStart, objectsToActivateOnComplete;

    Ref<AnimationMachine> animator;
    Ref<SceneObject> executorHero;
    bool isDialogueStarted = false;

    void Init() override;
    void CheckVisibility() override;
    void CheckCompletion() override;
    void OnFinishCompleteAnimation();
    void Complete() override;

    bool CheckIfHeroIsIn(Ref<SceneObject> heroGO) const { return heroesStepin.Contains(heroGO); }
    void TriggerDialogue();
    void Kill() { Destroy(object); }
    DESCRIBED

private:
    void OnClosed() override;
    bool IsReached() const;
};

}  // namespace GVLEngine::PlayState::Events
