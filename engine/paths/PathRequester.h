#pragma once
#include "engine/core/Component.h"
#include "engine/core/Vector.h"
#include "engine/paths/Path.h"

#include <functional>

namespace engine {

// Asks for paths for its object, and knows on which ground that may walk.
class PathRequester : public Component {
public:
    std::vector<int> closedTags;  // ground with these tags is closed to it; an agent reads them when it plans

    // The answer comes in this frame or the next, never within this call; none when this component has been destroyed
    // by then.
    void Request(Vector2 from, Vector2 to, std::function<void(const Path&)> callback);
    Path Find(Vector2 from, Vector2 to) const;  // at once
    unsigned OpenTags() const;                  // a bit for each

    DESCRIBED
};

}  // namespace engine
