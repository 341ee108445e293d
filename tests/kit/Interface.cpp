#include "engine/input/Pointer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Convention.h"
#include "engine/ui/RectPlace.h"
#include "tests/kit/Game.h"

void Game::Tap(engine::Ref<engine::SceneObject> object) {
    engine::Canvas::ArrangeAll();
    const auto corners = object->Get<engine::RectPlace>()->ScreenCorners();
    const engine::Vector2 middle = (corners[0] + corners[2]) / 2;
    engine::Pointer::Press(middle);
    engine::Pointer::Release(middle);
    Frames();
}

void Game::Complete(engine::Ref<engine::SceneObject> object) { engine::CompleteByConvention(*object); }
