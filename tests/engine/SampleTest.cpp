#include "engine/content/Content.h"
#include "engine/ui/Text.h"
#include "game/tools/sample/SampleWindow.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

// A scene of content files alone: a routine moves the hero, a window made by convention throws pooled coins.
TEST_F(Game, TheSampleSceneRuns) {
    Content::Load("content");
    Content::ServeScenes();
    EXPECT_EQ(Content::Check(), std::vector<std::string>());
    Scenes::Load("Sample");
    Frames();
    const Vector3 start = SceneObject::FindByName("Hero")->Position();
    Play(0.5f);
    EXPECT_GT(Distance(start, SceneObject::FindByName("Hero")->Position()), 0.3f);

    Ref<SceneObject> window = SceneObject::FindByName("Camp");
    Tap(window->FindChild("ThrowCoins"));
    EXPECT_EQ(window->Get<GVLEngine::Sample::SampleWindow>()->coinCount->text, "5 coins");
}

}  // namespace
