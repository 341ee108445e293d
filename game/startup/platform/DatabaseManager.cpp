#include "game/startup/platform/DatabaseManager.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Utils {

FIELDS(DatabaseManager)

Ref<DatabaseManager> DatabaseManager::SharedInstance;

// Unlike the other services, a duplicate leaves its object alive.
void DatabaseManager::OnWake() {
    object->Root()->KeepAcrossScenes();
    if (SharedInstance) Destroy(Ref<Component>(this));
    else SharedInstance = this;
}

}  // namespace GVLEngine::Utils
