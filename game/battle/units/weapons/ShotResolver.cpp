#include "game/battle/units/weapons/ShotResolver.h"

namespace GVLEngine::Entity::Hero::Weapon {

static constexpr FlavourText strikes[] = {{0.05f, "Shunt!"}, {0.1f, "Whosh!"}, {0.15f, "Swoosh!"},
                                          {0.2f, "Slash!"},  {0.25f, "Clash!"}, {0.3f, "Smash!"}};
static constexpr FlavourText bullets[] = {{0.07f, "Bang!"}, {0.14f, "Pow!"}, {0.21f, "Zap!"}, {0.3f, "Pew!"}};
const std::span<const FlavourText> strikeTexts = strikes, bulletTexts = bullets;

}  // namespace GVLEngine::Entity::Hero::Weapon
