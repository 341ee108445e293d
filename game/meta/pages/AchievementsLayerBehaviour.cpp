/*
 * Builds one card per achievement each time the page is enabled and destroys them when it is
 * disabled, so the cards start from the current state. On the first frame it scrolls to the first
 * card that shows a claim button.
 */
#include "game/meta/pages/AchievementsLayerBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/DataManager.h"
#include "game/data/player/AchievementsData.h"
#include "game/meta/pages/AchievementCard.h"

namespace GVLEngine::LocationStage::Achievements {

FIELDS(AchievementsLayerBehaviour, achievementCardPrefab, achievementCardLayer)

Ref<AchievementsLayerBehaviour> AchievementsLayerBehaviour::SharedInstance;

void AchievementsLayerBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void AchievementsLayerBehaviour::OnEnable() {
    for (const Shared<Data::Achievement>& achievement : DataManager::SharedInstance->AchievementsData()->achievements) {
        const Ref<SceneObject> card = MakeCopy(achievementCardPrefab, achievementCardLayer);
        card->Get<AchievementCard>()->Init(achievement);
        achievementCardList.Add(card);
    }
}

// The first reward to claim may lie far down the list.
void AchievementsLayerBehaviour::OnFirstFrame() {
    // The cards are freshly made, so the layout is brought up to date before positions are
    // measured from it.
    engine::Canvas::Arrange(*object);
    const auto view = achievementCardLayer->GetInParents<engine::ScrollView>();
    // Stops at the first match; with nothing to claim the view stays where it is.
    for (const Ref<SceneObject> card : achievementCardList)
        if (card->Get<AchievementCard>()->claimButtonGO->IsActiveSelf())
            return view->SetNormalisedPosition(view->PositionThatCentres(*card));
}

void AchievementsLayerBehaviour::OnDisable() {
    // The list is emptied as it is taken over, so the next OnEnable doesn't append to destroyed
    // cards.
    for (const Ref<SceneObject> card : std::exchange(achievementCardList, {})) Destroy(card);
}

}  // namespace GVLEngine::LocationStage::Achievements
