#pragma once
#include "game/battle/control/markers/EdgeMarker.h"

namespace GVLEngine::PlayState::Events {
class WaveTrigger;
}

namespace GVLEngine {

// Keeps a marker at the edge of the screen for each thing of interest that lies outside the view.
class WindowGuidePost : public Component {
public:
    static constexpr int order = 1100;  // after the camera has moved, and its canvas with it
    static Ref<WindowGuidePost> SharedInstance;

    struct Marker : EdgeMarker {
        Ref<SceneObject> target;
    };
    struct BattleWarningMarker : Marker {
        bool enemyInRange = false;  // at the last check
    };
    struct WaveCountDownMarker : EdgeMarker {
        Ref<PlayState::Events::WaveTrigger> waves;
        int waveID = 0;
        std::vector<Ref<SceneObject>> spawnerList;
    };

    Ref<SceneObject> guidePostRef, waveCountdownMarkerRef, outpostMarkerRef, battleWarningMarkerRef, partsMarkerRef;
    float borderLeft = 100, borderRight = 100, borderTop = 100, borderBottom = 100;  // pixels of the screen
    float allieRangeCheckInterval = 1;  // seconds between looks for zombies near the allies

    std::vector<Marker> guidePostList, outpostMarkerList, partsMarkerList;
    std::vector<BattleWarningMarker> battleWarningMarkerList;
    std::vector<WaveCountDownMarker> waveCountdownMarkerList;
    float allieRangeElapsed = 0;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnLateFrame() override;

    void InitParts();  // one for each repair part of the registry
    void AddAllie(Ref<SceneObject> ally);
    void AddBus(Ref<SceneObject> bus);

    // It points to the middle of the spawners while the trigger is not paused, also when they are on the screen.
    void AddNewWaveCountdownMarker(Ref<PlayState::Events::WaveTrigger> waves, std::vector<Ref<SceneObject>> spawners,
                                   float timeRemaining, Ref<Picture> enemyFace);
    // The first such marker stays where it is, until its time is up.
    void RemoveWaveCountdownMarker(Ref<PlayState::Events::WaveTrigger> waves, int waveID);
    void DeleteAll();                       // the countdown markers
    void DeleteAllWithNoEnemyWaveObject();  // and lets go of the others
    DESCRIBED

private:
    Ref<SceneObject> Make(Ref<SceneObject> original, float scale, bool isShown);
    Marker MakeArrowed(Ref<SceneObject> original, float scale, Ref<SceneObject> target, Ref<Picture> face = nullptr);
    void PlaceWaveMarker(WaveCountDownMarker& marker, MarkerRoom& room) const;
    bool IsAlarmed(BattleWarningMarker& marker) const;
    engine::Rect Field() const;
};

}  // namespace GVLEngine
