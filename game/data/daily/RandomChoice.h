#pragma once
#include "engine/core/Random.h"

#include <stdexcept>
#include <utility>
#include <vector>

namespace GVLEngine::Data {

template <class Entry>
Entry GetRandomElement(const std::vector<Entry>& list) {
    if (list.empty()) throw std::invalid_argument("A lista nem lehet üres vagy null!");
    return list[Random::Int(0, static_cast<int>(list.size()))];
}

template <class Entry>
std::vector<Entry>& ShuffleList(std::vector<Entry>& list) {
    const int count = static_cast<int>(list.size());
    for (int i = 0; i < count; ++i) std::swap(list[i], list[Random::Int(i, count)]);
    return list;
}

// Of an enumeration with this many values; never one of the first three.
template <class Enum>
Enum GetRandomEnumValue(int valueCount) {
    return static_cast<Enum>(Random::Int(3, valueCount));
}

}  // namespace GVLEngine::Data
