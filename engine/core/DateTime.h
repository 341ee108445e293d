#pragma once
#include <cstdint>
#include <string>

namespace engine {

// A point on the calendar, exact to the microsecond. Whether it is meant in UTC or in local time is the holder's
// business; stored ones are UTC. The default is "no date".
struct DateTime {
    std::int64_t microseconds = none;  // since the start of 1970

    static constexpr std::int64_t none = INT64_MIN;
    static DateTime Of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    explicit operator bool() const { return microseconds != none; }
    auto operator<=>(const DateTime&) const = default;

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    int DayOfYear() const;  // from 1
    int DayOfWeek() const;  // Sunday is 0
    const char* WeekdayName() const;  // "Friday"
    const char* MonthName() const;    // "January"

    DateTime PlusSeconds(double seconds) const;
    DateTime PlusDays(double days) const { return PlusSeconds(days * 86400); }
    double SecondsSince(DateTime earlier) const;  // "no date" lies some 290,000 years back

    // "2026-05-01T12:00:00.000000Z"; empty for "no date".
    std::string ToText() const;
    // Also takes a date alone; "no date" when the text is none.
    static DateTime FromText(const std::string& text);
};

}  // namespace engine
