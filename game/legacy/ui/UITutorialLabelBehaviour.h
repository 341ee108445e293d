#pragma once
#include "engine/core/SceneObject.h"
#include "game/Common.h"

namespace GVLEngine::Deprecated {

// A label that sticks to what is to be tapped. It shows itself only once it is there.
class UITutorialLabelBehaviour : public Component {
public:
    Ref<SceneObject> label;
    Ref<Text> text;
    Ref<SceneObject> objectToTap;
    Vector3 posModification;

    static Ref<UITutorialLabelBehaviour> Make(Ref<SceneObject> prefab, Ref<SceneObject> parent,
                                              Ref<SceneObject> target);

    void OnWake() override { label->SetActive(false); }
    void OnFrame() override;

    void Init(Ref<SceneObject> target) { objectToTap = target; }
    void SetText(const std::string& words);
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
