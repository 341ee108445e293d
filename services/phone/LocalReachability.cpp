/*
 * Supplies the local reachability, which answers with a plain flag.
 */
#include "services/phone/LocalReachability.h"

namespace services {

std::unique_ptr<Reachability> Reachability::MakeLocal() { return std::make_unique<LocalReachability>(); }

}  // namespace services
