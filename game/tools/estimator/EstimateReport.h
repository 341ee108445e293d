#pragma once
#include <string>

namespace engine {
class Runtime;
}

namespace GVLEngine::Simulation {

// Switches on the scene's estimator, lets the few frames pass that it needs, and answers its fights and its
// verdict as a table. Empty when there is no verdict; the log says why.
std::string EstimateScene(engine::Runtime& runtime);

}  // namespace GVLEngine::Simulation
