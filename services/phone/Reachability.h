#pragma once
#include "services/Service.h"

namespace services {

class Reachability : public Service<Reachability> {
public:
    static std::unique_ptr<Reachability> MakeLocal();

    // Whether the other services can be reached now; cheap enough for every frame.
    virtual bool IsReachable() const = 0;
};

}  // namespace services
