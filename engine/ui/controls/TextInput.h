#pragma once
#include "engine/data/Event.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/controls/Control.h"

#include <string>

namespace engine {

// A line that the player types.
class TextInput : public Control, public TypingTarget {
public:
    std::string placeholder;  // shown while there is no text
    int maxLength = 0;        // letters; 0: no limit
    Event onChange;   // the new text
    Event onEndEdit;  // the text, after the enter key or a touch elsewhere

    const std::string& Text() const { return text; }
    void SetText(std::string newText);
    void SetTextSilently(std::string newText);

    void OnFrame() override;
    void OnClick(PointerEvent&) override;
    void OnDisable() override;
    void Paint(Painter& painter, Rect area) override;

    void OnTyped(std::string_view typed) override;
    void OnErase() override;
    void OnEnter() override;

    DESCRIBED

private:
    bool IsTarget() const;
    void StopEditing();

    std::string text;
    bool isEditing = false;
};

}  // namespace engine
