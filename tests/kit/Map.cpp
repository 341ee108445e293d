/*
 * Plays the map as a player would: goes there, clears away what pops up, and works pins, lists,
 * tutorials and comics by touches. HaveLearnedEverything, HaveStars and Win change the saved
 * records directly, and Arrive then loads the scene that shows the result. Touches go through the
 * pointer in screen pixels, so places in the world are first converted by the main camera. Waits
 * and drags let frames pass, as the map needs time to respond.
 */
#include "tests/kit/Map.h"

#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/battle/scripting/outcome/Unlocks.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/daily/DoubleRewardEventPopupWindow.h"
#include "game/meta/missions/LocationManager.h"
#include "game/meta/rewards/NewStuffUnlocksUI.h"
#include "game/startup/scenes/SceneChanger.h"
#include "game/startup/ui/tutorial/HandCursor.h"
#include "tests/kit/Interface.h"

using namespace engine;
using namespace GVLEngine;
using LocationStage::Events::LocationUIManager;
using LocationStage::UnlockEvents::NewStuffUnlocksUI;

LocationUIManager& Map::Shell() { return *LocationUIManager::SharedInstance; }

void Map::HaveLearnedEverything() {
    for (const auto& phase : Save().globalLearningData->saveables.learningPhases) phase->hasLearned = true;
    Save().SaveGlobalLearningDataToFirestore();
}

// Fills the missions in story order with up to 3 stars each: 7 stars become 3, 3, 1 and then 0 for
// the rest, which also clears older results. The seven missions hold 21 at most.
void Map::HaveStars(int stars) {
    for (const std::string mission :
         {"DayOne", "CrazyWorld", "OnTheRoad", "DesertedStreets", "Nightfall", "HotSituation", "LastFerry"}) {
        auto& saved = Record("campaign/" + mission)->saveables;
        // Evaluated from the right: both fields get the share, which is then taken off what is
        // left.
        stars -= saved.starsEarned = saved.starsEarnedLatest = std::min(stars, 3);
    }
}

void Map::Win(const std::string& name, int stars) {
    const Ref<Data::MissionData> mission = Record(name);
    // A story episode gets its stars in the latest result only, with starsEarned left alone; other
    // missions know just done or not done.
    if (mission->missionType == Data::MissionType::STORY_EPISODE_MISSION) mission->saveables.starsEarnedLatest = stars;
    else mission->saveables.isCompleted = true;
    PlayState::Management::GUI::MissionEndUI::GrantUnlocks(mission, true);
}

std::vector<std::string> Map::Arrive() {
    FadeToScene("LocationStage", true);
    // A test may already be on the map, where the wait for the scene's name could end on the old
    // one. The old shell has to go first.
    PlayUntil([] { return !LocationUIManager::SharedInstance; }, "the map is left");
    PlayUntilScene("LocationStage");
    return WaitUntilUsable();
}

std::vector<std::string> Map::WaitUntilUsable() {
    std::vector<std::string> unlocked;
    // The condition does work of its own: at each look it closes the window that can be closed,
    // and it holds once no unlock window is there and the shell is ready.
    PlayUntil(
        [&] {
            const Ref<NewStuffUnlocksUI> window = NewStuffUnlocksUI::SharedInstance;
            if (window && window->contentGO && ReachFor("Continue", window->object).hindrance.empty()) {
                // Read before the tap that closes the window.
                unlocked.push_back(window->nameTxt->text);
                Play(0.5f);
                Picture("Unlock " + unlocked.back());
                ExpectScreenFits(window->object);
                Tap("Continue", window->object);
            }
            // It comes on three days of the week.
            const auto popup = Business::Marketing::DoubleRewardEventPopupWindow::SharedInstance;
            if (popup && ReachFor("Okay", popup->object).hindrance.empty()) Tap("Okay", popup->object);
            return !window && Shell().isReady;
        },
        "the map is usable");
    Frames(2);
    return unlocked;
}

void Map::CloseLayer() {
    Play(0.3f);
    Ref<SceneObject> front;
    // Several layers can be open, and the last button in the search counts as the front one. The
    // tap is then limited to its parent, as the name alone would not tell them apart.
    for (const Ref<Button> button : Find("Screen")->GetAllInChildren<Button>(true))
        if (button->object->Name() == "CloseButton") front = button->object;
    Tap("CloseButton", front->Parent());
    Frames(2);
    WaitUntilUsable();
}

void Map::TapPin(const std::string& name) {
    const Vector2 place = LocationStage::Map::LocationManager::SharedInstance->pinsGO->FindChild(name)->Position();
    // From the pin to the middle of the screen, worked out anew after each drag. If the map
    // follows the finger exactly, a pin 600 pixels away takes two drags, 600 to 350 to 100, which
    // is within 150.
    const auto way = [&] { return Screen::Size() / 2 - Camera::Main()->WorldToScreen(place); };
    for (int drags = 0; drags < 8 && way().Length() > 150; ++drags) DragAndHold(Screen::Size() / 2, way().Clamped(250));
    TapAt(place + Vector2{0, 0.3f});
    Play(0.3f);
}

void Map::ScrollAndTap(Ref<SceneObject> control) {
    const auto onScreen = [](Ref<SceneObject> object) { return Camera::Main()->WorldToScreen(object->Position()); };
    const Ref<SceneObject> list = control->GetInParents<ScrollView>()->object;
    // Pulls the control towards the list's own position, at most 250 pixels at a time, and stops
    // as soon as a finger could work it.
    for (int drags = 0; drags < 40 && !ReachFor(control).hindrance.empty(); ++drags)
        DragAndHold(onScreen(list), (onScreen(list) - onScreen(control)).Clamped(250));
    player.TapButton(control);
}

void Map::FollowHand() {
    const auto hand = [] { return Shell().tutorialEventsGO->GetInChildren<Utils::HandCursor>(true); };
    // Waits for the shell as well, since a hand may show before the map is ready for the tap.
    PlayUntil([&] { return hand() && Shell().isReady; }, "a hand points at something", 10);
    Play(0.5f);
    Picture("Hand " + hand()->object->Parent()->Name());
    TapAt(hand()->object->Position());
    Frames(3);
}

void Map::TapAnywhere() { TapAt(Camera::Main()->object->Position()); }

void Map::TapAt(Vector2 worldPoint) {
    Pointer::Press(Camera::Main()->WorldToScreen(worldPoint));
    Frames();
    // Lets go where the pointer is, not at the world point converted again: if the camera moved
    // during the frame, that would turn the tap into a drag.
    Pointer::Release(Pointer::ScreenPosition());
    Frames();
}

// Moves in five equal steps, one a frame, so a drag of 250 pixels goes 50 at a time. The finger
// then rests before it lets go.
void Map::DragAndHold(Vector2 screenPoint, Vector2 by) {
    Pointer::Press(screenPoint);
    for (int step = 1; step <= 5; ++step) {
        Frames();
        Pointer::Move(screenPoint + by * (static_cast<float>(step) / 5));
    }
    Play(0.3f);
    Pointer::Release(screenPoint + by);
    Play(0.3f);
}

void Map::ReadComic(const std::string& scene) {
    PlayUntilScene(scene);
    for (int page = 0; page < 3; ++page) {
        Play(1);
        if (page == 2) Picture("Comic");
        ExpectScreenFits();
        // The tap after the third page leaves the comic.
        TapAnywhere();
    }
}
