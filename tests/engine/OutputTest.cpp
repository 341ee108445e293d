/*
 * Checks what the renderers paint. A drawing is a function on a Painter; the fixture can play it
 * through CardOutput into a buffer in memory and through SoftwareOutput into another, and the
 * tests compare the two, read single pixels or count draw calls. The last two tests do without a
 * painter and look at the areas of Coverage and at how often TextureCache has pictures drawn.
 */
#include "engine/render/Coverage.h"
#include "engine/render/Picture.h"
#include "engine/render/ScreenPainter.h"
#include "engine/render/output/CardOutput.h"
#include "engine/render/output/SoftwareOutput.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include <deque>

using namespace engine;

namespace {

constexpr int side = 120;
constexpr Colour black{0, 0, 0, 1}, red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1}, white{1, 1, 1, 1};

using Drawing = std::function<void(Painter&)>;
using Frame = std::vector<std::uint32_t>;

// The largest deviation among the three lowest bytes; the highest byte, the alpha, is left out.
// 0x808080 and 0x008080 differ by 128.
int Difference(std::uint32_t pixel, std::uint32_t other) {
    int most = 0;
    for (const int shift : {0, 8, 16})
        most = std::max(most, std::abs(int(pixel >> shift & 255) - int(other >> shift & 255)));
    return most;
}

// One unit is one pixel. The card is played by SDL's own renderer for surfaces.
class OutputTest : public testing::Test {
protected:
    // The surface has no pixels of its own but writes into this vector. So it is declared first,
    // outlives the surface and must not be resized.
    Frame onCard = Frame(side * side);
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface{
        SDL_CreateRGBSurfaceWithFormatFrom(onCard.data(), side, side, 32, side * 4, SDL_PIXELFORMAT_XBGR8888),
        SDL_FreeSurface};
    CardOutput card{*SDL_CreateSoftwareRenderer(surface.get())};

    static void Draw(Output& output, const Drawing& drawing) {
        ScreenPainter painter(output);
        painter.Begin(black);
        painter.SetView({0, 0, side, side});
        drawing(painter);
        painter.End();
    }
    // Gives the shared buffer, which the next drawing on the card paints over; whoever needs two
    // pictures has to copy the first.
    const Frame& OnCard(const Drawing& drawing) {
        Draw(card, drawing);
        card.Present(false);
        return onCard;
    }
    static Frame InSoftware(const Drawing& drawing) {
        SoftwareOutput output({side, side});
        Draw(output, drawing);
        return {output.Colours().begin(), output.Colours().end()};
    }
    // The painter counts y from the bottom while rows are stored from the top, so (0, 0) is at 119
    // * 120 = 14280. The alpha is filled in because the card's format leaves that byte unused.
    static std::uint32_t At(const Frame& frame, int x, int y) { return frame[(side - 1 - y) * side + x] | 0xFF000000; }

    // The box covers only one quarter round the circle's centre, so a flip shows both sideways and
    // upside down.
    static Picture Figure() {
        Picture picture;
        picture.shapes.resize(2);
        picture.shapes[0].circle = {0, 0, 44};
        picture.shapes[0].colour = green;
        picture.shapes[1].box = {0, 0, 50, 50};
        picture.shapes[1].colour = red;
        return picture;
    }
};

