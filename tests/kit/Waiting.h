#pragma once
#include "engine/core/Runtime.h"
#include "engine/core/Time.h"

#include <functional>
#include <string>

// Lets frames pass until it holds, but no longer than this; answers whether it does.
template <class Condition>
bool Within(float seconds, Condition holds) {
    for (float played = 0; !holds(); played += engine::Time::fixedStep) {
        if (played >= seconds) return false;
        engine::Runtime::Current().Frame(engine::Time::fixedStep);
    }
    return true;
}

// The same, but the test ends when it takes longer: what follows would only fail after it.
void PlayUntil(const std::function<bool()>& holds, const std::string& what, float mostSeconds = 60);
