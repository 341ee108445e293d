#pragma once
#include "game/data/gear/SupportItemTable.h"

namespace GVLEngine {

// The player's level of the kind of support item that a table is for; 1 for a kind that the player has no record of.
int SupportItemLevel(Ref<Data::SupportItemTable> table);

// The table's row for that level.
template <class Table>
const auto& RowAtPlayersLevel(Ref<Table> table) {
    return table->parameters.At(SupportItemLevel(table));
}

}  // namespace GVLEngine
