#include "engine/render/Renderer.h"

#include "engine/render/Drawable.h"

namespace engine {

void Renderer::Add(Drawable& drawable) {
    drawable.place = static_cast<int>(drawables.size());
    drawables.push_back(&drawable);
}

void Renderer::Remove(Drawable& drawable) {
    drawables.back()->place = drawable.place;
    drawables[static_cast<std::size_t>(drawable.place)] = drawables.back();
    drawables.pop_back();
    drawable.place = -1;
}

void Renderer::OnStage(Stage) {}

}  // namespace engine
