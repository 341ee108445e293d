/*
 * Turns a wait that runs out into an exception that names the scene then up and what never came.
 */
#include "tests/kit/Waiting.h"

#include "engine/core/Scene.h"

void PlayUntil(const std::function<bool()>& holds, const std::string& what, float mostSeconds) {
    if (Within(mostSeconds, holds)) return;
    throw std::runtime_error("In \"" + engine::Scenes::CurrentName() + "\", never: " + what);
}
