/*
 * Checks how the game passes from scene to scene: fades, two kinds of loading screen, the cutscene
 * and the comic before a mission. The fixture accepts the consent and plays up to CutScene01, and
 * tests that need the map go on from there. They ask for a change, play frames and look at the
 * current scene's name, so a change that is ignored or overtaken shows in which scene comes next.
 */
#include "engine/content/Content.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/TipData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/startup/scenes/ComicController.h"
#include "game/startup/scenes/SceneChanger.h"
#include "game/startup/scenes/ScenePreloader.h"
#include "tests/kit/WholeGame.h"

using namespace engine;
using namespace GVLEngine;

namespace {

class SceneChange : public WholeGame {
protected:
    SceneChange() {
        AcceptConsent();
        PlayUntilScene("CutScene01");
    }
    void GoToTheMap() {
        FadeToScene("LocationStage", true);
        PlayUntilScene("LocationStage");
    }
};

TEST_F(SceneChange, TheLoadingScreenTakesTwoSecondsAlsoOutOfAPause) {
    Time::SetScale(0);
    FadeToScene("Intro", false);
    // Gives the first change time to get under way, so that the second one has something to
    // replace.
    Frames(5);
    FadeToScene("LocationStage", true);  // the later one wins
    PlayUntil([] { return Scenes::CurrentName() != "CutScene01"; }, "the scene is left", 1);
    ASSERT_EQ(Scenes::CurrentName(), "IntenseLoadingScene");
    const auto screen = IntenseScenePreloader::SharedInstance;
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_TRUE(Data::Contains(screen->tipData->tipList, screen->tipText->text));
    EXPECT_EQ(screen->loaderStatusText->text, "Loading the Grimvale...");
    // The bar is half full after 1 of 2 s. At 1.9 s the loader is still up, at 2.1 s it is gone.
    Play(1);
    ExpectScreenFits();
    EXPECT_NEAR(screen->loaderBar->LocalScale().x, 0.5f, 0.02f);
    Play(0.9f);
    EXPECT_TRUE(screen->loader->IsActive());
    Play(0.2f);
    EXPECT_FALSE(screen->loader->IsActive());
    PlayUntilScene("LocationStage");
}

TEST_F(SceneChange, AChangeIsNotCutShortByTheSceneThatItLeaves) {
    Play(1.5f);
    FadeToScene("LocationStage", true);
    Frames(5);
    // Neither this nor the second fade may stop the change under way: the next scene is the
    // loading screen, not Intro.
    SceneChanger::SharedInstance->FadeIn();
    FadeOutSimple(Scenes::Preload("Intro"));
    PlayUntil([] { return Scenes::CurrentName() != "CutScene01"; }, "the scene is left", 1);
    EXPECT_EQ(Scenes::CurrentName(), "IntenseLoadingScene");
}

TEST_F(SceneChange, AReplayedCutsceneEndsOnTheMap) {
    GoToTheMap();
    // Set before the cutscene begins, because the command decides that it ends on the map and not
    // in the mission.
    DataManager::SharedInstance->UserNavigationData()->cutsceneCommand = Data::CutsceneCommand::TO_LOCATION_MAP;
    FadeToScene("CutScene01", false);
    PlayUntilScene("CutScene01");
    PlayUntilScene("LocationStage");
}

TEST_F(SceneChange, TapsTurnAComicsPagesAndTheLastOneStartsTheMission) {
    GoToTheMap();
    const auto comic = MakeCopy(Content::Template("startup/Comic"))->Get<CutScene::ComicController>();
    const auto tap = [&] {
        Pointer::Press({600, 300});
        Pointer::Release({600, 300});
        Play(0.1f);
    };
    tap();
    EXPECT_TRUE(SceneObject::FindByName("Page2"));
    EXPECT_FALSE(SceneObject::FindByName("Page3"));
    tap();
    Play(0.4f);
    ExpectScreenFits(comic->object);
    EXPECT_TRUE(comic->readyToStart);
    tap();  // the mission is not on its way yet
    Play(2);
    EXPECT_EQ(Scenes::CurrentName(), "LocationStage");
    // The fourth tap starts the mission; the third changed nothing for 2 s although readyToStart
    // was already true.
    tap();
    PlayUntilScene(Save().playerData->missionDataToLoad->sceneName);
}

TEST_F(SceneChange, TheOtherLoadingScreenWaitsForItsButton) {
    GoToTheMap();
    SceneChanger::SharedInstance->SetLoadableSceneName("CutScene01");
    const auto screen = SceneObject::Make("Screen")->Add<ScenePreloader>();
    screen->loaderStatusText = SceneObject::Make("Status")->Add<Text>();
    screen->loaderBar = SceneObject::Make("Bar");
    screen->button = SceneObject::Make("Continue");
    Play(1);
    // At 1 s the bar stands at 0.7 without the button; at 4 s the button is there, yet the scene
    // changes only after HideLoader.
    EXPECT_FLOAT_EQ(screen->loaderBar->LocalScale().x, 0.7f);
    EXPECT_FALSE(screen->button->IsActiveSelf());
    Play(3);
    EXPECT_TRUE(screen->button->IsActiveSelf());
    EXPECT_EQ(Scenes::CurrentName(), "LocationStage");
    screen->HideLoader();
    PlayUntilScene("CutScene01");
}

}  // namespace
