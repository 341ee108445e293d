#pragma once
#include "engine/render/Painter.h"
#include "engine/render/Picture.h"

#include <map>
#include <memory>
#include <string>
#include <tuple>

struct SDL_Color;
struct SDL_Window;

namespace engine {

// The painter for a window, or for a picture in memory, which is drawn larger and then reduced, so that edges are
// smooth.
class SdlPainter : public Painter {
public:
    explicit SdlPainter(Vector2 size);
    explicit SdlPainter(SDL_Window& window);
    ~SdlPainter() override;

    Vector2 Size() const;
    void Begin(Colour background);
    void SetView(Rect world);
    void EndDrawable();  // the next one starts without clips and faded parts
    void End();
    void WaitForDisplay(bool on);  // at the end of each frame, in a window
    bool Save(const std::string& file) const;  // as PNG; only from memory

    void DrawPicture(const Picture& picture, Rect area, const PictureStyle& style) override;
    void DrawTexture(const Texture& texture, Rect area, Colour colour) override;
    void DrawText(std::string_view text, Rect area, const TextStyle& style) override;
    void Fill(std::span<const Vector2> points, std::span<const int> indices, std::span<const Colour> colours) override;
    void PushClip(Rect area) override;
    void PopClip() override;

private:
    struct Device;
    struct Batch;
    struct Piece;  // of an atlas page
    struct Letter;
    struct Mesh;   // a textured area

    Vector2 ToPixels(Vector2 point) const;
    SDL_Color ToVisible(Colour colour) const;
    float PixelsPerUnit() const;  // of the current space
    void DrawMesh(const Mesh& mesh, const Piece& piece, Colour colour);
    const Piece& PieceOf(const Picture& picture, float pixelsPerUnit, bool isBleached);
    const Letter& LetterOf(char32_t letter, int size, int outlineWidth);
    Piece Store(const Pixels& pixels);
    void DrawLetters(std::u32string_view letters, Vector2 start, float size, int pixelSize, int outlineWidth,
                     Colour colour);
    void ApplyClip();

    std::shared_ptr<Device> device;  // textures that live on it watch it
    std::unique_ptr<Batch> batch;
    std::map<std::tuple<const Life*, bool, int>, Piece> pieces;  // pictures, by size
    int newPieces = 0;  // in this frame
    std::map<std::tuple<char32_t, int, int>, Letter> letters;
    std::vector<Rect> clips;  // in pixels, y down
    float zoom = 1;
    bool waitsForDisplay = true;
};

}  // namespace engine