TEST_F(OutputTest, CardAndSoftwareShowTheSame) {
    const Picture figure = Figure();
    // The arrow's fourth corner lies inside the triangle of the other three, which makes the
    // outline concave.
    const Vector2 arrow[] = {{10, 10}, {60, 110}, {110, 10}, {60, 60}}, line[] = {{10, 20}, {60, 90}, {110, 30}};
    const std::pair<const char*, Drawing> drawings[] = {
        {"dent", [&](Painter& p) { p.DrawPolygon(arrow, red); }},
        {"outlined box", [&](Painter& p) { p.DrawBox({10, 20, 100, 70}, 20, green, {10, white}); }},
        {"hollow box", [&](Painter& p) { p.DrawBox({10, 20, 100, 70}, 20, blue.WithAlpha(0.5f), {10, white}); }},
        {"ring", [&](Painter& p) { p.DrawRing({60, 60}, 25, 50, 90, -180, blue); }},
        {"shaded line", [&](Painter& p) { p.DrawLine(line, {16, 16, red, blue}); }},
        {"pointed line", [&](Painter& p) { p.DrawLine(line, {0, 30, red, blue}); }},
        {"flipped", [&](Painter& p) { p.DrawPicture(figure, {10, 10, 100, 100}, {.flipX = true, .flipY = true}); }},
        {"tinted", [&](Painter& p) { p.DrawPicture(figure, {-20, 10, 160, 60}, {.colour = {1, 0.5f, 1, 0.6f}}); }},
        {"turned", [&](Painter& p) { p.In({60, 60}, 30, {-1, 1}), p.DrawPicture(figure, {-40, -40, 80, 80}); }},
        {"clipped", [&](Painter& p) { p.PushClip({30, 0, 40, 70}), p.DrawCircle({60, 60}, 50, white); }},
        {"text", [&](Painter& p) { p.DrawText("H", {0, 0, side, side}, {.size = 128}); }}};
    for (const auto& [name, drawing] : drawings) {
        const Frame one = OnCard(drawing), other = InSoftware(drawing);
        int lit = 0, unlike = 0;
        // The border is left out because each pixel is compared with the nine around its place in
        // the other picture.
        for (int y = 1; y < side - 1; ++y) {
            for (int x = 1; x < side - 1; ++x) {
                int least = 255;  // an edge may lie a pixel off
                for (int i = 0; i < 9; ++i)
                    least = std::min(least, Difference(At(one, x, y), At(other, x - 1 + i % 3, y - 1 + i / 3)));
                // Counts a pixel only if none of the nine comes within 40 of it.
                unlike += least > 40;
                lit += Difference(At(one, x, y), 0) > 40;
            }
        }
        // Two empty pictures would be alike as well, so enough has to be lit.
        EXPECT_GT(lit, 1500) << name;
        EXPECT_LT(unlike, 60) << name;
    }
}

TEST_F(OutputTest, PicturesShapesAndLettersAreDrawnAtOnce) {
    const Picture figures[] = {Figure(), Figure()};
    // Three kinds of drawing take turns, and two separate pictures do too, so one call in the end
    // means that none of these changes broke the batch.
    OnCard([&](Painter& painter) {
        for (int i = 0; i < 20; ++i) {
            painter.DrawPicture(figures[i % 2], {0, 0, 40, 40}, {.flashAmount = 0.5f});
            painter.DrawBox({0, 45, 40, 8}, 3, red, {2});
            painter.DrawText(std::to_string(i), {0, 45, 20, 10}, {.size = 10});
        }
    });
    EXPECT_EQ(card.DrawCalls(), 1);
}

TEST_F(OutputTest, TexturesOfAllSizesShareTheAtlas) {
    std::deque<Texture> textures;  // together half a page
    // 31 and 17 share no factor with 50, so each width and each height from 8 to 400 in steps of 8
    // occurs once, in mixed pairs. For i = 1 it is 31 * 8 + 8 = 256 by 17 * 8 + 8 = 144.
    for (int i = 0; i < 50; ++i) textures.emplace_back(8 + i * 31 % 50 * 8, 8 + i * 17 % 50 * 8);
    OnCard([&](Painter& painter) {
        for (const Texture& texture : textures) painter.DrawTexture(texture, {0, 0, 4, 4});
    });
    EXPECT_EQ(card.DrawCalls(), 1);  // else it was wiped, as it would be in every frame
}

TEST_F(OutputTest, TexturesKeepTheirColoursWhenTheAtlasOverflowsOrTheyAreRepainted) {
    constexpr int count = 30, size = 400;  // 25 fill a page
    // From 8 to 240 in the lowest byte. The steps of 8 are wider than the tolerance of 2, so a
    // texture that shows its neighbour's colour is noticed.
    const auto colourOf = [](int i) { return 0xFF000000 | static_cast<std::uint32_t>(i + 1) * 8; };
    std::deque<Texture> textures;
    for (int i = 0; i < count; ++i) textures.emplace_back(Pixels{size, size, Frame(size * size, colourOf(i))});
    Texture dot(1, 1), large(Pixels{600, 1, Frame(600, ToPixel(white))});
    for (const Colour colour : {green, blue}) {
        // The same texture is repainted before the second round, which must show blue and not the
        // green of the first.
        dot.SetColours({&colour, 1});
        OnCard([&](Painter& painter) {
            for (int i = 0; i < count; ++i) painter.DrawTexture(textures[i], {static_cast<float>(i) * 4, 0, 4, 4});
            painter.DrawTexture(large, {0, 20, 10, 10});
            painter.DrawTexture(dot, {0, 10, 10, 10});
            painter.DrawCircle({60, 60}, 10, red);
        });
        // Reads the middle of each square of 4; the last is at 29 * 4 + 2 = 118, still on the
        // picture.
        for (int i = 0; i < count; ++i) EXPECT_LE(Difference(At(onCard, i * 4 + 2, 2), colourOf(i)), 2) << i;
        EXPECT_LE(Difference(At(onCard, 5, 15), ToPixel(colour)), 2);
        EXPECT_LE(Difference(At(onCard, 5, 25), ToPixel(white)), 2);
        EXPECT_LE(Difference(At(onCard, 63, 62), ToPixel(red)), 2);
    }
}

