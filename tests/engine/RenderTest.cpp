/*
 * Checks what is really drawn: a test builds a small scene, saves a picture of it to a file and
 * compares the colours at chosen places of the world with a string of letters. RenderTest sets up
 * the camera, MakeBox makes coloured boxes, and Look does the saving and reading. Sampler lets a
 * test call the Painter directly, and Watcher notes when its object comes into view or leaves it.
 * Changes made between two calls of Look show in the second.
 */
#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawingGroup.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/PaintedTexture.h"
#include "engine/render/Painter.h"
#include "engine/render/Picture.h"
#include "engine/render/PictureFile.h"
#include "engine/render/Renderer.h"
#include "engine/render/ScreenEffect.h"
#include "engine/render/ShapeRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/TextRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/Scrollbar.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/TextInput.h"
#include "engine/ui/controls/Toggle.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

#include <SDL2/SDL_image.h>

#include <fstream>

using namespace engine;

namespace {

class Watcher : public Component {
public:
    std::string told;
    void OnSeen() override { told += "seen "; }
    void OnUnseen() override { told += "unseen "; }
    DESCRIBED
};
FIELDS(Watcher)

class RenderTest : public Game {
protected:
    Ref<Camera> camera;

    RenderTest() {
        Screen::SetSize({160, 80});
        Ref<SceneObject> object = SceneObject::Make("camera");
        object->SetPosition({0, 0, -10});
        camera = object->Add<Camera>();
        // Half the height of the view: 8 units fill the 80 pixels, so a unit is 10 pixels, and the
        // view reaches from -8 to 8 across and from -4 to 4 upwards.
        camera->orthographicSize = 4;
        camera->background = {0, 0, 0, 1};
    }
    static Ref<ShapeRenderer> MakeBox(Colour colour, Vector2 place, Vector2 size = {2, 2}) {
        Ref<SceneObject> object = SceneObject::Make("box");
        object->SetPosition(place);
        Ref<ShapeRenderer> box = object->Add<ShapeRenderer>();
        box->fillColour = colour;
        box->size = size;
        return box;
    }
    // The colours of a saved picture at places of the world: "r", "g", "b", "w", "k" (black) or "?".
    std::string Look(std::initializer_list<Vector2> places) {
        // Places have to lie inside the view, since the pixel is read without a check: x = 8 would
        // already be column 160, one past the end of the row.
        const std::string file = folder.Path("look.png");
        EXPECT_TRUE(Renderer::Current().SavePicture(file));
        SDL_Surface* loaded = IMG_Load(file.c_str());
        // In this format the bytes of a pixel are red, green, blue and alpha in this order on any
        // machine, which the reading below counts on.
        SDL_Surface* saved = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
        SDL_FreeSurface(loaded);
        std::string colours;
        for (const Vector2 place : places) {
            // Screen points count from the bottom, the rows of the surface from the top. The
            // world's {0, 0} is the point {80, 40}, hence row 80 - 1 - 40 = 39 and column 80.
            const Vector2 point = camera->WorldToScreen(place);
            const auto* pixel = static_cast<const Uint8*>(saved->pixels) +
                                (saved->h - 1 - static_cast<int>(point.y)) * saved->pitch +
                                static_cast<int>(point.x) * 4;
            // Red counts 1, green 2 and blue 4, and the sum picks the letter: pure green gives 2
            // and so "g", all three give 7 and so "w".
            const int bits = (pixel[0] > 200) | (pixel[1] > 200) << 1 | (pixel[2] > 200) << 2;
            // Without a bright channel the pixel is black only if it is dark altogether. White at
            // half strength, about 128 in each channel, adds up to far more than 90 and gives "?".
            colours += bits == 0 && pixel[0] + pixel[1] + pixel[2] > 90 ? '?' : "krg?b??w"[bits];
        }
        SDL_FreeSurface(saved);
        return colours;
    }
    Folder folder;
};

constexpr Colour red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1}, white{1, 1, 1, 1};

