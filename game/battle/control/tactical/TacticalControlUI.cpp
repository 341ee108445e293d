#include "game/battle/control/tactical/TacticalControlUI.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"
#include "engine/render/SpriteRenderer.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/markers/MarkerRoom.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Tacticals {

using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;

FIELDS(TacticalControlUI, instructionLabelGO, special1BtnGO, special2BtnGO, moveBtnGO, waitBtnGO,
       attackSpecial1BtnSprite, attackSpecial2BtnSprite)

static const engine::GraphCheck<TacticalControlUI> graph({.triggers = {"OnAppear"}});

// After a zoom. It is set in the pause menu, which must have closed, or it would count as a piece of the HUD.
void TacticalControlUI::OnFrame() {
    if (view != engine::Camera::Main()->View() && ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD)) FindRoom();
}

void TacticalControlUI::Init(Ref<Hero::HeroAIBehaviour> hero) {
    attackSpecial1BtnSprite->picture = hero->GetInstantiatedHeroData()->managerIconSpecial1Off;
    attackSpecial2BtnSprite->picture = hero->GetInstantiatedHeroData()->managerIconSpecial2Off;
    Get<AnimationMachine>()->SetTrigger("OnAppear");
    FindRoom();
}

// The nearest place beneath its step, or else above it, where neither the screen's edge nor the HUD hides any of it.
void TacticalControlUI::FindRoom() {
    std::vector<Vector2> places;
    for (const float height : {0.0f, -0.5f, -1.0f, -1.5f, -2.0f, -2.5f, 3.9f})  // the last clears a hero and his bar
        for (int tenths = -60; tenths <= 60; ++tenths) places.push_back({static_cast<float>(tenths) / 10, height});

    MarkerRoom room;
    view = engine::Camera::Main()->View();
    const Vector2 step = object->Parent()->Position();
    const auto drawback = [&](Vector2 place) {
        float hidden = 0;
        for (const float aside : {-2.0f, -1.0f, 0.0f, 1.0f, 2.0f})  // circles about the buttons and their instruction
            hidden = std::max(hidden, room.Hidden(step + place + Vector2{aside, -0.6f}, 1.2f));
        return std::pair(hidden, place.Length());
    };
    object->SetLocalPosition(std::ranges::min(places, {}, drawback));
}

}  // namespace GVLEngine::Entity::Tacticals
