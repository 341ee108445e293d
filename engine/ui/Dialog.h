#pragma once
#include "engine/core/Component.h"

namespace engine {

// What a window does where its own component says nothing: `Close` plays the closing, after which the object is
// switched off. A later component on the object takes over any of the three by having one of the same name.
class Dialog : public Component {
public:
    void Close();
    void Opened() {}
    void Closed();

    DESCRIBED
};

}  // namespace engine
