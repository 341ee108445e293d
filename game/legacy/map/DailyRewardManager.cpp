/*
 * Times each listener's reward as a wait of msToWait milliseconds counted from its lastKeyOpen
 * tick. The first frame fills in those ticks from the preferences and the old tutorial's record;
 * after that every question about readiness reads the clock anew, so no timer runs. A new wait
 * starts when SetLastKeyOpenByKey is given a later tick. The loot box methods at the end are
 * separate and pass clip events on to the canvas shake and the sound player.
 */
#include "game/legacy/map/DailyRewardManager.h"

#include "engine/core/Preferences.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/map/EpisodeMapTutorialManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraShake.h"

#include <charconv>

namespace GVLEngine {

namespace {

std::uint64_t TicksNow() {
    constexpr std::uint64_t ticksUntil1970 = 621'355'968'000'000'000;
    // A microsecond is ten ticks of 100 ns.
    return ticksUntil1970 + Time::LocalNow().microseconds * 10;
}

std::optional<std::uint64_t> StoredOpening(const std::string& key) {
    const std::string text = engine::Preferences::Text("Last" + key + "Open");
    std::uint64_t ticks = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), ticks);
    // The whole text has to be one number: "12a" stops early and a value beyond 64 bits fails, and
    // both count as no stored opening.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return ticks;
}

// Below 0 once the wait is over. After the clock was set back the difference wraps, which ends the wait too.
float SecondsLeft(const DailyRewardListenerObject& listener) {
    // 10,000 ticks make a millisecond. With msToWait 5000 and an opening 20,000,000 ticks ago,
    // 2000 ms have passed and 3 seconds are left.
    const std::uint64_t elapsedMs = (TicksNow() - listener.lastKeyOpen) / 10'000;
    return (listener.msToWait - static_cast<float>(elapsedMs)) / 1000;
}

}  // namespace

FIELDS(DailyRewardListenerObject, key, msToWait)
FIELDS(DailyRewardManager, dailyRewardListenerObjectList)
FIELDS(FallingLootBoxUIBehaviour)
EVENTS(FallingLootBoxUIBehaviour, Shake, PlayUISound)
FIELDS(DieselProgressBehaviour)

Ref<DailyRewardManager> DailyRewardManager::SharedInstance;

void DailyRewardManager::OnWake() { BecomeShared(SharedInstance, this); }

void DailyRewardManager::OnFirstFrame() {
    const bool hasSeen = Deprecated::OldLearning().dailyRewardHaveSeen;
    // Before the daily reward has been seen, tick 0 lies so far back that the reward is ready at
    // once. Once seen, an unreadable opening counts as now and the full wait starts.
    for (DailyRewardListenerObject& listener : dailyRewardListenerObjectList)
        listener.lastKeyOpen = hasSeen ? StoredOpening(listener.key).value_or(TicksNow()) : 0;
}

float DailyRewardManager::GetRewardSecondsLeft(const DailyRewardListenerObject& listener) {
    return std::max(SecondsLeft(listener), 0.0f);
}

// At exactly 0 seconds left the reward is not ready yet, though GetRewardSecondsLeft already gives
// 0.
bool DailyRewardManager::IsRewardReady(const DailyRewardListenerObject& listener) { return SecondsLeft(listener) < 0; }

bool DailyRewardManager::IsAnyRewardReady() const {
    return std::ranges::any_of(dailyRewardListenerObjectList, IsRewardReady);
}

float DailyRewardManager::GetMsToWaitByKey(const std::string& key) const {
    const auto found = std::ranges::find(dailyRewardListenerObjectList, key, &DailyRewardListenerObject::key);
    return found == dailyRewardListenerObjectList.end() ? 0 : found->msToWait;
}

std::uint64_t DailyRewardManager::GetLastKeyOpenByKey(const std::string& key) const {
    const auto found = std::ranges::find(dailyRewardListenerObjectList, key, &DailyRewardListenerObject::key);
    return found == dailyRewardListenerObjectList.end() ? 0 : found->lastKeyOpen;
}

void DailyRewardManager::SetLastKeyOpenByKey(const std::string& key, std::uint64_t lastKeyOpen) {
    // Sets every listener with this key, while the two getters read the first one found.
    for (DailyRewardListenerObject& listener : dailyRewardListenerObjectList)
        if (listener.key == key) listener.lastKeyOpen = lastKeyOpen;
}

void FallingLootBoxUIBehaviour::Shake() { CameraShake::ShakeCanvas(0.1f, 7); }

void FallingLootBoxUIBehaviour::PlayUISound(const ClipEvent& animationEvent) {
    GVLEngine::PlayUISound(animationEvent.text);
}

}  // namespace GVLEngine
