#pragma once
#include "game/data/Common.h"

#include <stdexcept>
#include <variant>

namespace GVLEngine::Deprecated::SaveGame {

// Shared, since a stream may name one long text many times over. Empty for a null.
using StoredText = Shared<const std::string>;
using Cell = std::variant<bool, int, StoredText>;
enum class CellType { Flag, Number, Text };

struct StoredMember {
    std::string name;
    CellType type{};
    bool isArray = false;
    std::vector<Cell> cells;  // exactly one, unless it is an array
};

// The one object of a save file. All its arrays have the same length.
struct StoredObject {
    std::string className;  // without the namespace
    std::vector<StoredMember> members;

    const std::vector<Cell>& operator[](std::string_view memberName) const;
    std::size_t EntryCount() const;  // of its arrays
};

struct DamagedFile : std::runtime_error {
    using std::runtime_error::runtime_error;
};

constexpr std::size_t largestFile = 1 << 20;  // bytes
constexpr int longestArray = 1 << 16;

// In the published binary record format for object streams.
std::string Encode(const StoredObject& object);
// Takes only the class of `expected` with its members, and throws `DamagedFile` at anything else.
StoredObject Decode(std::string_view bytes, const StoredObject& expected);

}  // namespace GVLEngine::Deprecated::SaveGame
