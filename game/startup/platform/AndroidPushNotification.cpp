/*
 * Registers with the push service and notes in the log that a token came, without the token
 * itself, and who sent a message.
 */
#include "game/startup/platform/AndroidPushNotification.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "services/cloud/PushMessages.h"

namespace GVLEngine::Notification {

FIELDS(AndroidPushNotification)

Ref<AndroidPushNotification> AndroidPushNotification::SharedInstance;

void AndroidPushNotification::OnWake() { BecomeSharedForever(SharedInstance, this); }

void AndroidPushNotification::Init() {
    services::PushMessages& push = services::PushMessages::Current();
    // The handlers are added before Register, so that a token or message that comes during the
    // registration finds them in place.
    push.onTokenReceived.Add(this, &AndroidPushNotification::OnTokenReceived);
    push.onMessageReceived.Add(this, &AndroidPushNotification::OnMessageReceived);
    push.Register();
}

void AndroidPushNotification::OnTokenReceived() { engine::Log::Message("Received a registration token."); }

void AndroidPushNotification::OnMessageReceived(std::string sender) {
    engine::Log::Message("Received a new message from: " + sender);
}

}  // namespace GVLEngine::Notification
