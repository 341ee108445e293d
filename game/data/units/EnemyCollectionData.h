#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct EnemyData;

struct EnemyEntryData {
    std::string UID;
    Ref<EnemyData> enemyData;    // entries are found by its name
    bool hasChecked = false;     // the player has opened its page
    bool hasDiscovered = false;  // met in a mission
    Ref<Picture> pageSprite;
    DESCRIBED
};

struct EnemyEntryDataFirebase {
    std::string enemyName;
    bool hasChecked = false;
    bool hasDiscovered = false;
    DESCRIBED
};

struct EnemyCollectionDataSaveableMetaData {
    std::vector<Shared<EnemyEntryData>> enemyCollection;
    DESCRIBED
};

// The encyclopedia of zombies.
struct EnemyCollectionData : Record {
    EnemyCollectionDataSaveableMetaData saveables;

    // ---- for kinds that have an entry; changes save it
    void SetDiscovered(Ref<EnemyData> enemyData);
    void SetChecked(Ref<EnemyData> enemyData);
    bool HasDiscovered(Ref<EnemyData> enemyData) const;
    bool HasChecked(Ref<EnemyData> enemyData) const;
    bool ShouldItBeAlerted(Ref<EnemyData> enemyData) const;

    Shared<EnemyEntryData> GetEnemyEntry(Ref<EnemyData> enemyData) const;
    Shared<EnemyEntryData> GetEnemyEntryByName(const std::string& name) const;
    int GetUncheckedEnemyCount() const;
    void Reset(Shared<EnemyEntryData> entry);  // a new UID
    DESCRIBED
};

}  // namespace GVLEngine::Data
