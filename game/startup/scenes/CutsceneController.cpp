/*
 * Starts preloading the next scene a moment after the first frame, while events of the clip show
 * and hide one speech bubble. The preload stays in operation until the clip's finish event hands
 * it to the scene changer, to be released behind a fade.
 */
#include "game/startup/scenes/CutsceneController.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/startup/scenes/SceneChanger.h"
#include "game/startup/ui/DialogueSpeechBubble.h"

namespace GVLEngine::CutScene {

FIELDS(CutsceneController, speechBubbleList, speechTransformList)
EVENTS(CutsceneController, StartSpeechBubble, HideSpeechBubble, FinishCutscene)

void CutsceneController::OnFirstFrame() {
    FadeInIfLoadedDirectly();
    CallAfter(1, [this] { Preload(); });
}

void CutsceneController::Preload() {
    Time::SetScale(1);
    const auto data = DataManager::SharedInstance;
    // The map command wins over a pending mission; with neither, operation stays empty.
    if (data->UserNavigationData()->cutsceneCommand == Data::CutsceneCommand::TO_LOCATION_MAP)
        operation = engine::Scenes::Preload("LocationStage");
    else if (const auto mission = data->PlayerData()->missionDataToLoad)
        operation = engine::Scenes::Preload(mission->sceneName);
}

void CutsceneController::StartSpeechBubble(ClipEvent event) {
    const Ref<DialogueSpeechBubble> bubble = speechBubbleList.at(0);
    bubble->object->SetActive(true);
    // The event's number is the index of the speaker, 0 for the first; at() throws when it lies
    // outside the list.
    bubble->SetSpeechBubble(event.text, speechTransformList.at(static_cast<std::size_t>(event.number)));
}

void CutsceneController::HideSpeechBubble() { speechBubbleList.at(0)->object->SetActive(false); }

void CutsceneController::FinishCutscene() {
    Log::Message("FinishCutscene()");
    FadeOutSimple(operation);
}

}  // namespace GVLEngine::CutScene
