/*
 * Derives the rarity from the synergy type, and registers a check that the catalogue agrees with
 * it and holds each pair of synergy type and item type exactly once.
 */
#include "game/data/items/UpgradeItemMetaListData.h"

#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/Find.h"
#include "game/data/RecordCheck.h"

namespace GVLEngine::Data {

FIELDS(UpgradeItemMetaData, synergyType, type, rarity, icon, itemName)
FIELDS(UpgradeItemMetaListData, upgradeItemMetaDataList)

UpgradeItemRarity UpgradeItemMetaListData::GetRarityOfSynergyType(UpgradeItemSynergyType synergyType) {
    using enum UpgradeItemSynergyType;
    // The comparisons go by the order of the enum, so a synergy type inserted there takes its
    // rarity from its place. They run from the top down: Gambler is below Military but not below
    // Ranger, so it is EPIC. Rookie and values outside the enum are COMMON.
    if (synergyType < Survivor || synergyType > Cool_Guy) return UpgradeItemRarity::COMMON;
    if (synergyType >= Military) return UpgradeItemRarity::LEGENDARY;
    if (synergyType >= Ranger) return UpgradeItemRarity::EPIC;
    if (synergyType >= Urban) return UpgradeItemRarity::RARE;
    return UpgradeItemRarity::UNCOMMON;
}

static const RecordCheck<UpgradeItemMetaListData> catalogue([](const UpgradeItemMetaListData& data,
                                                               const RecordProblems& problems) {
    const auto& kinds = data.upgradeItemMetaDataList;
    // One form of GenerateUpgradeItem takes the tier from this function, the other from the rarity
    // it draws by; only when both agree does a kind get the same tier either way.
    for (std::size_t i = 0; i < kinds.size(); ++i)
        problems.Unless(kinds[i]->rarity == UpgradeItemMetaListData::GetRarityOfSynergyType(kinds[i]->synergyType),
                        RecordProblems::At("upgradeItemMetaDataList", i), "has not the rarity of its synergy type");
    // 14 synergy types by 6 item types make 84 pairs; a missing kind and a doubled one are both
    // reported.
    for (int synergyType = 0; synergyType < synergyTypeCount; ++synergyType)
        for (int type = 0; type < itemTypeCount; ++type) {
            const int count = CountOf(kinds, [&](const UpgradeItemMetaData& kind) {
                return static_cast<int>(kind.synergyType) == synergyType && static_cast<int>(kind.type) == type;
            });
            problems.Unless(
                count == 1, "upgradeItemMetaDataList",
                fmt::format("must have one {} of {}, not {}", engine::EnumNames::NameOf(typeid(UpgradeItemType), type),
                            engine::EnumNames::NameOf(typeid(UpgradeItemSynergyType), synergyType), count));
        }
});

}  // namespace GVLEngine::Data
