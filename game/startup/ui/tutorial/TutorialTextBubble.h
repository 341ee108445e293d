#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// A hint that sways between what it points at and a place beside it.
class TutorialTextBubble : public Component {
public:
    Ref<SceneObject> objectToShowGO;
    Vector2 posModification;  // in the world

    void OnEnable() override { swaying = StartRoutine(Swaying()); }
    void OnDisable() override { swaying.Stop(); }

    void SetObjectToShow(Ref<SceneObject> target) { objectToShowGO = target; }
    void DeleteObjectToShow() { objectToShowGO = nullptr; }
    DESCRIBED

private:
    Routine Swaying();
    void Place(float shareOfWayOut);

    engine::RoutineHandle swaying;
};

// The hints of one screen, for its coach to address by number.
class FunctionsTutorialCoatch : public Component {
public:
    std::vector<Ref<TutorialTextBubble>> labels;
    DESCRIBED
};

}  // namespace GVLEngine::Utils
