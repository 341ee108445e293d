/*
 * Raises the token and then each message that waits in the inbox file, when the game registers.
 */
#include "services/cloud/LocalPushMessages.h"

namespace services {

using engine::Value;

std::unique_ptr<PushMessages> PushMessages::MakeLocal() { return std::make_unique<LocalPushMessages>(); }

void LocalPushMessages::Register() {
    Attempt(registration, [this] { Deliver(); });
}

void LocalPushMessages::Deliver() {
    onTokenReceived.Raise(token);
    const Value waiting = inbox.Read();
    const auto* messages = waiting["messages"].As<Value::List>();
    if (!messages) return;
    // Emptied before the handlers run, so one that registers again doesn't get the same messages
    // twice.
    inbox.Write(Value::Map());
    for (const Value& message : *messages) onMessageReceived.Raise(message["from"]);
}

}  // namespace services
