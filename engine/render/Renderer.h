#pragma once
#include "engine/core/Runtime.h"
#include "engine/core/Vector.h"

namespace engine {

class Camera;
class DrawList;
class Drawable;
class ScreenPainter;
class Window;

// At the end of each frame it tells objects whether a camera sees them. After the last one of a picture it also draws
// for each camera, when there is something to draw on.
class Renderer : public RuntimePart {
public:
    Renderer();
    ~Renderer() override;
    static Renderer& Current() { return Runtime::Current().Part<Renderer>(); }

    Vector2 screenSize{1280, 720};
    float frameRate = 0;
    Window* window = nullptr;  // shows each picture

    void OnStage(Stage stage) override;
    void Draw(ScreenPainter& target);
    // Draws the scene as it stands, also without a window. False, with a line in the log, when it can't be written.
    bool SavePicture(const std::string& file);

    bool IsSeen(const Drawable& drawable) const;
    const std::vector<Camera*>& Cameras() const { return cameras; }  // the active ones

private:
    friend class Camera;
    friend class Drawable;
    void Add(Drawable& drawable);
    void Remove(Drawable& drawable);
    void Add(Camera& camera);
    void Remove(Camera& camera);
    void TellSeen();
    void ListShown(const Camera& camera);
    void Draw(ScreenPainter& target, const Camera& camera);

    std::vector<Drawable*> drawables;  // the active ones
    std::vector<Drawable*> trees;      // those of them that draw all below them
    std::vector<Ref<Drawable>> gone;   // switched off while they were seen
    std::vector<Camera*> cameras;
    const std::unique_ptr<DrawList> list;  // kept for its memory
};

}  // namespace engine
