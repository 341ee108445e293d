/*
 * Resumes coroutines when what they wait for has come, runs delayed calls that are due, and
 * destroys coroutine frames at their end. Suspend and SuspendFor note the wait in the Resumable,
 * Step checks it, and Resume runs the coroutine up to its next wait. End puts those waiting for
 * the ended one into released, from where ResumeReleased lets them go on. Resumed code may start
 * or stop others and so change the lists in the middle of a walk, which is why the loops go over
 * copies or a count taken beforehand.
 */
#include "engine/core/waiting/Scheduler.h"

#include "engine/core/Component.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Type.h"

#include <algorithm>

namespace engine {

namespace {

// Sums of frame lengths must reach the same sum written as one number.
constexpr double tolerance = 1e-5;

std::string WhatWasWrong(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& exception) {
        return exception.what();
    } catch (...) {
        return "an unknown exception";
    }
}

void ReportRoutine(const Component& owner, const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& exception) {
        ReportFailure(owner, "a routine", exception);
    }
}

bool HasLostItsTie(const Resumable& resumable) { return resumable.tie && !*resumable.tie; }

// The frame number must have moved on even when the time is already reached. With the tolerance, a
// wait until 0.5 is over at 0.499995.
bool IsReady(const Resumable& resumable) {
    switch (resumable.wait) {
        case Resumable::Wait::Frame: return Time::FrameCount() > resumable.waitingSince;
        case Resumable::Wait::GameSeconds:
            return Time::FrameCount() > resumable.waitingSince && Time::GameClock() + tolerance >= resumable.until;
        case Resumable::Wait::RealSeconds:
            return Time::FrameCount() > resumable.waitingSince && Time::RealClock() + tolerance >= resumable.until;
        // EndOfFrame is checked in Step, and Other is woken through released.
        default: return false;
    }
}

}  // namespace

Resumable::~Resumable() {
    // End has already nulled the frame of whatever it destroyed; this catches the rest, such as a
    // routine that was made but never started.
    if (frame) frame.destroy();
}

namespace resumable {

void Suspend(const ResumablePointer& self, Resumable::Wait wait, double seconds) {
    self->wait = wait;
    self->waitingSince = Time::FrameCount();
    self->until = seconds + (wait == Resumable::Wait::RealSeconds ? Time::RealClock() : Time::GameClock());
}

void SuspendFor(const ResumablePointer& self, const ResumablePointer& other, bool isOwn) {
    self->wait = Resumable::Wait::Other;
    self->awaited = other;
    self->awaitedIsOwn = isOwn;
    // Held weakly, so that being in this list keeps no waiter alive.
    other->waiters.push_back(self);
}

void Start(const ResumablePointer& routine, Component* owner) {
    if (routine->started || routine->ended) return;
    routine->started = true;
    Scheduler& scheduler = Scheduler::Current();
    // Ending it here lets whoever awaits it go on instead of waiting for ever.
    if (!owner || !owner->CanStart()) return scheduler.End(routine);
    routine->owner = owner;
    // Listed before the first step, which runs inside this call and may already stop all routines
    // of the owner.
    owner->routines.push_back(routine);
    scheduler.routines.push_back(routine);
    scheduler.Resume(routine);
}

void StartTask(const ResumablePointer& task) {
    task->started = true;
    Scheduler& scheduler = Scheduler::Current();
    scheduler.tasks.push_back(task);
    scheduler.Resume(task);
}

}  // namespace resumable

void RoutineHandle::Stop() {
    if (state) Scheduler::Current().Stop(state);
}

void Scheduler::StepRoutines() {
    Step(routines, false);
    // Cancelled calls and those without an owner count as due too, which takes them off the list;
    // the loop below skips them.
    auto due = [](const std::shared_ptr<DelayedCall::State>& call) {
        return !call->pending || !call->owner ||
               (Time::FrameCount() > call->madeIn && Time::GameClock() + tolerance >= call->due);
    };
    const auto firstDue = std::stable_partition(delayed.begin(), delayed.end(), std::not_fn(due));
    // Moved out first, because a call may add new ones to delayed.
    std::vector<std::shared_ptr<DelayedCall::State>> calls(firstDue, delayed.end());
    delayed.erase(firstDue, delayed.end());
    // After a long frame, calls due at 1.2 and 1.1 run as 1.1, 1.2; equal times keep the order in
    // which they were made.
    std::stable_sort(calls.begin(), calls.end(), [](const auto& a, const auto& b) { return a->due < b->due; });
    for (const auto& call : calls) {
        // An earlier call of this round may have cancelled this one or destroyed its owner.
        if (!call->pending || !call->owner) continue;
        call->pending = false;
        try {
            call->call();
        } catch (const std::exception& error) {
            ReportFailure(*call->owner.Last(), "a delayed call", error);
        }
    }
    ResumeReleased();
}

