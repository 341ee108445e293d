/*
 * Carries out a finished touch from the tap status and the clicked object that the hub holds.
 * ReleaseInBothStyles branches on that status: a hero is selected, an event object gets the squad
 * sent to it, an achievement is told of its tap, and a double tap selects the heroes around the
 * pointer. Statuses not listed there do nothing, so a derived handler can deal with them itself.
 * Orders to the squad go through the shared TeamController.
 */
#include "game/battle/control/input/SquadTouchHandler.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/input/CameraPan.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/field/IngameAchievementBehaviour.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"
#include "game/battle/units/targets/Target.h"
#include "game/data/ServiceLinks.h"

namespace GVLEngine::PlayState::Events {

using Achievements::IngameAchievementBehaviour;
using Entity::Hero::HeroAIBehaviour;
using Entity::Tools::Target;
using Entity::Tools::TARGET_TYPE;
using Management::Team::TeamController;
using enum TapStatus;

DERIVED_FIELDS(SquadTouchHandler, TouchHandler)

static constexpr float doubleTapReach = 316 / pixelsPerUnit;

void SquadTouchHandler::Pan() {
    CloseMenus();
    CameraPan::Step(Hub());
}

void SquadTouchHandler::ReleaseInBothStyles() {
    const Ref<SceneObject> touched = Hub().clickedGameObject;
    switch (Hub().tapStatus) {
        case TAP_HERO: TapHero(touched); break;
        case TAP_CLICKABLE_EVENT_OBJECT: SendSquadTo(touched); break;
        case TAP_INGAME_ACHIEVEMENT_OBJECT:
            // Without an object the case ends before a component is asked of it; an object without
            // the achievement component is passed over as well.
            if (!touched) break;
            Log::Message("Click Achievement");
            if (const auto achievement = touched->Get<IngameAchievementBehaviour>()) achievement->OnTap();
            break;
        case DRAG_MAP: Hub().cameraFollowTarget = nullptr; break;
        case DOUBLE_TAP: SelectAround(); break;
        default: break;
    }
}

void SquadTouchHandler::TapHero(Ref<SceneObject> hero) {
    CloseMenus();
    if (!hero) return;
    const Ref<TeamController> team = TeamController::SharedInstance;
    // The first tap makes this hero the only one selected and returns. Only a further tap, on a
    // hero who is already selected alone, gets to the range circle and switches it on or off.
    if (!team->IsOnlyThatHeroSelected(hero)) return team->SelectHero(hero);
    const auto circle = hero->Get<HeroAIBehaviour>()->GetHeroRangeCircleBehaviour();
    if (circle->object->IsActiveSelf()) circle->Hide();
    else circle->Show();
}

void SquadTouchHandler::SendSquadTo(Ref<SceneObject> eventObject) {
    if (!eventObject) return;
    CloseMenus();
    // The camera lets go of whatever it followed, as it does after a pan.
    Hub().cameraFollowTarget = nullptr;
    const Shared<Target> target = New<Target>();
    target->targetType = TARGET_TYPE::CLICKABLE_EVENT_OBJECT;
    target->targetEntity = eventObject;
    TeamController::SharedInstance->MoveTheTeamToEntity(target);
}

void SquadTouchHandler::SelectAround() {
    ClickManager& hub = Hub();
    // The copy at the pointer is optional: without a teamSelector the heroes are selected all the
    // same.
    if (hub.teamSelector) MakeCopy(hub.teamSelector, hub.actualMousePosition);
    hub.tapStatus = NONE;
    TeamController::SharedInstance->SelectInRangeOfPosition(hub.actualMousePosition, doubleTapReach);
    Data::CountAchievement("Better leader than Rick");
    hub.firstTap = false;
}

}  // namespace GVLEngine::PlayState::Events
