#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Events {
class WaveTrigger;
}

namespace GVLEngine {

class EdgeMarker;
class WaveGuideBehaviour;

// Keeps a marker at the edge of the screen for each thing of interest that lies outside the view.
class WindowGuidePost : public Component {
public:
    static constexpr int order = 1100;  // after the camera has moved, and its canvas with it
    static Ref<WindowGuidePost> SharedInstance;

    Ref<SceneObject> guidePostRef, waveCountdownMarkerRef, outpostMarkerRef, battleWarningMarkerRef, partsMarkerRef;

    void OnWake() override;

    void InitParts();  // one for each repair part of the registry
    void AddAllie(Ref<SceneObject> ally);
    void AddBus(Ref<SceneObject> bus);

    // For both kinds of wave trigger. It points to the middle of the spawners while the trigger is not paused.
    void AddNewWaveCountdownMarker(Ref<PlayState::Events::WaveTrigger> waves, std::vector<Ref<SceneObject>> spawners,
                                   float timeRemaining, Ref<Picture> enemyFace);
    void RemoveWaveCountdownMarker(int waveID);  // the first such marker stays where it is, until its time is up
    void DeleteAll();                            // the countdown markers
    DESCRIBED
};

}  // namespace GVLEngine
