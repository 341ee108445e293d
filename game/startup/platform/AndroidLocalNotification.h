#pragma once
#include "game/Common.h"

namespace GVLEngine::Notification {

enum class GVL_NOTIFICATION_TYPE {
    DAILY_TASKS_AWAITS,
    CLAIM_DAILY_BONUS,
    WEEKLY_REWARD_AWAITS,
    CLAIM_WEEKLY_REWARD,
    SCAVENGER_AWAITS,
    SCAVENGER_ARRIVES
};

// Reminders for the phone to show: at most one about tasks and one about the scavenger are pending. The game itself
// sends none.
class AndroidLocalNotification : public Component {
public:
    static Ref<AndroidLocalNotification> SharedInstance;

    std::optional<int> openedBy;  // the id of the notification that started the game

    void OnWake() override;
    void OnFirstFrame() override;

    void SendNotification(GVL_NOTIFICATION_TYPE type, std::string title, std::string text, DateTime fireTime);
    DESCRIBED
};

// Marks the object that holds the notification services.
class NotificationController : public Component {
public:
    DESCRIBED
};

}  // namespace GVLEngine::Notification
