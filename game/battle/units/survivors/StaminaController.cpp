/*
 * Shows one unit's current and maximum value on a bar that catches up with changes. The numbers
 * come from a reader registered for the creature type through AddReader. Init asks it for both
 * values, Refresh for the current one alone, so Init must come first and again after the maximum
 * changes.
 */
#include "game/battle/units/survivors/StaminaController.h"

#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"

namespace GVLEngine::Entity::Deprecated {

DERIVED_FIELDS(StaminaController, CatchingUpBar, creatureType, entity)

static std::map<Tools::CREATURE_TYPE, StaminaController::Reader>& Readers() {
    static std::map<Tools::CREATURE_TYPE, StaminaController::Reader> readers;
    return readers;
}

bool StaminaController::AddReader(Tools::CREATURE_TYPE type, Reader reader) {
    // A second reader for the same type is dropped and gives false.
    return Readers().emplace(type, std::move(reader)).second;
}

StaminaController::Source StaminaController::Read() const {
    const auto reader = Readers().find(creatureType);
    // Without an entity or a reader both values are 0.
    return entity && reader != Readers().end() ? reader->second(*entity) : Source();
}

void StaminaController::Init() {
    const Source source = Read();
    phantomValue = source.current;
    maxValue = source.maximum;
    ShowColours();
    ShowBoth(phantomValue);
    Refresh();
}

void StaminaController::Refresh() {
    value = Read().current;
    if (barRef && creatureType == Tools::CREATURE_TYPE::ENEMY) barRef->SetActive(value < maxValue);
    // With a maximum of 100, an enemy's bar shows at 40 and at 0, a barricade's at 40 but not at
    // 0.
    if (barRef && creatureType == Tools::CREATURE_TYPE::BARRICADE) barRef->SetActive(value > 0 && value < maxValue);
    CatchUp();
}

}  // namespace GVLEngine::Entity::Deprecated