void Scheduler::StepTasks() {
    ReportFailures();
    Step(tasks, false);
}

void Scheduler::StepEndOfFrame() {
    Step(routines, true);
    Step(tasks, true);
}

void Scheduler::Step(List& list, bool atEndOfFrame) {
    // One that is still running is on the call stack and stays until a later step.
    std::erase_if(list, [](const ResumablePointer& one) { return one->ended && !one->running; });
    for (std::size_t i = 0, count = list.size(); i < count; ++i) {  // those started meanwhile come later
        const Resumable& one = *list[i];
        const bool ready = atEndOfFrame ? one.wait == Resumable::Wait::EndOfFrame : IsReady(one);
        // One that lost its tie is picked whatever it waits for, since Resume ends it instead of
        // running it.
        if ((ready || HasLostItsTie(one)) && !one.ended && !one.running) Resume(list[i]);
    }
    ResumeReleased();
}

void Scheduler::ResumeReleased() {
    // If A awaits B and B awaits C, the end of C resumes B, and the end of B refills released, so
    // A goes on in the next round of this loop.
    while (!released.empty()) {
        const List now = std::move(released);
        released.clear();
        for (const ResumablePointer& one : now)
            if (!one->ended && !one->running && one->wait == Resumable::Wait::Other) Resume(one);
    }
}

void Scheduler::Resume(const ResumablePointer& resumable) {
    const ResumablePointer one = resumable;  // the lists may change
    if (HasLostItsTie(*one)) return End(one);
    one->wait = Resumable::Wait::Nothing;
    one->awaited = nullptr;
    // While this is set, End marks the coroutine as ended but leaves its frame alone, since
    // destroying a frame in mid-run is undefined.
    one->running = true;
    one->frame.resume();
    one->running = false;
    if (one->error && one->owner) ReportRoutine(*one->owner, one->error);
    else if (one->error) failed.push_back(one);
    // One that was stopped during its own step has ended already; this second call to End destroys
    // its frame.
    if (one->frame.done() || one->ended) End(one);
}

void Scheduler::End(const ResumablePointer& resumable) {
    const ResumablePointer one = resumable;
    if (!one->ended) {
        one->ended = true;
        if (one->owner) std::erase(one->owner->routines, one);
        for (const auto& waiter : one->waiters)
            if (const ResumablePointer waiting = waiter.lock()) released.push_back(waiting);
        one->waiters.clear();
        // Stopping goes down the chain, but only to routines that this wait itself started.
        if (one->awaited && one->awaitedIsOwn) Stop(one->awaited);
        one->awaited = nullptr;
    }
    if (one->running || !one->frame) return;
    // Nulled before the destruction, as destructors of the coroutine's locals may lead back here.
    const std::coroutine_handle<> frame = std::exchange(one->frame, nullptr);
    frame.destroy();
}

void Scheduler::Stop(const ResumablePointer& routine) {
    if (!routine->ended) End(routine);
}

void Scheduler::StopAllOf(Component& owner) {
    // Goes over a copy, because End erases from the owner's list.
    for (const ResumablePointer& routine : List(owner.routines)) Stop(routine);
}

void Scheduler::ReportFailures() {
    // A task may fail before its caller gets to await it; by the next frame it had the chance.
    for (const ResumablePointer& task : List(std::exchange(failed, {})))
        if (!task->errorWasSeen && task->waiters.empty()) Log::Error("a task failed: " + WhatWasWrong(task->error));
}

void Scheduler::EndAll() {
    for (List* list : {&routines, &tasks}) {
        for (const ResumablePointer& one : List(*list)) {
            // Nobody is to go on any more, so the waiters are dropped before End could release
            // them.
            one->waiters.clear();
            End(one);
        }
        list->clear();
    }
    released.clear();
    delayed.clear();
    ReportFailures();
}

DelayedCall Scheduler::CallAfter(Ref<Component> owner, double seconds, std::function<void()> call) {
    auto state = std::make_shared<DelayedCall::State>();
    state->owner = owner;
    state->due = Time::GameClock() + seconds;
    // Keeps a call with 0 seconds from running in the frame that made it.
    state->madeIn = Time::FrameCount();
    state->call = std::move(call);
    // Without an owner nothing is queued, and the handle is not pending from the start.
    state->pending = static_cast<bool>(owner);
    if (owner) delayed.push_back(state);
    return DelayedCall(state);
}

}  // namespace engine
