/*
 * Edits one line of UTF-8 text while this object is the keyboard's target. A click takes the
 * target; Enter, a touch elsewhere or disabling gives it up. Typing and erasing both build a whole
 * new text and pass it to SetText, which limits its length and raises onChange only for a real
 * change.
 */
#include "engine/ui/TextInput.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(TextInput, Control, text, placeholder, maxLength, onChange, onEnter)

namespace {

// UTF-8 bytes after the first of a letter have the form 10xxxxxx.
bool ContinuesLetter(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) == 0x80; }

// The first `most` letters of a UTF-8 text.
std::string Shortened(std::string text, int most) {
    // Only first bytes count, so the cut never splits a letter: "aé" is three bytes, and with
    // `most` 1 it is cut at byte 1.
    int letters = 0;
    for (std::size_t i = 0; i < text.size(); ++i)
        if (!ContinuesLetter(text[i]) && ++letters > most) return text.substr(0, i);
    return text;
}

}  // namespace

bool TextInput::IsTarget() const { return Keyboard::Target() == Ref<TypingTarget>(const_cast<TextInput*>(this), LifeByte()); }

void TextInput::SetTextSilently(std::string newText) {
    text = maxLength > 0 ? Shortened(std::move(newText), maxLength) : std::move(newText);
}

void TextInput::SetText(std::string newText) {
    // Compared after shortening, so typing into a full field raises nothing.
    const std::string before = text;
    SetTextSilently(std::move(newText));
    if (text != before) onChange.Raise(text);
}

void TextInput::OnClick(PointerEvent&) {
    if (interactable) Keyboard::SetTarget(Ref<TypingTarget>(this, LifeByte()));
}

// A touch elsewhere ends the typing.
void TextInput::OnFrame() {
    if (IsTarget() && Pointer::WentDown() && !Pointer::InterfaceHits(Pointer::ScreenPosition()).Contains(object))
        Keyboard::SetTarget({});
}

void TextInput::OnDisable() {
    Control::OnDisable();
    if (IsTarget()) Keyboard::SetTarget({});
}

void TextInput::OnTyped(std::string_view typed) { SetText(text + std::string(typed)); }

void TextInput::OnErase() {
    // Steps back over the later bytes of the last letter, then drops its first: for "aé" `end`
    // goes from 3 to 2, and one byte stays.
    std::size_t end = text.size();
    while (end > 0 && ContinuesLetter(text[end - 1])) --end;
    SetText(text.substr(0, end > 0 ? end - 1 : 0));
}

void TextInput::OnEnter() {
    // Released first, so a handler of onEnter can take the keyboard again and keep it.
    Keyboard::SetTarget({});
    onEnter.Raise(text);
}

void TextInput::Paint(Painter& painter, Rect area) {
    if (DrawsItself()) {
        Theme::DrawWell(painter, area);
        painter.DrawBox(Theme::Inset(area, 5, 5), Theme::corner * 0.7f, interactable ? Colour{1, 1, 1, 0.75f} : Theme::faded);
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
