#pragma once
#include "engine/core/Runtime.h"

namespace engine {

class Drawable;

// Draws the scene for its cameras at the end of each frame, and tells objects whether they are seen.
class Renderer : public RuntimePart {
public:
    static Renderer& Current() { return Runtime::Current().Part<Renderer>(); }

    void OnStage(Stage stage) override;

private:
    friend class Drawable;
    void Add(Drawable& drawable);
    void Remove(Drawable& drawable);

    std::vector<Drawable*> drawables;  // the active ones
};

}  // namespace engine
