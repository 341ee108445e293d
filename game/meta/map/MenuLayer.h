#pragma once

namespace GVLEngine::LocationStage {

// What the menu buttons open. The shell has a table of how each is made and treated.
enum class MenuLayer {
    StarRewards, Adventures, Locations, Heroes, SupportItems, Achievements, Equips, Garage, Zombiepedia, Scavenger,
    UpgradeItems, WeeklyEvent, Tutorials, News, Tasks, Cinema, SynergyInfo,
};

}  // namespace GVLEngine::LocationStage
