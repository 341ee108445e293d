/*
 * Plays animation graphs. AnimationMachines keeps the machines of the running game in order and
 * steps them: a Step moves the clip on, which shows keys and raises events, then looks for a
 * change of state. SetTrigger, SetNumber and JumpTo only note what is wanted, and a later Step
 * acts on it. Keys, events and behaviours can switch the object off in the middle of a step;
 * Forget then sets `state` to -1, which is why `state` is looked at again after such calls.
 */
#include "engine/animation/AnimationMachine.h"

#include "engine/animation/AnimationPlan.h"
#include "engine/core/Runtime.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "engine/ui/FadeGroup.h"

#include <cmath>

namespace engine {

FIELDS(AnimationMachine, graph, speed)

// All machines of the running game, in the order of their creation.
class AnimationMachines : public RuntimePart {
public:
    static AnimationMachines& Current() { return Runtime::Current().Part<AnimationMachines>(); }

    void Add(AnimationMachine& machine) {
        // Count drops destroyed machines first, so that the loop reads the objects of living ones
        // only. The newcomer moves ahead of those with a higher serial and stays behind those with
        // the same.
        int place = machines.Count();
        while (place > 0 && machines[place - 1]->object->Serial() > machine.object->Serial()) --place;
        machines.Insert(place, &machine);
    }
    // Machines with the same graph share one plan. It is made from a merged copy at the first
    // request, so later changes to the graph's states don't reach it.
    std::shared_ptr<AnimationPlan> PlanOf(const AnimationGraph& graph) {
        auto& plan = plans[graph.LifeByte()];
        if (!plan) plan = std::make_shared<AnimationPlan>(graph.WithBase());
        return plan;
    }