TEST_F(OutputTest, InSoftwareWhatJoinsLeavesNoSeam) {
    Picture tile;
    tile.outline = 0;
    tile.shapes.emplace_back().box = {-60, -60, 120, 120};
    // Half-clear white on black gives 0x80. Where two tiles overlapped it would be about 0xBF, and
    // a gap would be darker, so a seam shows either way.
    const Colour veil = white.WithAlpha(0.5f);
    // Lower and upper points take turns. The two parts share a slanting edge, and together they
    // reach beyond the screen on all sides.
    const Vector2 pairs[] = {{-50, -40}, {-40, 170}, {47.3f, -40}, {71.6f, 170}, {170, -40}, {160, 170}};
    const std::vector<Colour> shades(6, veil);
    const auto tiles = [&](float turn) {
        // The turn is captured by value because it is a parameter of the outer function, which has
        // returned by the time the drawing runs.
        return [&, turn](Painter& painter) {
            painter.In({60, 60}, turn);
            painter.DrawPicture(tile, {-100.3f, -100.6f, 200, 200}, {.colour = veil, .tileSize = {17.3f, 21.7f}});
        };
    };
    const Drawing drawings[] = {tiles(0), tiles(17), [&](Painter& painter) { painter.FillBand(pairs, shades); }};
    const auto isAmiss = [](std::uint32_t pixel) { return Difference(pixel, 0x808080) > 2; };
    for (const Drawing& drawing : drawings) EXPECT_EQ(std::ranges::count_if(InSoftware(drawing), isAmiss), 0);
}

TEST_F(OutputTest, InSoftwareEdgesAreSmoothAndTexturesAreMixed) {
    const Frame box = InSoftware([](Painter& painter) { painter.DrawBox({10.5f, 10.5f, 20, 20}, 0, white); });
    // The box reaches from 10.5 to 30.5. Pixel 10 is half covered, which gives 0x80; the corner
    // pixel at (30, 30) is covered half by half, a quarter, which gives 0x40; pixel 31 is not
    // touched.
    EXPECT_LE(Difference(At(box, 10, 20), 0x808080), 2);
    EXPECT_LE(Difference(At(box, 30, 30), 0x404040), 2);
    EXPECT_EQ(At(box, 31, 20), ToPixel(black));

    // The first row is the upper one. Halfway between red and green each gives half, 0x008080 with
    // red in the lowest byte; in the centre red, green and blue give a quarter each and black
    // nothing, 0x404040.
    const Texture corners(Pixels{2, 2, {ToPixel(red), ToPixel(green), ToPixel(blue), ToPixel(black)}});
    // The second turn is too small to change the expected colours, but the axes are no longer
    // quite straight.
    for (const float turn : {0.0f, 0.01f}) {
        const Frame mixed = InSoftware([&](Painter& painter) {
            painter.In({}, turn);
            painter.DrawTexture(corners, {0, 0, side, side});
        });
        EXPECT_LE(Difference(At(mixed, 10, 110), ToPixel(red)), 2) << turn;
        EXPECT_LE(Difference(At(mixed, 60, 110), 0x008080), 4) << turn;
        EXPECT_LE(Difference(At(mixed, 60, 60), 0x404040), 4) << turn;
    }
}

// The sanitizers watch.
TEST_F(OutputTest, InSoftwareNoPlaceIsTooWild) {
    // Nothing is compared; the test passes if drawing at vanishing, huge, infinite and undefined
    // scales does no harm.
    for (const float scale : {0.0f, 1e-20f, 1e9f, -1e30f, std::numeric_limits<float>::infinity(), std::nanf("")}) {
        for (const float turn : {0.0f, 30.0f}) {
            InSoftware([&](Painter& painter) {
                painter.In({119, 0}, turn, {scale, 1});
                painter.DrawBox({-5, -5, 10, 10}, 2, red, {1});
                painter.DrawTexture(Texture(3, 1), {-5, -5, 10, 10});
                painter.PushClip({-5, -5, 10, 10});
            });
        }
    }
}

