/*
 * Drives a video offer from the request to the payment, with local advertisement and network
 * services behind it. Ask adds the placement to `paid` when the offer pays, so comparing the whole
 * list shows wrong payments as well as double ones. A test calls Start first, since that makes the
 * overlay and the screen which Ask hands over. Failures are set on the local service beforehand or
 * raised as events while the overlay is up.
 */
#include "engine/content/Content.h"
#include "game/save/account/DeveloperModeLayer.h"
#include "game/startup/platform/AdsManager.h"
#include "game/startup/platform/InternetErrorUI.h"
#include "game/startup/platform/VideoOffer.h"
#include "services/advertisements/LocalAdvertisements.h"
#include "services/phone/LocalReachability.h"
#include "tests/kit/WholeGame.h"

using namespace engine;
using namespace services;
using namespace GVLEngine::Utils;

namespace {

// In the first mission, with a screen that offers a video.
class Videos : public WholeGame {
protected:
    Ref<SceneObject> waiter;
    Ref<Component> screen;
    std::vector<std::string> paid;
    using Paid = std::vector<std::string>;

    // The time scale is zero, so clips and offers have to run on while the game is paused. The
    // overlay hangs under another screen than the one that asks, and so outlives it when a test
    // destroys the latter.
    void Start() {
        StartAsNewPlayer();
        Time::SetScale(0);
        waiter = MakeCopy(Content::Template("ui/ExternalWaiter"), MakeCopy(Content::Template("ui/Screen")));
        screen = MakeCopy(Content::Template("ui/Screen"))->Components().front();
    }
    void Ask(const std::string& placement = "Shop_FreeCash") {
        VideoOffer{placement, waiter, screen, [this, placement] { paid.push_back(placement); }}.Take();
    }
    static LocalAdvertisements& Ads() { return Local<LocalAdvertisements>(); }
    static bool IsClipShown() { return static_cast<bool>(SceneObject::FindByName("PlaceholderClip")); }
    bool IsOver() const { return !IsClipShown() && !waiter->IsActive(); }
};

TEST_F(Videos, OnlyAVideoThatWasWatchedToItsEndIsPaid) {
    Start();
    Ask("Cinema_Cash");
    Play(4);
    ExpectScreenFits(SceneObject::FindByName("PlaceholderClip"));
    Tap("PlaceholderClip/Skip");
    Frames();
    EXPECT_TRUE(IsOver());

    Ask("Cinema_AluKey");
    Play(4);
    // Asked while the AluKey clip is still on. The list at the end holds AluKey alone, so this
    // request neither takes over the running clip nor is paid later.
    Ask("Cinema_PowerUp");
    EXPECT_TRUE(IsClipShown() && waiter->IsActive());
    EXPECT_EQ(paid, Paid{});
    PlayUntil([] { return !IsClipShown(); }, "the clip ends");
    EXPECT_TRUE(IsOver()) << "the overlay would flash up";
    EXPECT_EQ(AdsManager::SharedInstance->currentPlacement, "");
    // With the clip over, one more finish signal must not pay a second time.
    Ads().onFinished.Raise();
    Play(6);
    EXPECT_EQ(paid, Paid{"Cinema_AluKey"});
}

TEST_F(Videos, EveryFailureClosesTheOverlayAndLeavesTheWayFree) {
    Start();
    Ads().loadsByItself = false;
    Ads().showing = {.seconds = 1, .error = "broken"};
    const std::function<void()> failures[] = {
        [this] { Play(1.1f); }, [] { Ads().onExpired.Raise(); }, [] { Ads().onFailedToLoad.Raise(); }};
    for (const auto& fail : failures) {
        Ask();
        Frames();
        EXPECT_TRUE(waiter->IsActive());
        fail();
        EXPECT_TRUE(IsOver());
        // The raised events cut in before the one-second show is up. Playing past it lets a late
        // error arrive before the next request.
        Play(1.1f);

        Ask();  // refused, since none is loaded; that loads one
        EXPECT_TRUE(IsOver());
        Frames(2);
    }
    Ads().showing = {};
    Ask();
    Play(6);
    EXPECT_EQ(paid, Paid{"Shop_FreeCash"});
}

TEST_F(Videos, AScreenThatIsGoneIsNotPaidButItsOverlayCloses) {
    Start();
    Ask();
    Destroy(screen);
    Log::ExpectError("Shop_FreeCash");
    Play(6);
    EXPECT_TRUE(IsOver());

    screen = MakeCopy(Content::Template("ui/Screen"))->Components().front();
    Ask("Cinema_Cash");
    Frames(3);
    Scenes::Load("LocationStage");
    Log::ExpectError("Cinema_Cash");
    Play(6);
    EXPECT_FALSE(AdsManager::SharedInstance->isRewardedVideoShowing);
    EXPECT_EQ(paid, Paid{});
}

TEST_F(Videos, NoVideoComesBeforeTheServiceIsReadyAfterAnOutageOrForDevelopers) {
    Start();
    const auto expectNoVideo = [&](const char* placement) {
        Ask(placement);
        Frames(3);
        EXPECT_TRUE(IsOver()) << placement;
    };
    AdsManager::SharedInstance->isInitializationFinished = false;
    expectNoVideo("not ready");
    EXPECT_FALSE(InternetErrorUI::SharedInstance->internetWarningUI->IsActive());

    // The flag was cleared by hand above, and losing and regaining the connection sets it again.
    // The next offer still brings no video, but unlike the unready one it puts up the warning.
    for (const bool reachable : {false, true}) {
        Local<LocalReachability>().reachable = reachable;
        Frames(2);
    }
    EXPECT_TRUE(AdsManager::SharedInstance->isInitializationFinished);
    expectNoVideo("outage");
    EXPECT_TRUE(InternetErrorUI::SharedInstance->internetWarningUI->IsActive());

    // Tester mode, and then a scene without the layer, pay without showing a clip, so these two
    // placements alone end up in the list.
    DeveloperModeLayer::SharedInstance->adDesktopTesterMode = true;
    expectNoVideo("tester");
    Destroy(Ref<Component>(DeveloperModeLayer::SharedInstance));
    expectNoVideo("scene alone");
    EXPECT_EQ(paid, (Paid{"tester", "scene alone"}));
}

}  // namespace
