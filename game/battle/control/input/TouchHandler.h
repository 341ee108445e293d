#pragma once
#include "game/battle/control/input/InputEventHandler.h"

#include <span>

namespace GVLEngine::PlayState::Events {

// What it means to touch something with a certain tag.
struct TagRule {
    enum Whose {
        Hit,   // the tag of the object that was hit; this ends a scan
        Unit,  // that of the unit which a "ClickableUnit" stands for; a later hit may overrule it
    };
    Whose whose;
    const char* tags;  // one, or several with blanks between them
    TapStatus status;
    const char* sound = nullptr;
    const char* log = nullptr;
};

// The base of the handlers that go by tags. A press is classified by a table of them, may be promoted to a drag
// while it is held, and is acted on at its release:
//     if (BeginTouch()) Scan(rules);                           // at the press
//     if (hub.isMousePressed && MeasureDrag()) Promote();      // held
//     switch (hub.tapStatus) { ... }  EndTouch();              // at the release
class TouchHandler : public InputEventHandler {
public:
    Vector2 lastTapPosition;  // on the screen
    DESCRIBED

protected:
    static constexpr const char* heroClickSound = "HeroUIButtonClick";

    void CountTap();    // the touch is pressed, as a `TAP` or a `DOUBLE_TAP`
    bool BeginTouch();  // counts it; false when it belongs to the HUD
    void Scan(std::span<const TagRule> rules);  // all that lies under the pointer
    // Makes the touch one of this object, if a rule fits it; answers that rule.
    const TagRule* Classify(Ref<SceneObject> hit, std::span<const TagRule> rules);
    // Makes it one of the topmost unit with this tag that the press hit, unless it has that status already.
    void Prefer(const char* unitTag, TapStatus status);
    void Rest();      // in a frame without a press: a pan glides on, any other status ends
    void EndTouch();  // nothing of it is left

    virtual void OnClassified(TapStatus) {}
};

}  // namespace GVLEngine::PlayState::Events
