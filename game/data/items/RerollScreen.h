#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct UpgradeItem;

// What a reroll asks of the screen it is started from.
class RerollScreen {
public:
    virtual bool TryPayRerollPoints(int points) = 0;
    virtual void ShowNotEnoughRerollPointsWarning() = 0;
    // Names of modifiers; "" when none fits.
    virtual std::string GetRandomVariableNameFromNonExisting(Shared<UpgradeItem> item) = 0;
    virtual std::string GetRandomVariableNameFromExisting(Shared<UpgradeItem> item) = 0;
    virtual void ShowRerolledItem(Shared<UpgradeItem> item, std::string oldParameterName, std::string oldValue,
                                  std::string newParameterName, std::string newValue) = 0;

protected:
    ~RerollScreen() = default;
};

}  // namespace GVLEngine::Data
