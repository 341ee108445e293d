#pragma once
#include "services/cloud/Analytics.h"

namespace services {

// Appends a line with the time and the name of each event to "analytics.log" in the user's folder.
class LocalAnalytics final : public Analytics {
public:
    void SetCollectionEnabled(bool on) override { isCollecting = on; }
    void LogEvent(const std::string& name) override;
    const std::vector<std::string>& Events() const { return events; }  // of this run

private:
    bool isCollecting = true;
    std::vector<std::string> events;
};

}  // namespace services
