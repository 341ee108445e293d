#pragma once
#include "engine/core/SceneObject.h"

// Where a finger works the one shown object of this name ("Buy", or "Shop/Buy"), or why it can't.
struct Reach {
    engine::Vector2 point;  // on the screen
    std::string hindrance;  // empty when it can
};
Reach ReachFor(const std::string& name, engine::Ref<engine::SceneObject> below = nullptr);
Reach ReachFor(engine::Ref<engine::SceneObject> control);
// It lies on the screen whole, and clear of these.
bool IsInFullView(engine::Ref<engine::SceneObject> object, const std::vector<engine::Ref<engine::SceneObject>>& covers);

void ExpectFitsEveryScreen(engine::Ref<engine::SceneObject> below);  // `Game::ExpectScreenFits` outside a fixture

// All that a finger can work now, and where.
struct Workable {
    std::string path;
    engine::Vector2 point;
};
std::vector<Workable> AllWorkable();
