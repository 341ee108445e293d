#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct Deployable;
struct SupportItemTable;
}  // namespace GVLEngine::Data

namespace GVLEngine::Simulation {

struct SEnemyGroup;

struct SDeployableInput {
    Ref<Data::SupportItemTable> supportItemData;
    int lvl = 1;
    bool isAvailable = true;
    DESCRIBED
};

// A support item, rated against the mission's zombies. Its figures are never reset: each rating adds to them.
struct SDeployable {
    Shared<Data::Deployable> deployable;
    bool isFree = false, isAvailable = false;
    int lvl = 1;
    float effectiveness = 0;
    float additionalHP = 0, eDPS = 0;  // what one adds to the squad
    float totalAmountOfEnemiesThatCanAttackThis = 0, totalAmountOfEnemiesHPThatCanAttackThis = 0,
          totalAmountOfEnemiesEDPSThatCanAttackThis = 0;
    float totalAmountOfEnemiesThatHasArmorResistAgainstThis = 0, totalAmountOfEnemiesThatHasResistAgainstThis = 0;
    float enemiesAvrgArmorResistAgainstThis = 0, enemiesAvrgResistAgainstThis = 0;
    float maximumCount = 0;  // that all the mission's spirit would buy
    int expectedCount = 0;
    float normalizedEffectiveness = 0;  // its share in a recommended deck

    int Cost() const;  // spirit
    void Meet(const SEnemyGroup& group);
    void Rate(int zombiesSoFar);
};

// Recommends the three best support items of the designer's deck.
class OutpostSimulationComponent : public Component {
public:
    using Deck = std::vector<Shared<SDeployable>>;

    std::vector<SDeployableInput> supportItemDeck;

    Deck preparedSupportItemDeck;                           // once rated, the least effective first
    Deck recomendedFreeSupportDeck, recomendedSupportDeck;  // the most effective first

    void PrepareOutpostDataForSimulation();
    void CalculateSupportItemsEffectiveness();
    DESCRIBED

private:
    Deck Recommend(bool onlyFree) const;
};

}  // namespace GVLEngine::Simulation
