#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

class StatSheet;

// Gives back 80 % of it, flying from that place. The caller saves the player.
void Refund(float paidCash, Ref<SceneObject> from);

// The panel of something whose levels are bought for cash, one by one, and can be given back all at once.
class UpgradeTrack : public Component {
public:
    Ref<Text> nameText, descriptionText, lvlValueText;
    Ref<StatSheet> sheet;
    Ref<SceneObject> upgradeBtn;
    Ref<Text> upgradeInstructionTxt, upgradeCostText;
    Ref<Button> resetBtnGO;
    Ref<SceneObject> levelUpEffectGO, levelUpTr, paperFlashGO;

    void SetParameters();  // draws all that depends on the level
    DESCRIBED

protected:
    // Levels count from 1.
    virtual int Level() const = 0;
    virtual int TopLevel() const = 0;
    virtual int PriceOfStepFrom(int level) const = 0;
    virtual void SetLevel(int level) = 0;  // and saves it
    virtual void AddRows() = 0;

    bool TryUpgrade();
    void ResetTrack();
    void Celebrate();
    // A row for this value of the level table.
    template <class Table, class Value>
    void AddRow(const std::string& name, const Table& table, Value Table::value_type::* value, float extra = 0) {
        const auto at = [&](int level) { return static_cast<float>(table.At(level).*value) + extra; };
        AddRow(name, at(Level()), Level() < TopLevel() ? std::optional(at(Level() + 1)) : std::nullopt);
    }

private:
    void AddRow(const std::string& name, float current, std::optional<float> next);
    void ChangeLevel(int level);
};

}  // namespace GVLEngine::LocationStage
