#pragma once
#include "engine/core/waiting/Routine.h"

#include <functional>

namespace engine {

// A call that comes later. It goes on while its component is inactive, and dies with it.
class DelayedCall {
public:
    struct State {
        Ref<Component> owner;
        double due = 0;
        int madeIn = 0;  // frame number
        std::function<void()> call;
        bool pending = true;
    };

    DelayedCall() = default;
    explicit DelayedCall(std::shared_ptr<State> state) : state(std::move(state)) {}
    bool IsPending() const { return state && state->pending && state->owner; }
    void Cancel() {
        if (state) state->pending = false;
    }

private:
    std::shared_ptr<State> state;
};

// Steps routines, delayed calls and tasks.
class Scheduler {
public:
    static Scheduler& Current();

    void StepRoutines();
    void StepTasks();
    void StepEndOfFrame();
    void EndAll();  // before the program or a test ends

    DelayedCall CallAfter(Ref<Component> owner, double seconds, std::function<void()> call);
    void Stop(const ResumablePointer& routine);
    void StopAllOf(Component& owner);

private:
    friend void resumable::Suspend(const ResumablePointer&, Resumable::Wait, double);
    friend void resumable::SuspendFor(const ResumablePointer&, const ResumablePointer&, bool);
    friend void resumable::Start(const ResumablePointer&, Component*);
    friend void resumable::StartTask(const ResumablePointer&);

    using List = std::vector<ResumablePointer>;
    void Step(List& list, bool atEndOfFrame);
    void ResumeReleased();
    void Resume(const ResumablePointer& resumable);
    void End(const ResumablePointer& resumable);
    void ReportFailures();

    List routines, tasks, released, failed;
    std::vector<std::shared_ptr<DelayedCall::State>> delayed;
};

}  // namespace engine
