/*
 * Turns drawing calls in world units into corners and colours in pixels, which it hands to an
 * output together with textures from a cache. Begin opens a frame, and SetView has to come before
 * the drawing, since it sets the view and zoom that ToPixels works with. Pictures are split into
 * stretches, tiles or a slice and texts into letters; all of these but the slice end in DrawPart.
 * Clips form a stack of pixel boxes, each cut to the one below it, and EndDrawable clears them
 * along with the opacity.
 */
#include "engine/render/ScreenPainter.h"

#include "engine/render/Coverage.h"
#include "engine/render/Font.h"
#include "engine/render/Picture.h"

#include <algorithm>

namespace engine {

namespace {

// The corners of the slice of a box that a clock's hand has passed, around its centre; shares of the box, y down.
std::vector<Vector2> ClockSlice(float share) {
    // The outline starts at the centre and the middle of the upper edge. A corner joins once the
    // hand has passed it, at 1/8, 3/8, 5/8 and 7/8 of the round: a share of 0.3 takes in the upper
    // right corner alone.
    std::vector<Vector2> points{{0.5f, 0.5f}, {0.5f, 0}};
    const Vector2 corners[] = {{1, 0}, {1, 1}, {0, 1}, {0, 0}};
    for (int i = 0; i < 4; ++i)
        if (share > 0.125f + 0.25f * static_cast<float>(i)) points.push_back(corners[i]);
    const Vector2 hand = Rotated({0, -1}, 360 * share);
    // Dividing by twice the longer side moves the end of the hand from a circle to the edge of the
    // box. At 0.3 the hand (0.95, 0.31) becomes (0.5, 0.16) and ends at (1, 0.66).
    points.push_back(Vector2{0.5f, 0.5f} + hand / (2 * std::max(std::abs(hand.x), std::abs(hand.y))));
    return points;
}

}  // namespace

// ---- the frame

void ScreenPainter::Begin(Colour background) {
    textures.BeginFrame();
    output.Begin(background);
}

void ScreenPainter::SetView(Rect world) {
    view = world;
    // The height alone sets the scale, for both directions: 720 pixels for a world 10 high give 72
    // pixels per unit. The height of the world must not be 0.
    zoom = output.Size().y / world.height;
}

// ---- space

Vector2 ScreenPainter::ToPixels(Vector2 point) const {
    const Vector2 world = ToWorld(point);
    // The world counts y upwards and pixels count it downwards, so the upper edge of the view
    // becomes 0.
    return {(world.x - view.x) * zoom, (view.y + view.height - world.y) * zoom};
}

std::span<const Vector2> ScreenPainter::ToPixels(std::span<const Vector2> points) {
    // The buffer is shared by the calls and doesn't shrink, so the result takes its length from
    // the points and not from the buffer.
    if (inPixels.size() < points.size()) inPixels.resize(points.size());
    std::ranges::transform(points, inPixels.begin(), [this](Vector2 point) { return ToPixels(point); });
    return {inPixels.data(), points.size()};
}

void ScreenPainter::PushClip(Rect area) {
    Vector2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
    // Under a turned space the corners change their order, so the clip becomes the upright box
    // around all four.
    for (const Vector2 corner : {Vector2{area.x, area.y}, {area.x + area.width, area.y}, {area.x, area.y + area.height},
                                 {area.x + area.width, area.y + area.height}}) {
        const Vector2 point = ToPixels(corner);
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    if (!clips.empty()) {
        const Rect& outer = clips.back();
        low = {std::max(low.x, outer.x), std::max(low.y, outer.y)};
        high = {std::min(high.x, outer.x + outer.width), std::min(high.y, outer.y + outer.height)};
    }
    // Boxes that don't meet give a high below the low. With an outer clip from 100 to 200 and a
    // new one from 250 to 300 the width would be -50; it is kept at 0, which shows nothing.
    clips.push_back({low.x, low.y, std::max(0.0f, high.x - low.x), std::max(0.0f, high.y - low.y)});
    ApplyClip();
}

void ScreenPainter::PopClip() {
    // One pop too many leaves the stack empty, and the whole output stays open.
    if (!clips.empty()) clips.pop_back();
    ApplyClip();
}

void ScreenPainter::EndDrawable() {
    opacity = 1;
    if (clips.empty()) return;
    clips.clear();
    ApplyClip();
}

void ScreenPainter::ApplyClip() {
    const Vector2 size = output.Size();
    const Rect clip = clips.empty() ? Rect{0, 0, size.x, size.y} : clips.back();
    // The half makes a pixel count by its centre: an edge at 10.6 gives 11, because the centre of
    // pixel 10 lies at 10.5, before the edge. Two clips that share an edge get the same number for
    // it.
    const auto pixel = [](float at, float most) { return CeilWithin(at - 0.5f, 0, static_cast<int>(most)); };
    output.Clip({pixel(clip.x, size.x), pixel(clip.y, size.y), pixel(clip.x + clip.width, size.x),
                 pixel(clip.y + clip.height, size.y)});
}

// ---- shapes

void ScreenPainter::FillPolygon(std::span<const Vector2> points, Colour colour) {
    if (opacity > 0) output.FillPolygon(ToPixels(points), Faded(colour));
}

void ScreenPainter::FillBand(std::span<const Vector2> pairs, std::span<const Colour> colours) {
    if (opacity <= 0) return;
    // A single colour holds for the whole band. Otherwise there is one for each point, in the same
    // order, and the output shades between them.
    if (colours.size() == 1) return output.FillBand(ToPixels(pairs), Faded(colours[0]));
    std::vector<Colour> faded;
    for (const Colour colour : colours) faded.push_back(Faded(colour));
    output.ShadeBand(ToPixels(pairs), faded);
}

// ---- pictures

void ScreenPainter::DrawPicture(const Picture& picture, Rect area, const PictureStyle& style) {
    if (style.fill <= 0 || style.colour.a * opacity <= 0 || area.width <= 0 || area.height <= 0) return;
    if (picture.area.width <= 0 || picture.area.height <= 0) return;
    const bool isTiled = style.tileSize.x > 0 && style.tileSize.y > 0;
    const Vector2 whole = isTiled ? style.tileSize : Vector2{area.width, area.height};
    // World units for one unit of the picture. A border keeps its own thickness whatever the size
    // of the box. Without one the direction stretched more decides, so that neither gets too few
    // pixels: a picture of 2 by 1 in a box of 4 by 3 gives 3.
    const float unit = picture.border > 0 ? picture.unit * style.borderScale
                                          : std::max(whole.x / picture.area.width, whole.y / picture.area.height);
    // The order of the tests matters: tiles come first and take no notice of a partial fill, and a
    // slice comes before the border, which it doesn't keep.
    const auto draw = [&](bool isBleached, const PictureStyle& look) {
        const Texture& texture = textures.Of(picture, unit * PixelsPerUnit(), isBleached);
        if (isTiled) DrawTiles(texture, area, look);
        else if (look.fill < 1 && look.fillFrom == FillFrom::Clockwise) DrawClockSlice(texture, area, look);
        else if (look.fill < 1 || picture.border > 0) DrawStretched(texture, picture, area, look);
        else
            DrawPart(texture, Stretch{area.x, area.x + area.width}.Flipped(look.flipX),
                     Stretch{area.y, area.y + area.height}.Flipped(look.flipY), look.colour);
    };
    draw(false, style);
    if (style.flashAmount <= 0) return;
    PictureStyle flash = style;
    // The flash is a second, bleached copy over the first. It fades with the picture: an amount of
    // 0.5 on an alpha of 0.8 gives 0.4.
    flash.colour = style.flash.WithAlpha(std::min(style.flashAmount, 1.0f) * style.colour.a);
    draw(true, flash);
}

void ScreenPainter::DrawTexture(const Texture& texture, Rect area, Colour colour) {
    DrawPart(texture, {area.x, area.x + area.width}, {area.y, area.y + area.height}, colour);
}

void ScreenPainter::DrawPart(const Texture& texture, Stretch across, Stretch up, Colour colour, bool isJoined) {
    if (texture.Colours().empty()) return;
    // From the upper left corner clockwise. Shares of a stretch count from below and those of a
    // texture from above, hence the 1 minus.
    Output::Corner corners[] = {{ToPixels({across.from, up.to}), {across.firstShare, 1 - up.lastShare}},
                                {ToPixels({across.to, up.to}), {across.lastShare, 1 - up.lastShare}},
                                {ToPixels({across.to, up.from}), {across.lastShare, 1 - up.firstShare}},
                                {ToPixels({across.from, up.from}), {across.firstShare, 1 - up.firstShare}}};
    // Neighbours have the same coordinate at their common edge and so round to the same pixel. In
    // a turned space rounding would bend the boxes, so it is left out.
    if (isJoined && sine == 0)
        for (Output::Corner& corner : corners) corner.place = {std::round(corner.place.x), std::round(corner.place.y)};
    output.DrawTexture(texture, corners, Faded(colour), isJoined);
}

void ScreenPainter::DrawTiles(const Texture& texture, Rect area, const PictureStyle& style) {
    // The last tile is cut at the end of the area and shows a matching share: tiles of 4 over a
    // length of 10 cover 0 to 4, 4 to 8 and 8 to 10, the last with shares 0 to 0.5.
    const auto tileAt = [](float start, float passed, float size, float length) {
        const float next = std::min(passed + size, length);
        return Stretch{start + passed, start + next, 0, (next - passed) / size};
    };
    const Vector2 tile = style.tileSize;
    // Both sizes of a tile must be above 0, or these loops would not end. DrawPicture sees to that
    // before it comes here.
    for (float y = 0; y < area.height; y += tile.y)
        for (float x = 0; x < area.width; x += tile.x)
            DrawPart(texture, tileAt(area.x, x, tile.x, area.width).Flipped(style.flipX),
                     tileAt(area.y, y, tile.y, area.height).Flipped(style.flipY), style.colour, true);
}

void ScreenPainter::DrawClockSlice(const Texture& texture, Rect area, const PictureStyle& style) {
    std::vector<Output::Corner> corners;
    // Flipping mirrors the shares and leaves the places alone, so the hand still runs clockwise
    // over a mirrored picture.
    for (const Vector2 part : ClockSlice(style.fill))
        corners.push_back({ToPixels({area.x + part.x * area.width, area.y + (1 - part.y) * area.height}),
                           {style.flipX ? 1 - part.x : part.x, style.flipY ? 1 - part.y : part.y}});
    output.DrawTexture(texture, corners, Faded(style.colour), false);
}

void ScreenPainter::DrawStretched(const Texture& texture, const Picture& picture, Rect area,
                                  const PictureStyle& style) {
    const float border = std::max(0.0f, picture.border), shown = border * picture.unit * style.borderScale;
    // A side that isn't filled from gets 1, which crops nothing there.
    const auto fill = [&](FillFrom side) { return style.fillFrom == side ? style.fill : 1; };
    const auto columns = Stretches(area.x, area.width, shown, border / picture.area.width, fill(FillFrom::Left),
                                   fill(FillFrom::Right));
    const auto rows = Stretches(area.y, area.height, shown, border / picture.area.height, fill(FillFrom::Bottom),
                                fill(FillFrom::Top));
    for (const Stretch& across : columns)
        for (const Stretch& up : rows)
            if (!across.IsEmpty() && !up.IsEmpty())
                DrawPart(texture, across.Flipped(style.flipX), up.Flipped(style.flipY), style.colour, border > 0);
}

std::array<ScreenPainter::Stretch, 3> ScreenPainter::Stretches(float start, float length, float border,
                                                               float borderShare, float fillFromStart,
                                                               float fillFromEnd) {
    border = std::min(border, length / 2);  // two that don't fit share the length
    // Nine boxes come from three stretches each way. A start of 0, a length of 10, a border of 2
    // and a border share of 0.25 give 0 to 2, 2 to 8 and 8 to 10, split at the shares 0.25 and
    // 0.75. Without a border the outer two are empty.
    const float end = start + length, first = start + border, second = std::max(first, end - border);
    std::array<Stretch, 3> all{{{start, first, 0, borderShare},
                                {first, second, borderShare, 1 - borderShare},
                                {second, end, 1 - borderShare, 1}}};
    // Filled by half from the start, the example keeps 0 to 5: the middle stretch ends at 5 with a
    // share of 0.5, and the last one turns empty.
    for (Stretch& one : all) one = one.Cropped(end - fillFromEnd * length, start + fillFromStart * length);
    return all;
}

ScreenPainter::Stretch ScreenPainter::Stretch::Cropped(float low, float high) const {
    // An empty stretch has no length to divide by. One that lies outside the limits gets its end
    // before its start, counts as empty too and is skipped by DrawStretched.
    if (IsEmpty()) return *this;
    const auto shareAt = [&](float at) { return Lerp(firstShare, lastShare, (at - from) / (to - from)); };
    return {std::max(from, low), std::min(to, high), shareAt(low), shareAt(high)};
}

// ---- text

void ScreenPainter::DrawLetters(std::u32string_view letters, Vector2 start, float size, int pixelSize,
                                int outlineWidth, Colour colour) {
    // From pixels of the letter's texture to world units: at a size of 0.5 and 32 pixels, 16
    // pixels are 0.25.
    const auto length = [&](int pixels) { return static_cast<float>(pixels) * size / static_cast<float>(pixelSize); };
    for (const char32_t letter : letters) {
        if (letter != ' ') {
            const auto [texture, left, top] = textures.Of(letter, pixelSize, outlineWidth);
            DrawPart(texture, {start.x + length(left), start.x + length(left + texture.Width())},
                     {start.y + length(top - texture.Height()), start.y + length(top)}, colour);
        }
        // The start is a copy that serves as the pen on the base line. A space moves it without
        // drawing.
        start.x += Font::Advance(letter) * size;
    }
}

void ScreenPainter::DrawText(std::string_view text, Rect area, const TextStyle& style) {
    if (text.empty() || style.size <= 0 || style.colour.a * opacity <= 0) return;
    // The layout measures in multiples of the letter size, so the width is divided by it; 0 stands
    // for no wrapping.
    const std::vector<Font::Line> lines = Font::Layout(text, style.wrap ? area.width / style.size : 0);
    const int pixelSize = TextureCache::LetterSize(style.size * PixelsPerUnit());
    const int outline = style.outlineWidth > 0
        ? std::max(1, static_cast<int>(std::lround(style.outlineWidth * static_cast<float>(pixelSize)))) : 0;

    // The room is negative when the text is larger than its area. It then sticks out on both sides
    // when centred, and on one side otherwise.
    const auto place = [](Align align, float room) {
        return align == Align::Start ? 0 : align == Align::Middle ? room / 2 : room;
    };
    const float lineHeight = style.size * style.lineHeight;
    const float height = lineHeight * static_cast<float>(lines.size());
    // The middle of the capitals lies in the middle of the line.
    const float top = area.y + area.height - place(style.alignVertical, area.height - height);
    const float firstBase = top - lineHeight / 2 - style.size * 0.36f;
    // The outlines of all lines come before the first filled letter, so that none of them covers
    // the letters of a neighbour.
    for (const bool isOutline : {true, false}) {
        if (isOutline && outline == 0) continue;
        for (std::size_t i = 0; i < lines.size(); ++i) {
            const Vector2 start{area.x + place(style.align, area.width - lines[i].width * style.size),
                                firstBase - lineHeight * static_cast<float>(i)};
            DrawLetters(lines[i].letters, start, style.size, pixelSize, isOutline ? outline : 0,
                        isOutline ? style.outline.WithAlpha(style.outline.a * style.colour.a) : style.colour);
        }
    }
}

}  // namespace engine
