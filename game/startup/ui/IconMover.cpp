/*
 * Copies an icon several times at one place and flies each copy to a goal by way of a random
 * scatter point. FlyIcons starts the flights one after another and waits for the last; FlyOne
 * takes both legs through StepTowards, then leaves a puff and destroys the icon.
 */
#include "game/startup/ui/IconMover.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine {

FIELDS(IconMover, flyingIconsTr, paffPrefab)

namespace {

Vector3 Around(Vector3 place, float reach) {
    // Drawn in its own statement because C++ leaves the order of arguments open; so x gets the
    // first random number.
    const float x = Random::Float(-reach, reach);
    return place + Vector3(x, Random::Float(-reach, reach));
}

}  // namespace

// Up to 10, each unit has its icon; beyond that, a rounded quotient is added to 10. So 100 gives
// 10 + 10 = 20, while 101 gives 10 + 1 = 11.
int IconMover::CalculateFlyedAmount(int amount) {
    if (amount <= 10) return std::max(amount, 0);
    const float perIcon = amount <= 100 ? 10 : amount <= 1000 ? 100 : amount <= 10000 ? 1000 : 10000;
    return 10 + static_cast<int>(std::nearbyint(static_cast<float>(amount) / perIcon));
}

Routine IconMover::FlyIcons(Ref<SceneObject> original, int count, Vector3 from, Vector3 to,
                            std::optional<float> scale) {
    if (!original || count <= 0) co_return;
    std::vector<Ref<SceneObject>> icons;
    for (int i = 0; i < count; ++i) {
        icons.push_back(MakeCopy(original, from, flyingIconsTr));
        if (scale) icons.back()->SetLocalScale({*scale, *scale, *scale});
    }
    for (int i = 0; i < count; ++i) {
        const engine::RoutineHandle flight = StartRoutine(FlyOne(icons[i], to));
        // Awaiting the earlier flights too would let no two icons be in the air together.
        if (i == count - 1) co_await flight;
        co_await Seconds(pace.secondsBetweenIcons);
    }
    PlayUISound("CashIn");
    co_await NextFrame();
}

Routine IconMover::FlyOne(Ref<SceneObject> icon, Vector3 to) {
    if (!icon) co_return;
    Vector3 place = icon->Position();
    const Vector3 scatterPoint = Around(place, 2);
    // Runs on through both legs, so the second begins with the share that the first had reached.
    float elapsed = 0;
    PlayUISound("Click2");
    co_await NextFrame();
    while (StepTowards(icon, place, scatterPoint, elapsed)) co_await NextFrame();
    const Vector3 goal = Around(to, 0.2f);
    while (StepTowards(icon, place, goal, elapsed)) co_await NextFrame();
    PlayUISound("Click2");
    if (paffPrefab) MakeCopy(paffPrefab, goal, flyingIconsTr);
    Destroy(icon);
    co_await NextFrame();
}

// False once the icon is level with the goal on either axis.
bool IconMover::StepTowards(Ref<SceneObject> icon, Vector3& place, Vector2 goal, float& elapsed) const {
    if (!icon || std::abs(goal.x - place.x) <= 0.01f || std::abs(goal.y - place.y) <= 0.01f) return false;
    if (Time::Frame() == 0) return true;  // the share that it has reached would go on
    // Only x and y approach the goal; z stays as it was.
    place = Lerp(place, Vector3(goal, place.z), elapsed / pace.secondsToFullStep);
    icon->SetPosition(place);
    elapsed += Time::Frame();
    return true;
}

}  // namespace GVLEngine
