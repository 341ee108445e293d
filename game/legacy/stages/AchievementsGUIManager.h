/*
 * Declares the achievements scene and the touch hub that drags its ribbon of cards. The stage
 * makes the cards and can scroll a ribbon to one of them. The hub passes presses on to a
 * RibbonDrag and reads its tap status back from it, so no separate status has to be kept in step.
 */
#pragma once
#include "game/legacy/ui/OldStage.h"
#include "game/legacy/ui/RibbonDrag.h"
#include "game/legacy/ui/TouchHub.h"

namespace GVLEngine::Data {
struct AchievementsData;
}

namespace GVLEngine::Deprecated::AchievementsStage {

// The achievements as a scene of their own, on one ribbon.
class AchievementsGUIManager : public OldStage {
public:
    Ref<Data::AchievementsData> achievementsData;
    Ref<SceneObject> achievementCardPrefab, achievementCardLayer;

    void OnFirstFrame() override;

    void LoadAchievementCards();
    Routine ScrollRibbon(Ref<engine::RectPlace> ribbon, engine::RectPlace& card) {
        return ScrollRibbonTo(ribbon, PlaceToShow(card));
    }
    DESCRIBED
};

enum class ControlMode { BASE, ON_WINDOW_OPENED };
enum class TapStatus { NONE, TAP, TAP_MENU_ICON, TAP_AND_HOLD, DRAG_ACHIEVEMENT_CARDS };

class ClickManager : public TouchHub {
public:
    Ref<CameraEdgeSmooth> achievementsCardList;

    ControlMode controlMode{};

    // Each press starts with a new drag, or GetTapStatus would still report the last one.
    void OnMouseJustPressed() override { drag = {}; }
    void OnMousePressed() override { drag.Step(*this, {achievementsCardList}); }

    TapStatus GetTapStatus() const { return drag.dragged ? TapStatus::DRAG_ACHIEVEMENT_CARDS : TapStatus::NONE; }
    DESCRIBED

private:
    Ref<TouchSteps> Handler() override { return controlMode == ControlMode::BASE ? this : nullptr; }

    RibbonDrag drag;
};

}  // namespace GVLEngine::Deprecated::AchievementsStage
