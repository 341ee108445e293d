/*
 * Declares gaming services whose environment name can be read back through `Environment`, by a
 * reference that is valid only as long as the object.
 */
#pragma once
#include "services/Trouble.h"
#include "services/cloud/GamingServices.h"

namespace services {

class LocalGamingServices final : public GamingServices {
public:
    Trouble start;

    State GetState() const override;
    engine::Task<> Initialize(std::string environment) override;
    const std::string& Environment() const { return runningIn; }  // empty until it is initialised

private:
    engine::Task<> starting;
    std::string runningIn;
};

}  // namespace services
