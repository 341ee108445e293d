/*
 * Converts between a count of microseconds since 1970 and calendar fields or text. The count is
 * split into a whole day, which std::chrono turns into a date, and the time within that day, which
 * plain division turns into hours, minutes and seconds. Both parts rest on `Floored`, so that they
 * also fit together before 1970. `FromText` checks its input and then builds on `Of`, which
 * doesn't check.
 */
#include "engine/core/DateTime.h"

#include <chrono>
#include <cmath>
#include <cstdio>

namespace engine {

namespace {

constexpr std::int64_t second = 1'000'000, day = 86'400 * second;

// Division in C++ rounds towards zero, so a negative remainder takes one more off. One microsecond
// before 1970 gives 0 - 1 = day -1, which is 31 December 1969.
std::int64_t Floored(std::int64_t value, std::int64_t unit) {
    return value / unit - (value % unit < 0 ? 1 : 0);
}

std::chrono::sys_days DayOf(std::int64_t microseconds) {
    return std::chrono::sys_days(std::chrono::days(Floored(microseconds, day)));
}

std::chrono::year_month_day Calendar(std::int64_t microseconds) {
    return std::chrono::year_month_day(DayOf(microseconds));
}

// From 0 to just under a day, for negative counts too: -1 becomes 86,399,999,999, which reads as
// 23:59:59.999999.
std::int64_t OfDay(std::int64_t microseconds) { return microseconds - Floored(microseconds, day) * day; }

}  // namespace

// A day beyond the end of a valid month runs on into the next: 30 February 2026 becomes 2 March.
// The time is simply added up, so 12:30:15 is (12 * 60 + 30) * 60 + 15 = 45,015 seconds.
DateTime DateTime::Of(int year, int month, int dayOfMonth, int hour, int minute, int seconds) {
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                                           std::chrono::day(static_cast<unsigned>(dayOfMonth))};
    const std::int64_t days = std::chrono::sys_days(date).time_since_epoch().count();
    return {days * day + ((hour * 60 + minute) * std::int64_t{60} + seconds) * second};
}

int DateTime::Year() const { return static_cast<int>(Calendar(microseconds).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(Calendar(microseconds).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(Calendar(microseconds).day())); }
int DateTime::Hour() const { return static_cast<int>(OfDay(microseconds) / (3600 * second)); }
// For 45,015 seconds into the day: 750 whole minutes, and 750 % 60 = 30.
int DateTime::Minute() const { return static_cast<int>(OfDay(microseconds) / (60 * second) % 60); }
int DateTime::Second() const { return static_cast<int>(OfDay(microseconds) / second % 60); }

int DateTime::DayOfYear() const {
    // `year / 1 / 1` is the chrono notation for 1 January, not a division. The difference is 0 on
    // that day, hence the 1 that is added; 1 February gives 31 + 1 = 32.
    const auto newYear = std::chrono::sys_days(Calendar(microseconds).year() / 1 / 1);
    return static_cast<int>((DayOf(microseconds) - newYear).count()) + 1;
}

int DateTime::DayOfWeek() const { return static_cast<int>(std::chrono::weekday(DayOf(microseconds)).c_encoding()); }

const char* DateTime::WeekdayName() const {
    constexpr const char* names[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
    return names[DayOfWeek()];
}

const char* DateTime::MonthName() const {
    constexpr const char* names[] = {"January", "February", "March",     "April",   "May",      "June",
                                     "July",    "August",   "September", "October", "November", "December"};
    return names[Month() - 1];
}

// Rounds to the nearest microsecond. "No date" stays as it is, as adding to its marker value would
// turn it into a date.
DateTime DateTime::PlusSeconds(double seconds) const {
    return *this ? DateTime{microseconds + std::llround(seconds * second)} : *this;
}

double DateTime::SecondsSince(DateTime earlier) const {
    // Converted before subtracting, because a difference with "no date" would overflow 64-bit
    // integers. Doubles hold whole microseconds exactly up to 2^53, about 285 years from 1970.
    return (static_cast<double>(microseconds) - static_cast<double>(earlier.microseconds)) / second;
}

std::string DateTime::ToText() const {
    if (!*this) return "";
    char text[64];
    std::snprintf(text, sizeof text, "%04d-%02d-%02dT%02d:%02d:%02d.%06dZ", Year(), Month(), Day(), Hour(), Minute(),
                  Second(), static_cast<int>(OfDay(microseconds) % second));
    return text;
}

DateTime DateTime::FromText(const std::string& text) {
    int year = 0, month = 0, dayOfMonth = 0, hour = 0, minute = 0, seconds = 0, read = 0;
    // `%n` stores how many characters were read and doesn't count as a result, so a full match
    // returns 3. The widths are upper limits: "2026-5-1" is taken as well.
    if (std::sscanf(text.c_str(), "%4d-%2d-%2d%n", &year, &month, &dayOfMonth, &read) != 3) return {};
    // Refuses days that the month doesn't have, which `Of` would carry over into the next one.
    if (!std::chrono::year_month_day(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                                     std::chrono::day(static_cast<unsigned>(dayOfMonth))).ok())
        return {};
    std::string rest = text.substr(static_cast<std::size_t>(read));
    std::int64_t fraction = 0;
    if (!rest.empty()) {
        int timeRead = 0;
        if (std::sscanf(rest.c_str(), "T%2d:%2d:%2d%n", &hour, &minute, &seconds, &timeRead) != 3) return {};
        if (hour > 23 || minute > 59 || seconds > 59) return {};
        rest = rest.substr(static_cast<std::size_t>(timeRead));
        if (!rest.empty() && rest[0] == '.') {
            // The first digit is worth 100,000 microseconds and each further one a tenth of that:
            // ".25" gives 200,000 + 50,000. From the seventh digit on the unit is 0, so finer
            // digits are cut off.
            std::int64_t unit = second / 10;
            std::size_t i = 1;
            for (; i < rest.size() && rest[i] >= '0' && rest[i] <= '9'; ++i, unit /= 10)
                fraction += (rest[i] - '0') * unit;
            rest = rest.substr(i);
        }
        // An offset such as "+02:00" makes the whole text "no date"; it is not converted.
        if (!rest.empty() && rest != "Z") return {};
    }
    DateTime result = Of(year, month, dayOfMonth, hour, minute, seconds);
    result.microseconds += fraction;
    return result;
}

}  // namespace engine
