#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct Achievement;
}

namespace GVLEngine::AchievementsStage {

// Pops up over any scene when an achievement is completed; its animation removes it.
class AchievementCardInGame : public Component {
public:
    Ref<Text> titleText, descText;
    Ref<Image> pic;

    Shared<Data::Achievement> achievement;

    virtual void Init(Shared<Data::Achievement> shown);
    DESCRIBED
};

}  // namespace GVLEngine::AchievementsStage