TEST_F(RenderTest, TheCameraMapsScreenAndWorld) {
    camera->object->SetPosition({10, 5, -10});
    // The camera is at the middle of its view: 10 - 8 = 2 and 5 - 4 = 1 are the lower left corner.
    EXPECT_EQ(camera->View(), (Rect{2, 1, 16, 8}));
    EXPECT_EQ(camera->ScreenToWorld({0, 0}), (Vector2{2, 1}));
    EXPECT_EQ(camera->ScreenToWorld({160, 40}), (Vector2{18, 5}));
    EXPECT_EQ(camera->WorldToScreen({18, 5}), (Vector2{160, 40}));
    // The viewport runs from 0 to 1 both ways, and z is the distance in front of the camera: 0 -
    // -10 = 10. What lies behind it, as at -11 in the next check, gets a negative z.
    EXPECT_EQ(camera->WorldToViewport({10, 9, 0}), (Vector3{0.5f, 1, 10}));
    EXPECT_LT(camera->WorldToViewport({10, 9, -11}).z, 0);
    EXPECT_EQ(Camera::Main(), camera);
}

TEST_F(RenderTest, ObjectsLearnWhetherTheyAreSeen) {
    Ref<ShapeRenderer> box = MakeBox(red, {0, 0});
    Ref<Watcher> watcher = box->object->Add<Watcher>();
    // Two renderers on one object must not tell the Watcher twice: it hears of the first that
    // comes into view and of the last that leaves.
    Ref<ShapeRenderer> second = box->object->Add<ShapeRenderer>();
    Frames(2);
    EXPECT_EQ(watcher->told, "seen ");
    box->SetEnabled(false);  // the other one still shows
    Frames();
    EXPECT_EQ(watcher->told, "seen ");
    // The view ends at x = 8, so a box around 20 is outside until the camera follows it.
    box->object->SetPosition({20, 0});
    Frames();
    EXPECT_EQ(watcher->told, "seen unseen ");
    EXPECT_FALSE(second->IsSeen());
    camera->object->SetPosition({20, 0, -10});
    Frames();
    EXPECT_EQ(watcher->told, "seen unseen seen ");
    Layers::SetNames({"Default", "Hidden"});
    // The index of "Hidden" in the names just set. The camera's list goes by the name, and a
    // hidden layer counts as unseen although the box is still in the view.
    box->object->layer = 1;
    camera->hiddenLayers = {"Hidden"};
    Frames();
    EXPECT_EQ(watcher->told, "seen unseen seen unseen ");
    // The names are set through a static call and belong to no scene, so they are put back for the
    // tests that follow.
    Layers::SetNames({"Default"});
}

TEST_F(RenderTest, WhatLiesInFrontCoversTheRest) {
    SortingLayers::SetNames({"Ground", "Units"});
    Ref<ShapeRenderer> first = MakeBox(red, {0, 0}), second = MakeBox(green, {0, -0.5f});
    // Red spans -1 to 1 in height and green -1.5 to 0.5. Where both lie, the later one is in
    // front; at 0.8 there is only red.
    EXPECT_EQ(Look({{0, 0}, {0, 0.8f}, {5, 0}}), "grk");
    first->SetEnabled(false);  // the older one stays behind, whenever it was switched on
    first->SetEnabled(true);
    EXPECT_EQ(Look({{0, 0}}), "g");
    second->sortingOrder = -300;
    EXPECT_EQ(Look({{0, 0}}), "r");
    second->sortingOrder = 0;
    first->sortingOrder = 1;
    EXPECT_EQ(Look({{0, 0}}), "r");
    // The layer counts before the order: green wins although its order is 0 and red's is 1.
    second->sortingLayer = "Units";
    EXPECT_EQ(Look({{0, 0}}), "g");
    second->sortingLayer = "";
    first->sortingOrder = 0;
    first->sortByY = second->sortByY = true;
    // With sortByY the lower one is in front, even by as little as 0.001. At equal heights the
    // newer one, green, stays in front.
    const std::tuple<float, float, const char*> heights[] = {
        {0, 0.5f, "r"}, {0.5f, -0.5f, "g"}, {-0.501f, -0.5f, "r"}, {0.5f, 0.501f, "r"}, {0.5f, 0.5f, "g"}};
    for (const auto& [ofFirst, ofSecond, seen] : heights) {
        first->object->SetPosition({0, ofFirst});
        second->object->SetPosition({0, ofSecond});
        EXPECT_EQ(Look({{0, 0}}), seen) << ofFirst << ' ' << ofSecond;
    }
    SortingLayers::SetNames({"Default"});
}

