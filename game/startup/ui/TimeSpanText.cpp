/*
 * Splits a number of seconds into days, hours, minutes and seconds for two text formats.
 */
#include "game/startup/ui/TimeSpanText.h"

#include <algorithm>
#include <fmt/format.h>

namespace GVLEngine {

namespace {

struct Span {
    explicit Span(double length) : whole(static_cast<long>(std::max(length, 0.0))) {}
    // The order matters: members are initialised as declared, and the rest derive from whole.
    // 93784 gives 1 day, 2 hours, 3 minutes and 4 seconds.
    long whole, days = whole / 86400, hours = whole / 3600 % 24, minutes = whole / 60 % 60, seconds = whole % 60;
};

}  // namespace

std::string TimeSpanText(double seconds) {
    const Span span(seconds);
    const std::string withinDay = fmt::format("{}h {}m {}s", span.hours, span.minutes, span.seconds);
    return span.days > 0 ? fmt::format("{}d {}", span.days, withinDay) : withinDay;
}

std::string ClockText(double seconds) {
    const Span span(seconds);
    return fmt::format("{:02}:{:02}:{:02}", span.hours, span.minutes, span.seconds);
}

}  // namespace GVLEngine
