/*
 * Fans out one button for each live squad member above a chosen entity. Init builds the buttons
 * from the heroes' data and leaves them hidden; Show places UIReference at the entity and starts
 * PopUp, which widens and fades in the arc through PlaceButtons. The buttons list is shared by all
 * of these, and its order is the order on the arc. After a change in the squad, ResetButtons has
 * to be called to build it anew.
 */
#include "game/battle/control/hud/MemberButtonsLayout.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/MemberSelectionButton.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/HeroData.h"

#include <numbers>

namespace GVLEngine::PlayState::Management::GUI::MemberSelection {

using Team::TeamController;

FIELDS(MemberButtonsLayout, UIReference)

Ref<MemberButtonsLayout> MemberButtonsLayout::SharedInstance;

static constexpr float startRadius = 1.25f, endRadius = 2, showTime = 0.3f;

void MemberButtonsLayout::OnWake() { BecomeShared(SharedInstance, this); }

void MemberButtonsLayout::Init() {
    CreateButtons();
    SetActive(UIReference, false);
}

void MemberButtonsLayout::CreateButtons() {
    if (!TeamController::SharedInstance) return;
    for (const Team::TeamMemberObject& member : TeamController::SharedInstance->LiveMembers()) {
        const Ref<Data::HeroData> data = member.ai->GetInstantiatedHeroData();
        if (!data->memberSelectionButton) continue;
        buttons.push_back(MakeCopy(data->memberSelectionButton, object));
        const Ref<MemberSelectionButton> button = buttons.back()->Get<MemberSelectionButton>();
        // A button that brings its own hero data keeps it; only an empty one gets the member's.
        if (!button->heroData) button->heroData = data;
    }
}

void MemberButtonsLayout::ClearButtons() {
    // The list is emptied before the first Destroy, so it holds no button that is on its way out.
    for (const Ref<SceneObject>& button : std::exchange(buttons, {})) Destroy(button);
}

void MemberButtonsLayout::ResetButtons() {
    ClearButtons();
    Init();
}

void MemberButtonsLayout::Show(Ref<SceneObject> entity, float posModifier_x, float posModifier_y) {
    parentEntity = entity;
    isVisible = true;
    UIReference->SetPosition(entity->Position() + Vector3(posModifier_x, posModifier_y));
    UIReference->SetActive(true);
    // Ends a PopUp that is still running from an earlier Show; otherwise two of them would set
    // different radii in the same frame.
    StopAllRoutines();
    StartRoutine(PopUp());
}

void MemberButtonsLayout::Hide() {
    if (!std::exchange(isVisible, false)) return;
    parentEntity = nullptr;
    SetActive(UIReference, false);
}

// Each frame takes a growing share of what is left.
Routine MemberButtonsLayout::PopUp() {
    float radius = startRadius, alpha = 0;
    // Counted in unscaled time, so the buttons also open while the game is slowed down or stopped.
    // The first pass has a share of 0 and places them at radius 1.25, fully transparent.
    for (float elapsed = 0; elapsed < showTime; elapsed += Time::UnscaledFrame()) {
        radius = engine::Lerp(radius, endRadius, elapsed / showTime);
        alpha = engine::Lerp(alpha, 1.0f, elapsed / showTime);
        PlaceButtons(radius, alpha);
        co_await NextFrame();
    }
}

// Evenly over the upper half of a circle, from left to right.
void MemberButtonsLayout::PlaceButtons(float radius, float alpha) {
    const int count = static_cast<int>(buttons.size());
    for (int i = 0; i < count; ++i) {
        // Measured from straight up, hence sine for x and cosine for y. Each button sits in the
        // middle of its own slice: three get -60, 0 and 60 degrees, which at radius 2 is about
        // (-1.73, 1), (0, 2) and (1.73, 1); a single one stands right on top. With no buttons the
        // loop, and so the division by count, is never reached.
        const float angle = std::numbers::pi_v<float> / count * (i - (count - 1) / 2.0f);
        buttons[i]->SetLocalPosition({std::sin(angle) * radius, std::cos(angle) * radius});
        buttons[i]->Get<MemberSelectionButton>()->SetAlpha(alpha);
    }
}

}  // namespace GVLEngine::PlayState::Management::GUI::MemberSelection
