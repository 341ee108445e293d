/*
 * Pretends to start the live services: the state follows the kept task and the environment it
 * sets.
 */
#include "services/cloud/LocalGamingServices.h"

namespace services {

std::unique_ptr<GamingServices> GamingServices::MakeLocal() { return std::make_unique<LocalGamingServices>(); }

GamingServices::State LocalGamingServices::GetState() const {
    if (!starting.IsFinished()) return State::Initializing;
    return runningIn.empty() ? State::Uninitialized : State::Initialized;
}

engine::Task<> LocalGamingServices::Initialize(std::string environment) {
    // The environment is set only on success, so a first start that fails leaves the state
    // `Uninitialized`.
    return starting = Answer(start, [this, environment] { runningIn = environment; });
}

}  // namespace services
