#pragma once
#include "game/data/daily/DailyCycle.h"

namespace GVLEngine {

// Counts down to 23:59:59 for whoever shows what is drawn anew on every local day, and then waits for the new day.
class DayWatch {
public:
    bool isWaitingForChangeDay = false;
    double remainingTime = 0;  // seconds

    // For every frame. `isSameDay` is asked only when a new day may have begun; when that says no, `reload` runs once.
    void Watch(const std::function<bool()>& isSameDay, const std::function<void()>& reload);

private:
    int lastDay = Data::DailyCycle::Today();
};

}  // namespace GVLEngine
