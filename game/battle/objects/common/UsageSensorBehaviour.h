#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine {

enum class USAGE_TYPE {
    WORKING,
    DESTROYING,
    COLLECTING,
    DESTROYING_FOR_ALL,
    WORKING_FOR_ALL,
    COLLECTING_FOR_ALL,
    PRESENCE  // only lists the heroes: there is nothing to do for them
};

// Seconds of work that a hero does in a second.
float HeroWorkRate(Entity::Hero::HeroAIBehaviour& hero);

// A work area: lists the heroes in the trigger area beside it, and gives the first of them the flag of its kind.
class UsageSensorBehaviour : public Component {
public:
    USAGE_TYPE usageType{};
    bool onlySpecificTypeOfHeroes = false;  // on entry; whoever takes over from a leaving hero may be of any type
    Data::HeroType allowableHeroType{};

    RefList<SceneObject> heroesStepin;  // in order of entry

    void OnAreaEnter(Collider& other) override;
    void OnAreaLeave(Collider& other) override;

    void HandleHeroEntry(Ref<Entity::Hero::HeroAIBehaviour> ai);
    void HandleHeroExit(Ref<Entity::Hero::HeroAIBehaviour> ai);
    void Kill();  // releases the heroes; they stay listed

    bool IsOccupied() const { return !heroesStepin.IsEmpty(); }
    RefList<Entity::Hero::HeroAIBehaviour> Heroes() const;
    Ref<Entity::Hero::HeroAIBehaviour> GetRiraIfItsHere() const;  // the first mechanic
    DESCRIBED

private:
    void SetFlag(Entity::Hero::HeroAIBehaviour& hero, bool on);
};

}  // namespace GVLEngine
