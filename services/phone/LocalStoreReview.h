#pragma once
#include "services/Trouble.h"
#include "services/phone/StoreReview.h"

#include <set>

namespace services {

// Without a store on this machine, the game is rated on its store page.
class LocalStoreReview final : public StoreReview {
public:
    Trouble request, launch;

    engine::Task<std::string> RequestFlow() override;
    engine::Task<> Launch(std::string flow) override;

private:
    std::set<std::string> flows;  // not launched yet
};

}  // namespace services
