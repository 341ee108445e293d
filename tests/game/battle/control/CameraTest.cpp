/*
 * Puts one copy of the battle camera into a small scene, sends it requests and lets time pass
 * before it measures size and place. The fixture holds the camera, its zoom component and a target
 * at (4, 2), new for each test. Requests go in through the zoom component, the frame through
 * CameraEdge and the flash through CameraFlash. Inside a test the steps build on each other, since
 * the camera keeps the place and size it was left with.
 */
#include "engine/content/Content.h"
#include "engine/ui/Image.h"
#include "game/battle/control/camera/CameraEdge.h"
#include "game/battle/control/camera/CameraFlash.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/units/zombies/EnemyDeathBehaviour.h"
#include "tests/kit/Battle.h"

using namespace engine;
using namespace GVLEngine;

namespace {

class BattleCamera : public Battle {
protected:
    Ref<SceneObject> eye = MakeCopy(Content::Template("battle/Camera")), target = SceneObject::Make("target");
    Ref<Camera> camera = eye->Get<Camera>();
    Ref<CameraZoom> zoom = eye->Get<CameraZoom>();

    BattleCamera() {
        target->SetPosition({4, 2});
        Frames();
    }
    // A share of the initial zoom, so the expected numbers hold whatever size the template starts
    // with.
    float Size() const { return camera->orthographicSize / zoom->initialZoom; }
    void ExpectAt(Vector2 place) const { EXPECT_LT(Distance(eye->Position(), Vector3(place, -10)), 0.001f); }
};

TEST_F(BattleCamera, ZoomsEndAtTheirSizesEvenInAPause) {
    Time::SetScale(0);
    const auto reset = [&](int chosen) {
        PlayState::Management::GUI::GUIManager::SharedInstance->manualZoom = chosen;
        zoom->ResetCameraZoom();
    };
    // The rows share one camera and run in order. A row without a target keeps the place of the
    // row before, which is why the resets expect (4, 2).
    const struct {
        std::function<void()> ask;
        float size;
        Vector2 place;
    } cases[] = {{[&] { zoom->ZoomCameraIn(); }, 0.75f, {}},
                 {[&] { zoom->ZoomCameraOut(); }, 1.5f, {}},
                 {[&] { zoom->ZoomCameraIn(target, 0.3f, true); }, 0.75f, {4, 3.5f}},
                 {[&] { zoom->ZoomCameraOut(target); }, 1.2f, {4, 2}},
                 {[&] { reset(-1); }, 1.5f, {4, 2}},
                 {[&] { reset(1); }, 0.75f, {4, 2}},
                 {[&] { reset(0); }, 1, {4, 2}}};
    for (const auto& each : cases) {
        each.ask();
        Play(0.4f);
        EXPECT_FALSE(zoom->GetCoroutine().IsRunning());
        EXPECT_FLOAT_EQ(Size(), each.size);
        ExpectAt(each.place);
    }
}

TEST_F(BattleCamera, ANewRequestGoesOnFromWhereTheOldOneStands) {
    zoom->ZoomCameraIn(1);
    Play(0.2f);
    // The way is eased as 3t² - 2t³: at t = 0.2 that is 0.12 - 0.016 = 0.104 of the step from 1 to
    // 0.75, so the size is 0.974.
    EXPECT_NEAR(Size(), 1 - 0.25f * 0.104f, 0.001f);
    zoom->ZoomCameraOut(0.2f);
    EXPECT_NEAR(Size(), 1 - 0.25f * 0.104f, 0.001f);
    Play(1);
    EXPECT_FLOAT_EQ(Size(), 1.5f);
}

TEST_F(BattleCamera, AGlideWaitsInAPauseAndFollowsItsTargetAsLongAsThatExists) {
    Time::SetScale(0);
    Frames();
    zoom->MoveCameraToPosition(target, 1);
    Play(2);
    // Twice the glide's duration has passed, but at time scale 0 it has not moved; the zooms do
    // run at that scale.
    ExpectAt({});
    Time::SetScale(1);
    target->SetPosition({-6, 0});
    Play(0.5f);
    // Gone halfway through the glide, which still has to end at the target's last place.
    Destroy(target);
    Play(0.6f);
    ExpectAt({-6, 0});
}

TEST_F(BattleCamera, TheViewStaysInsideTheFrameAndInTheMiddleOfOneTooLow) {
    const Ref<BoxCollider> frame = SceneObject::Make("frame")->Add<BoxCollider>();
    frame->size = {60, 4};
    CameraEdge::SharedInstance->RefreshArea(frame);
    eye->SetPosition({100, 100});
    Frames();
    // The frame is 60 wide around 0, so its right end is at 30 and the camera's middle stops half
    // a view before it.
    ExpectAt({30 - camera->View().width / 2, 0});

    // A window of another shape shows the frame to its ends too; a zoom moves nothing.
    for (const Vector2 window : {Vector2{1024, 768}, {1720, 720}}) {
        Screen::SetSize(window);
        eye->SetPosition({100, 0});
        Frames();
        ExpectAt({30 - camera->View().width / 2, 0});
    }
    const Vector2 place = eye->Position();
    zoom->ZoomCameraOut(0);
    Frames(3);
    ExpectAt(place);
}

TEST_F(BattleCamera, ANarrowerWindowStillShowsWhatTheCameraWasSentTo) {
    const Ref<BoxCollider> frame = SceneObject::Make("frame")->Add<BoxCollider>();
    frame->size = {60, 20};
    CameraEdge::SharedInstance->RefreshArea(frame);
    Screen::SetSize({1720, 720});
    target->SetPosition({24, 0});
    zoom->MoveCameraToPosition(target, 0.2f);
    Play(1);
    ExpectAt({30 - camera->View().width / 2, 0});
    Screen::SetSize({800, 900});
    Frames();
    // The target is 6 units from the frame's end. Half the wide view is more than that, half the
    // narrow one is not. No new request is made, so the camera must remember the point asked for
    // and not the one it was held at.
    ExpectAt({24, 0});
}

TEST_F(BattleCamera, TheDeathBlastFlashesTheWholeScreenEachTime) {
    const auto death = Content::Template("zombies/ElectricGuy")->Get<Entity::Enemy::EnemyDeathBehaviour>();
    for (int blast = 0; blast < 2; ++blast) {
        CameraFlash::SharedInstance->Flash(death->boomerFlashPrefab);
        Frames(2);
        const Ref<SceneObject> flash = SceneObject::FindByTag("ElectricFlash");
        ASSERT_TRUE(flash);
        EXPECT_GT(flash->Get<Image>()->Alpha(), 0.4f);
        EXPECT_LT(Distance(flash->Get<RectPlace>()->ScreenCorners()[2], Screen::Size()), 1);
        Play(0.5f);
        EXPECT_FALSE(flash->IsActive());
    }
}

}  // namespace
