/*
 * Shows a hero's name, level and coins, and fills the experience bar with a short animation.
 * Refresh sets the hero that the other methods read, so it must have run with a real hero before
 * them. The animation is a routine that advances once per frame and is started anew on each
 * refresh.
 */
#include "game/meta/heroes/roster/HeroXPandCoinsPanel.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/wallet/ResourceChangeDisplay.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(HeroXPandCoinsPanel, nameText, levelText, coinText, xpBar, valueChangeTransform, valueChangeDisplayPref)
EVENTS(HeroXPandCoinsPanel, PlayUISound)

void HeroXPandCoinsPanel::Refresh(Ref<Data::HeroData> hero) {
    // A null hero leaves the panel showing the one before.
    if (!hero) return;
    heroData = hero;
    const Data::SurvivorSaveableMetaData& progress = Data::PlayersSurvivor(hero)->saveables;
    nameText->text = hero->name;
    levelText->text = std::to_string(progress.heroLvl);
    coinText->text = std::to_string(progress.xpCoinNum);
    StartXPBarAnimation();
}

void HeroXPandCoinsPanel::StartXPBarAnimation() {
    // Two routines at once would both write the bar's scale.
    StopAllRoutines();
    xpBar->SetLocalScale({0, 1, 1});
    StartRoutine(CountHeroXPValue());
}

// The bar of the last level is full.
Routine HeroXPandCoinsPanel::CountHeroXPValue() {
    // A copy, so the target stays fixed while the routine waits between frames.
    const Data::SurvivorSaveableMetaData progress = Data::PlayersSurvivor(heroData)->saveables;
    // With ten entries, a hero at level 10 leaves here, while one at level 9 goes on to read
    // entries 9 and 10.
    if (progress.heroLvl >= std::ssize(heroData->xpLevelTable)) {
        xpBar->SetLocalScale({1, 1, 1});
        co_return;
    }
    const float xp = static_cast<float>(progress.xp);
    const float base = static_cast<float>(heroData->xpLevelTable.At(progress.heroLvl));
    const float span = static_cast<float>(heroData->xpLevelTable.At(progress.heroLvl + 1)) - base;
    // Counts up from 0 and stops less than or exactly one point short of xp or closer. With base
    // 100, the next level at 300 and xp 150, the bar ends near 0.25; it stays at 0 until the count
    // passes 100.
    for (float counted = 0, elapsed = 0; counted < xp - 1; elapsed += Time::fixedStep) {
        counted = engine::Lerp(counted, xp, elapsed / 5);
        xpBar->SetLocalScale({std::clamp((counted - base) / span, 0.0f, 1.0f), 1, 1});
        co_await NextFrame();
    }
}

void HeroXPandCoinsPanel::ShowChange(const std::string& sign, int coins) {
    // The total is read from the hero's data, so the coins must be booked before this is called.
    coinText->text = std::to_string(Data::PlayersSurvivor(heroData)->saveables.xpCoinNum);
    MakeCopy(valueChangeDisplayPref, valueChangeTransform)->Get<ResourceChangeDisplay>()->valueText->text =
        sign + std::to_string(coins);
}

// The namespace is needed: the bare name would find this method, not the function.
void HeroXPandCoinsPanel::PlayUISound(const ClipEvent& animationEvent) { GVLEngine::PlayUISound(animationEvent.text); }

}  // namespace GVLEngine::LocationStage::Heroes
