/*
 * Throws pooled coins in a small arc, counts them, and shows or hides another window. Each throw
 * is a routine that owns its coin until it switches it off.
 */
#include "game/tools/sample/SampleWindow.h"

#include "engine/core/Random.h"
#include "engine/core/Scheduler.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine::Sample {

FIELDS(SampleWindow, coinCount, coinTemplate, everyWidget)
OPERATIONS(SampleWindow, ThrowCoins, ShowEveryWidget)

void SampleWindow::OnFirstFrame() {
    if (coinCount) coinCount->text = "No coins yet";
    SetActive(everyWidget, false);
}

void SampleWindow::ThrowCoins() {
    constexpr int atOnce = 5;
    for (int i = 0; i < atOnce; ++i) StartRoutine(Throw(TakeFromPool()));
    thrown += atOnce;
    if (coinCount) coinCount->text = std::to_string(thrown) + " coins";
}

void SampleWindow::ShowEveryWidget(bool on) {
    SetActive(everyWidget, on);
}

Ref<SceneObject> SampleWindow::TakeFromPool() {
    // An inactive coin is free again, because `Throw` deactivates it when it is done. The pool
    // grows only when every coin is in use.
    for (Ref<SceneObject> coin : pool)
        if (!coin->IsActive()) return coin;
    Ref<SceneObject> coin = MakeCopy(coinTemplate);
    pool.Add(coin);
    return coin;
}

Routine SampleWindow::Throw(Ref<SceneObject> coin) {
    constexpr float gravity = 9, groundHeight = -2.5f;
    Vector2 velocity{Random::Float(-2, 2), Random::Float(4, 6)};
    coin->SetPosition({0, groundHeight});
    coin->SetActive(true);
    // The coin starts exactly at ground height, so the test has to come after the first upward
    // step; tested before, the flight would end at once.
    do {
        velocity.y -= gravity * Time::Frame();
        coin->SetPosition(coin->Position() + Vector3(velocity * Time::Frame()));
        co_await NextFrame();
    } while (coin->Position().y > groundHeight);
    co_await Seconds(1);
    coin->SetActive(false);
}

}  // namespace GVLEngine::Sample
