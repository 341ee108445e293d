#pragma once
#include "engine/render/Painter.h"
#include "engine/render/TextureCache.h"
#include "engine/render/output/Output.h"

#include <array>

namespace engine {

// The painter that really draws: it turns pictures, texts and shapes into polygons of pixels for an output.
class ScreenPainter : public Painter {
public:
    // For a window it is hurried: a zooming camera asks for new sizes of all pictures at once.
    explicit ScreenPainter(Output& output, bool isHurried = false) : output(output), textures(isHurried) {}

    void Begin(Colour background);
    void SetView(Rect world);
    void EndDrawable();  // the next one starts without clips and faded parts
    void End() { output.End(); }

    void DrawPicture(const Picture& picture, Rect area, const PictureStyle& style) override;
    void DrawTexture(const Texture& texture, Rect area, Colour colour) override;
    void DrawText(std::string_view text, Rect area, const TextStyle& style) override;
    void FillPolygon(std::span<const Vector2> points, Colour colour) override;
    void FillBand(std::span<const Vector2> pairs, std::span<const Colour> colours) override;
    void PushClip(Rect area) override;
    void PopClip() override;

private:
    Vector2 ToPixels(Vector2 point) const;
    std::span<const Vector2> ToPixels(std::span<const Vector2> points);  // good until the next call
    Colour Faded(Colour colour) const { return colour.WithAlpha(colour.a * opacity); }
    void ApplyClip();

    // One direction of a box: where it lies, and which shares of the picture it shows, counted from its lower left.
    struct Stretch {
        float from, to, firstShare = 0, lastShare = 1;

        bool IsEmpty() const { return to <= from; }
        Stretch Cropped(float low, float high) const;
        Stretch Flipped(bool on) const { return on ? Stretch{from, to, 1 - firstShare, 1 - lastShare} : *this; }
    };
    // Both borders and what lies between them, as far as it is filled from either side.
    static std::array<Stretch, 3> Stretches(float start, float length, float border, float borderShare,
                                            float fillFromStart, float fillFromEnd);
    // Of boxes that join, none leaves a seam.
    void DrawPart(const Texture& texture, Stretch across, Stretch up, Colour colour, bool isJoined = false);
    void DrawTiles(const Texture& texture, Rect area, const PictureStyle& style);
    void DrawClockSlice(const Texture& texture, Rect area, const PictureStyle& style);
    void DrawStretched(const Texture& texture, const Picture& picture, Rect area, const PictureStyle& style);
    void DrawLetters(std::u32string_view letters, Vector2 start, float size, int pixelSize, int outlineWidth,
                     Colour colour);

    Output& output;
    TextureCache textures;
    std::vector<Rect> clips;  // in pixels, y down
    std::vector<Vector2> inPixels;
};

}  // namespace engine
