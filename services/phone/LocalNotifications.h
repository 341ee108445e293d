#pragma once
#include "services/LocalFile.h"
#include "services/Trouble.h"
#include "services/phone/Notifications.h"

namespace services {

// Keeps the schedule in a file of the user's folder. Nothing shows it.
class LocalNotifications final : public Notifications {
public:
    Trouble scheduling;  // and cancelling

    void RegisterChannel(NotificationChannel channel) override { channels[channel.id] = channel; }
    void Schedule(Notification notification) override;
    void Cancel(int id) override;
    std::optional<int> OpenedBy() const override { return std::nullopt; }

    std::vector<Notification> Pending() const;  // those whose time has not come

private:
    LocalFile file{"notifications.json"};  // a map by id
    std::map<std::string, NotificationChannel> channels;
};

}  // namespace services
