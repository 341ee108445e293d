#pragma once
#include "engine/core/Ref.h"

#include <string>
#include <string_view>

namespace engine {

// Takes what is typed while it is the keyboard's target.
class TypingTarget {
public:
    virtual ~TypingTarget() = default;
    virtual void OnTyped(std::string_view text) = 0;
    virtual void OnErase() = 0;  // the last letter
    virtual void OnEnter() = 0;
};

// The keyboard, real or on the screen. The window, tests and headless runs feed it alike.
class Keyboard {
public:
    static void Type(std::string_view text);
    static void Erase();
    static void Enter();

    static void SetTarget(Ref<TypingTarget> target);
    static Ref<TypingTarget> Target();
    static bool IsWanted() { return static_cast<bool>(Target()); }  // the window shows the phone's keyboard then
};

}  // namespace engine
