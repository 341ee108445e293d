#include "game/battle/scripting/outcome/XpCountUp.h"

#include "engine/core/Time.h"
#include "game/battle/control/counters/HeroRadialXPBar.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

using Data::Survivor;
using Entity::Hero::UI::HeroRadialXPBar;

namespace {

constexpr int coinsPerLevel = 3;

bool IsOnLastLevel(const Survivor& hero) { return hero.saveables.heroLvl >= std::ssize(hero.heroData->xpLevelTable); }

float StartOfLevel(const Survivor& hero, int level) {
    return static_cast<float>(hero.heroData->xpLevelTable.At(level));
}

void Show(Ref<HeroRadialXPBar> bar, const Survivor& hero, float xp, float collected) {
    if (!bar) return;
    bar->SetCollectedXPValue(collected);
    if (IsOnLastLevel(hero)) return bar->SetXPValue(1, 1);
    const float from = StartOfLevel(hero, hero.saveables.heroLvl), to = StartOfLevel(hero, hero.saveables.heroLvl + 1);
    bar->SetXPValue(xp - from, to - from);
}

bool TryLevelUp(Survivor& hero, float xp) {
    if (IsOnLastLevel(hero) || xp - StartOfLevel(hero, hero.saveables.heroLvl + 1) < 1) return false;
    ++hero.saveables.heroLvl;
    hero.saveables.xpCoinNum += coinsPerLevel;
    return true;
}

}  // namespace

Routine XpCountUp(Shared<Survivor> survivor, int collectedXP, Ref<HeroRadialXPBar> bar, float rate) {
    const float start = static_cast<float>(survivor->saveables.xp), target = start + static_cast<float>(collectedXP);
    Show(bar, *survivor, start, 0);
    if (bar) bar->SetLevelValue(survivor->saveables.heroLvl);
    PlayUISound("CountCurrencyReward");
    co_await NextFrame();

    for (float counted = start, elapsed = 0; counted < target - 1; elapsed += Time::fixedStep) {
        counted = engine::Lerp(counted, target, SmoothStep(elapsed * rate));
        if (TryLevelUp(*survivor, counted)) {
            if (bar) bar->SetLevelValue(survivor->saveables.heroLvl);
            PlayUISound("CurrencyReward");
        }
        Show(bar, *survivor, counted, counted - start + 1);
        co_await NextFrame();
    }
    survivor->saveables.xp += collectedXP;
    Show(bar, *survivor, target, target - start);
    co_await NextFrame();
}

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
