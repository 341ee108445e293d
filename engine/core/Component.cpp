/*
 * Carries out what components have in common: their switch, routines, delayed calls, destruction
 * and the wording of messages about them. Changes of activity and destruction are passed to the
 * current `Runtime`, delayed calls and the stopping of routines to the current `Scheduler`. The
 * functions here first sort out the cases in which nothing is to be done.
 */
#include "engine/core/Component.h"

#include "engine/core/Log.h"
#include "engine/core/Runtime.h"
#include "engine/data/Type.h"

namespace engine {

void Component::SetEnabled(bool on) {
    if (enabled == on) return;
    // Comes before `enabled` changes, so that the callback still finds the component switched on
    // and active.
    if (!on && active) Runtime::Call(*this, &Component::BeforeDisable, "BeforeDisable");
    enabled = on;
    if (object && object->InScene()) Runtime::Current().Update(*this);
}

bool Component::CanStart() const { return !beingDestroyed && object && object->IsActive(); }

RoutineHandle Component::StartRoutine(Routine routine) {
    const ResumablePointer state = routine.state;
    resumable::Start(state, this);
    return RoutineHandle(state);
}

void Component::StopAllRoutines() { Scheduler::Current().StopAllOf(*this); }

DelayedCall Component::CallAfter(double seconds, std::function<void()> call) {
    return Scheduler::Current().CallAfter(this, seconds, std::move(call));
}

// The object is held along with its component, so that a running member function can still use
// `object`. Each `Hold` needs its own `Unhold`, or the counts of both stay raised.
void Component::Hold() {
    Object::Hold();
    if (object) object->Hold();
}

void Component::Unhold() {
    Object::Unhold();
    if (object) object->Unhold();
}

std::string Describe(const Object& object) {
    if (const auto* sceneObject = dynamic_cast<const SceneObject*>(&object)) return '"' + sceneObject->Name() + '"';
    const std::string type = object.DescribedType() ? object.DescribedType()->name : "an object";
    const auto* component = dynamic_cast<const Component*>(&object);
    return component && component->object ? type + " on \"" + component->object->Name() + '"' : type;
}

void ReportFailure(const Component& component, std::string_view callback, const std::exception& error) {
    std::string empty;
    // Other exceptions are logged without the list of fields. With two empty fields a and b the
    // line ends in "; empty are a, b".
    if (dynamic_cast<const AbsentReference*>(&error))
        for (const Field& field : component.DescribedType()->fields)
            if (field.type->IsEmptyReference(field.In(&component))) empty += (empty.empty() ? "" : ", ") + field.name;
    Log::Error(Describe(component) + ", " + std::string(callback) + ": " + error.what() +
               (empty.empty() ? "" : "; empty are " + empty));
}

void Destroy(Ref<SceneObject> object) {
    if (!object || object->beingDestroyed) return;
    // An object that belongs to no scene counts as a template here and is left alone.
    if (!object->scene) return Log::Error("a template can't be destroyed: " + object->Name());
    Runtime::Current().Destroy(*object);
}

void Destroy(Ref<Component> component) {
    // When the whole object is already being destroyed, its components are left to that.
    if (component && !component->object->beingDestroyed) Runtime::Current().Destroy(*component);
}

}  // namespace engine
