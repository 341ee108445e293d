#pragma once
#include <algorithm>
#include <string>
#include <vector>

namespace GVLEngine::Data {

// The first present entry that fits; empty when there is none.
template <class Entry, class Fits>
Entry FindFirst(const std::vector<Entry>& list, Fits fits) {
    for (const Entry& entry : list)
        if (entry && fits(*entry)) return entry;
    return {};
}

template <class Entry, class Fits>
bool HasAny(const std::vector<Entry>& list, Fits fits) {
    return static_cast<bool>(FindFirst(list, fits));
}

template <class Entry, class Fits>
int CountOf(const std::vector<Entry>& list, Fits fits) {
    int count = 0;
    for (const Entry& entry : list)
        if (entry && fits(*entry)) ++count;
    return count;
}

template <class Entry>
bool Contains(const std::vector<Entry>& list, const Entry& wanted) {
    return std::find(list.begin(), list.end(), wanted) != list.end();
}

// Keeps the place in the list. False when the old name is not there.
inline bool ReplaceName(std::vector<std::string>& names, const std::string& from, const std::string& to) {
    const auto found = std::find(names.begin(), names.end(), from);
    if (found == names.end()) return false;
    *found = to;
    return true;
}

}  // namespace GVLEngine::Data
