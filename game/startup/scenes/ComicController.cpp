/*
 * Leads the player through a comic by pointer presses and then into the mission. Until
 * readyToStart is set, a press turns a page; after that it fades out into the scene that Preload
 * has begun to load in the meantime.
 */
#include "game/startup/scenes/ComicController.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/PlayerManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/scenes/SceneChanger.h"

namespace GVLEngine::CutScene {

FIELDS(ComicController, comicAnimator)
EVENTS(ComicController, FinishComic)

void ComicController::OnFirstFrame() {
    FadeInIfLoadedDirectly();
    CallAfter(1, [this] { Preload(); });
}

void ComicController::OnFrame() {
    if (isMissionLoadStarted || !engine::Pointer::WentDown()) return;
    // Without a preload, because it has not begun or no mission is set, a press after the last
    // page does nothing.
    if (!readyToStart) TurnPage();
    else if (operation) StartMission();
}

void ComicController::Preload() {
    Time::SetScale(1);
    if (const auto mission = PlayerManager::SharedInstance->playerData->missionDataToLoad)
        operation = engine::Scenes::Preload(mission->sceneName);
}

void ComicController::TurnPage() {
    PlayUISound("Click");
    PlayUISound("Flip");
    // The count rises before it is sent: the first press sends 1, the second 2.
    comicAnimator->SetNumber("Next", static_cast<float>(++pagesTurned));
}

void ComicController::StartMission() {
    Log::Message("Töltés");
    // Set before the fade, so that further presses cannot start it twice.
    isMissionLoadStarted = true;
    PlayUISound("Click");
    FadeOutSimple(operation);
}

}  // namespace GVLEngine::CutScene
