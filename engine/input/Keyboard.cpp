#include "engine/input/Keyboard.h"

#include <utility>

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

void Keyboard::SetTarget(Ref<TypingTarget> target) {
    if (TheTarget() == target) return;
    const Ref<TypingTarget> before = std::exchange(TheTarget(), target);
    if (before) before->OnTypingEnds();
}
Ref<TypingTarget> Keyboard::Target() { return TheTarget(); }

}  // namespace engine
