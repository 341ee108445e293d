#pragma once
#include "game/Common.h"

namespace engine {
class Camera;
}

namespace GVLEngine::Deprecated {

class TouchHub;

// The steps of a touch, in this order; a short tap may have all three in one frame.
class TouchSteps : public Component {
public:
    virtual void OnMouseJustPressed() {}
    virtual void OnMousePressed() {}  // in every frame, held or not
    virtual void OnMouseJustReleased() {}
    DESCRIBED
};

// The base of the input hubs, one in each scene of the earlier flow. Their world is measured in the pixels of a screen
// that is 1080 high.
class TouchHub : public TouchSteps {
public:
    static constexpr int order = -100;  // in its first mode before anybody sets another
    static constexpr float dragThreshold = 0.2f, restThreshold = 0.01f;

    float minTimeToClick = 0.05f, maxTimeToClick = 0.6f;  // game seconds between the presses of a double tap
    bool isdebug = false;
    Ref<engine::Camera> mainCamera;
    Ref<SceneObject> controlUI;

    bool isMousePressed = false;
    Ref<SceneObject> clickedGameObject;
    Vector2 actualMousePosition, mouseStartPos2D, lastMousePositionDifference;
    float _minCurrentTime = 0, _maxCurrentTime = 0;

    void OnEnable() override { isMousePressed = false; }
    void OnFrame() override;

    bool DoubleClick();  // each call counts as a press
    bool HasClicked(std::initializer_list<std::string_view> tags) const;
    Ref<SceneObject> ClickedElement() const;  // that the clicked object stands for
    void AnimateClicked(std::string_view trigger) const;
    void PressMenuButton() const;  // the clicked one
    DESCRIBED

protected:
    // Who gets the touch in the present mode. When its press comes, `clickedGameObject` has been found.
    virtual Ref<TouchSteps> Handler() = 0;
    virtual Ref<SceneObject> RaycastUIElements() const;
    virtual unsigned TouchableLayers() const;
    void Press();
    void LetGo();
};

// The hub of a stage, in whose world only "ClickableObjects" can be touched.
class StageHub : public TouchHub {
    unsigned TouchableLayers() const override;

public:
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
