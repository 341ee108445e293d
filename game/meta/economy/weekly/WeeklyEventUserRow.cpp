/*
 * Shows a leaderboard entry as place, name and score, and decides whether the layer keeps a pinned
 * copy of it. On a row with a marker, VisibleChecker measures the marker against the layer's
 * scroll rectangle, and the row reads that flag in its own OnFrame. Both look the layer up anew
 * each frame and do nothing while there is none.
 */
#include "game/meta/economy/weekly/WeeklyEventUserRow.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/meta/economy/weekly/WeeklyEventLayerBehaviour.h"

namespace GVLEngine::LocationStage {

FIELDS(WeeklyEventUserRow, positionTxt, usernameTxt, scoreTxt, bottomMarkerGO, deckViewBtnTr)
OPERATIONS(WeeklyEventUserRow, OnViewDeck)
FIELDS(VisibleChecker)

void WeeklyEventUserRow::OnFrame() {
    const Ref<WeeklyEventLayerBehaviour> layer = WeeklyEventLayerBehaviour::SharedInstance;
    // Rows without a marker stop here, so they neither pin nor unpin anything.
    if (!bottomMarkerGO || !layer) return;
    if (bottomMarkerGO->Get<VisibleChecker>()->isVisible) layer->DeleteStucked();
    else layer->TryShowStucked(positionTxt->text);
}

void WeeklyEventUserRow::Init(const std::string& positionStr, const Data::WeeklyEventPlayerData& entry) {
    // The entry is kept because OnViewDeck hands it to the layer later, when the button is
    // pressed.
    weeklyEventData = entry;
    Show(positionStr, entry.userName, entry.highScore);
}

void WeeklyEventUserRow::IngameInit(const std::string& positionStr, const Data::WeeklyEventPlayerData& entry) {
    const auto battle = PlayState::Management::MapDataManager::SharedInstance;
    Show(positionStr, entry.userName, battle->missionResultDataObject->personalCollectibles);
}

void WeeklyEventUserRow::OnViewDeck() {
    Log::Message("Showing " + usernameTxt->text + "'s deck");
    WeeklyEventLayerBehaviour::SharedInstance->ShowDeckView(weeklyEventData, deckViewBtnTr);
}

void WeeklyEventUserRow::Show(const std::string& position, const std::string& name, int score) {
    positionTxt->text = position;
    usernameTxt->text = name;
    scoreTxt->text = std::to_string(score);
}

void VisibleChecker::OnFrame() {
    const Ref<WeeklyEventLayerBehaviour> layer = WeeklyEventLayerBehaviour::SharedInstance;
    if (!layer) return;
    // A single corner outside is enough to make this false, so a marker that is half scrolled out
    // already counts as hidden.
    isVisible = std::ranges::all_of(Get<engine::RectPlace>()->WorldCorners(),
                                    [&](Vector2 corner) { return layer->scrollRectTransform->Contains(corner); });
}

}  // namespace GVLEngine::LocationStage
