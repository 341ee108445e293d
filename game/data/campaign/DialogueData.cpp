/*
 * Lists the fields of a dialogue and its sentences.
 */
#include "game/data/campaign/DialogueData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(Sentence, speakerName, sentence)
FIELDS(DialogueData, sentences)

}  // namespace GVLEngine::Data
