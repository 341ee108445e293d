#include "game/data/FirestoreDateTime.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Utils {

FIELDS(FirestoreDateTime, myTimestamp)

engine::DateTime FirestoreDateTime::parseMyTimestamp() const {
    const engine::DateTime* time = myTimestamp.As<engine::DateTime>();
    return time ? *time : engine::DateTime();
}

}  // namespace GVLEngine::Utils
