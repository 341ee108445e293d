/*
 * Reads and spends the player's resources through Balance, which each panel overrides to return a
 * reference to its own number. DecreaseValue checks the amount, subtracts, refreshes the text and
 * spawns a copy that shows the change. ResourcePanelManager shares the instance through which the
 * panels are reached.
 */
#include "game/legacy/ui/ResourcePanel.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/wallet/ResourceChangeDisplay.h"

namespace GVLEngine::Deprecated {

FIELDS(ResourcePanel, valueText, valueChangeTransform, valueChangeDisplayPref, resourceIconPos,
       flyingResourceIconPrefab, flyingIconsTransform)
DERIVED_FIELDS(PremiumGasPanelBehaviour, ResourcePanel)
DERIVED_FIELDS(MoneyPanelBehaviour, ResourcePanel)
DERIVED_FIELDS(StarPanelBehaviour, ResourcePanel)
FIELDS(LootBoxUIBehaviour, volumenText, resourceIconPos, flyingResourceIconPrefab, flyingIconsTransform)
FIELDS(ResourcePanelManager, starPanelBehaviour, premiumGasPanelBehaviour, moneyPanelBehaviour, junkBoxPanelBehaviour,
       legendaryBoxPanelBehaviour)

Ref<ResourcePanelManager> ResourcePanelManager::SharedInstance;

static Data::PlayerData& Player() { return *DataManager::SharedInstance->PlayerData(); }

void ResourcePanel::Refresh() { valueText->text = std::to_string(Balance()); }

bool ResourcePanel::DecreaseValue(int value) {
    if (Balance() < value) return false;
    // Balance returns a reference, so for gas and money this writes straight into the player's
    // record. A value equal to the balance passes: 10 of 10 leaves 0.
    Balance() -= value;
    Refresh();
    MakeCopy(valueChangeDisplayPref, valueChangeTransform)
        ->Get<LocationStage::ResourceChangeDisplay>()
        ->valueText->text = "-" + std::to_string(value);
    return true;
}

int& PremiumGasPanelBehaviour::Balance() const { return Player().saveables.dieselNum; }
int& MoneyPanelBehaviour::Balance() const { return Player().saveables.moneyNum; }
// The stars are copied to a member because Balance has to return a reference; a write to that copy
// would not reach the record.
int& StarPanelBehaviour::Balance() const { return stars = Player().GetStars(); }

void LootBoxUIBehaviour::SetVolumen(int volumen) { volumenText->text = std::to_string(volumen); }

void ResourcePanelManager::OnWake() { BecomeShared(SharedInstance, this); }

}  // namespace GVLEngine::Deprecated
