#include "game/battle/control/markers/WindowGuidePost.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(WindowGuidePost, guidePostRef, waveCountdownMarkerRef, outpostMarkerRef, battleWarningMarkerRef, partsMarkerRef)

Ref<WindowGuidePost> WindowGuidePost::SharedInstance;

void WindowGuidePost::OnWake() { BecomeShared(SharedInstance, this); }
void WindowGuidePost::InitParts() {}
void WindowGuidePost::AddAllie(Ref<SceneObject>) {}
void WindowGuidePost::AddBus(Ref<SceneObject>) {}
void WindowGuidePost::AddNewWaveCountdownMarker(Ref<PlayState::Events::WaveTrigger>, std::vector<Ref<SceneObject>>, float,
                                                Ref<Picture>) {}
void WindowGuidePost::RemoveWaveCountdownMarker(int) {}
void WindowGuidePost::DeleteAll() {}

}  // namespace GVLEngine