TEST(CoverageTest, OutlinesAreJoinedCutAndSoftened) {
    // A negative width lists the corners the other way round. Finish() comes before the runs are
    // read.
    const auto boxes = [](std::initializer_list<Rect> all) {
        Coverage coverage(200, 200);
        for (const auto [x, y, width, height] : all)
            coverage.Add(std::vector<Vector2>{{x, y}, {x + width, y}, {x + width, y + height}, {x, y + height}});
        coverage.Finish();
        return coverage;
    };
    const auto pixels = [](const Coverage& coverage, int fromRow = 0) {
        float sum = 0;
        // Adds up the lengths of the runs, each weighted by its share of a whole pixel, which
        // gives the covered area.
        for (const Coverage::Run& run : coverage.Runs())
            if (run.y >= fromRow) sum += static_cast<float>((run.to - run.from) * run.share) / Coverage::whole;
        return sum;
    };
    // Two squares of 100 share 5 by 5, so together they cover 100 + 100 - 25 = 175.
    EXPECT_EQ(pixels(boxes({{0, 0, 10, 10}, {15, 5, -10, 10}})), 175);  // whichever way round
    // Only what lies on the 200 by 200 field counts: 2.5 * 5 = 12.5 in one corner and 2 * 1 in the
    // other.
    EXPECT_EQ(pixels(boxes({{-5, 195, 7.5f, 10}, {198, -1, 10, 2}})), 14.5f);

    const Coverage square = boxes({{70, 70, 60, 60}});
    Coverage inside = boxes({{120, 60, 20, 15}}), shade = square;
    inside.KeepInside(square);
    // The boxes share x from 120 to 130 and y from 70 to 75, which is 10 * 5.
    EXPECT_EQ(pixels(inside), 50);
    shade.KeepOutside(square, 10);
    // The square is cut away as if moved by 10 along both axes, so 50 by 50 is lost and 1100 is
    // left. Rows 120 to 129 stay whole, 10 * 60 = 600, so the move is towards the lower rows.
    EXPECT_EQ(pixels(shade), 60 * 60 - 50 * 50);
    EXPECT_EQ(pixels(shade, 120), 600);

    for (const int radius : {2, 20}) {
        Coverage soft = square;
        soft.Soften(radius);
        // Softening spreads the cover without losing any: the sum stays 3600, and half of it stays
        // above the middle row.
        EXPECT_NEAR(pixels(soft), 3600, 30) << radius;
        EXPECT_NEAR(pixels(soft, 100), 1800, 30) << radius;
        // A normal curve whose deviation is the radius carries about 0.4 * radius over each unit
        // of an edge. Along 60 units that is 24 * radius, so 48 for a radius of 2.
        EXPECT_NEAR(pixels(soft, 130), 24 * radius, 6 * radius) << radius;  // as of a bell that wide
    }
}

TEST(TextureCacheTest, PicturesAreDrawnAnewOnlyWhenTheyMust) {
    struct Counted : Picture {
        mutable int times = 0;
        Pixels Rasterise(float pixelsPerUnit) const override { return ++times, Picture::Rasterise(pixelsPerUnit); }
    } first, second, third;
    TextureCache cache(true, 100 * 100 * 4);  // room for one
    for (int frame = 0; frame < 3; ++frame) {
        cache.BeginFrame();
        // The wanted size grows a little in each frame, from 0.9 to 0.94, which must not cause a
        // new drawing. Both pictures are used in every frame, so both stay although there is room
        // for only one.
        for (const Counted* picture : {&first, &second})
            cache.Of(*picture, 0.9f + 0.02f * static_cast<float>(frame), false);
    }
    EXPECT_EQ(first.times + second.times, 2);  // what is shown stays

    cache.BeginFrame();
    EXPECT_EQ(cache.Of(first, 2, false).Width(), 200);
    // One redrawing for a better size was already spent on the first picture in this frame, so the
    // old 100 pixels are stretched until the next.
    EXPECT_EQ(cache.Of(second, 2, false).Width(), 100);  // waits for its turn
    EXPECT_EQ(cache.Of(third, 2, false).Width(), 200);   // has nothing to stand in
    cache.BeginFrame();
    EXPECT_EQ(cache.Of(second, 2, false).Width(), 200);
    cache.BeginFrame();
    cache.Of(third, 2, false);
    // It was not asked for in the frame before and there is no room to spare, so it was dropped
    // and has to be drawn again.
    EXPECT_EQ(third.times, 2);

    third.shapes.emplace_back().circle = {0, 0, 30};
    third.shapes[0].soft = 10;
    // The picture is 100 units wide, which at 20 pixels a unit would make 2000.
    EXPECT_LT(cache.Of(third, 20, false).Width(), 300);  // a blur needs few pixels
}

}  // namespace
