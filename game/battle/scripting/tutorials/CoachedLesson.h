#pragma once
#include "game/battle/scripting/tutorials/BattleLesson.h"
#include "game/battle/scripting/tutorials/Coach.h"

namespace GVLEngine::PlayState::Events {

// A lesson or a goal that Jana explains. She greets, watches the player try, and takes her leave; then it completes.
class CoachedLesson : public BattleLesson {
public:
    Ref<SceneObject> janaTutorialCoatchPrefab;  // without one the lesson runs all the same
    std::string coachText;                      // in place of that template's words

    bool faceImpressionsStartEnded = false;
    bool completionStarted = false;

    void OnDisable() override { coach.Dismiss(); }
    DESCRIBED

protected:
    static constexpr float shortPause = 0.1f, longPause = 0.2f;  // between two of her faces as she greets

    void ShowCoach() { coach.Show(janaTutorialCoatchPrefab, coachText); }
    void Open(float pause);  // shows her, and she greets
    bool IsTeaching() const { return faceImpressionsStartEnded && !completionStarted; }
    void Close();  // only the first call counts
    virtual void OnClosed() { Complete(); }

    Coach coach;

private:
    Routine Opening(float pause);
    Routine Closing();

    engine::RoutineHandle opening;
};

}  // namespace GVLEngine::PlayState::Events
