/*
 * Draws one hero's portrait on a button and turns a tap into an order for that hero. The first
 * frame fills the image from heroData. A tap finds the hero in the squad by that record's name and
 * hands it, with its HeroAIBehaviour, to the drag handler of ClickManager.
 */
#include "game/battle/control/hud/MemberSelectionButton.h"

#include "engine/data/Fields.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Image.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/input/IE_MoveYourSqadDrag.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/HeroData.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::PlayState::Management::GUI::MemberSelection {

using Events::ClickManager;
using Team::TeamController;

FIELDS(MemberSelectionButton, heroData, image)
OPERATIONS(MemberSelectionButton, PointerDown, PointerClick)

void MemberSelectionButton::OnFirstFrame() {
    // heroData has to be in place by the first frame, since nothing else in this class sets the
    // picture.
    if (image && heroData) image->picture = heroData->heroUIThumbOnSprite;
}

void MemberSelectionButton::SetAlpha(float alpha) {
    if (const auto whole = Get<engine::FadeGroup>()) whole->alpha = alpha;
}

void MemberSelectionButton::PointerDown() { ClickManager::ClaimTouch(); }

void MemberSelectionButton::PointerClick() {
    PlayUISound("HeroUIButtonClick");
    if (!heroData || !TeamController::SharedInstance || !ClickManager::SharedInstance) return;
    // The name may find no hero in the squad; the tap then ends with its sound alone.
    if (const Ref<SceneObject> hero = TeamController::SharedInstance->GetHeroByName(heroData->name))
        ClickManager::SharedInstance->inputEventsMoveYourSqadDrag->OnClickMemberSelectionButton(
            hero, hero->Get<Entity::Hero::HeroAIBehaviour>());
}

}  // namespace GVLEngine::PlayState::Management::GUI::MemberSelection
