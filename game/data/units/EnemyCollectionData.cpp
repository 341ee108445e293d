/*
 * Tracks, for each zombie kind, whether the player has met it and opened its page. The setters and
 * the per-kind queries go through GetEnemyEntry, which turns a kind into its name and takes the
 * first entry with that name. The setters change that entry and then pass it on to be saved. The
 * content check at the end demands an entry for every zombie kind, and the methods rely on this
 * when they use the found entry.
 */
#include "game/data/units/EnemyCollectionData.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/Find.h"
#include "game/data/RecordCheck.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Data {

FIELDS(EnemyEntryData, UID, enemyData, hasChecked, hasDiscovered, pageSprite)
FIELDS(EnemyEntryDataFirebase, enemyName, hasChecked, hasDiscovered)
FIELDS(EnemyCollectionDataSaveableMetaData, enemyCollection)
FIELDS(EnemyCollectionData, saveables)

void EnemyCollectionData::SetDiscovered(Ref<EnemyData> enemyData) {
    const Shared<EnemyEntryData> entry = GetEnemyEntry(enemyData);
    entry->hasDiscovered = true;
    // Comes after the flag is set, so that the entry handed over for saving already carries it.
    TrySave(&SaveManagerLink::SaveEnemyEntryDataToFirestore, entry);
}

void EnemyCollectionData::SetChecked(Ref<EnemyData> enemyData) {
    const Shared<EnemyEntryData> entry = GetEnemyEntry(enemyData);
    entry->hasChecked = true;
    TrySave(&SaveManagerLink::SaveEnemyEntryDataToFirestore, entry);
}

bool EnemyCollectionData::HasDiscovered(Ref<EnemyData> enemyData) const {
    return GetEnemyEntry(enemyData)->hasDiscovered;
}

bool EnemyCollectionData::HasChecked(Ref<EnemyData> enemyData) const { return GetEnemyEntry(enemyData)->hasChecked; }

bool EnemyCollectionData::ShouldItBeAlerted(Ref<EnemyData> enemyData) const {
    const Shared<EnemyEntryData> entry = GetEnemyEntry(enemyData);
    // False only once the kind is both met and read; a kind not yet met gives true as well.
    return !(entry->hasDiscovered && entry->hasChecked);
}

Shared<EnemyEntryData> EnemyCollectionData::GetEnemyEntry(Ref<EnemyData> enemyData) const {
    return enemyData ? GetEnemyEntryByName(enemyData->name) : nullptr;
}

Shared<EnemyEntryData> EnemyCollectionData::GetEnemyEntryByName(const std::string& name) const {
    // An entry without a kind is passed over before its name is read. If two entries share a name,
    // the first one wins.
    return FindFirst(saveables.enemyCollection,
                     [&](const EnemyEntryData& entry) { return entry.enemyData && entry.enemyData->name == name; });
}

int EnemyCollectionData::GetUncheckedEnemyCount() const {
    // Unlike ShouldItBeAlerted, this leaves out kinds not yet met: with five entries, three met
    // and one of those checked, it counts 2.
    return CountOf(saveables.enemyCollection, [](const EnemyEntryData& entry) {
        return entry.enemyData && entry.hasDiscovered && !entry.hasChecked;
    });
}

// Both flags keep their values.
void EnemyCollectionData::Reset(Shared<EnemyEntryData> entry) { entry->UID = Random::NewGuid(); }

static const RecordCheck<EnemyCollectionData> allZombies([](const EnemyCollectionData& data,
                                                            const RecordProblems& problems) {
    for (const Ref<EnemyData>& zombie : engine::Content::All<EnemyData>())
        problems.Unless(data.GetEnemyEntry(zombie) != nullptr, "saveables.enemyCollection",
                        "lacks " + zombie->recordName);
});

}  // namespace GVLEngine::Data
