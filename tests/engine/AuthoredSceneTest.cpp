/*
 * Plays a scene that is made of JSON files alone, with Wanderer and Purse as the components they
 * name. The order counts: the files are written, loaded and served as scenes, and checked for
 * problems before Camp is loaded.
 */
#include "engine/content/Content.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

class Wanderer : public Component {
public:
    Vector2 goal;

    void OnEnable() override { StartRoutine(Wander()); }
    Routine Wander() {
        while (Vector2(object->Position()) != goal) {
            // The step is the frame's time, one unit a second, so after 0.5 s the hero is near
            // 0.5.
            object->SetPosition(MoveTowards(object->Position(), goal, Time::Frame()));
            co_await NextFrame();
        }
    }
    DESCRIBED
};
FIELDS(Wanderer, goal)

class Purse : public Component {
public:
    Ref<Text> coinCount;
    Ref<SceneObject> coinTemplate;

    // The tag comes from Coin.json, which makes the text "One Coin".
    void ThrowCoin() { coinCount->text = "One " + MakeCopy(coinTemplate)->Tag(); }
    DESCRIBED
};
FIELDS(Purse, coinCount, coinTemplate)
OPERATIONS(Purse, ThrowCoin)

// A scene of content files alone: a routine moves the hero, a button of a window throws coins.
TEST_F(Game, AnAuthoredSceneRuns) {
    const Folder content;
    content.Write("settings.json", R"({"firstScene": "Camp", "tags": ["Coin"], "sortingLayers": ["Default"]})");
    content.Write("templates/Coin.json", R"({"tag": "Coin"})");
    // "#Count" is the child of that name and "#" the purse itself, whose operation the button
    // calls.
    content.Write("templates/Purse.json", R"({
        "components": [{"Purse": {"coinCount": "#Count", "coinTemplate": "Coin"}}],
        "children": [{"name": "Count", "components": ["Text"]},
                     {"name": "Throw", "components": [{"Button": {"onClick": [{"target": "#", "call": "ThrowCoin"}]}}]}]})");
    content.Write("scenes/Camp.json", R"({"objects": [
        {"name": "Camera", "components": ["Camera"]},
        {"name": "Hero", "components": [{"Wanderer": {"goal": [3, 0]}}]},
        {"name": "Canvas", "components": ["Canvas"], "children": [{"name": "Window", "template": "Purse"}]}]})");
    Content::Load(content.Path());
    Content::ServeScenes();
    EXPECT_EQ(Content::Problems(), std::vector<std::string>());
    Scenes::Load("Camp");
    Play(0.5f);
    EXPECT_NEAR(SceneObject::FindByName("Hero")->Position().x, 0.5f, 0.05f);

    const Ref<SceneObject> window = SceneObject::FindByName("Window");
    Tap("Throw");
    EXPECT_EQ(window->Get<Purse>()->coinCount->text, "One Coin");
    // The content is global and would outlive this test.
    Content::Clear();
}

}  // namespace
