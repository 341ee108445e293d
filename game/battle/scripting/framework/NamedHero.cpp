/*
 * Finds a hero by name through the TeamController, which must exist by then. An unknown name gives
 * a warning that describes the asking node, and null.
 */
#include "game/battle/scripting/framework/NamedHero.h"

#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

Ref<Entity::Hero::HeroAIBehaviour> NamedHero(const Component& node, const std::string& name) {
    // Null can also mean a hero without a HeroAIBehaviour, and then nothing is logged.
    if (const Ref<SceneObject> hero = Management::Team::TeamController::SharedInstance->GetHeroByName(name))
        return hero->Get<Entity::Hero::HeroAIBehaviour>();
    ReportUnknownHero(node, name);
    return nullptr;
}

void ReportUnknownHero(const Component& node, const std::string& name) {
    Log::Warning(engine::Describe(node) + ": there is no hero \"" + name + '"');
}

}  // namespace GVLEngine::PlayState::Events
