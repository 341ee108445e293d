/*
 * Plays the click sound and then opens a web address that the settings hold under the given name,
 * so the click handlers here and on the Grimvale page pass names and no addresses.
 */
#include "game/meta/pages/NewsLayerBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/AudioManager.h"
#include "services/phone/Browser.h"

namespace GVLEngine::LocationStage {

FIELDS(NewsLayerBehaviour)
OPERATIONS(NewsLayerBehaviour, ClickFacebook, ClickInsta, ClickTwitter, ClickDiscord, ClickNews5, ClickNews6,
           ClickNews7, ClickNews8, ClickNews9, ClickNews10)

Ref<NewsLayerBehaviour> NewsLayerBehaviour::SharedInstance;

void FollowLink(const std::string& sound, const std::string& addressName) {
    PlayUISound(sound);
    services::Browser::Current().OpenSetting(addressName);
}

void NewsLayerBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

}  // namespace GVLEngine::LocationStage
