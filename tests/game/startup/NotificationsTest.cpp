/*
 * Checks the reminders that wait on the phone and the logging of push messages. Reminders are sent
 * at a fixed noon for an hour later and read back from the local service, before and after it is
 * replaced by a new one. Push messages come from an inbox file that is written before the
 * component starts, and the log shows what was made of them.
 */
#include "engine/core/SceneObject.h"
#include "game/startup/platform/AndroidLocalNotification.h"
#include "game/startup/platform/AndroidPushNotification.h"
#include "services/cloud/LocalPushMessages.h"
#include "services/phone/LocalNotifications.h"
#include "tests/kit/Game.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace services;
using namespace GVLEngine::Notification;
using enum GVL_NOTIFICATION_TYPE;

namespace {

using Reminders = Game;

TEST_F(Reminders, OneOfEachGroupIsPendingUntilItsTimeAlsoAfterARestart) {
    const auto reminders = SceneObject::Make("Reminders")->Add<AndroidLocalNotification>();
    Frames();
    const DateTime noon = DateTime::Of(2026, 5, 1, 12), later = noon.PlusSeconds(3600);
    Time::SetUtcNow(noon);
    // The rows build on each other: a new reminder replaces the pending one of its own group,
    // 1000x or 2000x, and leaves the other alone. SCAVENGER_ARRIVES turns {10001, 20001} into
    // {10001, 20002}, and the repeated last row adds nothing.
    const std::pair<GVL_NOTIFICATION_TYPE, std::vector<int>> steps[] = {
        {DAILY_TASKS_AWAITS, {10000}},          {CLAIM_DAILY_BONUS, {10001}},
        {SCAVENGER_AWAITS, {10001, 20001}},     {SCAVENGER_ARRIVES, {10001, 20002}},
        {WEEKLY_REWARD_AWAITS, {10002, 20002}}, {CLAIM_WEEKLY_REWARD, {10003, 20002}},
        {CLAIM_WEEKLY_REWARD, {10003, 20002}},
    };
    for (const auto& [type, expected] : steps) {
        reminders->SendNotification(type, "Title", "Text", later);
        std::vector<int> ids;
        for (const auto& pending : Local<LocalNotifications>().Pending()) ids.push_back(pending.id);
        EXPECT_EQ(ids, expected);
    }

    // A new service has to find the pending reminders in what the old one stored.
    Notifications::Use(Notifications::MakeLocal());
    EXPECT_THAT(Local<LocalNotifications>().Pending().back(),
                testing::FieldsAre(20002, "scavenger_channel", "Title", "Text", "scavenger_wait_icon_1",
                                   "scavenger_wait_icon_2", later, true));
    Time::SetUtcNow(later);
    EXPECT_TRUE(Local<LocalNotifications>().Pending().empty());
}

TEST_F(Reminders, PushMessagesAreLoggedOnceAndTheTokenNever) {
    LocalFile("inbox.json").Write(Value::Map{{"messages", Value::List{Value::Map{{"from", "operator"}}}}});
    const auto push = SceneObject::Make("Push")->Add<AndroidPushNotification>();
    std::string token;
    PushMessages::Current().onTokenReceived.Add(&*push, [&](std::string received) { token = received; });
    push->Init();
    Frames(2);
    EXPECT_TRUE(Log::Contains("registration token"));
    EXPECT_FALSE(Log::Contains(token));
    EXPECT_TRUE(Log::Contains("Received a new message from: operator"));

    // Emptied so that a second logging of the same message would show.
    Log::Clear();
    push->Init();
    Frames(2);
    EXPECT_FALSE(Log::Contains("operator"));
}

}  // namespace
