#pragma once
#include "engine/core/waiting/Routine.h"

#include <stdexcept>

namespace engine {

// Thrown to whoever awaits the result of a task that ended with its object.
class TaskEnded : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

namespace resumable {

template <class T>
struct TaskState : Resumable {
    std::optional<T> result;
};
template <>
struct TaskState<void> : Resumable {};

}  // namespace resumable

// A resumable function that starts inside the call and goes on when objects are deactivated, across scenes and at time
// scale 0; always on the main thread. A failure reaches whoever awaits it, and is logged when nobody does.
//     Task<bool> GameSaveManager::SavePlayer(std::string user) { ... co_return true; }
template <class T>
class Task {
public:
    struct promise_type;

    Task() = default;  // finished, without a result
    bool IsFinished() const { return !state || state->ended; }
    // Ends the task with the destruction of this object.
    Task& EndWith(Ref<Object> object) {
        if (state) state->tie = object;
        return *this;
    }
    // Of a finished task; null while it runs and after a failure.
    const T* Result() const
        requires(!std::is_void_v<T>)
    {
        return state && state->ended && state->result ? &*state->result : nullptr;
    }
    bool HasFailed() const { return state && state->ended && state->error; }

private:
    template <class>
    friend struct resumable::TaskAwaiter;
    std::shared_ptr<resumable::TaskState<T>> state;
};

namespace resumable {

template <class T>
struct TaskAwaiter {
    std::shared_ptr<TaskState<T>> task;
    explicit TaskAwaiter(const Task<T>& task) : task(task.state) {}

    bool await_ready() const { return !task || task->ended; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
        SuspendFor(handle.promise().state->shared_from_this(), task, false);
    }
    T await_resume() const {
        if (task && task->error) {
            task->errorWasSeen = true;
            std::rethrow_exception(task->error);
        }
        if constexpr (!std::is_void_v<T>) {
            if (!task || !task->result) throw TaskEnded("a task ended before it had a result");
            return *task->result;
        }
    }
};

struct StartedAtOnce {
    ResumablePointer state;
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<>) {
        // The frame, and with it this awaiter, may be gone when the call returns.
        const ResumablePointer task = std::move(state);
        StartTask(task);
    }
    void await_resume() const {}
};

template <class T>
struct TaskPromise : PromiseBase {
    using PromiseBase::PromiseBase;
    void return_value(T value) { static_cast<TaskState<T>&>(*state).result = std::move(value); }
};
template <>
struct TaskPromise<void> : PromiseBase {
    using PromiseBase::PromiseBase;
    void return_void() {}
};

}  // namespace resumable

template <class T>
struct Task<T>::promise_type : resumable::TaskPromise<T> {
    using resumable::TaskPromise<T>::TaskPromise;
    using resumable::PromiseBase::await_transform;

    Task get_return_object() {
        Task task;
        task.state = std::make_shared<resumable::TaskState<T>>();
        task.state->frame = std::coroutine_handle<promise_type>::from_promise(*this);
        this->state = task.state.get();
        return task;
    }
    resumable::StartedAtOnce initial_suspend() noexcept { return {this->state->shared_from_this()}; }
    std::suspend_always final_suspend() noexcept { return {}; }

    template <class U>
    resumable::TaskAwaiter<U> await_transform(const Task<U>& task) {
        return resumable::TaskAwaiter<U>(task);
    }
};

template <class T>
resumable::TaskAwaiter<T> Routine::promise_type::await_transform(const Task<T>& task) {
    return resumable::TaskAwaiter<T>(task);
}

}  // namespace engine

template <class T, class... Arguments>
struct std::coroutine_traits<engine::Task<T>, Arguments...> {
    static_assert(engine::resumable::ArgumentsFit<Arguments...>::value,
                  "a task takes its arguments by value, and no capturing lambda is one");
    using promise_type = typename engine::Task<T>::promise_type;
};
