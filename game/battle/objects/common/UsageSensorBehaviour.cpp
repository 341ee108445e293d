/*
 * Tracks the heroes in an area and marks a worker among them through a flag in its AI. Entry
 * appends to a list and exit removes from it; a hero who enters an empty area gets the flag if its
 * type is allowed, and when somebody leaves, whoever is then first gets it. The kind of area
 * decides the flag, the voice line and the gear icon. `WorkedObject` reads the same list to work
 * out how fast its task advances.
 */
#include "game/battle/objects/common/UsageSensorBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine {

using Data::HeroData;
using Data::HeroType;
using Entity::Hero::HeroAIBehaviour;

ENUM(USAGE_TYPE, WORKING, DESTROYING, COLLECTING, DESTROYING_FOR_ALL, WORKING_FOR_ALL, COLLECTING_FOR_ALL, PRESENCE)
FIELDS(UsageSensorBehaviour, usageType, onlySpecificTypeOfHeroes, allowableHeroType)

namespace {

// What a kind of area switches on its hero. A null member means that the kind has no flag or no
// line.
struct Usage {
    bool HeroAIBehaviour::*flag = nullptr;
    Ref<Sound> HeroData::*line = nullptr;
    bool showsGear = false;
};

const Usage& UsageOf(USAGE_TYPE type) {
    // Indexed by the value of `USAGE_TYPE`, so the rows must keep the order of the enumeration,
    // and a new kind needs its row at the same place. The empty last row belongs to `PRESENCE`.
    static const Usage usages[] = {
        {.flag = &HeroAIBehaviour::isInWorkingArea, .line = &HeroData::repairBusSound},
        {.flag = &HeroAIBehaviour::isInDestroyingArea},
        {.flag = &HeroAIBehaviour::isInCollectingArea, .line = &HeroData::collectPartsSound},
        {.flag = &HeroAIBehaviour::isInDestroyingForAllArea, .showsGear = true},
        {.flag = &HeroAIBehaviour::isInWorkingForAllArea, .showsGear = true},
        {.flag = &HeroAIBehaviour::isInCollectingForAllArea, .showsGear = true},
        {},
    };
    return usages[static_cast<int>(type)];
}

bool IsOfType(HeroAIBehaviour& hero, HeroType type) {
    const Ref<HeroData> data = hero.GetInstantiatedHeroData();
    return data && data->heroType == type;
}

void Say(HeroAIBehaviour& hero, Ref<Sound> HeroData::*line) {
    if (const Ref<HeroData> data = hero.GetInstantiatedHeroData(); data && line) hero.TrySpeechVoice((*data).*line);
}

}  // namespace

// A mechanic with an addon of 0.2 works at 1.6 + 0.2 = 1.8. A hero without data, or of a type that
// is not in the table, gets 1 without the addon.
float HeroWorkRate(HeroAIBehaviour& hero) {
    static constexpr std::pair<HeroType, float> rates[] = {
        {HeroType::RANGED, 1.0f}, {HeroType::MEELE, 1.2f}, {HeroType::MECHANIC, 1.6f}, {HeroType::SUPPORT, 1.3f}};
    for (const auto& [type, rate] : rates)
        if (IsOfType(hero, type)) return rate + hero.mechanicSupportAddon;
    return 1;
}

void UsageSensorBehaviour::OnAreaEnter(Collider& other) {
    if (other.object->Tag() != "Hero") return;
    // Listing comes before the checks, so a hero of the wrong type still occupies the area.
    heroesStepin.AddOnce(other.object);
    const Ref<HeroAIBehaviour> hero = other.Get<HeroAIBehaviour>();
    // Whoever enters while another is inside is only listed, and waits for a turn in
    // `OnAreaLeave`.
    if (!hero || heroesStepin.Count() != 1 || usageType == USAGE_TYPE::PRESENCE) return;
    if (onlySpecificTypeOfHeroes && !IsOfType(*hero, allowableHeroType)) return;
    HandleHeroEntry(hero);
    if (!onlySpecificTypeOfHeroes) Say(*hero, &HeroData::moveToActionSound);
}

void UsageSensorBehaviour::OnAreaLeave(Collider& other) {
    // Removal fails for whatever was not listed, so no check of the tag is needed here.
    if (!heroesStepin.Remove(other.object)) return;
    HandleHeroExit(other.Get<HeroAIBehaviour>());
    // With A, B and C inside, A leaving hands the flag to B. If C leaves instead, A is flagged
    // again, which keeps its flag but tries its voice line once more.
    if (IsOccupied()) HandleHeroEntry(heroesStepin.First()->Get<HeroAIBehaviour>());
}

void UsageSensorBehaviour::HandleHeroEntry(Ref<HeroAIBehaviour> ai) {
    if (!ai) return;
    SetFlag(*ai, true);
    Say(*ai, UsageOf(usageType).line);
}

void UsageSensorBehaviour::HandleHeroExit(Ref<HeroAIBehaviour> ai) {
    if (ai) SetFlag(*ai, false);
}

// Clears the flags without touching the list, so `IsOccupied` can stay true afterwards.
void UsageSensorBehaviour::Kill() {
    for (const Ref<HeroAIBehaviour> hero : Heroes()) HandleHeroExit(hero);
}

RefList<HeroAIBehaviour> UsageSensorBehaviour::Heroes() const {
    RefList<HeroAIBehaviour> heroes;
    for (const Ref<SceneObject> hero : heroesStepin) heroes.Add(hero->Get<HeroAIBehaviour>());
    return heroes;
}

Ref<HeroAIBehaviour> UsageSensorBehaviour::GetRiraIfItsHere() const {
    for (const Ref<HeroAIBehaviour> hero : Heroes())
        if (IsOfType(*hero, HeroType::MECHANIC)) return hero;
    return nullptr;
}

void UsageSensorBehaviour::SetFlag(HeroAIBehaviour& hero, bool on) {
    const Usage& usage = UsageOf(usageType);
    if (usage.flag) hero.*usage.flag = on;
    if (usage.showsGear) SetActive(hero.gearIconGO, on);
    if (usageType != USAGE_TYPE::DESTROYING_FOR_ALL) return;
    // On entry the hero learns which destructible above this area to aim at. On exit, or with none
    // above, the target is cleared, so that no old one is kept.
    const Ref<DestructibleBehaviour> target = on ? GetInParents<DestructibleBehaviour>() : nullptr;
    hero.targetedDestructibleObjectGO = target ? target->object : nullptr;
}

}  // namespace GVLEngine
