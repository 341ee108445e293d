/*
 * Passes typed text, erasing and enter on to the one target that is set for the whole program, and
 * drops them while there is none.
 */
#include "engine/input/Keyboard.h"

namespace engine {

namespace {
Ref<TypingTarget>& TheTarget() {
    static Ref<TypingTarget> target;
    return target;
}
}  // namespace

void Keyboard::Type(std::string_view text) {
    if (TheTarget()) TheTarget()->OnTyped(text);
}
void Keyboard::Erase() {
    if (TheTarget()) TheTarget()->OnErase();
}
void Keyboard::Enter() {
    if (TheTarget()) TheTarget()->OnEnter();
}

void Keyboard::SetTarget(Ref<TypingTarget> target) { TheTarget() = target; }
Ref<TypingTarget> Keyboard::Target() { return TheTarget(); }

}  // namespace engine
