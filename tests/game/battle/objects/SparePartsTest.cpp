/*
 * Starts a mission from a JSON scene, closes an info window by touch, and has a component change a
 * picture's sorting order.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/core/Scene.h"
#include "engine/render/SpriteRenderer.h"
#include "game/battle/objects/common/ChangeSortingLayerOrder.h"
#include "tests/kit/Mission.h"

using namespace engine;

namespace {

// What can be authored, but stands in no mission.
using SpareParts = Mission;

TEST_F(SpareParts, AnInfoWindowLeavesTheGameRunningAndAPictureChangesItsOrder) {
    Start(R"({"template": "ui/Screen", "children": [
               {"name": "Info", "template": "ui/Window",
                "components": [{"InfoWindowBehaviour": {"animator": "#Screen/Info"}}]}]},
             {"name": "Sign", "components": [
               {"SpriteRenderer": {"picture": "icons/Star"}},
               {"ChangeSortingLayerOrder": {"target": "#Sign", "orderInLayer": 7}}]})");
    Play(0.5f);
    // Checked while the window is still open: it must not stop the clock.
    EXPECT_EQ(Time::Scale(), 1);
    Tap("Info/CloseButton");
    Play(0.5f);
    EXPECT_FALSE(Find("Screen/Info")->IsActive());

    // The authored 7 reaches the renderer through this call; "#Sign" points the component at its
    // own object.
    Find<GVLEngine::ChangeSortingLayerOrder>("Sign")->ChangeOrderInLayer();
    EXPECT_EQ(Find<SpriteRenderer>("Sign")->sortingOrder, 7);
}

}  // namespace
