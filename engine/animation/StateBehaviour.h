#pragma once
#include "engine/core/Object.h"
#include "engine/data/Described.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

class AnimationMachine;
class SceneObject;
class Value;

// The logic of a state of an animation machine, one object for each state and machine; its fields are kept between
// visits. It lists its authored fields like a component (`DESCRIBED`, FIELDS), and a graph names it.
class StateBehaviour : public Object {
public:
    AnimationMachine* machine = nullptr;
    SceneObject* object = nullptr;  // the machine's

    virtual void OnEnter() {}
    virtual void OnUpdate() {}  // each frame after the one in which the state was entered
    virtual void OnExit() {}    // also when the object is deactivated or destroyed, but not with the whole scene

    // From "HeroIdleState" or {"HeroIdleState": {"field": value}}; null, with the reasons, when it can't be made.
    static std::unique_ptr<StateBehaviour> FromValue(const Value& value, std::vector<std::string>& errors);

    void Hold() override;
    void Unhold() override;

private:
    friend class AnimationMachine;
    void End() { SetLife(Life::Destroyed); }
};

}  // namespace engine
