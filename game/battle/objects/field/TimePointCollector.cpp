/*
 * Fills a bar with frame time and adds a point to the currency panel whenever it is full, until
 * the battle is decided.
 */
#include "game/battle/objects/field/TimePointCollector.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"
#include "game/battle/scripting/framework/MapDataManager.h"

namespace GVLEngine::EventGamePlay {

FIELDS(TimePointCollector, timePointsUIPanel, progressBarGO)

void TimePointCollector::OnFrame() {
    if (PlayState::Management::MapDataManager::IsDecided()) return;  // it would ring behind the end screen
    constexpr float secondsPerPoint = 30;
    if (timeElapsed < secondsPerPoint) {
        timeElapsed += Time::Frame();
        ShowShare(timeElapsed / secondsPerPoint);
        return;
    }
    // The full bar takes a frame of its own, to which no time is added. Any time beyond 30 seconds
    // is dropped, not carried over.
    ShowShare(1);
    timeElapsed = 0;
    if (!timePointsUIPanel) return;
    timePointsUIPanel->TryIncreaseValue(1);
    timePointsUIPanel->StartRoutine(timePointsUIPanel->DoValueAnimation());
}

void TimePointCollector::ShowShare(float share) {
    if (progressBarGO) progressBarGO->SetLocalScale({share, 1, 1});
}

}  // namespace GVLEngine::EventGamePlay
