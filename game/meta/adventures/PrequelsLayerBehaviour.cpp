/*
 * Lists the prequels layer's single field, a reference to an adventure card.
 */
#include "game/meta/adventures/PrequelsLayerBehaviour.h"

#include "engine/data/Fields.h"
#include "game/meta/adventures/AdventureCardBehaviour.h"

namespace GVLEngine::LocationStage::Adventures {

FIELDS(PrequelsLayerBehaviour, tutorializedCardBehaviour)

}  // namespace GVLEngine::LocationStage::Adventures
