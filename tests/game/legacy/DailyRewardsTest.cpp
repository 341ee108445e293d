/*
 * Checks when daily rewards may be opened. The clock is set to noon local time, and the times of
 * the last opening are given relative to it. One test puts single times to the static rules; the
 * other makes the manager from content and has it pick up stored times from Preferences.
 */
#include "engine/content/Content.h"
#include "engine/core/Preferences.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/map/DailyRewardManager.h"
#include "game/legacy/map/EpisodeMapTutorialManager.h"
#include "tests/kit/Game.h"

using namespace engine;
using namespace GVLEngine;

namespace {

class DailyRewards : public Game {
protected:
    // Times are counted in ticks of 100 nanoseconds, so a millisecond is 10,000 of them.
    static constexpr std::uint64_t ms = 10'000, localNoon = 630'823'248'000'000'000;  // of 1 January 2000

    DailyRewards() { SetClock(); }
    static void SetClock() { Time::SetUtcNow(DateTime::Of(2000, 1, 1, 10), 2); }
};

TEST_F(DailyRewards, ARewardIsReadyJustAfterItsWaitOrWhenTheClockWasSetBack) {
    // The wait is 5000 ms: after 3200 there are 1.8 seconds left, at 5000 none but the reward is
    // not ready yet, and at 5001 it is. An opening later than now leaves no wait.
    const struct { std::uint64_t opened; float secondsLeft; bool isReady; } cases[] = {
        {localNoon - 3200 * ms, 1.8f, false}, {localNoon - 5000 * ms, 0, false}, {localNoon - 5001 * ms, 0, true},
        {0, 0, true},                         {localNoon + ms, 0, true},
    };
    for (const auto& [opened, secondsLeft, isReady] : cases) {
        const DailyRewardListenerObject listener{.lastKeyOpen = opened};
        EXPECT_FLOAT_EQ(DailyRewardManager::GetRewardSecondsLeft(listener), secondsLeft) << opened;
        EXPECT_EQ(DailyRewardManager::IsRewardReady(listener), isReady) << opened;
    }
}

TEST_F(DailyRewards, OnceTheRewardWasSeenTheWaitsBeginAtTheStoredTimeOrNow) {
    Content::Reload("content");
    const auto learning = Content::Find<Data::Deprecated::GlobalLearningData>("legacy/Learning");
    SceneObject::Make("Tutorials")->Add<Deprecated::EpisodeMapTutorialManager>()->globalLearningData = learning;
    Preferences::Set("LastDailyRewardPackage1Open", std::to_string(localNoon - 7 * ms));
    // This is no number, so the reward must begin its wait now, like the third, for which this
    // test stores nothing.
    Preferences::Set("LastDailyRewardPackage2Open", "12 o'clock");
    for (const bool hasSeen : {false, true}) {
        learning->dailyRewardHaveSeen = hasSeen;
        const auto rewards = MakeCopy(Content::Template("legacy/DailyRewards"))->Get<DailyRewardManager>();
        SetClock();
        Frames();
        EXPECT_EQ(rewards->IsAnyRewardReady(), !hasSeen);
        if (!hasSeen) continue;
        EXPECT_EQ(rewards->GetLastKeyOpenByKey("DailyRewardPackage1"), localNoon - 7 * ms);
        // The subtraction is unsigned, so a time before noon would wrap to a huge number and fail
        // as well.
        for (const char* key : {"DailyRewardPackage2", "DailyRewardPackage3"})
            EXPECT_LE(rewards->GetLastKeyOpenByKey(key) - localNoon, 20 * ms) << key;
        rewards->SetLastKeyOpenByKey("DailyRewardPackage3", 0);
        EXPECT_TRUE(rewards->IsAnyRewardReady());
    }
}

}  // namespace
