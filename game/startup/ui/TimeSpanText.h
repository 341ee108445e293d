#pragma once
#include <string>

namespace GVLEngine {

// Both drop the parts of a second, and show a span that is over as none.
std::string TimeSpanText(double seconds);  // "5h 6m 7s", from a day on "1d 2h 3m 4s"
std::string ClockText(double seconds);     // "05:06:07", without whole days

}  // namespace GVLEngine
