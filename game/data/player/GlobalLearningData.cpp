/*
 * Keeps one phase for each tutorial state and remembers which of them the player has been through.
 * `InitLearningPhases` has to fill the list, or a stored list must be there, before the other
 * methods can find anything. `GetPhase` does the lookup for both `HasLearned`, which only reads,
 * and `LearnOnce`, which sets the mark and asks for a save.
 */
#include "game/data/player/GlobalLearningData.h"

#include "engine/data/Fields.h"
#include "engine/data/OpenEnum.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"

namespace GVLEngine::Data {

ENUM(GLOBAL_LEARNING_STATE, NEW_GAME_STARTED, LOCATIONS_WAIT_FOR_TAP_HEROES_MENU,
     LOCATIONS_WAIT_FOR_VIEW_HERO_UPGRADE_FUNCTIONS, LOCATIONS_WAIT_FOR_TAP_STAR_REWARD_MENU,
     LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD, LOCATIONS_WAIT_FOR_TAP_DEPLOYABLES_MENU,
     LOCATIONS_WAIT_FOR_VIEW_DEPLOYABLES_MENU_FUNCTIONS, LOCATIONS_WAIT_FOR_COLLECT_FIRST_ADVENTURE,
     LOCATIONS_WAIT_FOR_TAP_ADVENTURES_MENU, LOCATIONS_WAIT_FOR_START_FIRST_ADVENTURE,
     LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD_HERO, LOCATIONS_WAIT_FOR_CLAIM_FIRST_ADVENTURE_COMPLETION_REWARD,
     LOCATIONS_WAIT_FOR_TAP_PREQUELS_MENU, LOCATIONS_WAIT_FOR_START_FIRST_PREQUEL, LOCATIONS_WAIT_FOR_OPEN_FIRST_BOX,
     LOCATIONS_WAIT_FOR_GET_FIRST_UPGRADE_ITEM, LOCATIONS_WAIT_FOR_TAP_UPGRADE_ITEMS_MENU,
     LOCATIONS_WAIT_FOR_VIEW_UPGRADE_ITEMS_MENU_FUNCTIONS, LOCATIONS_WAIT_FOR_TAP_SHOP,
     LOCATIONS_WAIT_FOR_TAP_EQUIPMENTS_MENU, LOCATIONS_WAIT_FOR_DRAG_EQUIP, LOCATIONS_WAIT_FOR_TAP_TO_BUY_EQUIP,
     LOCATIONS_WAIT_FOR_GET_FIRST_POWER_UP, LOCATIONS_WAIT_FOR_TAP_SCAVENGER_MENU,
     LOCATIONS_WAIT_FOR_VIEW_SCAVENGER_MENU_FUNCTIONS, LOCATIONS_WAIT_FOR_GARAGE_MENU,
     LOCATIONS_WAIT_FOR_VIEW_GARAGE_MENU_FUNCTIONS, LOCATIONS_WAIT_FOR_UPGRADE_FIRST_HERO,
     LOCATIONS_WAIT_FOR_CHOOSE_SKILL, LOCATIONS_WAIT_FOR_UPGRADE_FIRST_DEPLOYABLE,
     LOCATIONS_WAIT_FOR_FIRST_DAILY_TASKS_GENERATED, LOCATIONS_WAIT_FOR_TAP_DAILY_TASKS_MENU,
     LOCATIONS_WAIT_FOR_USE_UPGRADE_ITEM_UPGRADING_SLOT, LOCATIONS_WAIT_FOR_DO_FIRST_AIRDROP_RUN,
     LOCATIONS_WAIT_FOR_SEE_AIRDROP_RUN_RULES, LOCATIONS_WAIT_FOR_CHECK_THE_DEALER,
     LOCATIONS_WAIT_FOR_NEED_CASH_TUTORIAL, LOCATIONS_WAIT_FOR_NEED_FUEL_TUTORIAL,
     LOCATIONS_WAIT_FOR_NEED_GOLD_KEY_TUTORIAL, LOCATIONS_WAIT_FOR_SEE_PREQUEL_RULES)
static const engine::OpenEnum lessonsComeAndGo(typeid(GLOBAL_LEARNING_STATE));

FIELDS(LearningPhase, learningState, hasLearned)
FIELDS(GlobalLearningDataSaveableMetaData, learningPhases)
FIELDS(GlobalLearningData, saveables)

void GlobalLearningData::InitLearningPhases() {
    // Clearing first keeps a second call from doubling the phases, but it also drops the old ones
    // with their `hasLearned` marks.
    saveables.learningPhases.clear();
    // The cast turns plain numbers into states, so the enum has to run from 0 to
    // `learningStateCount` - 1 without gaps.
    for (int state = 0; state < learningStateCount; ++state)
        saveables.learningPhases.push_back(New<LearningPhase>(static_cast<GLOBAL_LEARNING_STATE>(state)));
}

Shared<LearningPhase> GlobalLearningData::GetPhase(GLOBAL_LEARNING_STATE learningState) const {
    return FindFirst(saveables.learningPhases,
                     [&](const LearningPhase& phase) { return phase.learningState == learningState; });
}

// A state without a phase counts as not learned.
bool GlobalLearningData::HasLearned(GLOBAL_LEARNING_STATE learningState) const {
    const Shared<LearningPhase> phase = GetPhase(learningState);
    return phase && phase->hasLearned;
}

// True on the first call for a state and false from then on, so a caller can show a lesson exactly
// when it gets true. A state without a phase also gives false, so both this and `HasLearned` can
// say false for the same state.
bool GlobalLearningData::LearnOnce(GLOBAL_LEARNING_STATE learningState) {
    const Shared<LearningPhase> phase = GetPhase(learningState);
    if (!phase || phase->hasLearned) return false;
    // Set before saving, so that the save can include it.
    phase->hasLearned = true;
    TrySave(&SaveManagerLink::SaveGlobalLearningDataToFirestore);
    return true;
}

}  // namespace GVLEngine::Data
