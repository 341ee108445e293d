/*
 * Start makes all the copies at once and hands them to a routine on the owner, which launches one
 * flight per icon at short intervals. Each flight scatters, flies to the destination, destroys its
 * icon and then calls onLanded. The counting routines are separate and move a number by the same
 * growing share of what is left.
 */
#include "game/legacy/ui/IconFlight.h"

#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/ui/Text.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated {

namespace {

Vector3 Near(Vector3 place, float spread) {
    const float x = Random::Float(-spread, spread);
    return place + Vector3(x, Random::Float(-spread, spread));
}

// False once it has arrived.
bool Approach(SceneObject& icon, Vector2 target, float share, float tolerance) {
    const Vector3 at = icon.Position();
    if (std::abs(at.x - target.x) <= tolerance || std::abs(at.y - target.y) <= tolerance) return false;
    icon.SetPosition({Lerp(Vector2(at), target, share), at.z});
    return true;
}

// The flight is taken by value, so the routine's copy outlives the IconFlight that Start was
// called on.
Routine FlyToPosition(IconFlight flight, Ref<SceneObject> icon) {
    Vector3 target = Near(icon->Position(), flight.scatter);
    float elapsed = 0;
    PlayUISound(flight.sound);
    co_await NextFrame();
    for (; Approach(*icon, target, elapsed / flight.scatterSeconds, flight.tolerance); elapsed += Time::Frame())
        co_await NextFrame();
    co_await NextFrame();
    target = Near(flight.destination ? flight.destination->Position() : target, flight.landingSpread);
    // elapsed runs on from the first leg: after 2 seconds of scattering, homing starts with a
    // share of 2 / 25 = 0.08 by default.
    for (; Approach(*icon, target, elapsed / flight.homingSeconds, flight.tolerance); elapsed += Time::Frame())
        co_await NextFrame();
    PlayUISound(flight.sound);
    Destroy(icon);
    co_await NextFrame();
    // Called for each icon that lands, so a count of 5 gives five calls.
    if (flight.onLanded) flight.onLanded();
}

Routine StartFly(IconFlight flight, Ref<Component> owner, std::vector<Ref<SceneObject>> icons) {
    for (const Ref<SceneObject>& icon : icons) {
        owner->StartRoutine(FlyToPosition(flight, icon));
        co_await Seconds(0.05f);
    }
    PlayUISound("CashIn");
}

}  // namespace

void IconFlight::Start(Component& owner, int count, Vector3 from) const {
    std::vector<Ref<SceneObject>> icons;
    for (int i = 0; i < count; ++i) icons.push_back(MakeCopy(iconPrefab, from, parent));
    owner.StartRoutine(StartFly(*this, &owner, std::move(icons)));
}

Routine CountTowards(float from, float goal, float seconds, std::function<void(float)> show) {
    co_await NextFrame();
    // Nothing is shown if at most 1 is left from the start: from 9 to 10 show is never called, and
    // CountLabel's last line is what puts 10 on the label.
    for (float elapsed = 0; from < goal - 1; elapsed += Time::fixedStep) {
        show(from = engine::Lerp(from, goal, elapsed / seconds));
        co_await NextFrame();
    }
}

Routine CountLabel(Ref<Text> label, int from, int goal, float seconds) {
    co_await CountTowards(static_cast<float>(from), static_cast<float>(goal), seconds,
                          [&](float shown) { label->text = std::to_string(static_cast<int>(std::ceil(shown))); });
    label->text = std::to_string(goal);
}

}  // namespace GVLEngine::Deprecated
