#pragma once
#include "engine/core/waiting/Task.h"
#include "services/Service.h"

namespace services {

// The platform behind the game's live services.
class GamingServices : public Service<GamingServices> {
public:
    enum class State { Uninitialized, Initializing, Initialized };

    static std::unique_ptr<GamingServices> MakeLocal();

    virtual State GetState() const = 0;
    // After a failure the state is `Uninitialized` again.
    virtual engine::Task<> Initialize(std::string environment) = 0;
};

}  // namespace services
