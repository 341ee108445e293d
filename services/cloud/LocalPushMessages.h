#pragma once
#include "services/LocalFile.h"
#include "services/Trouble.h"
#include "services/cloud/PushMessages.h"

namespace services {

// Messages wait in a file of the user's folder, {"messages": [{"from": "operator"}]}, until the game registers.
class LocalPushMessages final : public PushMessages {
public:
    Trouble registration;  // after a failed one nothing comes

    void Register() override;

private:
    void Deliver();

    LocalFile inbox{"inbox.json"};
    const std::string token = UniqueText();
};

}  // namespace services
