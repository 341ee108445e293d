/*
 * Fills the rows of possible finds from an expedition's reward list. Each call starts from hidden
 * rows, so nothing remains of the expedition shown before.
 */
#include "game/meta/economy/scavenging/RewardChances.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/economy/ScavengerData.h"

namespace GVLEngine::LocationStage::Scavenge {

FIELDS(RewardChances, aluKeyGO, goldKeyGO, cashGO, dieselGO, aluKeyVolumenTxt, goldKeyVolumenTxt, cashVolumenTxt,
       dieselVolumenTxt, aluKeyPercentageTxt, goldKeyPercentageTxt, cashPercentageTxt, dieselPercentageTxt, brassKeyGO,
       boxGO)

void RewardChances::ShowChances(Shared<Data::ExplorationOption> option) {
    for (const Ref<SceneObject>& row : {aluKeyGO, goldKeyGO, cashGO, dieselGO, brassKeyGO, boxGO})
        SetActive(row, false);
    // Leaves all rows hidden.
    if (!option) return;

    using enum Data::ScavengerRewardType;
    // Ties each reward type to its widgets. A type without an entry here is passed over, and one
    // listed twice shows its last amount and chance.
    const struct {
        Data::ScavengerRewardType type;
        Ref<SceneObject> object;
        Ref<Text> amount, chance;
    } rows[] = {
        {ALU_KEY, aluKeyGO, aluKeyVolumenTxt, aluKeyPercentageTxt},
        {GOLD_KEY, goldKeyGO, goldKeyVolumenTxt, goldKeyPercentageTxt},
        {CASH, cashGO, cashVolumenTxt, cashPercentageTxt},
        {DIESEL, dieselGO, dieselVolumenTxt, dieselPercentageTxt},
    };
    for (const Data::ScavengerReward& reward : option->scavengerRewards)
        for (const auto& row : rows) {
            if (row.type != reward.type) continue;
            row.object->SetActive(true);
            row.amount->text = std::to_string(reward.volumenMin);
            // From 2 to 5 reads "2-5"; from 3 to 3 reads just "3".
            if (reward.volumenMin != reward.volumenMax) row.amount->text += fmt::format("-{}", reward.volumenMax);
            // The stored chance is a fraction: 0.125 reads "12.5%" and 0.5 reads "50%", without
            // trailing zeros.
            row.chance->text = fmt::format("{:g}%", reward.percentage * 100);
        }
}

}  // namespace GVLEngine::LocationStage::Scavenge