TEST_F(RenderTest, ThePartsOfAGroupLieInTheirOwnOrderAtItsPlace) {
    const Ref<DrawingGroup> group = SceneObject::Make("group")->Add<DrawingGroup>();
    const Ref<ShapeRenderer> stand = MakeBox(red, {0, 0}), gun = MakeBox(green, {0, 0.8f}), other = MakeBox(blue, {});
    for (const Ref<ShapeRenderer> part : {stand, gun}) part->object->SetParent(group->object);
    // Within the group the parts' own sortByY must not count, or the gun at 0.8 would lie behind
    // the stand at 0.
    group->sortByY = stand->sortByY = gun->sortByY = other->sortByY = true;
    other->object->SetPosition({0, 0.4f});
    // The group sorts as one thing at its height 0. It covers the blue box at 0.4, and so does the
    // gun, though alone at 0.8 it would lie behind.
    EXPECT_EQ(Look({{0, 0.4f}, {0, -0.5f}}), "gr");
    other->object->SetPosition({0, -0.1f});
    // At -0.1 the blue box is lower than the group and covers both of its parts.
    EXPECT_EQ(Look({{0, 0.4f}}), "b");
}

TEST_F(RenderTest, APaintedTextureStartsAtTheBottom) {
    Ref<PaintedTexture> map = SceneObject::Make("map")->Add<PaintedTexture>();
    map->size = {4, 4};
    // The first row is the bottom one: red and green below, blue and white above. Each colour
    // fills a quarter of the 4 by 4 texture.
    const Colour colours[] = {red, green, blue, white};
    map->Paint(2, 2, colours);
    EXPECT_EQ(Look({{-1.5f, -1.5f}, {1.5f, -1.5f}, {-1.5f, 1.5f}, {1.5f, 1.5f}}), "rgbw");
    const Colour others[] = {white, white, white, red};
    map->Paint(2, 2, others);
    EXPECT_EQ(Look({{-1.5f, -1.5f}, {1.5f, 1.5f}}), "wr");
    // 3 by 2 needs six colours, and the array has four.
    EXPECT_THROW(map->Paint(3, 2, colours), std::invalid_argument);
}

// Half red, half green, with a blue detail that ends at the red half's edge.
Picture MakePicture() {
    Picture picture;
    picture.area = {-100, -100, 200, 200};
    picture.outline = 0;
    PictureShape right, left, detail;
    right.box = {0, -100, 100, 200};
    right.colour = green;
    left.box = {-100, -100, 100, 200};
    left.colour = red;
    detail.box = {-50, -100, 100, 50};
    detail.colour = blue;
    // Keeps the detail within the shape before it, the red half. Its box runs from -50 to 50, but
    // it shows only as far as 0, so the order of the shapes matters here.
    detail.inside = true;
    picture.shapes = {right, left, detail};
    return picture;
}

TEST_F(RenderTest, ASpriteShowsItsPicture) {
    const Picture picture = MakePicture();
    Ref<SpriteRenderer> sprite = SceneObject::Make("sprite")->Add<SpriteRenderer>();
    sprite->picture = const_cast<Picture*>(&picture);
    // A hundred units of the picture are one of the world, so it covers -1 to 1. The third and
    // fourth places lie in the detail's box, on either side of the red half's edge; the last is
    // outside the picture.
    const std::initializer_list<Vector2> places{
        {-0.5f, 0.5f}, {0.5f, 0.5f}, {-0.25f, -0.75f}, {0.25f, -0.75f}, {1.5f, 0}};
    EXPECT_EQ(Look(places), "rgbgk");
    sprite->flipX = true;
    // Mirrored, the left half is green, and the detail shows at 0.25 instead of -0.25.
    EXPECT_EQ(Look(places), "grgbk");
    sprite->flashColour = white;
    // At 1 the flash replaces the colours altogether. It still obeys the sprite's alpha, as the
    // last check shows.
    sprite->flashAmount = 1;
    EXPECT_EQ(Look(places), "wwwwk");
    sprite->colour.a = 0;
    EXPECT_EQ(Look(places), "kkkkk");
}

