/*
 * Writes 1/1 or 0/1 for the current mission's shield and leaves the text alone if there is no
 * mission or no shield.
 */
#include "game/battle/control/counters/ShieldCounter.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionData.h"

namespace GVLEngine::PlayState::Management::GUI {

FIELDS(ShieldCounter, valueText, currencyIconTr)

void ShieldCounter::Refresh() {
    const Ref<Data::MissionData> mission = MapDataManager::Mission();
    if (!mission || !mission->busShieldData) return;
    // Either flag is enough, so a find shows even while the saved flag is still unset.
    valueText->text = mission->saveables.busShieldHasAlreadyFarmed || mission->busShieldHasJustFarmed ? "1/1" : "0/1";
}

Vector3 ShieldCounter::GetCurrencyIconPosition() const { return currencyIconTr->Position(); }

}  // namespace GVLEngine::PlayState::Management::GUI
