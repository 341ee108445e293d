/*
 * Plays a flash by taking a pooled object, switching it on and triggering its animation. The
 * shared instance is set on waking.
 */
#include "game/battle/control/camera/CameraFlash.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/ObjectPooler.h"

namespace GVLEngine {

FIELDS(CameraFlash, flashPrefab)

Ref<CameraFlash> CameraFlash::SharedInstance;

void CameraFlash::OnWake() { BecomeShared(SharedInstance, this); }

void CameraFlash::Flash(Ref<SceneObject> original) {
    const Ref<UIFlashManager> pool = UIFlashManager::SharedInstance;
    // The original serves just for its tag, which names the pool; without a pool or an original
    // nothing is shown.
    const Ref<SceneObject> flash = pool && original ? pool->GetPooledObject(original->Tag()) : nullptr;
    if (!flash) return;
    flash->SetActive(true);
    if (const Ref<AnimationMachine> animator = flash->Get<AnimationMachine>()) animator->SetTrigger("Flash");
}

}  // namespace GVLEngine
