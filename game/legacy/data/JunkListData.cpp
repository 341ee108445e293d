/*
 * Adds to the piece counts of junk entries and tells whether a piece is left, both by walking the
 * same list.
 */
#include "game/legacy/data/JunkListData.h"

#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/Find.h"

namespace GVLEngine {

FIELDS(JunkData, id, pic, sellPrice)
FIELDS(JunkItemData, junkData, volumen)
FIELDS(JunkListData, junks)

void JunkListData::JunkIncreaseVolumen(int junkID, int additionalVolumen) {
    // Empty entries and entries without a definition are passed over; an unknown id changes
    // nothing.
    for (const Shared<JunkItemData>& junk : junks)
        if (junk && junk->junkData && junk->junkData->id == junkID) junk->volumen += additionalVolumen;
}

bool JunkListData::AreThereAnythingToDo() const {
    return Data::HasAny(junks, [](const JunkItemData& junk) { return junk.volumen > 0; });
}

}  // namespace GVLEngine
