#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::PlayState::Events {

// The squad member that a node names. When there is none the log tells, and the node goes on without.
Ref<Entity::Hero::HeroAIBehaviour> NamedHero(const Component& node, const std::string& name);
void ReportUnknownHero(const Component& node, const std::string& name);

}  // namespace GVLEngine::PlayState::Events
