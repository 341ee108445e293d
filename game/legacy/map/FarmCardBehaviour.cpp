/*
 * Unlocks a farm's card from the player's stars at the first frame and opens the matching window
 * on a tap, with cash checked before gas.
 */
#include "game/legacy/map/FarmCardBehaviour.h"

#include "engine/data/Fields.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/map/EpisodeMapTutorialManager.h"
#include "game/legacy/ui/OldStage.h"
#include "game/legacy/windows/WindowManager.h"

namespace GVLEngine::Deprecated {

FIELDS(FarmCardBehaviour, isCashType, isGasType, lockedUIGO)

Farm Farm::Of(bool isCash) {
    // Farm refers to the record's own flags, so writing to one, even through a const Farm, changes
    // the record.
    Data::Deprecated::GlobalLearningData& known = OldLearning();
    if (isCash) return {known.cashFarmIsAvailable, known.cashFarmHasVisited, known.starRequirementForCashFarm};
    return {known.gasFarmIsAvailable, known.gasFarmHasVisited, known.starRequirementForGasFarm};
}

void FarmCardBehaviour::OnFirstFrame() {
    if (!isCashType && !isGasType) return;
    const Farm farm = Farm::Of(isCashType);
    // Only ever unlocks: with 10 stars required, 12 open the farm, and it stays open in the record
    // whatever the count is later.
    if (ScenePlayer().GetStars() >= farm.starRequirement) farm.isAvailable = true;
    lockedUIGO->SetActive(!farm.isAvailable);
}

void FarmCardBehaviour::Open() {
    EpisodeMapState::Management::WindowManager& windows = *EpisodeMapState::Management::WindowManager::SharedInstance;
    if (isCashType) windows.OpenCashFarmWindow();
    else if (isGasType) windows.OpenGasFarmWindow();
}

}  // namespace GVLEngine::Deprecated
