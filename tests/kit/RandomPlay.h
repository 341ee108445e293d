#pragma once
#include "tests/kit/Map.h"
#include "tests/kit/Tapper.h"

// The whole game under a `Tapper`. The seed chooses the screen, the day and all that follows, so a failure replays:
//     SEEDS=17 VERBOSE=1 PICTURES=folder ./test MapTapper      with all touches, and a picture of where it ended
//     SEEDS=100-399 TEST_SECONDS=9999 ./test Tapper
class RandomPlay : public Map, public testing::WithParamInterface<int> {
public:
    // Those of the environment's SEEDS, or else these.
    static testing::internal::ParamGenerator<int> Seeds(std::vector<int> usual);

protected:
    Tapper tapper{GetParam()};

    RandomPlay();

    // After the play the map must be reached, and all that happened be stored. A failure shows the latest touches.
    void Run(const std::function<void()>& play);
    // After each touch nothing is logged as an error, no balance is below 0, and on the free map all is stored.
    void Check();
    // So many touches. Now and then the game is closed and opened again, or the clock jumps.
    void TapAbout(int touches);
    void Reopen();
    void LetTimePass();

    // The story is won, everything is claimed, and the pockets are full or all but empty. It is stored too.
    void HaveEverything(bool isRich);

private:
    void CheckIfStored();

    engine::Vector2 screen;
};
