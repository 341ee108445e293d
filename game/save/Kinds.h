#pragma once
#include "game/save/documents/DocumentWrite.h"

#include <span>

namespace GVLEngine::SaveGame {

class GameSaveManager;

enum class Kind {
    SystemVersions, Player, GlobalLearning, World, Survivors, StarRewards, Team, Deployables, SupportItems,
    Achievements, PowerUps, Bus, BusShields, TeamMorale, MikesSkill, EnemyCollection, Scavenger, UpgradeItems, Shop,
    BankVault, Cinema, Tasks, News, PvP, WeeklyEntry, UserMeta,
};

// A kind of record: how it begins, is loaded and is stored. Each of the three may be absent.
struct KindRow {
    Kind kind;
    void (*reset)(GameSaveManager&);
    DocumentWrites (*write)(GameSaveManager&);  // all of it
    Task<> (*read)(GameSaveManager&) = nullptr;
    const char* loadingText = nullptr;
    float loadingBar = 0;
};

std::span<const KindRow> AllKinds();  // in the order of loading
const KindRow& RowOf(Kind kind);

}  // namespace GVLEngine::SaveGame
