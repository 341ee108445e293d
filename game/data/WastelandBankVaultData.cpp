/*
 * Lists the vault's fields; the Firestore form holds just the level and collected cash.
 */
#include "game/data/WastelandBankVaultData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(WastelandBankVaultDataFirestore, currentLvl, collectedCash)
FIELDS(WastelandBankVaultData, price, currentLvl, collectedCash, capacity)

}  // namespace GVLEngine::Data
