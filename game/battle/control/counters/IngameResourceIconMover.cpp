#include "game/battle/control/counters/IngameResourceIconMover.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management {

Ref<IngameResourceIconMover> IngameResourceIconMover::SharedInstance;
void IngameResourceIconMover::OnWake() { BecomeShared(SharedInstance, this); }
void IngameResourceIconMover::DoCollectCashBox(int, Ref<SceneObject>) {}
void IngameResourceIconMover::DoCollectDieselBox(int, Ref<SceneObject>) {}
Routine IngameResourceIconMover::DoCollect(Ref<SceneObject>, int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectMoney(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectDiesel(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectAluKey(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectBrassKey(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectGoldKey(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectCommonBox(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectUncommonBox(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectRareBox(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectEpicBox(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectLegendaryBox(int, Ref<SceneObject>, Panel) { co_return; }
Routine IngameResourceIconMover::DoCollectBusShield(int, Ref<SceneObject>, Ref<GUI::ShieldCounter>) { co_return; }
DERIVED_FIELDS(IngameResourceIconMover, IconMover)
Routine IngameResourceIconMover::FlyToPanel(Ref<SceneObject>, int, Ref<SceneObject>, Panel) { co_return; }

}  // namespace GVLEngine::PlayState::Management
