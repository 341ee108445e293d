#pragma once
#include "game/Common.h"

#include <cstdint>

namespace GVLEngine {

struct DailyRewardListenerObject {
    std::string key;
    float msToWait = 5000;
    std::uint64_t lastKeyOpen = 0;  // local time, in ticks of 100 ns since the year 1; 0: never
    DESCRIBED
};

// Counts the waits for the episode map's daily rewards on the device's own clock. It stores nothing.
class DailyRewardManager : public Component {
public:
    static Ref<DailyRewardManager> SharedInstance;

    std::vector<DailyRewardListenerObject> dailyRewardListenerObjectList;

    void OnWake() override;
    void OnFirstFrame() override;

    static float GetRewardSecondsLeft(const DailyRewardListenerObject& listener);
    static bool IsRewardReady(const DailyRewardListenerObject& listener);
    bool IsAnyRewardReady() const;
    // ---- 0 for a key that no listener has
    float GetMsToWaitByKey(const std::string& key) const;
    std::uint64_t GetLastKeyOpenByKey(const std::string& key) const;
    void SetLastKeyOpenByKey(const std::string& key, std::uint64_t lastKeyOpen);
    void InitNotifications() {}  // these rewards send none
    DESCRIBED
};

// What the clip of a falling loot box calls.
class FallingLootBoxUIBehaviour : public Component {
public:
    void Shake();
    void PlayUISound(const ClipEvent& animationEvent);
    DESCRIBED
};

// Does nothing.
class DieselProgressBehaviour : public Component {
public:
    DESCRIBED
};

}  // namespace GVLEngine
