#pragma once
#include "engine/core/Object.h"

#include <coroutine>
#include <exception>
#include <memory>
#include <optional>
#include <string>
#include <vector>

// Resumable functions. Arguments are taken by value, and no capturing lambda is one: references that outlive their
// caller would be the commonest crash of all. The compiler refuses both.

namespace engine {

class Component;

// One resumable function on its way.
struct Resumable : std::enable_shared_from_this<Resumable> {
    enum class Wait { Nothing, Frame, GameSeconds, RealSeconds, EndOfFrame, Other };

    std::coroutine_handle<> frame;
    bool started = false, running = false, ended = false;
    Wait wait = Wait::Nothing;
    int waitingSince = 0;  // frame number
    double until = 0;
    std::shared_ptr<Resumable> awaited;
    bool awaitedIsOwn = false;  // the awaited routine was started by this wait and is stopped with it
    std::vector<std::weak_ptr<Resumable>> waiters;

    Component* owner = nullptr;  // of a routine
    std::optional<Ref<Object>> tie;  // a task ends with this object
    std::exception_ptr error;
    bool errorWasSeen = false;

    ~Resumable();
};
using ResumablePointer = std::shared_ptr<Resumable>;

class Scheduler;

// What is waited for. `co_await NextFrame()` goes on in the next frame, also at time scale 0.
struct NextFrame {};
struct Seconds {  // of game time; 0 still waits a frame
    explicit Seconds(auto seconds) : seconds(static_cast<double>(seconds)) {}
    double seconds;
};
struct RealSeconds {
    explicit RealSeconds(auto seconds) : seconds(static_cast<double>(seconds)) {}
    double seconds;
};
struct EndOfFrame {};  // of this one, after any drawing

namespace resumable {

void Suspend(const ResumablePointer& self, Resumable::Wait wait, double seconds);
void SuspendFor(const ResumablePointer& self, const ResumablePointer& other, bool isOwn);
void Start(const ResumablePointer& routine, Component* owner);
void StartTask(const ResumablePointer& task);

struct TimeAwaiter {
    Resumable::Wait wait;
    double seconds;
    bool await_ready() const { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
        Suspend(handle.promise().state->shared_from_this(), wait, seconds);
    }
    void await_resume() const {}
};

template <class First>
constexpr bool fitsFirst = !std::is_reference_v<First> || std::is_base_of_v<Object, std::remove_cvref_t<First>> ||
                           std::is_empty_v<std::remove_cvref_t<First>>;

template <class... Arguments>
struct ArgumentsFit : std::true_type {};
template <class First, class... Rest>
struct ArgumentsFit<First, Rest...>
    : std::bool_constant<fitsFirst<First> && !(std::is_reference_v<Rest> || ... || false)> {};

// Shared by the promises of routines and tasks: keeps the memory of the object whose member function runs.
class PromiseBase {
public:
    PromiseBase() = default;
    template <class First, class... Rest>
    explicit PromiseBase(First& first, Rest&...) {
        if constexpr (std::is_base_of_v<Object, std::remove_cvref_t<First>>) {
            holder = const_cast<std::remove_cvref_t<First>*>(&first);
            holder->Hold();
        }
    }
    PromiseBase(const PromiseBase&) = delete;
    ~PromiseBase() {
        if (holder) holder->Unhold();
    }

    Resumable* state = nullptr;  // owns the frame, and with it this promise
    void unhandled_exception() { state->error = std::current_exception(); }
    TimeAwaiter await_transform(NextFrame) { return {Resumable::Wait::Frame, 0}; }
    TimeAwaiter await_transform(RealSeconds wait) { return {Resumable::Wait::RealSeconds, wait.seconds}; }
    TimeAwaiter await_transform(EndOfFrame) { return {Resumable::Wait::EndOfFrame, 0}; }

private:
    Object* holder = nullptr;
};

}  // namespace resumable

// A running routine, seen from outside. Copies name the same one.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(ResumablePointer state) : state(std::move(state)) {}
    bool IsRunning() const { return state && !state->ended; }
    void Stop();

private:
    friend class Routine;
    ResumablePointer state;
};

template <class T = void>
class Task;

// Calling a function that returns a routine only makes it. The component that starts or awaits it owns it:
//     Routine HeroBehaviour::Leap() {
//         co_await Seconds(0.5);
//         ...
//     }
//     StartRoutine(Leap());
// It ends for good when its owner's object is deactivated or destroyed. Whoever waits for a routine that is stopped,
// failed or never started goes on.
class [[nodiscard]] Routine {
public:
    struct promise_type;

    Routine(Routine&& other) noexcept = default;
    Routine& operator=(Routine&&) = delete;

private:
    friend class Component;
    explicit Routine(ResumablePointer state) : state(std::move(state)) {}
    ResumablePointer state;
};

namespace resumable {

struct RoutineAwaiter {
    ResumablePointer routine;
    bool isOwn;
    bool await_ready() const { return !routine || routine->ended; }
    template <class Promise>
    bool await_suspend(std::coroutine_handle<Promise> handle) {
        const ResumablePointer self = handle.promise().state->shared_from_this();
        if (self->ended) return true;  // stopped: this was its last step
        if (isOwn) Start(routine, self->owner);
        if (self->ended) return true;  // stopped by it
        if (routine->ended) return false;
        SuspendFor(self, routine, isOwn);
        return true;
    }
    void await_resume() const {}
};

template <class T>
struct TaskAwaiter;

}  // namespace resumable

struct Routine::promise_type : resumable::PromiseBase {
    using PromiseBase::PromiseBase;
    using PromiseBase::await_transform;

    Routine get_return_object() {
        auto made = std::make_shared<Resumable>();
        made->frame = std::coroutine_handle<promise_type>::from_promise(*this);
        state = made.get();
        return Routine(std::move(made));
    }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}

    resumable::TimeAwaiter await_transform(Seconds wait) { return {Resumable::Wait::GameSeconds, wait.seconds}; }
    resumable::RoutineAwaiter await_transform(Routine&& routine) { return {routine.state, true}; }
    resumable::RoutineAwaiter await_transform(const RoutineHandle& handle) { return {handle.state, false}; }
    template <class T>
    resumable::TaskAwaiter<T> await_transform(const Task<T>& task);
};

}  // namespace engine

template <class... Arguments>
struct std::coroutine_traits<engine::Routine, Arguments...> {
    static_assert(engine::resumable::ArgumentsFit<Arguments...>::value,
                  "a routine takes its arguments by value, and no capturing lambda is one");
    using promise_type = engine::Routine::promise_type;
};
