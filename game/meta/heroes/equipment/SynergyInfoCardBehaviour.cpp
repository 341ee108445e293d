/*
 * Fills a collection's card with its title, the icons of its items and a line for each bonus it
 * gives. The bonuses come from a table that ties a field to its text, so a new one needs a row
 * there and no code in Init. The lines appear in table order.
 */
#include "game/meta/heroes/equipment/SynergyInfoCardBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"

#include <fmt/format.h>

namespace GVLEngine::LocationStage::Heroes {

FIELDS(SynergyInfoCardBehaviour, titleText, descText, hygienicImg, foodImg, lightWeaponImg, heavyWeaponImg, shieldImg,
       relicImg)

namespace {

using Set = Data::UpgradeItemSynergyTypeObject;

// A line with "%" after its number shows a share.
constexpr std::pair<float Set::*, std::string_view> bonusLines[] = {
    {&Set::healthBonusFlat, "+{:g} HP"},
    {&Set::healthBonusPercent, "+{:g}% HP"},
    {&Set::actionPointBonusFlat, "+{:g} Additional Action Point in airdrop runs"},
    {&Set::cashRewardBonusFlat, "+{:g} Cash earned from finishing missions and airdrop runs"},
    {&Set::cashRewardBonusPercent, "+{:g}% Cash earned from finishing missions and airdrop runs"},
    {&Set::allDamageBonusFlat, "+{:g} damage to all attack types of the unit"},
    {&Set::allDamageBonusPercent, "+{:g}% damage to all attack types of the unit"},
    {&Set::hitDamageBonus, "+{:g}% Hit Damage"},
    {&Set::bulletDamageBonus, "+{:g}% Bullet Damage"},
    {&Set::fireDamageBonus, "+{:g}% Fire Damage"},
    {&Set::explosionDamageBonus, "+{:g}% Explosion Damage"},
    {&Set::poisonDamageBonus, "+{:g}% Poison Damage"},
    {&Set::electricDamageBonus, "+{:g}% Electric Damage"},
    {&Set::coldDamageBonus, "+{:g}% Cold Damage"},
    {&Set::allResistBonus, "+{:g}% to all resist types of the unit"},
    {&Set::hitResistBonus, "+{:g}% Hit Resist"},
    {&Set::bulletResistBonus, "+{:g}% Bullet Resist"},
    {&Set::fireResistBonus, "+{:g}% Fire Resist"},
    {&Set::explosionResistBonus, "+{:g}% Explosion Resist"},
    {&Set::poisonResistBonus, "+{:g}% Poison Resist"},
    {&Set::electricResistBonus, "+{:g}% Electric Resist"},
    {&Set::coldResistBonus, "+{:g}% Cold Resist "},
    {&Set::criticalHitBonus, "+{:g}% Critical Hit Chance"},
    {&Set::scoreBonus, "+{:g} Bonus Spirit per every 4th Zombie Killed by any hero"},
    {&Set::missShotBonus, "-{:g}% Missed Shot Chance"},
    {&Set::specialReloadTimeBonus, "-{:g} sec Special Reload time"},
};

}  // namespace

void SynergyInfoCardBehaviour::Init(Shared<Set> synergy) {
    titleText->text = synergy->itemName;
    // Indexed by item type, so the order must be that of the type's values.
    const Ref<Image> pictures[] = {hygienicImg, foodImg, lightWeaponImg, heavyWeaponImg, shieldImg, relicImg};
    // If two items of the collection share a type, the later one's icon stays. A type without an
    // item keeps the picture it had.
    for (const auto& kind : DataManager::SharedInstance->UpgradeItemMetaListData()->upgradeItemMetaDataList)
        if (kind->synergyType == synergy->synergyType) pictures[static_cast<int>(kind->type)]->picture = kind->icon;

    descText->text.clear();
    for (const auto& [field, line] : bonusLines) {
        // A "}%" in the text marks a share, stored as a fraction: 0.15 in healthBonusPercent
        // becomes 15 and prints "+15% HP", while a flat 20 is left alone and prints "+20 HP".
        // Rewording a line can thus change its number.
        const float value = *synergy.*field * (line.find("}%") == line.npos ? 1.0f : 100.0f);
        // A bonus of 0 gives no line. Reductions are stored as positive numbers too, their minus
        // being part of the text. runtime() is needed because the format is not a compile-time
        // constant here.
        if (value > 0) descText->text += fmt::format(fmt::runtime(line), value) + "\n";
    }
}

}  // namespace GVLEngine::LocationStage::Heroes
