#pragma once
#include "game/Common.h"

namespace GVLEngine::Notification {

// Notes in the log what the push service sends.
class AndroidPushNotification : public Component {
public:
    static Ref<AndroidPushNotification> SharedInstance;

    void OnWake() override;

    void Init();  // after each sign-in
    DESCRIBED

private:
    void OnTokenReceived();
    void OnMessageReceived(std::string sender);
};

}  // namespace GVLEngine::Notification
