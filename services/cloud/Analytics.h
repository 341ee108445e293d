#pragma once
#include "services/Service.h"

namespace services {

// Counts what players do. It never fails its caller.
class Analytics : public Service<Analytics> {
public:
    static std::unique_ptr<Analytics> MakeLocal();

    virtual void SetCollectionEnabled(bool on) = 0;  // it is on from the start
    virtual void LogEvent(const std::string& name) = 0;
};

}  // namespace services
