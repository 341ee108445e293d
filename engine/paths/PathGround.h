#pragma once
#include "engine/core/Vector.h"
#include "engine/paths/BitLines.h"

#include <vector>

namespace engine {

// Where one kind of unit may walk. A node is numbered row * columns + column; points count in nodes from the lower left
// corner, so that node (2, 3) reaches from there to (3, 4).
class PathGround {
public:
    const int columns, rows;
    const unsigned tags;  // the tags that may be walked on, a bit for each

    PathGround(int columns, int rows, unsigned tags);

    bool IsFree(int node) const { return !byRow.IsBlocked(node / columns, node % columns); }
    void SetFree(int node, bool free);
    unsigned Version() const { return version; }  // changes with the ground

    // Nodes with a way between them are in the same zone; blocked ones are in none, 0.
    int ZoneOf(int node);

    // Whether one can walk straight from one point to the other.
    bool IsClear(Vector2 from, Vector2 to) const;

    const BitLines& Rows() const { return byRow; }
    const BitLines& Columns() const { return byColumn; }

private:
    void FindZones();
    int JoinedInto(int zone) const;

    BitLines byRow, byColumn;
    unsigned version = 0, zonesVersion = ~0u;
    std::vector<int> zones;       // of each node, as first seen
    std::vector<int> joinedInto;  // zones that turned out to be one
};

}  // namespace engine
