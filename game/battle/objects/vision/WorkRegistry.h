#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The mission's workplaces of one kind. Each operation takes the tagged object.
class WorkRegistry : public Component {
public:
    static constexpr int order = -50;

    bool GetUnderUsingStatus() const;  // a hero is at work on one

    bool AreThereHeroSeenThis(Ref<SceneObject> item) const;
    bool AreThereStaticVisionSeenThis(Ref<SceneObject> item) const;
    void Show(Ref<SceneObject> item);  // its ring
    void Hide(Ref<SceneObject> item);
    void ShowIfSeen(Ref<SceneObject> item);  // else hides it
    DESCRIBED

protected:
    virtual const std::vector<Ref<SceneObject>>& List() const = 0;
};

}  // namespace GVLEngine
