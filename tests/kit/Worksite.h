#pragma once
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "tests/kit/Mission.h"

// A mission in which the real heroes stand west of some objects:
//     Begin(Thing("Crate"), {"Ziro"});
//     Enter(Hero(0), "Crate");
class Worksite : public Mission {
protected:
    using Ai = engine::Ref<GVLEngine::Entity::Hero::HeroAIBehaviour>;

    // An object of a template in "objects/", at the origin unless `more` says otherwise, with some fields changed.
    static std::string Thing(const std::string& name, const std::string& component = "", const std::string& fields = "",
                             const std::string& more = "");
    void Begin(const std::string& objects, const std::vector<std::string>& heroes = {"Ziro"});

    static Ai Hero(int index);
    // The hero walks until the object's work area lists it, or back until it does not.
    void Enter(Ai hero, const std::string& thing);
    void Leave(Ai hero, const std::string& thing);
};
