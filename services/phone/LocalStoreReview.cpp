/*
 * Replaces the store's dialogue by the store page: a requested flow is kept in a set, and
 * launching spends it.
 */
#include "services/phone/LocalStoreReview.h"

#include "services/LocalFile.h"
#include "services/phone/Browser.h"

namespace services {

std::unique_ptr<StoreReview> StoreReview::MakeLocal() { return std::make_unique<LocalStoreReview>(); }

engine::Task<std::string> LocalStoreReview::RequestFlow() {
    return Answer<std::string>(request, [this] { return *flows.insert(UniqueText()).first; });
}

engine::Task<> LocalStoreReview::Launch(std::string flow) {
    return Answer(launch, [this, flow] {
        // Erasing tells how many were removed, so a second launch of one flow fails too.
        if (!flows.erase(flow)) throw ServiceError("this review flow was not requested");
        Browser::Current().OpenSetting("storePage");
    });
}

}  // namespace services
