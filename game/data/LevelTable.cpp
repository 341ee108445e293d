/*
 * Turns a level counted from 1 into a row index for LevelTable::At.
 */
#include "game/data/LevelTable.h"

#include "engine/core/Log.h"
#include "game/data/Common.h"

#include <algorithm>
#include <stdexcept>

namespace GVLEngine::Data {

std::size_t RowOfLevel(int level, std::size_t rowCount) {
    // Must come before the clamp, whose upper bound would be -1 here, below its lower one.
    if (rowCount == 0) throw std::out_of_range("a level table has no rows");
    // With 5 rows, level 7 gives index 4, logged as row 5; level 0 gives index 0.
    const int row = std::clamp(level - 1, 0, static_cast<int>(rowCount) - 1);
    if (row != level - 1)
        Log::Warning(
            fmt::format("Level {} was asked of a table of {} levels; row {} serves.", level, rowCount, row + 1));
    return static_cast<std::size_t>(row);
}

}  // namespace GVLEngine::Data
