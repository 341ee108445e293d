#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct WeeklyEventPlayerData;
}

namespace GVLEngine::LocationStage {

// What an entrant last played with, as tiles. What this version does not know is left out.
class WeeklyEventUserDeckView : public Component {
public:
    void Init(const Data::WeeklyEventPlayerData& entry);
    DESCRIBED
};

// One tile; its template has the texts that it needs.
class WeeklyEventUnitDeckView : public Component {
public:
    Ref<Text> lvlTxt, baseLvlTxt, special1LvlTxt, special2LvlTxt, volumenTxt;

    void InitAsHero(int lvl, int baseLvl, int special1Lvl, int special2Lvl);
    void InitAsSupportItem(int lvl);
    void InitAsPowerUp(int volumen);
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
