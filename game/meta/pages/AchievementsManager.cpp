/*
 * Keeps track of achievements by name: adds pieces, completes them and pops up a card.
 * IncreaseAchievement counts up and passes a full count on to ShowAchievement, which marks, saves
 * and starts the card's routine. Completion doesn't wait for the card.
 */
#include "game/meta/pages/AchievementsManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/AchievementsData.h"
#include "game/meta/pages/AchievementCardInGame.h"

namespace GVLEngine::AchievementsStage::Events {

using namespace Data;

FIELDS(AchievementsManager, achievementsData, achievementsUIRef, achievementCardInGamePrefab)

Ref<AchievementsManager> AchievementsManager::SharedInstance;

void AchievementsManager::OnWake() {
    // Other code reaches the manager through the link, which is set just by the instance that
    // became the shared one.
    if (BecomeSharedForever(SharedInstance, this)) AchievementsLink::SharedInstance = SharedInstance;
}

bool AchievementsManager::IsAchievementCompleted(const std::string& name) const {
    return HasAny(achievementsData->achievements,
                  [&](const Achievement& it) { return it.name == name && it.saveables.isCompleted; });
}

void AchievementsManager::ShowAchievement(const std::string& name) {
    Shared<Achievement> last;
    // If several achievements bear the name, the last one is taken, while IncreaseAchievement
    // counts up all of them.
    for (const Shared<Achievement>& achievement : achievementsData->achievements)
        if (achievement->name == name) last = achievement;
    if (!last) return;
    StartRoutine(PopUpCard(last));
    last->saveables.isCompleted = last->saveables.isHaveReachedPopupShowed = true;
    TrySave(&SaveManagerLink::SaveAchievementToFirestore, last);
}

// Takes its own share of the achievement, as it may wait over many frames after the caller has
// returned. Without a card prefab nothing pops up, but the achievement is completed all the same.
Routine AchievementsManager::PopUpCard(Shared<Achievement> achievement) {
    while (cardsWaitFor) co_await NextFrame();
    if (achievementCardInGamePrefab)
        MakeCopy(achievementCardInGamePrefab, achievementsUIRef)->Get<AchievementCardInGame>()->Init(achievement);
}

void AchievementsManager::IncreaseAchievement(const std::string& name) {
    for (const Shared<Achievement>& achievement : achievementsData->achievements) {
        if (achievement->name != name) continue;
        // Counts first and compares afterwards: with a maximum of 3, the step from 2 to 3
        // completes it.
        if (++achievement->saveables.pieces >= achievement->maxPieces) {
            achievement->saveables.isCompleted = true;
            ShowAchievement(name);
        }
        // Runs on every step, so that partial progress is saved too.
        TrySave(&SaveManagerLink::SaveAchievementToFirestore, achievement);
    }
}

}  // namespace GVLEngine::AchievementsStage::Events
