#pragma once
#include "game/Common.h"
#include "game/data/items/UpgradeItem.h"

#include <array>

namespace GVLEngine::Data {
struct CharacterParameter;
struct HeroData;
struct MikesSkillParameter;
struct TeamMoraleParameter;
struct WeaponParameter;
}  // namespace GVLEngine::Data
namespace GVLEngine::Entity::BaseCamp {
class BaseCampBehaviour;
}

namespace GVLEngine::Simulation {

// A hero as the designer assumes it. "EDPS" is the expected damage per second.
struct SHeroData {
    Ref<Data::HeroData> heroData;
    int baseLvl = 0, special1Lvl = 0, special2Lvl = 0;  // from 0
    bool hasItems = false;                              // a full set of this kind and level:
    Data::UpgradeItemSynergyType synergyType{};
    int itemsLvl = 0;

    float HP = 0;
    float baseEDPS = 0, special1EDPS = 0, special2EDPS = 0;  // with the team's morale
    float eDPS = 0;                                          // their mean, without it
    float baseWeaponRatio = 0, special1WeaponRatio = 0, special2WeaponRatio = 0;
    bool isHealAvailable = true;
    float elapsedTimeSinceLastHeal = 0;

    struct Weapon {
        const Data::WeaponParameter* row;
        float ratio;  // its share of the attacks
    };
    std::array<Weapon, 3> Weapons() const;
    DESCRIBED
};

// The squad and its bus as the numbers that the estimate fights with.
class TeamSimulationComponent : public Component {
public:
    int teamMoraleLvl = 1, mikesSkillLvl = 1;
    Ref<SceneObject> teamTr;  // where the squad starts
    std::vector<SHeroData> team;
    SHeroData rira;  // the whole squad walks at his speed
    // How much longer than they must things take.
    float openDoorFailureTimeFactor = 1, collectPartsFailureTimeFactor = 1, collectKeysFailureTimeFactor = 1,
          collectFoodsFailureTimeFactor = 1, repairItemFailureTimeFactor = 1, destroyBlocadeFailureTimeFactor = 1,
          repairBusTimeWasteFactor = 1.25f;
    float teamEscapeFactor = 1.5f;   // for zombies to beat the squad
    float teamManageFactor = 1.05f;  // for the squad to beat them
    Ref<Entity::BaseCamp::BaseCampBehaviour> busBehaviour;  // given when its health counts

    float totalInitialTeamHP = 0;  // of the heroes alone
    float totalAmountOfTeamHP = 0, totalAmountOfTeamEDPS = 0;  // as the fights go on
    float teamStrength = 0;
    float busInitialHPWithShields = 0;

    void PrepareTeamDataForSimulation();
    const Data::TeamMoraleParameter& Morale() const;
    const Data::MikesSkillParameter& RirasSkill() const;

    static float CalculateEDPS(const SHeroData& hero, const Data::WeaponParameter& weapon);  // of one attack
    static float CalculateAttackModifiers(const SHeroData& hero, const Data::WeaponParameter& weapon);
    static float CalculateCooldown(const SHeroData& hero, const Data::WeaponParameter& weapon);
    static float CalculateRangeEffectiveness(const Data::WeaponParameter& weapon);
    static float CalculateHP(const SHeroData& hero, const Data::CharacterParameter& character);
    DESCRIBED

private:
    void Prepare(SHeroData& hero) const;
};

}  // namespace GVLEngine::Simulation
