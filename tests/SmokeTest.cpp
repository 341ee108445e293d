/*
 * Checks that the working directory is the one holding app/main.cpp.
 */
#include <filesystem>

#include <gtest/gtest.h>

TEST(Smoke, TestsRunInTheRepositoryRoot) { EXPECT_TRUE(std::filesystem::exists("app/main.cpp")); }
