/*
 * Fills a window about one hero: texts and icons, markers for damage and resistance, and the way
 * to get the hero. Init() stores the hero and draws it all, and the later steps rely on that
 * stored hero. How the hero is acquired decides which parts are visible: a rule for star and
 * mission rewards, a buy button for elite ones. A purchase pays, changes the status and saves, and
 * only then plays the unlock scenes, refreshes the roster and closes the window.
 */
#include "game/meta/heroes/roster/UnlockedHeroDetailWindow.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/WeaponData.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(UnlockedHeroDetailWindow, bg, special1Icon, special2Icon, nameText, descText, special1TitleText,
       special1DescText, special2TitleText, special2DescText, acquisitionTypeText, acquisitionRuleText, collectInfoText,
       elitePriceText, collectInfoGO, collectBtn, elitePurchaseBtn, bulletDmgBtn, meleeDmgBtn, fireDmgBtn,
       explosionDmgBtn, posionDmgBtn, electricDmgBtn, coldDmgBtn, bulletResistBtn, meleeResistBtn, fireResistBtn,
       explosionResistBtn, poisonResistBtn, electricResistBtn, abilityInfoGO, abilityInfoTxt)
OPERATIONS(UnlockedHeroDetailWindow, Close, Collect, ElitePurchase)

namespace {

using Data::AcquisitionType;
using Data::DamageType;
using Window = UnlockedHeroDetailWindow;

// Ties each damage type to its label and its two buttons. Cold has no resistance button, hence the
// null, which ShowMarkers() has to test.
constexpr struct Markers {
    DamageType type;
    const char* name;
    Ref<Button> Window::*damage, Window::*resistance;
} markers[] = {
    {DamageType::BULLET_DAMAGE, "Bullet", &Window::bulletDmgBtn, &Window::bulletResistBtn},
    {DamageType::HIT_DAMAGE, "Melee", &Window::meleeDmgBtn, &Window::meleeResistBtn},
    {DamageType::FIRE_DAMAGE, "Fire", &Window::fireDmgBtn, &Window::fireResistBtn},
    {DamageType::EXPLOSION_DAMAGE, "Explosion", &Window::explosionDmgBtn, &Window::explosionResistBtn},
    {DamageType::POISON_DAMAGE, "Poison", &Window::posionDmgBtn, &Window::poisonResistBtn},
    {DamageType::ELECTRIC_DAMAGE, "Electric", &Window::electricDmgBtn, &Window::electricResistBtn},
    {DamageType::COLD_DAMAGE, "Cold", &Window::coldDmgBtn, nullptr},
};

// Looks through the levels of all three weapons, so the marker also tells of what only a later
// level brings. A weapon that hits with 10 bullet damage and leaves 5 fire damage behind lights
// both markers, the second only if hasPostAttackEffect is set.
bool Deals(const Data::HeroData& hero, DamageType type) {
    for (const Ref<Data::WeaponData>& weapon : {hero.baseWeapon, hero.special1Weapon, hero.special2Weapon})
        for (const Data::WeaponParameter& row : weapon->parameters)
            if ((row.damageValue > 0 && row.damageType == type) ||
                (weapon->hasPostAttackEffect && row.postAttack > 0 && row.postAttackDamageType == type))
                return true;
    return false;
}

// One level above zero is enough here too, and the figures are the bare ones of the table, without
// items.
bool Resists(const Data::HeroData& hero, DamageType type) {
    return std::ranges::any_of(hero.characterParameters, [&](const Data::CharacterParameter& row) {
        return Data::CharacterParameter::resists.Of(row, type) > 0;
    });
}

}  // namespace

void UnlockedHeroDetailWindow::Init(Ref<Data::HeroData> hero) {
    // Set first, since ShowMarkers() and ShowAcquisition() read it.
    heroData = hero;
    const Data::Survivor& survivor = *Data::PlayersSurvivor(hero);
    nameText->text = hero->name;
    bg->picture = survivor.shopWindowBG;
    descText->text = survivor.descriptionText;
    special1Icon->picture = hero->managerIconSpecial1Off;
    special1TitleText->text = hero->special1Weapon->name;
    special1DescText->text = survivor.special1DescriptionText;
    special2Icon->picture = hero->managerIconSpecial2Off;
    special2TitleText->text = hero->special2Weapon->name;
    special2DescText->text = survivor.special2DescriptionText;
    ShowMarkers();
    ShowAcquisition(survivor);
}

void UnlockedHeroDetailWindow::ShowMarkers() {
    for (const auto& [type, name, damage, resistance] : markers) {
        ShowMarker(this->*damage, Deals(*heroData, type), name + std::string(" damage"));
        if (resistance) ShowMarker(this->*resistance, Resists(*heroData, type), name + std::string(" Resistance"));
    }
}

