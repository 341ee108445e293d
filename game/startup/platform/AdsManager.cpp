#include "game/startup/platform/AdsManager.h"

#include "engine/content/Content.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "services/advertisements/Advertisements.h"

namespace GVLEngine::Utils {

using services::Advertisements;

FIELDS(AdsManager)

Ref<AdsManager> AdsManager::SharedInstance;

void AdsManager::OnWake() {
    if (!BecomeSharedForever(SharedInstance, this)) return;
    Advertisements::Current().onInitialized.Add(this, [this] { isInitializationFinished = true; });
}

void AdsManager::StartInitialization() {
    Advertisements& ads = Advertisements::Current();
    isInitializationFinished = ads.IsInitialized();
    if (!isInitializationFinished) ads.Initialize(engine::Content::Settings()["advertisingKey"].Text());
}

}  // namespace GVLEngine::Utils
