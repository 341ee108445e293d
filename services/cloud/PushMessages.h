#pragma once
#include "engine/data/Event.h"
#include "services/Service.h"

namespace services {

// Messages that the operator sends to this phone.
class PushMessages : public Service<PushMessages> {
public:
    engine::Event onTokenReceived;    // with the registration token. A secret: never log it.
    engine::Event onMessageReceived;  // with the sender

    static std::unique_ptr<PushMessages> MakeLocal();

    // The token comes, and then the messages that have waited.
    virtual void Register() = 0;
};

}  // namespace services
