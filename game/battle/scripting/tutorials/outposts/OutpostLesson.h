#pragma once
#include "game/battle/scripting/tutorials/CoachedLesson.h"

namespace GVLEngine::Data {
struct SupportItemTable;
}
namespace GVLEngine::PlayState::Management::GUI::Outpost {
class OutpostFunctionBehaviour;
}

namespace GVLEngine::PlayState::Events {

// A lesson about one support item in an outpost's ring. It is meant for players with a single slot.
class OutpostLesson : public CoachedLesson {
public:
    Ref<Data::SupportItemTable> deployableData;

    Ref<Management::GUI::Outpost::OutpostFunctionBehaviour> outpostFunctionBehaviour;  // its button, once found
    DESCRIBED

protected:
    void FindFunctionButton();  // only in an open ring
    static int SlotCount();
};

}  // namespace GVLEngine::PlayState::Events
