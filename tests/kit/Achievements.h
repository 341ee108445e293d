#pragma once
#include <string>
#include <vector>

// The game's achievements manager with a new player's progress, for a scene that was started without "Boot". The
// content must be loaded.
void ServeAchievements();
// Their names in the record's order, each as often as it was counted.
std::vector<std::string> CountedAchievements();
int AchievementCards();  // that are on the screen
bool IsAchieved(const std::string& name);
