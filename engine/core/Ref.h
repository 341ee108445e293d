#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>
#include <type_traits>
#include <typeinfo>

namespace engine {

// What is left of an object. One byte for each object ever made, never used again: a reference can always read it,
// at the price of a megabyte for a million objects.
enum class Life : std::uint8_t {
    Gone,       // the memory is freed
    Removed,    // taken out of the scene; only `Last` still reads it
    Destroyed,  // `Destroy` was called in this frame; tests as absent, operations still work
    Alive,
};

inline constexpr Life absentLife = Life::Gone;

[[noreturn]] void ThrowAbsent(const std::type_info& type);

// A reference to a scene object, a component or an authored record. It never owns. It tests as absent from the moment
// of `Destroy`; using it after the object's removal, or when it is empty, throws `AbsentReference`.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : pointer(object), life(object ? object->LifeByte() : &absentLife) {}
    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Ref(const Ref<U>& other) : pointer(other.pointer), life(other.life) {}

    explicit operator bool() const { return *life == Life::Alive; }
    T* operator->() const {
        if (*life < Life::Destroyed) ThrowAbsent(typeid(T*));
        return pointer;
    }
    T& operator*() const { return *operator->(); }

    // A reference to an interface that the object implements.
    Ref(T* interface, const Life* life) : pointer(interface), life(life) {}

    // The object when it is present, else null.
    T* Get() const { return *life == Life::Alive ? pointer : nullptr; }
    // The object as it was, also after its destruction, as long as its memory lives: until its scene is unloaded.
    T* Last() const {
        if (*life == Life::Gone) ThrowAbsent(typeid(T*));
        return pointer;
    }
    // Tells references apart that have both turned empty.
    const void* Identity() const { return life; }

    template <class U>
    bool operator==(const Ref<U>& other) const {
        return life == other.life || (!*this && !other);
    }
    bool operator==(std::nullptr_t) const { return !*this; }
    template <class U>
        requires std::is_convertible_v<U*, const T*>
    bool operator==(U* object) const {
        return *this == Ref<U>(object);
    }

private:
    template <class U>
    friend class Ref;
    T* pointer = nullptr;
    const Life* life = &absentLife;
};

}  // namespace engine

template <class T>
struct std::hash<engine::Ref<T>> {
    std::size_t operator()(const engine::Ref<T>& ref) const { return std::hash<const void*>()(ref.Identity()); }
};
