#pragma once
#include "game/Common.h"

namespace GVLEngine {
class SpriteFlash;
}
namespace GVLEngine::Data::Deprecated {
struct EpisodeData;
}

namespace GVLEngine::Deprecated::LobbyState {

// An episode in the lobby: locked, with what opens it, or open and perhaps completed.
class EpisodeCard : public Component {
public:
    Ref<Data::Deprecated::EpisodeData> data;
    Ref<SceneObject> lockedContent, unlockedContent, lockFree, lockElite, enterBtn;
    Ref<Text> freeCostText, eliteCostText;
    Ref<SceneObject> titleFree, titleElite;
    Ref<Text> freeTitleText, eliteTitleText;
    Ref<SceneObject> completeSignGO, completeSignAnimationGO;

    void OnFirstFrame() override;

    void Actualize();              // unlocks it when its rule holds
    bool CompletionCheck() const;  // there is nothing left to play
    bool TryComplete();            // false when the animation starts now
    void PurchaseWithDiesel();
    DESCRIBED

protected:
    virtual bool IsRuleMet() const;
    virtual void Redraw();
    void ShowTitle(bool isElite);
};

// A hero's prequel. Only stars or diesel open it.
class SurvivorPrequelCard : public EpisodeCard {
public:
    DESCRIBED
};

// A story, which may also wait for another one, or for heroes.
class StorySeasonCard : public EpisodeCard {
public:
    Ref<SceneObject> lockEvent, unlockPaff;
    Ref<Text> collectedStarsText, freeLabelText, eliteLabelText;
    Ref<SpriteFlash> bgFlash;

    bool UnlockCheck() const;  // there is nothing left to play
    void TryUnlock();
    void DoNothing() { Destroy(unlockPaff); }
    DESCRIBED

private:
    bool IsRuleMet() const override;
    void Redraw() override;
};

}  // namespace GVLEngine::Deprecated::LobbyState
