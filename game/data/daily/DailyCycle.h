#pragma once
#include <functional>

// What is drawn anew on every local day. Days are known by their number in the year alone.
namespace GVLEngine::Data::DailyCycle {

int Today();                // 1 to 366
double SecondsLeftToday();  // until 23:59:59, never below 0

// Draws when a new day has come, which it notes, and when there is no list at all. True for a new day: the caller then
// saves.
bool Refresh(int& startedAtDayOfYear, bool hasList, const std::function<void()>& draw);

}  // namespace GVLEngine::Data::DailyCycle
