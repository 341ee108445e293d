#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// Does nothing but keep its object across scenes; documents are reached through `services::DocumentStore`.
class DatabaseManager : public Component {
public:
    static Ref<DatabaseManager> SharedInstance;

    void OnWake() override;
    DESCRIBED
};

}  // namespace GVLEngine::Utils