TEST_F(RenderTest, AFlashLeavesTheInkDark) {
    Picture picture = MakePicture();
    // The first shape is the right half. The flash turns the red half blue but must leave this one
    // as dark as it was.
    picture.shapes[0].colour = ink;
    Ref<SpriteRenderer> sprite = SceneObject::Make("sprite")->Add<SpriteRenderer>();
    sprite->picture = &picture;
    sprite->flashColour = blue;
    sprite->flashAmount = 1;
    EXPECT_EQ(Look({{-0.5f, 0.5f}, {0.5f, 0.5f}}), "bk");
}

TEST_F(RenderTest, APictureShowsAPartOfAnother) {
    Picture whole = MakePicture(), part;
    part.base = &whole;
    // The area is in the coordinates of the base and isn't centred on the sprite, so the part
    // shows from 0 to 0.5 of the world both ways.
    part.area = {0, 0, 50, 50};
    part.outline = 0;
    part.shapes = {whole.shapes[1]};  // what it adds lies to the left of the part, but for a spot
    // The box now runs from -100 to 10, which leaves a red strip from 0 to 0.1 within the area.
    // The rest of it must be cut off, as at -0.2.
    part.shapes[0].box.width = 110;
    Ref<SpriteRenderer> sprite = SceneObject::Make("sprite")->Add<SpriteRenderer>();
    sprite->picture = &part;
    EXPECT_EQ(Look({{0.05f, 0.25f}, {0.3f, 0.25f}, {-0.2f, 0.25f}, {0.7f, 0.25f}}), "rgkk");
}