void UnlockedHeroDetailWindow::ShowMarker(Ref<Button> marker, bool isShown, const std::string& label) {
    marker->object->SetActive(isShown);
    // The handler keeps its own copies of marker and label, because the label is a temporary in
    // ShowMarkers() and is gone by the time of a tap.
    marker->onClick.Add(this, [this, marker, label] {
        // Off and on again, so a label that is already open is activated afresh for the marker
        // just tapped.
        abilityInfoGO->SetActive(false);
        abilityInfoTxt->text = label;
        abilityInfoGO->SetActive(true);
        abilityInfoGO->SetPosition(marker->object->Position() + Vector3(0, 1));
    });
}

void UnlockedHeroDetailWindow::ShowAcquisition(const Data::Survivor& survivor) {
    const AcquisitionType type = survivor.acquisitionType;
    // Picked by the enum's value, so the four texts have to stay in the order of AcquisitionType.
    acquisitionTypeText->text =
        std::array{"Star Reward", "Mission Reward", "Elite", "Legendary"}[static_cast<int>(type)];
    acquisitionRuleText->object->SetActive(type == AcquisitionType::STAR_REWARD ||
                                           type == AcquisitionType::MISSION_REWARD);
    elitePurchaseBtn->object->SetActive(type == AcquisitionType::ELITE);
    elitePriceText->text = std::to_string(survivor.dieselCost);
    // Both start hidden and only ShowStarReward() brings them back, so this has to come before
    // that call.
    collectInfoGO->SetActive(false);
    collectBtn->object->SetActive(false);
    if (type == AcquisitionType::STAR_REWARD) ShowStarReward();
    if (type != AcquisitionType::MISSION_REWARD) return;
    if (const auto place = DataManager::SharedInstance->WorldData()->GetLocationInfoOfHero(heroData))
        acquisitionRuleText->text = "Complete " + place->missionName + " mission in " + place->adventureName +
                                    " adventure at location " + std::to_string(place->locationID);
}

void UnlockedHeroDetailWindow::ShowStarReward() {
    acquisitionRuleText->text = "Collect enough stars to unlock.";
    const Shared<Data::StarReward> rung =
        DataManager::SharedInstance->StarRewardData()->GetStarRewardForThisItem(heroData);
    // Without a reward for this hero, or with one already collected, the window keeps only the
    // rule text.
    if (!rung || rung->saveables.isCollected) return;
    // Having exactly the required number is enough: with a requirement of 30, 30 stars show the
    // button and 29 only the hint.
    const bool isReached = DataManager::SharedInstance->PlayerData()->GetStars() >= rung->starRequirement;
    collectInfoText->text = isReached ? "You have enough stars to collect!"
                                      : "Get " + std::to_string(rung->starRequirement) + " starts to unlock!";
    collectInfoGO->SetActive(true);
    collectBtn->object->SetActive(isReached);
}

void UnlockedHeroDetailWindow::Close() {
    PlayUISound("Click3");
    HeroesLayerBehaviour::SharedInstance->CloseUnlockedHeroDetailWindow();
}

// Hands nothing over itself; it only opens the star reward layer.
void UnlockedHeroDetailWindow::Collect() { Events::LocationUIManager::SharedInstance->ShowStarRewardLayer(); }

void UnlockedHeroDetailWindow::ElitePurchase() {
    const Shared<Data::Survivor> survivor = Data::PlayersSurvivor(heroData);
    // The window stays open while the unlock scenes run, so a second tap can get here; the changed
    // status keeps it from paying again.
    if (survivor->saveables.status != Data::UnitStatus::LOCKED) return;
    if (!Wallet::Spend(Data::CurrencyType::DIESEL, survivor->dieselCost)) return;
    survivor->saveables.status = Data::UnitStatus::UNLOCKED_NEW;
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    TrySave(&Data::SaveManagerLink::SaveSurvivorToFirestore, survivor);
    StartRoutine(ShowPurchasedHero());
}

Routine UnlockedHeroDetailWindow::ShowPurchasedHero() {
    co_await Data::WorldData::ShowUnlockWindow(Data::PlayersSurvivor(heroData)->unlockUILayerPrefab);
    co_await DataManager::SharedInstance->WorldData()->ShowNewlyUnlockedEliteAdventures(heroData);
    HeroesLayerBehaviour::SharedInstance->Refresh();
    // Last, as it has the screen close the very window this routine runs on.
    Close();
}

}  // namespace GVLEngine::LocationStage::Heroes