    void OnStage(Stage stage) override {
        if (stage != Stage::Animation && stage != Stage::FirstPoses) return;
        machines.Count();  // drops the destroyed ones
        for (Ref<AnimationMachine> machine : machines) {
            // In FirstPoses only machines without a state are due: they get their entry pose, and
            // clips that already run are not moved on.
            const bool isDue = stage == Stage::Animation || machine->state < 0;
            if (!machine->object->IsActive()) machine->Forget();  // it may have been switched off before
            else if (isDue && machine->IsActive() && machine->HasStarted()) machine->Step();
        }
    }
    // States are not left: what they would work on is going too.
    void OnSceneUnloading(Scene& scene) override {
        // With `entered` cleared, a later Forget calls no OnExit.
        for (Ref<AnimationMachine> machine : machines)
            if (machine->object->InScene() == &scene) machine->entered = false;
    }

private:
    RefList<AnimationMachine> machines;
    std::unordered_map<const void*, std::shared_ptr<AnimationPlan>> plans;
};

namespace {

std::int64_t ToMicroseconds(float seconds) { return std::llround(static_cast<double>(seconds) * 1e6); }

// Calls `set` with what the keys say at `to`, between the first and the last key that have this value.
template <class T, class Set>
void Glide(const std::vector<AnimationKey>& keys, std::optional<T> AnimationKey::*value, std::int64_t from,
           std::int64_t to, Set set) {
    const float now = static_cast<float>(to) * 1e-6f;
    const AnimationKey* before = nullptr;
    for (const AnimationKey& key : keys) {
        if (!(key.*value)) continue;
        // The first key after `to` ends the search, so the keys must be in order of time. With
        // none before it, the value is not touched yet. The two keys lie on different sides of
        // `to`, so the divisor is never 0: from 0 at 0 s to 10 at 1 s, a `to` of 250000 sets 2.5.
        if (ToMicroseconds(key.at) > to) {
            if (before) set(Lerp(*(before->*value), *(key.*value), (now - before->at) / (key.at - before->at)));
            return;
        }
        before = &key;
    }
    // Beyond its last key a value is set once, by the step that passes that key. After that other
    // code may change it without being overruled.
    if (before && ToMicroseconds(before->at) > from) set(*(before->*value));
}

// Name and type must both fit. `work` gets the member itself, so no setter of the component runs.
template <class T, class Do>
void ForEachField(SceneObject& object, std::string_view name, Do work) {
    for (Component* component : object.Components())
        if (const Field* field = component->DescribedType()->FindField(name); field && field->type == &FieldTypeOf<T>())
            work(*static_cast<T*>(field->In(component)));
}

constexpr const char* colourFields[] = {"colour", "fillColour"};

void Fade(SceneObject& object, float alpha) {
    if (const Ref<FadeGroup> group = object.Get<FadeGroup>()) return group->SetAlpha(alpha);
    for (Component* component : object.Components())
        if (auto* visible = dynamic_cast<Fadeable*>(component)) visible->SetAlpha(alpha);
}

void ShowKeys(const std::vector<AnimationKey>& keys, std::int64_t from, std::int64_t to, SceneObject& target) {
    Glide(keys, &AnimationKey::position, from, to, [&](Vector3 position) { target.SetLocalPosition(position); });
    Glide(keys, &AnimationKey::anchoredPosition, from, to, [&](Vector2 position) {
        if (const Ref<RectPlace> place = target.Get<RectPlace>()) place->SetAnchoredPosition(position);
    });
    Glide(keys, &AnimationKey::size, from, to, [&](Vector2 size) {
        if (const Ref<RectPlace> place = target.Get<RectPlace>()) place->SetSize(size);
    });
    Glide(keys, &AnimationKey::rotation, from, to, [&](float degrees) { target.SetLocalRotation(degrees); });
    Glide(keys, &AnimationKey::scale, from, to, [&](Vector3 scale) { target.SetLocalScale(scale); });
    Glide(keys, &AnimationKey::colour, from, to, [&](Colour colour) {
        for (const char* field : colourFields) ForEachField<Colour>(target, field, [&](Colour& own) { own = colour; });
    });
    Glide(keys, &AnimationKey::alpha, from, to, [&](float alpha) { Fade(target, alpha); });
    // These are set for each key after `from` and up to `to`, in order, so of several in one step
    // the last one stays. `active` comes last within a key, as it may switch off the machine's own
    // object.
    for (const AnimationKey& key : keys) {
        const std::int64_t at = ToMicroseconds(key.at);
        if (at <= from || at > to) continue;
        if (key.picture) ForEachField<Ref<Picture>>(target, "picture", [&](Ref<Picture>& own) { own = key.picture; });
        if (key.active) target.SetActive(*key.active);
    }
}

// The keys, behind one that has all values as they are now.
std::vector<AnimationKey> FromHere(std::vector<AnimationKey> keys, std::int64_t now, SceneObject& target) {
    AnimationKey here;
    here.at = static_cast<float>(now) * 1e-6f;
    here.position = target.LocalPosition();
    here.rotation = target.LocalRotation();
    here.scale = target.LocalScale();
    if (const Ref<RectPlace> place = target.Get<RectPlace>()) {
        here.anchoredPosition = place->AnchoredPosition();
        here.size = place->Size();
    }
    for (const char* field : colourFields)
        ForEachField<Colour>(target, field, [&](const Colour& own) { here.colour = own; });
    for (Component* component : target.Components())
        if (const auto* visible = dynamic_cast<Fadeable*>(component)) here.alpha = visible->Alpha();
    // The group has the last word here, since Fade would set the group alone.
    if (const Ref<FadeGroup> group = target.Get<FadeGroup>()) here.alpha = group->alpha;
    // At the front it counts only for values whose first key is still ahead, as keys already
    // passed come later and replace it. A value without keys stays untouched, because this one is
    // not after `from`. Taken anew in each step, it still gives an even glide: from 0 towards 10
    // at 1 s, 2.5 is reached at 0.25 s, and a third of the remaining 7.5 makes 5 at 0.5 s.
    keys.insert(keys.begin(), here);
    return keys;
}

}  // namespace

void AnimationMachine::OnWake() { AnimationMachines::Current().Add(*this); }

// If only the component is disabled, the state is kept and the clip goes on from there later. An
// inactive object makes it start anew.
void AnimationMachine::OnDisable() {
    if (!object->IsActive()) Forget();
}

void AnimationMachine::OnDestroy() {
    Forget();
    // Behaviours outlast their states, so all that were ever made get their End here. Places of
    // states without one are empty.
    for (const auto& visited : behaviours)
        if (visited) visited->End();
}

// Null without a graph and also for one without states, so callers may read state 0 with no
// further check.
AnimationPlan* AnimationMachine::Plan() const {
    if (!plan && graph) plan = AnimationMachines::Current().PlanOf(*graph);
    return plan && !plan->states.empty() ? plan.get() : nullptr;
}

// ---- what code sets

void AnimationMachine::SetTrigger(std::string_view name) {
    if (!object->IsActive() || !Plan()) return;
    const int trigger = plan->NumberOf(name);
    // Names that lead to no state are dropped here, so TakeTrigger can count on a state for each
    // trigger in the list.
    if (plan->StateOf(trigger) < 0) return;
    // Setting it again moves it to the end, which makes it the latest among those of equal rank.
    std::erase(triggers, trigger);
    triggers.push_back(trigger);
}

void AnimationMachine::ResetTrigger(std::string_view name) {
    if (Plan()) std::erase(triggers, plan->NumberOf(name));
}

void AnimationMachine::SetNumber(std::string_view name, float value) {
    if (!Plan()) return;
    const auto number = static_cast<std::size_t>(plan->NumberOf(name));
    // Grows only as far as needed; StateByCondition takes a number beyond the end as 0. Numbers
    // can be set while the object is inactive, and Forget keeps them.
    if (numbers.size() <= number) numbers.resize(number + 1);
    numbers[number] = value;
}

void AnimationMachine::JumpTo(std::string_view name) {
    if (object->IsActive() && Plan()) jump = plan->StateOf(plan->NumberOf(name));
}

void AnimationMachine::StartOver() {
    triggers.clear();
    // A machine without a state enters state 0 anyway and needs no jump for it.
    jump = state >= 0 ? 0 : -1;
}

// ---- what code reads

int AnimationMachine::ShownState() const { return jump >= 0 ? jump : std::max(state, 0); }

// A noted jump already counts for the readers: after JumpTo the new name is given, with time 0,
// before any Step. Ahead of the first Step it is the entry state.
const std::string& AnimationMachine::StateName() const {
    static const std::string none;
    return Plan() ? plan->states[ShownState()].authored.name : none;
}

float AnimationMachine::StateLength() const { return Plan() ? plan->states[ShownState()].authored.length : 0; }

// Goes on past 1: in a clip of 0.6 seconds, 0.9 seconds are 1.5, the middle of a loop's second
// round.
float AnimationMachine::NormalisedTime() const {
    if (!Plan() || state < 0 || jump >= 0) return 0;
    return static_cast<float>(static_cast<double>(elapsed) / static_cast<double>(plan->states[state].length));
}

// ---- a frame

void AnimationMachine::Step() {
    if (!Plan()) return;
    // With a jump pending the old clip is not moved on, so it shows no more keys and raises no
    // more events.
    if (state >= 0 && jump < 0) {
        Advance();
        if (state < 0 || !IsActive()) return;  // an event switched it off
    }
    if (state < 0 || jump >= 0) {
        // The jump is cleared before Change, whose callbacks may note a new one. The trigger is
        // also taken beforehand, so one set in OnEnter waits for the next Step.
        const int start = std::max(std::exchange(jump, -1), 0), wanted = TakeTrigger(start);
        Change(start);
        // The start state is really entered, with its OnEnter, even if a trigger leads on at once.
        // If that switched the machine off, the trigger is not followed.
        if (wanted >= 0 && state == start && IsActive()) Change(wanted);
        return;
    }
    // OnUpdate runs only in a step that changes nothing, so a state gets its first one in the step
    // after OnEnter at the earliest.
    if (const int next = NextState(); next >= 0) Change(next);
    else Call(&StateBehaviour::OnUpdate, "OnUpdate");
}

void AnimationMachine::Advance() {
    const float frame = plan->clock == AnimationGraph::Clock::Unscaled ? Time::UnscaledFrame() : Time::Frame();
    const AnimationPlan::State& running = plan->states[state];
    constexpr float mostRounds = 100;  // of a clip in one frame, whatever the speed
    // Keeps the loop below short for tiny clips: one of 0.01 seconds moves on by at most 1 second
    // in a frame.
    const float seconds = std::min(frame * speed, mostRounds * static_cast<float>(running.length) * 1e-6f);
    // A negative speed stands still instead of playing backwards.
    Microseconds left = std::max(ToMicroseconds(seconds), Microseconds(0));
    // Also counts while a clip rests at its end, so a `nextAt` above 1 can be reached.
    elapsed += left;
    // True for a clip that rests at its end, and below as soon as a round ends in this frame. It
    // releases the triggers that wait.
    clipEnded = clipTime == running.length;
    while (left > 0) {
        if (clipTime == running.length) {
            if (!running.authored.loops) return;
            // Just before 0, so that keys and events at 0 come again in the new round.
            clipTime = -1;
        }
        // Each pass stops at the clip's end. With a length of 600000, a clip at 500000 and 250000
        // left, it plays up to 600000 first and then, if it loops, from -1 to 150000. Taking 0 for
        // -1 keeps the extra microsecond out of the sum.
        const Microseconds from = clipTime, start = std::max(from, Microseconds(0));
        clipTime = std::min(start + left, running.length);
        left -= clipTime - start;
        clipEnded |= clipTime == running.length;
        Play(from, clipTime);
        if (state < 0 || jump >= 0 || !IsActive()) return;
    }
}

// The part of the clip after `from`, up to and including `to`.
void AnimationMachine::Play(Microseconds from, Microseconds to) {
    // Tracks go first, so an event finds the objects posed for `to`, even if its own time is a
    // little earlier.
    ShowTracks(from, to);
    if (state < 0) return;
    for (const AnimationEvent& event : plan->states[state].authored.events) {
        // An event beyond the end is moved to the end, else no step would reach it. The first one
        // after `to` ends the loop, which needs the events in order of time.
        const Microseconds at = std::min(ToMicroseconds(event.at), plan->states[state].length);
        if (at <= from) continue;
        if (at > to) return;
        Raise(event);
        if (state < 0 || jump >= 0 || !IsActive()) return;
    }
}

void AnimationMachine::ShowTracks(Microseconds from, Microseconds to) {
    const AnimationState& clip = plan->states[state].authored;
    for (const AnimationTrack& track : clip.tracks) {
        const Ref<SceneObject> target = track.child.empty() ? Ref<SceneObject>(object) : object->FindChild(track.child);
        // With `fromHere` the present values are read again in each step, not just when the state
        // is entered.
        if (target && clip.fromHere) ShowKeys(FromHere(track.keys, from, *target), from, to, *target);
        else if (target) ShowKeys(track.keys, from, to, *target);
        else plan->Warn("has a track for \"" + track.child + "\", which " + Describe(*object) + " lacks");
        if (state < 0) return;  // it switched off its own object
    }
}

void AnimationMachine::Raise(const AnimationEvent& event) {
    const auto& components = object->Components();
    bool taken = false;
    for (std::size_t i = 0; i < components.size(); ++i) {  // the calls may add some
        Component& component = *components[i];
        const Operation* operation = component.DescribedType()->FindOperation(event.call);
        if (!operation || component.LifeState() != Life::Alive) continue;
        taken = true;
        // Stays as it was made for an operation of none of these kinds.
        Value argument;
        if (operation->argument == ArgumentKind::Text) argument = event.text;
        else if (operation->argument == ArgumentKind::Number) argument = event.number;
        else if (operation->argument == ArgumentKind::Bool) argument = event.number != 0;
        else if (operation->argument == ArgumentKind::ClipEvent)
            argument = Value::Map{{"text", event.text}, {"number", event.number}};
        // Caught for each component, so one that fails doesn't keep the event from the others.
        try {
            operation->call(component, argument);
        } catch (const std::exception& error) {
            ReportFailure(component, event.call, error);
        }
    }
    if (!taken) plan->Warn("calls \"" + event.call + "\", which no component of " + Describe(*object) + " takes");
}

int AnimationMachine::NextState() {
    // Triggers come before the clip's own `next`, and that before the conditions.
    if (const int wanted = TakeTrigger(state); wanted >= 0) return wanted;
    const AnimationPlan::State& running = plan->states[state];
    if (running.next >= 0 && NormalisedTime() >= running.authored.nextAt) return running.next;
    return plan->hasConditions ? StateByCondition() : -1;
}

// The state to change to, or -1. The triggers that lost are gone; those that wait for the clip's end stay till then.
int AnimationMachine::TakeTrigger(int running) {
    const auto& waiting = plan->states[running].authored.waiting;
    const auto mustWait = [&](int trigger) {
        return !clipEnded && std::ranges::count(waiting, plan->names[trigger].text) > 0;
    };
    int taken = -1;
    // The lowest rank wins, and `<=` lets a later trigger replace an equal one: of the ranks 2, 0,
    // 0 the third is taken.
    for (const int trigger : triggers)
        if (!mustWait(trigger) && (taken < 0 || plan->names[trigger].rank <= plan->names[taken].rank)) taken = trigger;
    if (taken < 0) return -1;
    const int wanted = plan->names[taken].state;
    if (wanted != running) return triggers.clear(), wanted;
    // The winner names the running state, so nothing changes, yet it still beats the others: with
    // Idle running, a set Idle uses up a Run of lower priority. Those that must wait are kept.
    std::erase_if(triggers, [&](int trigger) { return !mustWait(trigger); });
    return -1;
}

int AnimationMachine::StateByCondition() const {
    const auto& states = plan->states;
    if (state != 0 && states[state].parameter < 0) return -1;
    // State 0 is wanted if no condition holds, which ends a state whose condition has failed. In
    // state 0 itself that means no change.
    int wanted = 0;
    for (std::size_t i = 0; i < states.size(); ++i) {
        const auto parameter = static_cast<std::size_t>(states[i].parameter);
        if (states[i].parameter < 0) continue;
        // A number that was never set counts as 0, so a condition with only an `upTo` of 1 holds
        // from the start.
        if (!states[i].authored.runsWhile->Holds(parameter < numbers.size() ? numbers[parameter] : 0)) continue;
        wanted = static_cast<int>(i);
        break;
    }
    return wanted != state ? wanted : -1;
}

void AnimationMachine::Change(int next) {
    if (state >= 0) {
        // OnExit runs while `state` still names the old state.
        Leave();
        if (state < 0) return;  // deactivated meanwhile
    }
    state = next;
    elapsed = 0;
    // Before 0, so that the first Advance raises the events at 0, which ShowTracks below does not
    // do.
    clipTime = -1;
    clipEnded = false;
    // Set ahead of OnEnter, so that a state switched off from within it still gets its OnExit.
    entered = true;
    if (behaviours.size() <= static_cast<std::size_t>(next)) behaviours.resize(plan->states.size());
    const auto& authored = plan->states[next].behaviour;
    behaviour = behaviours[next].get();
    // The plan's behaviour is shared and serves as the model. The machine makes its own copy at
    // the first visit and keeps it, so what the behaviour stores lasts until the next visit.
    if (authored && !behaviour) {
        const Type& type = *authored->DescribedType();
        behaviours[next].reset(behaviour = static_cast<StateBehaviour*>(type.Make()));
        type.Copy(behaviour, authored.get());
        behaviour->machine = this;
        behaviour->object = object;
    }
    Call(&StateBehaviour::OnEnter, "OnEnter");
    // Shows the first pose at once instead of leaving the old one until the next Advance, unless
    // OnEnter has switched the object off.
    if (state == next) ShowTracks(-1, 0);
}

void AnimationMachine::Leave() {
    // Cleared before the call: an OnExit that deactivates the object gets back here through Forget
    // and must not run twice.
    if (std::exchange(entered, false)) Call(&StateBehaviour::OnExit, "OnExit");
}

void AnimationMachine::Forget() {
    // Leaving comes first, so OnExit can still read the state and its time.
    Leave();
    state = jump = -1;
    triggers.clear();
}

void AnimationMachine::Call(void (StateBehaviour::*callback)(), const char* name) {
    if (!behaviour) return;
    // A failing behaviour is reported under its class and callback, and the step goes on, so the
    // other machines get theirs.
    try {
        (behaviour->*callback)();
    } catch (const std::exception& error) {
        ReportFailure(*this, behaviour->DescribedType()->name + "." + name, error);
    }
}

}  // namespace engine