TEST_F(RenderTest, PicturesThatCantBeDrawnAreReported) {
    folder.Write("pictures/Bad.json",
                 R"({"Picture": {"area": [0, 0, 0, 5], "shapes": [{"circle": [1, 2]}, {"colour": "#ffffff"}]}})");
    // Third rests on Second, which itself rests on Bad. A base may not have a base of its own.
    folder.Write("pictures/Third.json",
                 R"([{"Picture": {"base": "Second"}}, {"Picture": {"$name": "Second", "base": "Bad"}}])");
    Content::Load(folder.Path());
    // The problems are kept in a vector of the test's own before the content is cleared. The check
    // lets others be reported besides these four.
    const std::vector<std::string> problems = Content::Check();
    Content::Clear();
    EXPECT_THAT(problems, testing::IsSupersetOf({testing::HasSubstr("pictures/Bad: the area has no size"),
                                                 testing::HasSubstr("shapes[0].circle"),
                                                 testing::HasSubstr("shapes[1]: is neither"),
                                                 testing::HasSubstr("pictures/Third: the base of a base")}));
}

// What interfaces need: parts of a picture, and areas that nothing leaves.
class Sampler : public Drawable {
public:
    // Has to be set before the next picture is drawn, as calling an empty function throws.
    std::function<void(Painter&)> draw;
    void Draw(Painter& painter) override { draw(painter); }
    // Lies in the view so that Draw is called. It does not limit the drawing: the tests below
    // paint well beyond it.
    Rect Bounds() const override { return {-1, -1, 2, 2}; }
    DESCRIBED
};
DERIVED_FIELDS(Sampler, Drawable)

TEST_F(RenderTest, PicturesFillAndClip) {
    const Picture picture = MakePicture();
    Ref<Sampler> sampler = SceneObject::Make("sampler")->Add<Sampler>();
    struct Case {
        FillFrom from;
        float fill;
        const char* seen;
    };
    // The picture spans -2 to 2. Filled to 0.4 from the left it ends at -0.4, which leaves only
    // the first place. Clockwise starts at the top: 0.2 is 72 degrees, which takes in the second
    // place at about 34 but not the third at about 121.
    const Case cases[] = {{FillFrom::Left, 0.4f, "rkk"},      {FillFrom::Right, 0.4f, "kgg"},
                          {FillFrom::Top, 0.4f, "rgk"},       {FillFrom::Bottom, 0.4f, "kkg"},
                          {FillFrom::Clockwise, 0.2f, "kgk"}, {FillFrom::Clockwise, 0.5f, "kgg"}};
    for (const Case& one : cases) {
        sampler->draw = [&](Painter& painter) {
            PictureStyle style;
            style.fillFrom = one.from;
            style.fill = one.fill;
            painter.DrawPicture(picture, {-2, -2, 4, 4}, style);
        };
        EXPECT_EQ(Look({{-1, 1.5f}, {1, 1.5f}, {1.5f, -0.9f}}), one.seen)
            << static_cast<int>(one.from) << ' ' << one.fill;
    }
    sampler->draw = [&](Painter& painter) {
        painter.PushClip({-2, -2, 4, 2});
        // Clips narrow each other: what is left of both is 0 to 2 across and -2 to 0 upwards, so
        // red shows at {1, -1} but not at {1, 1}.
        painter.PushClip({0, -2, 4, 4});
        painter.DrawBox({-4, -4, 8, 8}, 0, red);
        painter.PopClip();
        // After one pop the first clip holds again, and green shows from -2 to -1 below 0. After
        // the second pop blue is free to show at 5.5.
        painter.DrawBox({-4, -4, 3, 8}, 0, green);
        painter.PopClip();
        painter.DrawBox({5, -4, 1, 8}, 0, blue);
    };
    EXPECT_EQ(Look({{1, -1}, {-0.5f, -1}, {1, 1}, {-1.5f, -1}, {-1.5f, 1}, {5.5f, 1}}), "rkkgkb");
}

TEST_F(RenderTest, ALineFollowsItsObjectOnlyOnRequestAndAPolygonLeavesItsDentFree) {
    const Ref<LineRenderer> line = SceneObject::Make("line")->Add<LineRenderer>();
    line->object->SetPosition({0, 2});
    line->points = {{-7, 0}, {-3, 0}};
    line->startWidth = line->endWidth = 1;
    line->startColour = line->endColour = red;
    // By default the points are places of the world, and the object's height of 2 changes nothing.
    // Without inWorld they are added to its position.
    EXPECT_EQ(Look({{-5, 0}, {-5, 2}}), "rk");
    line->inWorld = false;
    EXPECT_EQ(Look({{-5, 0}, {-5, 2}}), "kr");

    SceneObject::Make("sampler")->Add<Sampler>()->draw = [](Painter& painter) {
        // The second corner is pulled inwards. {2, 0} lies in the dent and must stay black, while
        // the places at 2.5 lie in the two arms, between 0.5 and 1.75 from the middle line.
        const Vector2 arrow[] = {{0, 3}, {3, 0}, {0, -3}, {6, 0}};
        painter.DrawPolygon(arrow, green);
    };
    EXPECT_EQ(Look({{2, 0}, {4, 0}, {2.5f, 1.2f}, {2.5f, -1.2f}}), "kggg");
}

TEST_F(RenderTest, AScreenEffectTintsAllOfThePictureOrItsEdgesByItsWeight) {
    const Ref<ScreenEffect> effect = SceneObject::Make("effect")->Add<ScreenEffect>();
    // Far outside the view, since the place of an effect must not matter.
    effect->object->SetPosition({100, 0});
    effect->edgeColour = red;
    // The middle stays black, and two places 2 pixels from opposite corners are red.
    EXPECT_EQ(Look({{0, 0}, {7.8f, 3.8f}, {-7.8f, -3.8f}}), "krr");
    effect->colour = blue;
    EXPECT_EQ(Look({{0, 0}}), "b");
    effect->weight = 0;
    EXPECT_EQ(Look({{0, 0}, {7.8f, 3.8f}}), "kk");
}

TEST_F(RenderTest, ControlsWithoutATemplateShowTheirValue) {
    Screen::SetSize({512, 384});
    const Ref<SceneObject> canvas = SceneObject::Make("canvas")->Add<Canvas>()->object;
    // A frame runs before the saving so that the control can take up the change. The files are
    // compared byte by byte, which works because equal pictures are saved alike.
    const auto picture = [&] {
        Frames();
        Renderer::Current().SavePicture(folder.Path("look.png"));
        std::ifstream file(folder.Path("look.png"), std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(file), {});
    };
    // The type_identity only carries the type of the control, so that the lambda can be called
    // without naming its template argument.
    const auto expectShown = [&]<class T>(std::type_identity<T>, auto change) {
        const Ref<T> control = SceneObject::Make("control", canvas)->Add<T>();
        const std::string before = picture();
        change(*control);
        // EXPECT_NE would print the bytes of both files on a failure.
        EXPECT_TRUE(picture() != before) << DescriptionOf<T>().name;
        Destroy(control->object);
    };
    expectShown(std::type_identity<Slider>(), [](Slider& it) { it.Set(0.5f); });
    expectShown(std::type_identity<Scrollbar>(), [](Scrollbar& it) { it.Set(0.5f); });
    expectShown(std::type_identity<ProgressBar>(), [](ProgressBar& it) { it.value = 0.5f; });
    expectShown(std::type_identity<Toggle>(), [](Toggle& it) { it.Set(true); });
    expectShown(std::type_identity<TextInput>(), [](TextInput& it) { it.SetText("bus"); });
    expectShown(std::type_identity<DropDown>(), [](DropDown& it) { it.options = {"Easy"}; });
}

TEST_F(RenderTest, ALargeTurnedOrMirroredPictureIsSavedWhole) {
    // The view is still 8 units high, so a unit is now 96 pixels, and the picture of 8 by 8 units
    // takes up the full height of 768.
    Screen::SetSize({1024, 768});
    const Picture picture = MakePicture();
    // The drawing holds these by reference, so changing them below changes the next picture.
    float turn = 2, mirror = 1;
    SceneObject::Make("sampler")->Add<Sampler>()->draw = [&](Painter& painter) {
        painter.In({}, turn, {mirror, 1});
        painter.DrawPicture(picture, {-4, -4, 8, 8}, {});
    };
    // The turn is slight: {-2, 3} is still on the red half, and {5, 0} is still beside the
    // picture.
    EXPECT_EQ(Look({{-2, 3}, {2, 3}, {3, -1.8f}, {5, 0}}), "rggk");
    turn = 0;
    mirror = -1;
    EXPECT_EQ(Look({{2, 3}, {-2, 3}, {-3, -1.8f}, {5, 0}}), "rggk");
}

TEST_F(RenderTest, ShapesOnACanvasLieAmongItsElements) {
    const Ref<Canvas> canvas = SceneObject::Make("canvas")->Add<Canvas>();  // 768 units for 8 of the world
    const auto add = [&](Colour colour, float x) {
        const Ref<Image> image = SceneObject::Make("image", canvas->object)->Add<Image>();
        image->colour = colour;
        image->Place()->size = {200, 200};
        image->Place()->SetAnchoredPosition({x, 0});
    };
    add(red, 0);
    const Ref<ShapeRenderer> ring = SceneObject::Make("ring", canvas->object)->Add<ShapeRenderer>();
    ring->shape = Shape::Ring;
    ring->radius = 50;
    ring->fillColour = green;
    add(blue, 100);
    // A unit of the world is 96 of the canvas. Red reaches about 1.04 to both sides, the ring
    // 0.52, and blue starts at 0. The ring was made between the two images, so it covers red at
    // -0.3 and is covered by blue at 0.3.
    EXPECT_EQ(Look({{-0.8f, 0}, {-0.3f, 0}, {0.3f, 0}, {1.5f, 0}}), "rgbb");
}

TEST_F(RenderTest, AGroupFadesEverythingBelowIt) {
    const Ref<SceneObject> canvas = SceneObject::Make("canvas")->Add<Canvas>()->object;
    const Ref<FadeGroup> group = SceneObject::Make("group", canvas)->Add<FadeGroup>();
    const auto add = [&](Ref<SceneObject> parent, float x) {
        SceneObject::Make("image", parent)->Add<Image>()->Place()->SetAnchoredPosition({x, 0});
    };
    add(group->object, -192);
    // A canvas of its own inside the group must fade with it, while the image beside the group
    // keeps its full strength.
    add(SceneObject::Make("inner", group->object)->Add<Canvas>()->object, 0);
    add(canvas, 192);
    for (const auto& [alpha, seen] : {std::pair{1.0f, "www"}, {0.5f, "??w"}, {0.0f, "kkw"}}) {
        group->alpha = alpha;
        EXPECT_EQ(Look({{-2, 0}, {0, 0}, {2, 0}}), seen);
    }
}

TEST_F(RenderTest, AnImageShowsAPictureFile) {
    const Ref<ShapeRenderer> boxes[] = {MakeBox(red, {-4, 2}, {8, 4}), MakeBox(green, {4, -2}, {8, 4})};
    ASSERT_TRUE(Renderer::Current().SavePicture(folder.Path("news.png")));
    // Switched off so that the saved picture is the only thing seen from here on.
    for (const Ref<ShapeRenderer>& box : boxes) box->object->SetActive(false);
    std::ifstream file(folder.Path("news.png"), std::ios::binary);
    const std::string bytes(std::istreambuf_iterator<char>(file), {});

    const Ref<Canvas> canvas = SceneObject::Make("canvas")->Add<Canvas>();
    const Ref<Image> image = SceneObject::Make("image", canvas->object)->Add<Image>();
    image->picture = DecodePicture(bytes);
    image->Place()->size = {192, 192};  // 2 by 1 in the world, as it keeps its shape
    // The file is red at the upper left, green at the lower right and black elsewhere. {-0.5, 0.8}
    // lies within the image's square but above the picture, which ends at 0.5.
    EXPECT_EQ(Look({{-0.5f, 0.25f}, {0.5f, 0.25f}, {0.5f, -0.25f}, {-0.5f, 0.8f}}), "rkgk");
    // Nothing at all, something that is no picture, and a picture cut off after 40 bytes must give
    // no picture instead of throwing.
    for (const std::string& bad : {std::string(), std::string("<html>"), bytes.substr(0, 40)})
        EXPECT_FALSE(DecodePicture(bad));
}

TEST_F(RenderTest, APictureFileThatAnnouncesTooManyPixelsIsNotDecoded) {
    SDL_Surface* small = SDL_CreateRGBSurfaceWithFormat(0, 8, 8, 24, SDL_PIXELFORMAT_RGB24);
    char file[2000] = {};
    ASSERT_EQ(IMG_SaveJPG_RW(small, SDL_RWFromMem(file, sizeof file), 1, 90), 0);
    SDL_FreeSurface(small);
    std::string bytes(file, sizeof file);
    EXPECT_TRUE(DecodePicture(bytes));
    // The length is given because the pattern contains zero bytes, at which a plain C string would
    // end.
    const std::size_t size = bytes.find(std::string("\0\x08\0\x08\x03", 5));  // height, width, channels
    // These are the high bytes of height and width: 0x0008 becomes 0x1008, so the file announces
    // 4104 by 4104 pixels, almost 17 million, with the data of 64.
    bytes[size] = bytes[size + 2] = 0x10;
    EXPECT_FALSE(DecodePicture(bytes));
}

TEST_F(RenderTest, TextWrapsAndIsDrawn) {
    TextStyle style;
    const Vector2 line = Painter::MeasureText("zombies ahead", style), word = Painter::MeasureText("zombies", style);
    EXPECT_GT(line.x, word.x * 1.5f);
    // The width has room for the first word only, so the text breaks at the space. A word without
    // a space is broken inside when it is too long, and an empty line counts as a line.
    EXPECT_EQ(Painter::MeasureText("zombies ahead", style, word.x + 0.1f), (Vector2{word.x, line.y * 2}));
    EXPECT_NEAR(Painter::MeasureText("zombieszombies", style, word.x + 0.1f).y, line.y * 2, 1e-4);
    EXPECT_EQ(Painter::MeasureText("a\n\nb", style).y, line.y * 3);
    // The first two bytes are not valid UTF-8, and the text must be measured all the same.
    EXPECT_GT(Painter::MeasureText("\xff\xfe é", style).x, 0);

    Ref<TextRenderer> text = SceneObject::Make("text")->Add<TextRenderer>();
    text->text = "I";
    text->size = 8;
    EXPECT_EQ(Look({{0, 0}, {0, 2.5f}, {3, 0}}), "wwk");
}

}  // namespace
