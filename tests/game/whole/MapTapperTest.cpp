/*
 * Opens everything, then returns to the map four times and taps about 70 times in each round, to
 * see that it stays usable.
 */
#include "tests/kit/RandomPlay.h"

namespace {

class MapTapper : public RandomPlay {};

TEST_P(MapTapper, WithEverythingOpenTheMapCanAlwaysBeUsedAgain) {
    Run([&] {
        HaveEverything(GetParam() % 2);
        Reopen();
        for (int round = 0; round < 4; ++round) {
            tapper.FindTheMap();
            TapAbout(70);
        }
    });
}
INSTANTIATE_TEST_SUITE_P(Seed, MapTapper, RandomPlay::Seeds({0, 1}), testing::PrintToStringParamName());

}  // namespace
