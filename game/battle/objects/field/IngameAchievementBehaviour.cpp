/*
 * Counts taps on an object until they earn the achievement named by `achieName`. The achievements
 * service decides whether it is already done: if so, the first frame shows the finished look and
 * taps are ignored.
 */
#include "game/battle/objects/field/IngameAchievementBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/data/ServiceLinks.h"

namespace GVLEngine::PlayState::Achievements {

using Data::AchievementsLink;

FIELDS(IngameAchievementBehaviour, animator, achieName, tapsNeeded, tapSound, completeSound)

static const engine::GraphCheck<IngameAchievementBehaviour> achievementGraph(
    {.triggers = {"OnTap", "DoComplete", "OnComplete"}}, &IngameAchievementBehaviour::animator);

void IngameAchievementBehaviour::OnFirstFrame() {
    const Ref<AchievementsLink> achievements = AchievementsLink::SharedInstance;
    if (achievements && achievements->IsAchievementCompleted(achieName)) Animate(animator, "OnComplete");
}

void IngameAchievementBehaviour::OnTap() {
    const Ref<AchievementsLink> achievements = AchievementsLink::SharedInstance;
    if (!achievements || achievements->IsAchievementCompleted(achieName)) return;
    // The count stops at `tapsNeeded`. With 3, the first two taps play OnTap, and the third shows
    // the achievement and plays DoComplete.
    if (tapCount < tapsNeeded) ++tapCount;
    if (tapCount != tapsNeeded) return Animate(animator, "OnTap");
    achievements->ShowAchievement(achieName);
    Animate(animator, "DoComplete");
}

}  // namespace GVLEngine::PlayState::Achievements
