/*
 * Records events in memory and in a log file. Writing goes through `Attempt`, so a failure becomes
 * a warning and not an exception for the caller.
 */
#include "services/cloud/LocalAnalytics.h"

#include "engine/core/App.h"
#include "engine/core/Time.h"

#include <filesystem>
#include <fstream>

namespace services {

std::unique_ptr<Analytics> Analytics::MakeLocal() { return std::make_unique<LocalAnalytics>(); }

void LocalAnalytics::LogEvent(const std::string& name) {
    // Collection is checked at the call, so an event already delayed is still written after
    // switching it off.
    if (isCollecting) Attempt(logging, [this, name] { Append(name); });
}

void LocalAnalytics::Append(const std::string& name) {
    events.push_back(name);
    const std::string folder = engine::App::UserFolder(), path = folder + "/analytics.log";
    std::error_code shownByTheWrite;
    std::filesystem::create_directories(folder, shownByTheWrite);
    std::ofstream log(path, std::ios::app);
    // `std::endl` flushes, so the check below also sees a failed write.
    log << engine::Time::UtcNow().ToText() << ' ' << name << std::endl;
    if (!log) throw ServiceError(path + " can't be written");
}

}  // namespace services
