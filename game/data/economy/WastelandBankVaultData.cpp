/*
 * Names the fields of the bank vault and checks that its record has ten capacities and starts at
 * level 1.
 */
#include "game/data/economy/WastelandBankVaultData.h"

#include "engine/data/Fields.h"
#include "game/data/RecordCheck.h"

namespace GVLEngine::Data {

FIELDS(WastelandBankVaultDataFirestore, currentLvl, collectedCash)
FIELDS(WastelandBankVaultData, price, currentLvl, collectedCash, capacity)

static const RecordCheck<WastelandBankVaultData> capacities([](const WastelandBankVaultData& vault,
                                                               const RecordProblems& problems) {
    // The count must be exact: 9 and 11 entries are both reported.
    problems.Unless(vault.capacity.size() == 10, "capacity", "must have 10 entries");
    problems.Unless(vault.currentLvl == 1, "currentLvl", "must start at 1");
});

}  // namespace GVLEngine::Data
