#pragma once
#include "engine/core/Ref.h"

#include <stdexcept>

namespace engine {

class Type;

// Thrown when an empty reference, or one whose object was removed, is used.
class AbsentReference : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// The base of everything a `Ref` can point to: scene objects, components, authored records.
class Object {
public:
    Object();
    Object(const Object& other);  // a copy is an object of its own
    Object& operator=(const Object&) { return *this; }
    virtual ~Object();
    // Objects of a size lie side by side, in the order of their making, which is how a frame walks them.
    static void* operator new(std::size_t size);
    static void operator delete(void* memory, std::size_t size);

    const Life* LifeByte() const { return life; }
    Life LifeState() const { return *life; }
    // The described class of this object; null for one made outside the factories (a record on the stack).
    const Type* DescribedType() const { return type; }

    // Keeps the memory while a task runs in a member function.
    virtual void Hold() { ++holds; }
    virtual void Unhold() { --holds; }
    bool IsHeld() const { return holds > 0; }

    // Its counterpart while the tree it belongs to is being copied; else itself.
    Object* Copy() { return copy ? copy : this; }

    // How many objects were ever destroyed; lists prune themselves when it has changed.
    static std::uint64_t DestroyedCount() { return destroyedCount; }

protected:
    void SetLife(Life state);

private:
    friend class Runtime;
    friend class TreeCopy;
    friend class Type;
    Life* life;
    const Type* type = nullptr;
    Object* copy = nullptr;  // the counterpart while a tree is being copied
    int holds = 0;
    static std::uint64_t destroyedCount;
};

}  // namespace engine
