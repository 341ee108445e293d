#pragma once
#include "engine/content/Record.h"
#include "engine/core/Ref.h"
#include "engine/core/Vector.h"
#include "engine/data/Described.h"
#include "engine/data/Value.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {

class Picture;

// What a clip calls on the components of the machine's object. The operation gets the text, the number (as true or
// false, if it wants that) or both as a `ClipEvent`, whichever it takes.
struct AnimationEvent {
    float at = 0;  // seconds since the clip's start
    std::string call;
    std::string text;
    float number = 0;
    DESCRIBED
};

// A moment of a track. What is left out here is not changed by it. `active` and `picture` change at their key, all
// others glide from key to key.
struct AnimationKey {
    float at = 0;
    std::optional<bool> active;
    std::optional<Vector3> position;          // local
    std::optional<Vector2> anchoredPosition;  // of its `RectPlace`: holds on screens of every shape
    std::optional<Vector2> size;              // of its `RectPlace`, the whole one
    std::optional<float> rotation;            // local, in degrees; from 0 to 720 are two turns
    std::optional<Vector3> scale;             // a negative x turns a figure round
    std::optional<Colour> colour;             // the field "colour" or "fillColour" of that object's components
    std::optional<float> alpha;               // of its `FadeGroup`; without one, of everything `Fadeable` on it
    Ref<Picture> picture;                     // the field "picture" of its components
    DESCRIBED
};

// What a clip does with one object. It acts from its first key to its last; what it changed then stays.
struct AnimationTrack {
    std::string child;  // "Body/Flash", below the machine's object; empty for that object itself
    std::vector<AnimationKey> keys;
    DESCRIBED
};

// Holds while the parameter is above the one and at most the other number; without either, while it is not 0 or false.
struct AnimationCondition {
    std::string parameter;
    std::optional<float> above, upTo;
    bool Holds(float value) const;
    DESCRIBED
};

struct AnimationState {
    std::string name;
    float length = 1;    // of its clip, in seconds
    bool loops = false;  // else the clip holds its end ...
    bool holds = false;  // ... which is meant to last; the content check asks all others for a next state
    std::vector<AnimationEvent> events;
    std::vector<AnimationTrack> tracks;
    bool fromHere = false;  // what has no key at 0 glides to its first one from where it stands
    Value behaviour;   // "HeroIdleState", or with authored fields {"HeroIdleState": {"radarUpdateInterval": 0.5}}
    std::string next;  // follows by itself ...
    float nextAt = 1;  // ... at this normalised time
    std::vector<std::string> waiting;  // triggers that wait for the end of the clip
    std::optional<AnimationCondition> runsWhile;
    DESCRIBED
};

// The authored states of an animation machine; a file under content/graphs/:
//
//     {"AnimationGraph": {"priorities": ["Attack", "Run*", "Idle"], "states": [
//         {"name": "Idle", "loops": true, "behaviour": "EnemyIdleState"},
//         {"name": "RunLeft", "loops": true, "behaviour": {"EnemyChaseState": {"radarUpdateInterval": 0.5}}},
//         {"name": "Attack", "length": 0.6, "events": [{"at": 0.3, "call": "DoDamage"}], "next": "Idle"}]}}
//
// - A trigger leads from any state to the state of its name, at once. One that names the running state does nothing.
// - Of several triggers set in a frame the first in `priorities` wins, of equals the one set last; the others are lost.
// - A state with `runsWhile` takes over from the entry state, and from others of its kind, while its condition holds
//   (the first such state in the list); then the entry state comes back.
// - One with a `base` is that graph, with the states listed here instead of those of the same names, or after them.
class AnimationGraph : public Record {
public:
    enum class Clock { Game, Unscaled };

    Ref<AnimationGraph> base;
    std::vector<AnimationState> states;   // the first is the entry state
    std::vector<std::string> priorities;  // of triggers, the highest first; "Run*" stands for all that begin so
    std::vector<std::string> parameters;  // further names that code sets here and that lead nowhere
    Clock clock = Clock::Game;

    AnimationGraph WithBase() const;
    std::vector<const AnimationState*> AllStates() const;  // with those of the base
    // For the checks of components that count on them.
    bool HasTrigger(std::string_view name) const;  // it leads to a state
    bool Calls(std::string_view operation) const;  // a clip does
    // Each mistake as a line of text.
    std::vector<std::string> Problems() const;
    DESCRIBED
};

}  // namespace engine
