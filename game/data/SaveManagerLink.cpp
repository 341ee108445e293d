/*
 * Defines the shared link and the task that stands for a save with nothing to do.
 */
#include "game/data/SaveManagerLink.h"

namespace GVLEngine::Data {

Ref<SaveManagerLink> SaveManagerLink::SharedInstance;

Task<bool> NothingToSave() { co_return true; }

}  // namespace GVLEngine::Data
