/*
 * Copies an achievement's name, description and picture into the card.
 */
#include "game/meta/pages/AchievementCardInGame.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/player/AchievementsData.h"

namespace GVLEngine::AchievementsStage {

FIELDS(AchievementCardInGame, titleText, descText, pic)

void AchievementCardInGame::Init(Shared<Data::Achievement> shown) {
    // Kept because the derived card still needs the achievement after Init, when its reward is
    // claimed.
    achievement = shown;
    titleText->text = shown->name;
    descText->text = shown->description;
    pic->picture = shown->pic;
}

}  // namespace GVLEngine::AchievementsStage
