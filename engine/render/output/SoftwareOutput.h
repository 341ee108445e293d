#pragma once
#include "engine/render/Coverage.h"
#include "engine/render/output/Brush.h"
#include "engine/render/output/Output.h"

#include <string>

struct SDL_Window;

namespace engine {

// Fills the pixels itself, in memory: for a window on a machine without a graphics card, and for saved pictures. What
// a system offers in place of a card is several times slower at this kind of picture.
class SoftwareOutput : public Output {
public:
    explicit SoftwareOutput(Vector2 size);
    explicit SoftwareOutput(SDL_Window& window) : window(&window) {}  // and of its size

    Vector2 Size() const override;
    void Begin(Colour background) override;
    void Clip(Box box) override { clip = box; }
    void FillPolygon(std::span<const Vector2> points, Colour colour) override;
    void FillBand(std::span<const Vector2> pairs, Colour colour) override;
    void ShadeBand(std::span<const Vector2> pairs, std::span<const Colour> colours) override;
    void DrawTexture(const Texture& texture, std::span<const Corner> corners, Colour tint, bool isJoined) override;
    void Present(bool waitsForDisplay) override;

    std::span<const std::uint32_t> Colours() const { return std::span(pixels).first(std::size_t(width * height)); }
    bool Save(const std::string& file) const;  // as PNG; false with a line in the log

private:
    void Resize(Vector2 size);
    void PaintUpright(Vector2 corner, Vector2 opposite, const TextureBrush& brush);
    template <class Brush>
    void PaintSmooth(std::span<const Vector2> points, const Brush& brush);
    // The pixels whose middle lies in a polygon without dents: of two that join, each pixel belongs to one.
    template <class Brush>
    void PaintSharp(std::span<const Vector2> points, const Brush& brush);
    template <class Brush>
    void Paint(const Coverage::Run& run, const Brush& brush);

    SDL_Window* window = nullptr;
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;
    Box clip;
    Coverage coverage{0, 0};  // these are kept for their memory
    std::vector<Vector2> outline;
    UprightBrush upright;
};

}  // namespace engine
