/*
 * Checks dates and times: how far off the missing date lies, the English names of days and months,
 * and local time against UTC in several zones.
 */
#include "engine/core/Time.h"

#include <gtest/gtest.h>

#include <cstdlib>

using namespace engine;

namespace {

TEST(DateTimeTest, NoDateLiesLongBeforeAllOthers) {
    const DateTime today = DateTime::Of(2026, 5, 1), never;
    // Leap days are left out, as this serves only as a rough bound.
    constexpr double thousandYears = 1000 * 365 * 86400.0;
    EXPECT_GT(today.SecondsSince(never), thousandYears);
    EXPECT_LT(never.SecondsSince(today), -thousandYears);
    EXPECT_EQ(never.SecondsSince(never), 0);
    EXPECT_EQ(today.PlusSeconds(0.000001).SecondsSince(today), 0.000001);
}

TEST(DateTimeTest, DaysAndMonthsHaveEnglishNames) {
    const std::pair<DateTime, const char*> cases[] = {{DateTime::Of(2024, 1, 5), "Friday January"},
                                                      {DateTime::Of(2023, 12, 31, 23, 59, 59), "Sunday December"},
                                                      {DateTime::Of(1969, 7, 19, 12), "Saturday July"}};
    for (const auto& [date, names] : cases) EXPECT_EQ(std::string(date.WeekdayName()) + " " + date.MonthName(), names);
}

TEST(DateTimeTest, TheLocalTimeFollowsATraveller) {
    const std::pair<const char*, double> zones[] = {{"IST-5:30", 5.5}, {"NST3:30", -3.5}, {"<+14>-14", 14}};
    for (const auto& [zone, hoursEast] : zones) {  // the texts count the hours to the west
        ASSERT_EQ(setenv("TZ", zone, 1), 0);
        // 0.01 hours are 36 seconds, ample for two clock readings taken a moment apart.
        EXPECT_NEAR(Time::LocalNow().SecondsSince(Time::UtcNow()) / 3600, hoursEast, 0.01) << zone;
    }
    // The variable belongs to the whole process, so later tests would otherwise keep the last
    // zone.
    unsetenv("TZ");
}

}  // namespace
