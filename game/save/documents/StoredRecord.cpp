/*
 * Copies fields between described classes, matching them by name and by identical type; fields
 * without a match are left untouched in the target.
 */
#include "game/save/documents/StoredRecord.h"

#include "engine/data/Fields.h"

namespace GVLEngine::SaveGame {

void CopyFields(const engine::Type& fromClass, const void* from, const engine::Type& toClass, void* to) {
    for (const engine::Field& field : fromClass.fields) {
        const engine::Field* target = toClass.FindField(field.name);
        if (target && target->type == field.type) field.type->Copy(target->In(to), field.In(from));
    }
}

void TakeFields(const services::Document& document, const engine::Type& readClass, const void* read,
                const engine::Type& partClass, void* part) {
    for (const engine::Field& field : readClass.fields) {
        const engine::Field* target = partClass.FindField(field.name);
        if (!target || target->type != field.type) continue;
        // Asks the document, since a missing list would read as an empty one and wipe the part's
        // list. A missing plain field gets no such care and is overwritten with the read class's
        // value.
        if (field.type->ElementType() && document.fields[field.name].IsNull()) continue;
        field.type->Copy(target->In(part), field.In(read));
    }
}

}  // namespace GVLEngine::SaveGame
