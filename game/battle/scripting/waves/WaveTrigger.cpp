/*
 * Shared base of the wave nodes: it removes the node once the mission has ended, and puts up and
 * takes down the countdown markers for its spawn points. The markers belong to this node, and they
 * are removed by its current wave number.
 */
#include "game/battle/scripting/waves/WaveTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/markers/WindowGuidePost.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(WaveTrigger, GameEventTrigger, currentWaveID)

void WaveTrigger::Refresh() {
    GameEventTrigger::Refresh();
    if (Management::MapDataManager::HasEnded()) Destroy(object);
}

// Skips points that are gone. If none is left, the sum comes back as it is, which avoids a
// division by zero.
Vector3 WaveTrigger::GetSpawnerGroupAvrgLocation(const std::vector<Ref<SceneObject>>& spawnerList) {
    Vector3 sum;
    float count = 0;
    for (const Ref<SceneObject>& point : spawnerList) {
        if (!point) continue;
        sum += point->Position();
        ++count;
    }
    return count > 0 ? sum / count : sum;
}

void WaveTrigger::AnnounceGroup(const std::vector<Ref<SceneObject>>& spawnPoints, float seconds,
                                Ref<SceneObject> enemyType) {
    const Ref<WindowGuidePost> guidePost = WindowGuidePost::SharedInstance;
    if (!guidePost) return;
    const auto enemy = enemyType ? enemyType->Get<Entity::Enemy::EnemyAIBehaviour>() : nullptr;
    // Stays null without a type, its behaviour or its data; the markers are then added without a
    // face.
    const Ref<Picture> face = enemy && enemy->enemyData ? enemy->enemyData->faceSprite : nullptr;
    for (auto first = spawnPoints.begin(); first != spawnPoints.end();) {
        // Stops at the end of the list, so seven points make markers for 3, 3 and 1 of them.
        const auto end = std::ranges::next(first, pointsPerMarker, spawnPoints.end());
        guidePost->AddNewWaveCountdownMarker(this, {first, end}, seconds, face);
        first = end;
    }
}

// Call this before currentWaveID moves on, or it asks for the marker of the next wave.
void WaveTrigger::RemoveCountdownMarker() {
    if (WindowGuidePost::SharedInstance)
        WindowGuidePost::SharedInstance->RemoveWaveCountdownMarker(this, currentWaveID);
}

}  // namespace GVLEngine::PlayState::Events
