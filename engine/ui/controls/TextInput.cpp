/*
 * Edits one line of text while this object is the keyboard's target. A click makes it the target
 * and sets isEditing; typing and erasing go through SetText, which cuts to maxLength and raises
 * onChange on a difference. OnFrame watches for a reason to stop, and OnEnter ends the editing and
 * raises onEndEdit.
 */
#include "engine/ui/controls/TextInput.h"

#include "engine/core/Time.h"
#include "engine/core/Utf8.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(TextInput, Control, text, placeholder, maxLength, onChange, onEndEdit)

bool TextInput::IsTarget() const {
    return Keyboard::Target() == Ref<TypingTarget>(const_cast<TextInput*>(this), LifeByte());
}

void TextInput::SetTextSilently(std::string newText) {
    text = maxLength > 0 ? FirstLetters(newText, maxLength) : std::move(newText);
}

void TextInput::SetText(std::string newText) {
    const std::string before = text;
    SetTextSilently(std::move(newText));
    if (text != before) onChange.Raise(text);
}

void TextInput::OnClick(PointerEvent&) {
    if (!interactable) return;
    isEditing = true;
    Keyboard::SetTarget(Ref<TypingTarget>(this, LifeByte()));
}

void TextInput::OnFrame() {
    if (!isEditing) return;
    // StopEditing then leaves the keyboard alone, since the target is no longer this input.
    if (!IsTarget()) return OnEnter();  // another one was tapped
    if (Pointer::WentDown() && !Pointer::InterfaceHits(Pointer::ScreenPosition()).Contains(object)) OnEnter();
}

void TextInput::OnDisable() {
    Control::OnDisable();
    // Being disabled ends the typing without onEndEdit.
    StopEditing();
}

// Letters go at the end. With maxLength 3, a d typed after abc is cut off again and raises
// nothing.
void TextInput::OnTyped(std::string_view typed) { SetText(text + std::string(typed)); }
void TextInput::OnErase() { SetText(FirstLetters(text, LetterCount(text) - 1)); }

void TextInput::OnEnter() {
    // Comes before the event, so a handler that makes this the target again is not undone.
    StopEditing();
    onEndEdit.Raise(text);
}

void TextInput::StopEditing() {
    isEditing = false;
    if (IsTarget()) Keyboard::SetTarget({});
}

void TextInput::Paint(Painter& painter, Rect area) {
    if (DrawsItself()) {
        Theme::DrawWell(painter, area);
        painter.DrawBox(Theme::Inset(area, 5, 5), Theme::corner * 0.7f,
                        LooksUsable() ? Colour{1, 1, 1, 0.75f} : Theme::faded);
    }
    const Rect inner = Theme::Inset(area, Theme::gap, 4);
    TextStyle style = Theme::Label(Theme::textSize, Align::Start);
    if (IsTarget()) {
        // Half a second on, half a second off.
        const bool showsCaret = static_cast<int>(Time::SinceStart() * 2) % 2 == 0;
        return Theme::DrawLabel(painter, showsCaret ? text + "|" : text.empty() ? " " : text, inner, style);
    }
    if (text.empty()) style.colour = style.colour.WithAlpha(0.45f);
    Theme::DrawLabel(painter, text.empty() ? placeholder : text, inner, style);
}

}  // namespace engine
