#pragma once
#include "engine/core/Ref.h"

#include <memory>
#include <utility>

namespace engine {

// A counted reference to a plain record that is an entry of a list and is known elsewhere too (a hero of the roster,
// a piece of equipment). The entry lives as long as somebody has it. Using an empty one throws `AbsentReference`.
template <class T>
class Shared {
public:
    using element = T;
    Shared() = default;
    Shared(std::nullptr_t) {}
    explicit Shared(std::shared_ptr<T> entry) : entry(std::move(entry)) {}
    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Shared(const Shared<U>& other) : entry(other.Pointer()) {}

    explicit operator bool() const { return entry != nullptr; }
    T* operator->() const {
        if (!entry) ThrowAbsent(typeid(T*));
        return entry.get();
    }
    T& operator*() const { return *operator->(); }
    T* Get() const { return entry.get(); }
    const std::shared_ptr<T>& Pointer() const { return entry; }

    bool operator==(const Shared& other) const = default;
    bool operator==(std::nullptr_t) const { return entry == nullptr; }

private:
    std::shared_ptr<T> entry;
};

template <class T, class... Arguments>
Shared<T> New(Arguments&&... arguments) {
    return Shared<T>(std::make_shared<T>(std::forward<Arguments>(arguments)...));
}

}  // namespace engine
