#pragma once
#include "engine/core/DateTime.h"
#include "services/Service.h"

#include <optional>

namespace services {

struct NotificationChannel {
    enum class Importance { Low, Default, High };
    std::string id, name, description;
    Importance importance = Importance::Default;
};

struct Notification {
    int id = 0;
    std::string channel;
    std::string title, text, smallIcon, largeIcon;
    engine::DateTime fireTime;  // local time
    bool showsTimestamp = false;
};

// What the phone shows at a given time, also while the game is not running. It never fails its caller.
class Notifications : public Service<Notifications> {
public:
    static std::unique_ptr<Notifications> MakeLocal();

    virtual void RegisterChannel(NotificationChannel channel) = 0;
    // On a registered channel. It replaces a pending one with the same id.
    virtual void Schedule(Notification notification) = 0;
    virtual void Cancel(int id) = 0;
    // The id of the notification by which the player opened the game.
    virtual std::optional<int> OpenedBy() const = 0;
};

}  // namespace services
