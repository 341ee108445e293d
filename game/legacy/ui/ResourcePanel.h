#pragma once
#include "game/Common.h"

namespace GVLEngine::Deprecated {

// Shows how much the player has of something. Nothing that it changes is saved.
class ResourcePanel : public Component {
public:
    Ref<Text> valueText;
    Ref<SceneObject> valueChangeTransform, valueChangeDisplayPref;
    Ref<SceneObject> resourceIconPos, flyingResourceIconPrefab, flyingIconsTransform;

    void OnFirstFrame() override { Refresh(); }

    virtual void Refresh();
    virtual bool DecreaseValue(int value);  // false, and nothing is taken, when there is too little
    DESCRIBED

protected:
    virtual int& Balance() const = 0;
};

class PremiumGasPanelBehaviour : public ResourcePanel {
    int& Balance() const override;

public:
    DESCRIBED
};

class MoneyPanelBehaviour : public ResourcePanel {
    int& Balance() const override;

public:
    DESCRIBED
};

// Stars are counted, and never spent.
class StarPanelBehaviour : public ResourcePanel {
    int& Balance() const override;
    mutable int stars = 0;

public:
    bool DecreaseValue(int) override { return true; }
    DESCRIBED
};

class LootBoxUIBehaviour : public Component {
public:
    Ref<Text> volumenText;
    Ref<SceneObject> resourceIconPos, flyingResourceIconPrefab, flyingIconsTransform;

    void SetVolumen(int volumen);
    DESCRIBED
};

// The way to the scene's panels.
class ResourcePanelManager : public Component {
public:
    static Ref<ResourcePanelManager> SharedInstance;

    Ref<StarPanelBehaviour> starPanelBehaviour;
    Ref<PremiumGasPanelBehaviour> premiumGasPanelBehaviour;
    Ref<MoneyPanelBehaviour> moneyPanelBehaviour;
    Ref<LootBoxUIBehaviour> junkBoxPanelBehaviour, legendaryBoxPanelBehaviour;

    void OnWake() override;

    static bool SpendPremiumGas(int value) { return SharedInstance->premiumGasPanelBehaviour->DecreaseValue(value); }
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
