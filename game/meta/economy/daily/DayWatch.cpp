/*
 * Asks about a new day only when the date differs from the last call's or the countdown had run
 * out.
 */
#include "game/meta/economy/daily/DayWatch.h"

#include <utility>

namespace GVLEngine {

using namespace Data;

void DayWatch::Watch(const std::function<bool()>& isSameDay, const std::function<void()>& reload) {
    const int today = DailyCycle::Today();
    const bool isAnotherDate = std::exchange(lastDay, today) != today;  // a sleeping device misses the last second
    // In the day's last second the flag stays set, so the question repeats every frame.
    if ((isWaitingForChangeDay || isAnotherDate) && !isSameDay()) reload();
    remainingTime = DailyCycle::SecondsLeftToday();
    isWaitingForChangeDay = remainingTime <= 0;
}

}  // namespace GVLEngine
