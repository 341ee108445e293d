#pragma once
#include "tests/kit/Map.h"
#include "tests/kit/Tapper.h"

// The whole game under a `Tapper`. The seed chooses the screen, the day and all that follows, so a failure replays:
//     SEEDS=17 ./test MapTapper         PICTURES=folder saves where it ended
//     SEEDS=100-399 TEST_SECONDS=9999 ./test Tapper
class RandomPlay : public Map, public testing::WithParamInterface<int> {
public:
    // Those of the environment's SEEDS, or else these.
    static testing::internal::ParamGenerator<int> Seeds(std::vector<int> usual);

protected:
    Tapper tapper{GetParam()};

    RandomPlay();

    // A failure ends the play, and shows the touches that led to it.
    void Run(const std::function<void()>& play);
    // After each touch nothing is logged as an error, and no balance is below 0.
    void Check();
    // So many touches. Now and then the game is closed and opened again, or the clock jumps.
    void TapAbout(int touches);
    void Reopen();
    void LetTimePass();

    // The story is won, everything is claimed, and the pockets are full or all but empty. It is stored too.
    void HaveEverything(bool isRich);

private:
    engine::Vector2 screen;
};
