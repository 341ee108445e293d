#pragma once
#include "engine/core/waiting/Task.h"
#include "services/Service.h"

namespace services {

// The store's own dialogue for rating the game. It tells neither whether it appeared nor what the player said.
class StoreReview : public Service<StoreReview> {
public:
    static std::unique_ptr<StoreReview> MakeLocal();

    // What `Launch` needs; good for one flow.
    virtual engine::Task<std::string> RequestFlow() = 0;
    virtual engine::Task<> Launch(std::string flow) = 0;
};

}  // namespace services
