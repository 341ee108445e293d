/*
 * Schedules reminders on the phone in two channels, one for tasks and one for the scavenger. The
 * table of kinds gives each type its channel and a fixed id, and SendNotification cancels the
 * other ids of the same channel before it schedules. The channels are registered in the first
 * frame, so reminders have to be sent after that.
 */
#include "game/startup/platform/AndroidLocalNotification.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "services/phone/Notifications.h"

namespace GVLEngine::Notification {

using services::Notifications;

FIELDS(AndroidLocalNotification)
FIELDS(NotificationController)

Ref<AndroidLocalNotification> AndroidLocalNotification::SharedInstance;

namespace {

struct Group {
    const char *channel, *name, *description, *smallIcon, *largeIcon;
};
constexpr Group tasks{"tasks_channel", "Tasks Channel", "Tasks notifications", "task_icon_1", "task_icon_2"};
constexpr Group scavenger{"scavenger_channel", "Scavenger Channel", "Scavenger notifications", "scavenger_wait_icon_1",
                          "scavenger_wait_icon_2"};

struct Kind {
    const Group* group;
    int id;
};
// The value of GVL_NOTIFICATION_TYPE is the index, so the order must match the enumeration and a
// new type needs its entry at the same place. SCAVENGER_AWAITS is 4 and gets id 20001.
constexpr Kind kinds[] = {  // by type
    {&tasks, 10000}, {&tasks, 10001}, {&tasks, 10002}, {&tasks, 10003}, {&scavenger, 20001}, {&scavenger, 20002}};

}  // namespace

void AndroidLocalNotification::OnWake() { BecomeSharedForever(SharedInstance, this); }

void AndroidLocalNotification::OnFirstFrame() {
    Notifications& phone = Notifications::Current();
    for (const Group& group : {tasks, scavenger})
        phone.RegisterChannel(
            {group.channel, group.name, group.description, services::NotificationChannel::Importance::High});
    openedBy = phone.OpenedBy();
}

void AndroidLocalNotification::SendNotification(GVL_NOTIFICATION_TYPE type, std::string title, std::string text,
                                                DateTime fireTime) {
    Notifications& phone = Notifications::Current();
    const auto [group, id] = kinds[static_cast<int>(type)];
    // Groups are compared by address, which is why the kinds point at the two constants. For
    // CLAIM_DAILY_BONUS, id 10001, this cancels 10000, 10002 and 10003 and leaves the scavenger's
    // ids alone.
    for (const Kind& other : kinds)
        if (other.group == group && other.id != id) phone.Cancel(other.id);
    phone.Schedule({.id = id,
                    .channel = group->channel,
                    .title = std::move(title),
                    .text = std::move(text),
                    .smallIcon = group->smallIcon,
                    .largeIcon = group->largeIcon,
                    .fireTime = fireTime,
                    .showsTimestamp = true});
}

}  // namespace GVLEngine::Notification
