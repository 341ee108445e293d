#include "game/battle/control/tactical/TacticalControlUI.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "engine/render/SpriteRenderer.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Tacticals {

FIELDS(TacticalControlUI, instructionLabelGO, special1BtnGO, special2BtnGO, moveBtnGO, waitBtnGO,
       attackSpecial1BtnSprite, attackSpecial2BtnSprite)

static const engine::GraphCheck<TacticalControlUI> graph({.triggers = {"OnAppear"}});

void TacticalControlUI::Init(Ref<Hero::HeroAIBehaviour> hero) {
    attackSpecial1BtnSprite->picture = hero->GetInstantiatedHeroData()->managerIconSpecial1Off;
    attackSpecial2BtnSprite->picture = hero->GetInstantiatedHeroData()->managerIconSpecial2Off;
    Get<AnimationMachine>()->SetTrigger("OnAppear");
}

}  // namespace GVLEngine::Entity::Tacticals
