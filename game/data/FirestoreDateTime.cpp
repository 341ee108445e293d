/*
 * Reads the stored timestamp as a date, with a default DateTime when the value holds anything
 * else.
 */
#include "game/data/FirestoreDateTime.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Utils {

FIELDS(FirestoreDateTime, myTimestamp)

DateTime FirestoreDateTime::parseMyTimestamp() const {
    const DateTime* time = myTimestamp.As<DateTime>();
    return time ? *time : DateTime();
}

}  // namespace GVLEngine::Utils
