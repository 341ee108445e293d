#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// Watches a group, and raises its flag one frame after all members have passed together.
class GroupListener : public Component {
public:
    void OnFirstFrame() override { Listen(); }
    DESCRIBED

protected:
    void Listen() { StartRoutine(Listening()); }
    virtual bool IsEmpty() const = 0;  // then it is raised at once
    virtual bool DoAllPass() const = 0;
    virtual void Raise() = 0;

private:
    Routine Listening();
};

}  // namespace GVLEngine
