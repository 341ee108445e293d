/*
 * Compares a stored day of the year with the local date and calls the caller's draw function when
 * the day differs or the list is missing.
 */
#include "game/data/daily/DailyCycle.h"

#include "engine/core/Time.h"
#include "game/data/Common.h"

#include <algorithm>

namespace GVLEngine::Data::DailyCycle {

int Today() { return Time::LocalNow().DayOfYear(); }

double SecondsLeftToday() {
    const DateTime now = Time::LocalNow();
    const auto end = DateTime::Of(now.Year(), now.Month(), now.Day(), 23, 59, 59);
    // At 23:59:30 this gives 29; within the day's last second the difference would turn negative,
    // hence the floor.
    return std::max(0.0, end.SecondsSince(now));
}

bool Refresh(int& startedAtDayOfYear, bool hasList, const std::function<void()>& draw) {
    const int today = Today();
    const bool isNewDay = startedAtDayOfYear != today;
    // The new day is stored before the draw, so draw already sees it.
    startedAtDayOfYear = today;
    if (isNewDay || !hasList) draw();
    return isNewDay;
}

}  // namespace GVLEngine::Data::DailyCycle
