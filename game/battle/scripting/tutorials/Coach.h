#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Events {

class JanaFaces;

// Jana, as a node of the script shows her among the HUD's windows. Everything is harmless while she is not there.
class Coach {
public:
    explicit operator bool() const { return static_cast<bool>(shown); }

    // In place of the one before, and in front of that of any other node.
    // `words` go into the template's text "Speech/Words"; without any it keeps its own.
    void Show(Ref<SceneObject> original, const std::string& words = {});
    void SetVisible(bool on);
    void Dismiss();

    Ref<JanaFaces> Faces() const;
    void FollowTouch();  // she smiles while a finger is on the screen

    // Her faces as she comes and as she goes, in game time; without her they end at once.
    Routine Greeting(float pause) const;
    Routine Farewell() const;

private:
    Ref<SceneObject> shown;
};

}  // namespace GVLEngine::PlayState::Events
