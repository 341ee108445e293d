/*
 * Keeps the blocked nodes twice, by rows and by columns, so that a line can be checked along
 * whichever axis suits it. SetFree writes both and raises the version; ZoneOf compares that with
 * the version its zones were found for, and finds them anew only when asked after a change.
 */
#include "engine/paths/PathGround.h"

#include <cmath>

namespace engine {

PathGround::PathGround(int columns, int rows, unsigned tags)
    : columns(columns), rows(rows), tags(tags), byRow(rows, columns), byColumn(columns, rows) {}

void PathGround::SetFree(int node, bool free) {
    // A node that stays as it is must not raise the version, or the zones would be found again for
    // nothing.
    if (IsFree(node) == free) return;
    byRow.Set(node / columns, node % columns, !free);
    byColumn.Set(node % columns, node / columns, !free);
    ++version;
}

bool PathGround::IsClear(Vector2 from, Vector2 to) const {
    // Along the longer side there are fewer lines to look at.
    return std::abs(to.x - from.x) > std::abs(to.y - from.y) ? byRow.IsClear(from.y, from.x, to.y, to.x)
                                                             : byColumn.IsClear(from.x, from.y, to.x, to.y);
}

int PathGround::ZoneOf(int node) {
    if (zonesVersion != version) FindZones();
    return joinedInto[zones[node]];
}

int PathGround::JoinedInto(int zone) const {
    while (joinedInto[zone] != zone) zone = joinedInto[zone];
    return zone;
}

// Ways never cut corners, so that neighbours in rows and columns are all that connects.
void PathGround::FindZones() {
    zonesVersion = version;
    zones.assign(columns * rows, 0);
    joinedInto.assign(1, 0);
    int node = 0;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column, ++node) {
            if (!IsFree(node)) continue;
            int& zone = zones[node];
            const int left = column > 0 ? (&zone)[-1] : 0, below = row > 0 ? (&zone)[-columns] : 0;
            zone = left ? left : below;
            if (!zone) {
                zone = static_cast<int>(joinedInto.size());
                joinedInto.push_back(zone);
            } else if (left && below && left != below) {
                const int a = JoinedInto(left), b = JoinedInto(below);
                // The smaller number stays the root, so links only lead downwards and JoinedInto
                // comes to an end. Where zones 1 and 2 meet, joinedInto[2] becomes 1.
                joinedInto[std::max(a, b)] = std::min(a, b);
            }
        }
    }
    // Now each zone points straight at its root, and ZoneOf gets by with one lookup.
    for (int& zone : joinedInto) zone = JoinedInto(zone);
}

}  // namespace engine
