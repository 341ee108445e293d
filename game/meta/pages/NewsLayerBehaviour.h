#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// Opens the web address of this name in the settings.
void FollowLink(const std::string& sound, const std::string& addressName);

// Fixed links to the game's pages and to six announcements.
class NewsLayerBehaviour : public Component {
public:
    static Ref<NewsLayerBehaviour> SharedInstance;

    void OnWake() override;

    void ClickFacebook() { FollowLink("Click3", "socialPage"); }
    void ClickInsta() { FollowLink("Click2", "photoPage"); }
    void ClickTwitter() { FollowLink("Click1", "messagePage"); }
    void ClickDiscord() { FollowLink("Click4", "chatInvite"); }
    void ClickNews5() { FollowLink("Click3", "announcement5"); }
    void ClickNews6() { FollowLink("Click3", "announcement6"); }
    void ClickNews7() { FollowLink("Click3", "announcement7"); }
    void ClickNews8() { FollowLink("Click3", "announcement8"); }
    void ClickNews9() { FollowLink("Click3", "announcement9"); }
    void ClickNews10() { FollowLink("Click3", "announcement10"); }
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
