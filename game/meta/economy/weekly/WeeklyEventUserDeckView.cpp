/*
 * Shows the squad stored in a weekly event entry as a set of tiles: heroes first, then support
 * items, then power-ups. The entry holds just names and numbers, so WeeklyEventUserDeckView looks
 * up each name in the game's own records to find a tile prefab, and WeeklyEventUnitDeckView writes
 * the numbers on the copy. A name that the records don't know is skipped and gets no tile.
 */
#include "game/meta/economy/weekly/WeeklyEventUserDeckView.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/units/SurvivorsData.h"

namespace GVLEngine::LocationStage {

using namespace Data;

FIELDS(WeeklyEventUserDeckView)
FIELDS(WeeklyEventUnitDeckView, lvlTxt, baseLvlTxt, special1LvlTxt, special2LvlTxt, volumenTxt)

void WeeklyEventUserDeckView::Init(const WeeklyEventPlayerData& entry) {
    const DataManager& records = *DataManager::SharedInstance;
    // The prefab must carry a WeeklyEventUnitDeckView, because the tile is filled right after it
    // is made.
    const auto addTile = [&](Ref<SceneObject> prefab) {
        return MakeCopy(prefab, object)->Get<WeeklyEventUnitDeckView>();
    };
    for (const PvPSurvivorData& hero : entry.lastHeroes)
        if (const auto known = records.SurvivorsData()->GetSurvivorByHeroName(hero.HeroName))
            addTile(known->deckViewPrefab)
                ->InitAsHero(hero.HeroLvl, hero.BaseWeaponLvl, hero.Special1WeaponLvl, hero.Special2WeaponLvl);
    for (const PvPSupportItemData& item : entry.lastSupportItems)
        if (const auto known = records.DeployablesData()->GetDeployableByName(item.SupportItemName))
            addTile(known->deckViewPrefab)->InitAsSupportItem(item.SupportItemLvl);
    for (const PvPPowerUpData& powerUp : entry.lastPowerUps) {
        // The inventory item only supplies the prefab; the amount shown is the one in the entry.
        const auto known = FindFirst(records.PowerUpInventoryData()->inventory, [&](const PowerUpInventoryItem& item) {
            return item.powerUpData->name == powerUp.PowerUpName;
        });
        if (known) addTile(known->deckViewPrefab)->InitAsPowerUp(powerUp.Volumen);
    }
}

// A hero tile uses four texts, a support item only lvlTxt and a power-up only volumenTxt, so a
// prefab needs just those that its own call writes.
void WeeklyEventUnitDeckView::InitAsHero(int lvl, int baseLvl, int special1Lvl, int special2Lvl) {
    lvlTxt->text = std::to_string(lvl);
    baseLvlTxt->text = std::to_string(baseLvl);
    special1LvlTxt->text = std::to_string(special1Lvl);
    special2LvlTxt->text = std::to_string(special2Lvl);
}

void WeeklyEventUnitDeckView::InitAsSupportItem(int lvl) { lvlTxt->text = std::to_string(lvl); }

void WeeklyEventUnitDeckView::InitAsPowerUp(int volumen) { volumenTxt->text = std::to_string(volumen); }

}  // namespace GVLEngine::LocationStage
