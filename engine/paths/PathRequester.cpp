/*
 * Passes on the path questions of one object: Request queues them with Paths, which calls Find
 * when it answers, and Find asks the scene's graph with the tags that OpenTags leaves.
 */
#include "engine/paths/PathRequester.h"

#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/Paths.h"

namespace engine {

FIELDS(PathRequester, closedTags)

void PathRequester::Request(Vector2 from, Vector2 to, std::function<void(const Path&)> callback) {
    Paths::Current().Ask({this, from, to, std::move(callback)});
}

Path PathRequester::Find(Vector2 from, Vector2 to) const {
    if (!PathGraph::SharedInstance) return {.failed = true, .errorText = "the scene has no path graph"};
    return PathGraph::SharedInstance->FindPath(from, to, OpenTags());
}

unsigned PathRequester::OpenTags() const {
    unsigned open = allTags;
    // Only the lowest five bits of a tag count, which keeps the shift in range: 33 closes the same
    // bit as 1.
    for (const int tag : closedTags) open &= ~(1u << (tag & 31));
    return open;
}

}  // namespace engine
