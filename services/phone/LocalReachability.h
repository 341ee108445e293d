#pragma once
#include "services/phone/Reachability.h"

namespace services {

// Local services need no network, so the machine's is never asked.
class LocalReachability final : public Reachability {
public:
    bool reachable = true;

    bool IsReachable() const override { return reachable; }
};

}  // namespace services
