/*
 * Checks that preferences outlast the game: what one run sets is read back in a later one, from
 * preferences.json in the user folder. InARun gives a lambda a Runtime of its own, while the
 * OwnFolder lasts for the whole test, so that its runs share one file. Two tests put a broken file
 * or a folder in its place before the first run.
 */
#include "engine/core/App.h"
#include "engine/core/Preferences.h"
#include "tests/kit/Game.h"

#include <filesystem>
#include <fstream>

using namespace engine;

namespace {

// Each lambda is a run of the game of its own.
template <class Run>
void InARun(Run run) {
    // Lives until run has returned. The test of the damaged file relies on a value set without
    // Flush being there in the next run.
    const Runtime runtime;
    run();
}

TEST(PreferencesTest, AreKeptFromRunToRun) {
    const OwnFolder folder;
    InARun([] {
        EXPECT_EQ(Preferences::Number("accepted"), 0);
        EXPECT_EQ(Preferences::Text("name", "nobody"), "nobody");
        Preferences::Set("accepted", 1);
        Preferences::Set("name", "Ziro");
        Preferences::Flush();
    });
    InARun([] {
        EXPECT_EQ(Preferences::Number("accepted"), 1);
        EXPECT_EQ(Preferences::Text("name"), "Ziro");
        // A text that is asked for as a number gives the fallback.
        EXPECT_EQ(Preferences::Number("name", 7), 7);
        Preferences::DeleteAll();
    });
    InARun([] { EXPECT_EQ(Preferences::Number("accepted"), 0); });
}

TEST(PreferencesTest, ADamagedFileIsKeptAside) {
    const OwnFolder folder;
    const std::string file = App::UserFolder() + "/preferences.json";
    ReplaceFile(file, "{\"accepted\": 1, \"na");
    InARun([] {
        EXPECT_EQ(Preferences::Number("accepted", 5), 5);
        Preferences::Set("accepted", 2);
    });
    InARun([] { EXPECT_EQ(Preferences::Number("accepted"), 2); });
    std::ifstream kept(file + ".damaged1");
    // The cut-off JSON must survive byte for byte under its new name.
    EXPECT_EQ(std::string(std::istreambuf_iterator<char>(kept), {}), "{\"accepted\": 1, \"na");
    EXPECT_TRUE(Log::Contains("is damaged and was kept as"));
}

TEST(PreferencesTest, WhatCannotBeReadIsLeftAlone) {
    const OwnFolder folder;
    const std::string file = App::UserFolder() + "/preferences.json";
    // A folder at this path can't be read as a file, so the run has to keep its values in memory,
    // and Flush must not replace the folder.
    std::filesystem::create_directories(file);
    InARun([] {
        EXPECT_EQ(Preferences::Number("accepted", 5), 5);
        Preferences::Set("accepted", 2);
        Preferences::Flush();
        EXPECT_EQ(Preferences::Number("accepted"), 2);
    });
    EXPECT_TRUE(std::filesystem::is_directory(file));
    EXPECT_TRUE(Log::Contains("can't be read"));
}

}  // namespace
