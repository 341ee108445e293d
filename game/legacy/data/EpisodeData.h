#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {
struct HeroData;
struct MissionData;
enum class MapItemStatus;
}  // namespace GVLEngine::Data

namespace GVLEngine::Data::Deprecated {

// How an episode becomes available.
enum class EpisodeCostType { FREE, GASOLINE, STAR, SURVIVOR_PACK = 4, HEROES };

struct MissionObject {
    Ref<MissionData> data;
    MapItemStatus status{};
    int earnedStar = 0;
    DESCRIBED
};

// A card of the lobby, and the map behind it.
struct EpisodeData : Record {
    std::string typeText, titleText;
    EpisodeCostType costType{};
    int cost = 0;
    Ref<EpisodeData> costEpisode;               // SURVIVOR_PACK: the one that must be completed
    std::vector<Ref<HeroData>> requiredHeroes;  // HEROES: all must be usable
    bool isUnlocked = false, isUnlockedAnimationPlayed = false;
    bool isCompleted = false, isCompletedAnimationPlayed = false;
    Ref<SceneObject> mapPrefab;
    std::vector<Ref<HeroData>> heroesToUnlock;
    DESCRIBED
};

}  // namespace GVLEngine::Data::Deprecated
