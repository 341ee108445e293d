#pragma once
#include "services/Trouble.h"
#include "services/cloud/Analytics.h"

namespace services {

// Appends a line with the time and the name of each event to "analytics.log" in the user's folder.
class LocalAnalytics final : public Analytics {
public:
    Trouble logging;

    void SetCollectionEnabled(bool on) override { isCollecting = on; }
    void LogEvent(const std::string& name) override;
    const std::vector<std::string>& Events() const { return events; }  // of this run

private:
    void Append(const std::string& name);

    bool isCollecting = true;
    std::vector<std::string> events;
};

}  // namespace services
