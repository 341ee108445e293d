/*
 * Holds all clocks in one record that BeginFrame moves on once a frame, so readings of game time
 * agree within a frame. The game clock follows the scale, the program's clock does not. The date
 * comes from the system, or from a set time that runs on with the program's clock.
 */
#include "engine/core/Time.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace engine {

namespace {

struct Clocks {
    float frame = 0, unscaledFrame = 0, scale = 1, setLength = 0;
    // Sums are doubles because a float near 300000 seconds moves in steps of about 0.03, more than
    // a frame at 60 per second.
    double sinceStart = 0, gameClock = 0, sceneStart = 0;
    int frameCount = 0;
    DateTime set;  // the set clock at `setAt`; none: the system's clock
    double setAt = 0, hoursEast = 0;
};
Clocks clocks;

DateTime SystemNow() {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return {std::chrono::duration_cast<std::chrono::microseconds>(now).count()};
}

}  // namespace

float Time::Frame() { return clocks.frame; }
float Time::UnscaledFrame() { return clocks.unscaledFrame; }
float Time::SinceScene() { return static_cast<float>(clocks.gameClock - clocks.sceneStart); }
float Time::SinceStart() { return static_cast<float>(clocks.sinceStart); }
int Time::FrameCount() { return clocks.frameCount; }
double Time::GameClock() { return clocks.gameClock; }
double Time::RealClock() { return clocks.sinceStart; }
float Time::Scale() { return clocks.scale; }
void Time::SetScale(float scale) { clocks.scale = std::max(scale, 0.0f); }

DateTime Time::UtcNow() {
    // Set to 12:00:00 at second 50, it reads 12:00:30 at second 80, even with the game scaled to
    // 0.
    return clocks.set ? clocks.set.PlusSeconds(clocks.sinceStart - clocks.setAt) : SystemNow();
}

DateTime Time::LocalNow() {
    const DateTime now = UtcNow();
    if (clocks.set) return now.PlusSeconds(clocks.hoursEast * 3600);
    const std::time_t seconds = static_cast<std::time_t>(now.microseconds / 1'000'000);
    std::tm local{};
    tzset();  // `localtime_r` alone keeps to the zone that the program began in
    localtime_r(&seconds, &local);
    return now.PlusSeconds(static_cast<double>(local.tm_gmtoff));
}

void Time::SetFrameLength(float seconds) { clocks.setLength = seconds; }
bool Time::HasSetFrameLength() { return clocks.setLength > 0; }

void Time::SetUtcNow(DateTime now, double hoursEastOfUtc) {
    clocks.set = now;
    clocks.setAt = clocks.sinceStart;
    clocks.hoursEast = hoursEastOfUtc;
}

void Time::UseSystemClock() { clocks.set = {}; }

// The program's clock also counts what the game is spared.
void Time::BeginFrame(float seconds, float spared) {
    clocks.unscaledFrame = HasSetFrameLength() ? clocks.setLength : seconds;
    // With 0.1 seconds, 0.4 spared and scale 0.5, this clock gains 0.5 and the game clock 0.05. A
    // set length ignores both measured values.
    clocks.sinceStart += clocks.unscaledFrame + (HasSetFrameLength() ? 0 : spared);
    clocks.frame = clocks.unscaledFrame * clocks.scale;
    clocks.gameClock += clocks.frame;
    ++clocks.frameCount;
}

void Time::BeginScene() { clocks.sceneStart = clocks.gameClock; }
// Also drops a set date and frame length, and puts the scale back to 1.
void Time::Reset() { clocks = {}; }

}  // namespace engine
