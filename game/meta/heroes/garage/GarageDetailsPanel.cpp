/*
 * Supplies the shared upgrade track with the level, prices and rows of the bus, Rira or the team,
 * chosen by skillType. TrackOf hides which record is behind the panel, and the overrides ask it
 * afresh on each call, so they see the record's current level. SetLevel is where the level is
 * written back and the matching records are saved.
 */
#include "game/meta/heroes/garage/GarageDetailsPanel.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/SceneRecords.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/meta/heroes/garage/ShieldLayerBehaviour.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::LocationStage::Garage {

DERIVED_FIELDS(GarageDetailsPanel, UpgradeTrack, skillType)
OPERATIONS(GarageDetailsPanel, Upgrade, ClickResetBtn)

namespace {

using SaveGame::GameSaveManager;

// The three records are alike but for their types, and the bus's name for its level.
struct Track {
    const std::string& name;
    // A reference into the record, so assigning to it changes the saveable level itself; the
    // prices beside it are a copy.
    int& level;
    std::vector<int> prices;

    template <class Record>
    Track(Record& record, int& level) : name(record.name), level(level) {
        for (const auto& row : record.parameters) prices.push_back(row.upgradeCost);
    }
};

Track TrackOf(GarageSkillType type) {
    // Any type other than the bus and Rira falls through to the team's record.
    if (type == GarageSkillType::BUS) return {*Records().BusData(), Records().BusData()->saveables.busLvl};
    if (type == GarageSkillType::RIRA) return {*Records().MikesSkillData(), Records().MikesSkillData()->saveables.lvl};
    return {*Records().TeamMoraleData(), Records().TeamMoraleData()->saveables.lvl};
}

}  // namespace

void GarageDetailsPanel::OnFirstFrame() {
    nameText->text = TrackOf(skillType).name;
    SetParameters();
    SetActive(paperFlashGO, true);
}

void GarageDetailsPanel::ClickResetBtn() {
    GarageLayerBehaviour::SharedInstance->ShowResetConfirmationWindow(skillType);
}

// Capped, so a stored level beyond the table reads as the top one: 7 with five rows gives 5.
int GarageDetailsPanel::Level() const { return std::min(TrackOf(skillType).level, TopLevel()); }

// Each parameter row stands for one level, so the row count is the highest level.
int GarageDetailsPanel::TopLevel() const { return static_cast<int>(TrackOf(skillType).prices.size()); }

// Levels count from 1 and rows from 0: the step from level 3 is priced in row 2. A level below 1
// or above the row count makes at() throw.
int GarageDetailsPanel::PriceOfStepFrom(int level) const { return TrackOf(skillType).prices.at(level - 1); }

void GarageDetailsPanel::SetLevel(int level) {
    // Written before anything else, so that the shield layer and the saves below work with the new
    // level.
    TrackOf(skillType).level = level;
    if (skillType == GarageSkillType::RIRA) TrySave(&GameSaveManager::SaveMikesSkillDataToFirestore);
    if (skillType == GarageSkillType::TEAM) TrySave(&GameSaveManager::SaveTeamMoraleDataToFirestore);
    // Only the bus goes on from here, because its level also concerns the shield slots, and the
    // shield store is saved along with it.
    if (skillType != GarageSkillType::BUS) return;
    GarageLayerBehaviour::SharedInstance->shieldLayerBehaviour->ShowNewBusLevel();
    TrySave(&GameSaveManager::SaveBusDataToFirestore);
    TrySave(&GameSaveManager::SaveBusShieldStoreDataToFirestore);
}

void GarageDetailsPanel::AddRows() {
    if (skillType == GarageSkillType::RIRA) {
        AddRow("Health", Records().MikesSkillData()->parameters, &Data::MikesSkillParameter::health);
        AddRow("Engineering", Records().MikesSkillData()->parameters, &Data::MikesSkillParameter::engineering);
    } else if (skillType == GarageSkillType::TEAM) {
        AddRow("Brilliance", Records().TeamMoraleData()->parameters, &Data::TeamMoraleParameter::brilliance);
        AddRow("Survivor Tactics", Records().TeamMoraleData()->parameters, &Data::TeamMoraleParameter::survivorTactics);
    } else {
        // Only the durability row is given the shields' figure; the other rows come from their
        // parameter tables alone.
        const float shields = static_cast<float>(Records().BusShieldStoreData()->GetShields());
        AddRow("Durability", Records().BusData()->parameters, &Data::BusParameter::durability, shields);
        // The label is shortened once no further level is left to buy.
        AddRow(Level() < TopLevel() ? "Shield slots" : "Slots", Records().BusData()->parameters,
               &Data::BusParameter::slotNum);
    }
}

}  // namespace GVLEngine::LocationStage::Garage
