/*
 * Counts experience up in small steps and finds the levels passed on the way. `Count` holds the
 * arithmetic for both uses: `GiveXp` runs it through at once and writes the outcome to the
 * survivor, while `XpCountUp` runs it frame by frame and only draws. `GiveXp` has to come first,
 * because it notes in the row where the count begins.
 */
#include "game/battle/scripting/outcome/XpCountUp.h"

#include "engine/core/Time.h"
#include "game/battle/control/counters/HeroRadialXPBar.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

using Data::HeroXPReward;
using Entity::Hero::UI::HeroRadialXPBar;

namespace {

constexpr int coinsPerLevel = 3;

// The order of the fields matters: `level` and `xp` start from `row`, and `target` from `xp`.
struct Count {
    HeroXPReward row;
    float rate;
    int level = row.lvlBefore;
    float xp = static_cast<float>(row.xpBefore), target = xp + static_cast<float>(row.xpValue), elapsed = 0;

    bool IsOver() const { return xp >= target - 1; }
    // Guards each look at the next level's bound. With a table of 10, level 9 still asks for entry
    // 10, and level 10 asks for nothing.
    bool IsOnLastLevel() const { return level >= std::ssize(row.heroData->xpLevelTable); }
    float StartOfLevel(int which) const { return static_cast<float>(row.heroData->xpLevelTable.At(which)); }

    // Answers whether it brought a level.
    bool Step() {
        // Moves a growing share of what is left, not of the whole. The fixed step keeps the count
        // independent of the frame rate, so the shown count takes the same steps as the paid one.
        xp = engine::Lerp(xp, target, SmoothStep(elapsed * rate));
        elapsed += Time::fixedStep;
        // With a target of 100 the count may stop at 99: a bound of 98 is then passed, one of 99
        // isn't. A step brings one level at most.
        if (IsOnLastLevel() || xp - StartOfLevel(level + 1) < 1) return false;
        ++level;
        return true;
    }
};

void Show(HeroRadialXPBar& bar, const Count& count, float collected) {
    bar.SetCollectedXPValue(collected);
    // The last level has no next bound to measure against, so the ring is simply full.
    if (count.IsOnLastLevel()) return bar.SetXPValue(1, 1);
    const float from = count.StartOfLevel(count.level), to = count.StartOfLevel(count.level + 1);
    bar.SetXPValue(count.xp - from, to - from);
}

}  // namespace

void GiveXp(HeroXPReward& row, float rate) {
    const Shared<Data::Survivor> survivor = Data::PlayersSurvivor(row.heroData);
    if (!survivor) return;
    Data::SurvivorSaveableMetaData& progress = survivor->saveables;
    // Noted before `Count` copies the row, since it starts from these two values.
    row.lvlBefore = progress.heroLvl;
    row.xpBefore = progress.xp;

    Count count{row, rate};
    while (!count.IsOver()) count.Step();
    // Adds the full amount, as `count.xp` stops just short of it.
    progress.xp += row.xpValue;
    // Needs the old level, so it comes before the next line. From level 3 to 5 it gives 2 * 3 = 6
    // coins.
    progress.xpCoinNum += (count.level - progress.heroLvl) * coinsPerLevel;
    progress.heroLvl = count.level;
    Data::TrySave(&Data::SaveManagerLink::SaveSurvivorToFirestore, survivor);
}

// The row is taken by value, as the routine lives on over many frames and mustn't depend on the
// caller's copy.
Routine XpCountUp(HeroXPReward row, Ref<HeroRadialXPBar> bar, float rate) {
    Count count{row, rate};
    Show(*bar, count, 0);
    bar->SetLevelValue(count.level);
    PlayUISound("CountCurrencyReward");
    co_await NextFrame();

    while (!count.IsOver()) {
        if (count.Step()) {
            bar->SetLevelValue(count.level);
            PlayUISound("CurrencyReward");
        }
        Show(*bar, count, count.xp - static_cast<float>(row.xpBefore) + 1);
        co_await NextFrame();
    }
    // The loop ends up to 1 short, so the last picture is set to the exact sum. With 0 or 1 to
    // give, the loop doesn't run at all.
    count.xp = count.target;
    Show(*bar, count, static_cast<float>(row.xpValue));
    co_await NextFrame();
}

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
