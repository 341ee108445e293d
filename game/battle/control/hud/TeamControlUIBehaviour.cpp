/*
 * Turns requests to show or hide the battle's controls into animation triggers, and fades a black
 * cover. The four slides share `Slide`, which notes the status and fires the trigger that sets
 * them apart. The cover has an animation machine of its own, so its "FadeIn" and "FadeOut" do not
 * touch the controls.
 */
#include "game/battle/control/hud/TeamControlUIBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/startup/ui/ToggleGroupExtended.h"

namespace GVLEngine::PlayState::Management::GUI::TeamControlUI {

FIELDS(TeamControlUIBehaviour, blackCover, heroUIToggleGroup)
static const engine::GraphCheck<TeamControlUIBehaviour> graphCheck(
    {.triggers = {"FadeIn", "FadeOut", "FadeOutAiming", "FadeOutPlacing"}});

Ref<AnimationMachine> TeamControlUIBehaviour::GetAnimator() { return OnSameObject(*this, animator); }

void TeamControlUIBehaviour::OnUIComeIn() { Slide(TeamControlUIStatus::IN, "FadeIn"); }
void TeamControlUIBehaviour::OnUIGoOut() { Slide(TeamControlUIStatus::OUT, "FadeOut"); }
void TeamControlUIBehaviour::OnUIGoOutForAiming() { Slide(TeamControlUIStatus::OUT, "FadeOutAiming"); }
void TeamControlUIBehaviour::OnUIGoOutForPowerUp() { Slide(TeamControlUIStatus::OUT, "FadeOutPlacing"); }

void TeamControlUIBehaviour::Slide(TeamControlUIStatus status, const char* trigger) {
    // The status changes as the slide is asked for, not when its animation ends, and does so
    // without an animator too.
    uiStatus = status;
    if (GetAnimator()) animator->SetTrigger(trigger);
}

void TeamControlUIBehaviour::OnBlackCoverFadeIn() {
    // An inactive cover is only activated and gets no trigger. Fading out does not deactivate it
    // here, so a later fade to black can come this way.
    if (blackCover && blackCover->IsActiveSelf()) blackCover->Get<AnimationMachine>()->SetTrigger("FadeIn");
    else SetActive(blackCover, true);
}

void TeamControlUIBehaviour::OnBlackCoverFadeOut() {
    if (blackCover) blackCover->Get<AnimationMachine>()->SetTrigger("FadeOut");
}

}  // namespace GVLEngine::PlayState::Management::GUI::TeamControlUI
