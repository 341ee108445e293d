/*
 * Initializes the gaming services on waking and keeps the outcome as a text and a flag. Initialize
 * turns the awaited call into one of two callbacks, and both set isInitializationFinished, so
 * ConsentSettings stops waiting after a failure too.
 */
#include "game/startup/platform/InitializeGamingServices.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "services/cloud/GamingServices.h"

namespace GVLEngine::Utils {

using services::GamingServices;

FIELDS(InitializeGamingServices)

Ref<InitializeGamingServices> InitializeGamingServices::SharedInstance;

void InitializeGamingServices::OnWake() {
    // Only the instance that became the shared one goes on; a duplicate must not start a second
    // initialization.
    if (!BecomeSharedForever(SharedInstance, this)) return;
    Initialize([this] { OnSuccess(); }, [this](const std::string& message) { OnError(message); });
}

void InitializeGamingServices::OnFirstFrame() {
    if (!isInitializationFinished && GamingServices::Current().GetState() == GamingServices::State::Uninitialized)
        informationText = "The gaming services are not initialized.";
}

Task<> InitializeGamingServices::Initialize(std::function<void()> onSuccess, std::function<void(std::string)> onError) {
    try {
        co_await GamingServices::Current().Initialize("production");
    } catch (const std::exception& error) {
        co_return onError(error.what());
    }
    // Outside the try block, so an exception thrown by onSuccess is not reported as a failed
    // initialization.
    onSuccess();
}

void InitializeGamingServices::OnSuccess() {
    informationText = "The gaming services were initialized successfully.";
    isInitializationFinished = true;
}

void InitializeGamingServices::OnError(const std::string& message) {
    informationText = "The gaming services failed to initialize with an error: " + message + ".";
    isInitializationFinished = true;
}

}  // namespace GVLEngine::Utils
