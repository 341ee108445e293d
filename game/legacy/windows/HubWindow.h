#pragma once
#include "game/legacy/map/EpisodeMapInput.h"
#include "game/meta/map/ClosingWindow.h"

namespace GVLEngine::Data {
struct SupportItemTable;
}

namespace GVLEngine::Deprecated::EpisodeMapState::Windows {

// The base of the windows that keep touches from the episode map while they are open.
class HubWindow : public LocationStage::ClosingWindow {
public:
    std::optional<Events::ControlMode> savedControlMode;  // none before it has opened, unless it was handed one

    void Opened() override;
    void Closed() override;
    DESCRIBED
};

class DailyRewardWindowBehaviour : public HubWindow {
public:
    void Init(Events::ControlMode modeAfterwards);
    void Opened() override;
    DESCRIBED
};

class UnPurchasedHeroWindowBehaviour : public HubWindow {
public:
    void Init(Events::ControlMode modeAfterwards) { savedControlMode = modeAfterwards; }
    void Close() override { StartClosing(); }
    void Closed() override;
    void GoToSurvivors();
    DESCRIBED
};

// The card of a new support item. It goes when its icon has flown to the menu.
class NewDeployableWindowBehaviour : public HubWindow {
public:
    Ref<Data::SupportItemTable> supportItemData;
    Ref<SceneObject> flyingRewardIconPrefab;

    void Init(Events::ControlMode modeAfterwards);
    void Opened() override {}
    void Close() override;
    void Closed() override {}
    DESCRIBED
};

// It leaves the hub alone.
class MissionPackageDetailsWindowBehaviour : public LocationStage::ClosingWindow {
public:
    void Init();
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Windows
