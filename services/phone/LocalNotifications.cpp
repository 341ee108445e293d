/*
 * Keeps scheduled notifications in one file, as a map from id to fields. Scheduling and cancelling
 * read the whole map, change one entry and write it back, so the plan outlives the run. The
 * channels live in memory only: they must be registered again in each run, before anything is
 * scheduled on them.
 */
#include "services/phone/LocalNotifications.h"

#include "engine/core/Time.h"

namespace services {

using engine::Value;

namespace {

// Read takes the same keys back, so a key renamed here must be renamed there too.
Value Written(const Notification& one) {
    return Value::Map{{"id", one.id}, {"channel", one.channel},
                      {"title", one.title}, {"text", one.text},
                      {"smallIcon", one.smallIcon}, {"largeIcon", one.largeIcon},
                      {"fireTime", one.fireTime.ToText()}, {"showsTimestamp", one.showsTimestamp}};
}

Notification Read(const Value& one) {
    return {static_cast<int>(one["id"].Number()), one["channel"].Text(),
            one["title"].Text(), one["text"].Text(),
            one["smallIcon"].Text(), one["largeIcon"].Text(),
            engine::DateTime::FromText(one["fireTime"].Text()), one["showsTimestamp"].Bool()};
}

}  // namespace

std::unique_ptr<Notifications> Notifications::MakeLocal() { return std::make_unique<LocalNotifications>(); }

void LocalNotifications::Schedule(Notification notification) {
    Attempt(scheduling, [this, notification] {
        if (!channels.contains(notification.channel))
            throw ServiceError("the notification channel \"" + notification.channel + "\" is not registered");
        Value schedule = file.Read();
        schedule.At(std::to_string(notification.id)) = Written(notification);
        file.Write(schedule);
    });
}

void LocalNotifications::Cancel(int id) {
    Attempt(scheduling, [this, key = std::to_string(id)] {
        Value schedule = file.Read();
        // An unknown id leaves the file as it is.
        if (schedule[key].IsNull()) return;
        schedule.Remove(key);
        file.Write(schedule);
    });
}

std::vector<Notification> LocalNotifications::Pending() const {
    std::vector<Notification> pending;
    const Value schedule = file.Read();
    // Past ones stay in the file and are only left out of the answer.
    for (const auto& [id, stored] : *schedule.As<Value::Map>())
        if (Notification one = Read(stored); one.fireTime > engine::Time::LocalNow()) pending.push_back(std::move(one));
    return pending;
}

}  // namespace services
