#pragma once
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
int CountOf(const std::vector<Entry>& list, Fits fits) {
    int count = 0;
    for (const Entry& entry : list)
        if (entry && fits(*entry)) ++count;
    return count;
}

}  // namespace GVLEngine::Data
