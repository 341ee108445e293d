#include "engine/content/Content.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Text.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/heroes/garage/ShieldSubmenu.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/heroes/roster/TeamManager.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/LocationUIManager.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using LocationStage::Heroes::HeroesLayerBehaviour;
using LocationStage::Heroes::TeamManager;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

class HeroScreens : public Map {
protected:
    HeroScreens() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
        for (const char* reward : {"Turret", "Vu. Radidi", "Aiden"}) HaveClaimed(reward);
        HaveLearnedEverything();
        Cash() = 1000;
        Save().SavePlayerDataToFirestore();
        for (const Shared<StarReward>& rung : Save().starRewardData->starRewards)
            rung->saveables.isCollected = rung->starRequirement <= 8;
        Save().SaveStarRewardDataToFirestore();
    }

    static int& Cash() { return Save().playerData->saveables.moneyNum; }
    static std::vector<std::string>& Squad() { return Save().teamData->saveables.heroes; }
    static SurvivorSaveableMetaData& Hero(const std::string& name) {
        return Save().survivorsData->GetSurvivorByHeroName(name)->saveables;
    }
    static bool CanTap(const std::string& button) { return ReachFor(button).hindrance.empty(); }
    static std::vector<std::string> Texts() {
        std::vector<std::string> texts;
        for (const Ref<Text> text : Find("Screen")->GetAllInChildren<Text>(true)) texts.push_back(text->text);
        return texts;
    }
    static std::string Front() { return TeamManager::SharedInstance->GetSelectedHero()->name; }
    static std::string Selected() { return HeroesLayerBehaviour::SharedInstance->GetSelected()->name; }

    void Open(const std::string& button) {
        Arrive();
        Do(button);
    }
    void Do(const std::string& control) {
        Tap(control);
        Play(0.6f);
    }
    void Look(const std::string& name) {
        Picture(name);
        ExpectScreenFits();
    }
    void Drag(const std::string& from, Vector2 to) {
        const Vector2 start = ReachFor(from).point;
        Pointer::Press(start);
        for (int step = 1; step <= 5; ++step) {
            Frames();
            Pointer::Move(Lerp(start, to, static_cast<float>(step) / 5));
        }
        Frames();
        Pointer::Release(to);
        Play(0.5f);
    }
    void StartAgain() {
        Play(1);
        Restart();
        PlayUntilScene("LocationStage");
        WaitUntilUsable();
    }
};

TEST_F(HeroScreens, AFourthHeroReplacesTheOneInFront) {
    const auto soap = Save().upgradeItemsData->GenerateUpgradeItem(UpgradeItemRarity::COMMON, true);
    static_cast<UpgradeItemModifiers&>(*soap) = {.flatHpMod = 10};
    soap->changeables.ownerHeroName = "Aiden";
    Hero("Ziro").status = UnitStatus::UNLOCKED_NEW;
    Open("SurvivorsBtn");
    Do("Roster/Ziro");
    EXPECT_EQ(Hero("Ziro").status, UnitStatus::UNLOCKED) << "though he was selected from the start";
    Look("Heroes");
    Tap("Squad/Next");
    Tap("Squad/Remove");  // refused while it turns
    Play(1);
    EXPECT_EQ(Selected(), "Vu. Radidi");
    Tap("Squad/Previous");
    Play(1);
    EXPECT_EQ(Selected(), "Ziro");
    Do("Roster/Harper");
    EXPECT_EQ(Front(), "Harper");
    Do("Roster/Aiden");
    Look("Outsider");
    Do("Take");
    EXPECT_EQ(Front(), "Aiden");
    EXPECT_THAT(Texts(), IsSupersetOf({"140", "(150)"}));
    StartAgain();
    EXPECT_THAT(Squad(), ElementsAre("Ziro", "Aiden", "Vu. Radidi"));
}

TEST_F(HeroScreens, AnEmptiedSquadCanBeFilledAgain) {
    Open("SurvivorsBtn");
    for (int member = 0; member < 4 && !Squad().empty(); ++member) Do("Squad/Remove");
    EXPECT_THAT(Squad(), IsEmpty());
    EXPECT_FALSE(Find("Screen/UnderWallet/Heroes/Squad/Remove")->IsActive());
    CloseLayer();
    TapPin("DayOne");
    Do("Go");
    EXPECT_THAT(Texts(), Contains("Your squad is empty. Take a hero into it first."));
    Picture("NoGo");
    CloseLayer();
    Play(0.5f);
    Do("SurvivorsBtn");
    Look("NoSquad");
    Do("Squad/Next");
    for (const std::string name : {"Harper", "Aiden"}) {
        Do("Roster/" + name);
        Do("Take");
        EXPECT_EQ(Front(), name);
    }
    EXPECT_THAT(Squad(), ElementsAre("Harper", "Aiden"));

    Hero("Ziro").xpCoinNum = 1;
    Do("Roster/Ziro");
    const Vector2 harper = ReachFor("Roster/Harper").point;
    Tap("Take");
    Frames(3);
    EXPECT_FALSE(CanTap("Upgrade")) << "a second tap would pay";
    Pointer::Press(harper);
    Pointer::Release(harper);
    Play(1);
    EXPECT_EQ(Selected(), Front()) << "the carousel was still turning";
    EXPECT_TRUE(CanTap("Upgrade"));
}

TEST_F(HeroScreens, SkillsCostACoinAndCashAndAResetGivesMostOfItBack) {
    Hero("Ziro").xpCoinNum = 3;
    Open("SurvivorsBtn");
    EXPECT_FALSE(CanTap("Reset"));
    EXPECT_THAT(Texts(), IsSupersetOf({"Health", "130", "+12", "5.0%", "+1.0%"}));
    for (const char* control : {"Upgrade", "Upgrade", "Special2", "Upgrade", "Upgrade"}) Do(control);
    Look("NoCoin");
    EXPECT_THAT(Texts(), Contains(testing::HasSubstr("takes a skill coin")));
    Do("Basic");
    EXPECT_THAT(Texts(), testing::Not(Contains(testing::HasSubstr("takes a skill coin"))));
    EXPECT_EQ(Cash(), 1000 - 40 - 70 - 40);
    StartAgain();
    EXPECT_EQ(Cash(), 850);
    EXPECT_EQ(Hero("Ziro").baseWeaponLvl * 100 + Hero("Ziro").special1WeaponLvl * 10 + Hero("Ziro").special2WeaponLvl,
              312);

    for (const char* control : {"SurvivorsBtn", "Reset", "No"}) Do(control);
    EXPECT_EQ(Hero("Ziro").xpCoinNum, 0);
    Tap("Squad/Next");
    Do("Reset");
    EXPECT_FALSE(CanTap("Yes")) << "it would reset whoever comes to the front";
    Do("Roster/Ziro");
    Do("Reset");
    Look("ResetWindow");
    Do("Yes");
    StartAgain();
    EXPECT_EQ(Cash(), 850 + 120);
    EXPECT_EQ(Hero("Ziro").xpCoinNum, 3);
    EXPECT_EQ(Hero("Ziro").baseWeaponLvl + Hero("Ziro").special2WeaponLvl, 2);
}

TEST_F(HeroScreens, ATapOnAnySkillTakesTheHintsAway) {
    Save().globalLearningData->GetPhase(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_CHOOSE_SKILL)->hasLearned = false;
    Open("SurvivorsBtn");
    EXPECT_THAT(Texts(), Contains("Tap to see"));
    Do("Basic");  // the one that is chosen already
    EXPECT_THAT(Texts(), testing::Not(Contains("Tap to see")));
}

TEST_F(HeroScreens, EverySkillOfEveryHeroFitsOnItsTopLevel) {
    for (const Shared<Survivor>& hero : Save().survivorsData->heroes) {
        SurvivorSaveableMetaData& progress = hero->saveables;
        progress.status = UnitStatus::UNLOCKED;
        progress.baseWeaponLvl = progress.special1WeaponLvl = progress.special2WeaponLvl = 10;
        progress.heroLvl = 30;
    }
    Open("SurvivorsBtn");
    for (const Shared<Survivor>& hero : Save().survivorsData->heroes) {
        SCOPED_TRACE(hero->heroData->name);
        Do("Roster/" + hero->heroData->name);
        if (CanTap("Take")) Do("Take");
        for (const char* skill : {"Special1", "Special2", "Basic"}) {
            Tap(skill);
            Frames();
            ExpectScreenFits();
            EXPECT_FALSE(CanTap("Upgrade"));
            EXPECT_THAT(Texts(), Contains("Max"));
        }
    }
}

TEST_F(HeroScreens, LockedHeroesTellHowToGetThemAndEliteOnesAreHiredOnce) {
    Save().playerData->saveables.dieselNum = 65;
    Open("SurvivorsBtn");
    for (const Shared<Survivor>& hero : Save().survivorsData->heroes) {
        if (hero->saveables.status != UnitStatus::LOCKED) continue;
        Do("Roster/" + hero->heroData->name);
        ExpectScreenFits(HeroesLayerBehaviour::SharedInstance->unlockedHeroDetailWindowGO);
        if (hero->heroData->name == "Roger") {
            Picture("Locked");
            EXPECT_THAT(Texts(), Contains("Complete Nightfall mission in Out of Town adventure at location 2"));
        }
        Do("DetailWindow/CloseButton");
    }
    Do("Roster/Mason");
    Picture("Elite");
    const Vector2 hire = ReachFor("Hire").point;
    for (int tap = 0; tap < 2; ++tap) {
        Pointer::Press(hire);
        Pointer::Release(hire);
        Frames();
    }
    EXPECT_THAT(WaitUntilUsable(), Contains("Mason"));
    Play(0.5f);
    WaitUntilUsable();
    Play(0.5f);
    Do("Roster/Mason");
    EXPECT_TRUE(CanTap("Take"));
    StartAgain();
    EXPECT_EQ(Save().playerData->saveables.dieselNum, 35);
    EXPECT_EQ(Hero("Mason").status, UnitStatus::UNLOCKED);
}

TEST_F(HeroScreens, AHeroOfTheLadderExplainsHisSignsAndLeadsThereWhenHisStarsAreEarned) {
    Hero("Aiden").status = UnitStatus::LOCKED;
    const Shared<StarReward> rung =
        Save().starRewardData->GetStarRewardForThisItem(Save().survivorsData->GetHeroDataByName("Aiden"));
    rung->saveables.isCollected = false;
    HaveStars(rung->starRequirement - 1);
    Open("SurvivorsBtn");
    Do("Roster/Aiden");
    Do("Deals/Melee");
    Picture("Ladder hero");
    EXPECT_THAT(Texts(), IsSupersetOf({"Melee damage", "Collect enough stars to unlock."}));
    EXPECT_FALSE(CanTap("Collect"));
    Do("DetailWindow/CloseButton");

    HaveStars(rung->starRequirement);
    Do("Roster/Aiden");
    Picture("Ladder hero earned");
    ExpectScreenFits(HeroesLayerBehaviour::SharedInstance->unlockedHeroDetailWindowGO);
    Do("Collect");
    EXPECT_TRUE(Shell().starRewardLayerGO && !Shell().heroesLayerGO);
    EXPECT_TRUE(Shell().mapGO->IsActive());
    CloseLayer();
    EXPECT_TRUE(CanTap("SurvivorsBtn"));
}

TEST_F(HeroScreens, TheGarageSellsLevelsOfThreeTracksAndRefundsThem) {
    Open("GarageBtn");
    const auto controls = Shell().garageLayerGO->Get<LocationStage::LocationUILayerControl>();
    controls->SetAllButtonsInactiveExceptForThis(nullptr);
    EXPECT_FALSE(CanTap("Upgrade"));
    controls->SetAllButtonsActive();
    EXPECT_FALSE(CanTap("Reset"));
    for (const char* control : {"Upgrade", "Upgrade", "Rira", "Upgrade"}) Do(control);
    Look("Rira");
    for (const char* control : {"Morale", "Upgrade"}) Do(control);
    Look("Morale");
    StartAgain();
    EXPECT_EQ(Save().busData->saveables.busLvl, 3);
    EXPECT_EQ(Save().mikesSkillData->saveables.lvl, 2);
    EXPECT_EQ(Save().teamMoraleData->saveables.lvl, 2);
    const int before = Cash();
    for (const char* control : {"GarageBtn", "Reset"}) Do(control);
    EXPECT_THAT(Texts(), Contains("Bus Reset Confirmation"));
    Do("Yes");
    StartAgain();
    EXPECT_EQ(Cash(), before + 124);
    EXPECT_EQ(Save().busData->saveables.busLvl, 1);

    Cash() = 59;
    for (const char* control : {"GarageBtn", "Upgrade"}) Do(control);
    EXPECT_EQ(Save().busData->saveables.busLvl, 1);
}

TEST_F(HeroScreens, ShieldsAreMountedSwappedAndTakenOff) {
    for (const char* shield : {"bus/Plywood", "bus/Plywood", "bus/VaultDoor", "bus/SnowPlough"})
        Save().busShieldStoreData->Add(Content::Find<BusShieldData>(shield));
    const auto pick = [&](int item) {
        Tap(Find("Screen")->GetAllInChildren<LocationStage::Garage::ShieldSubMenuItem>(true)[item]->object);
        Play(0.5f);
    };
    Open("GarageBtn");
    Do("Shields/Window2");
    EXPECT_FALSE(CanTap("MenuItem")) << "the first level opens one window";
    Do("Shields/Window1");
    Picture("ShieldMenu");
    pick(0);
    Do("Shields/FrontWheel");
    pick(0);
    EXPECT_THAT(Texts(), Contains("570"));
    Do("Shields/Window1");
    pick(1);
    Look("Garage");
    EXPECT_EQ(Save().busShieldStoreData->GetShields(), 260);
    Do("FrontWheel/Clear");
    StartAgain();
    EXPECT_EQ(Save().busShieldStoreData->GetShields(), 150);
}

TEST_F(HeroScreens, AGarageZombiePaysOnce) {
    Arrive();
    Shell().isGarageZombieAppear = true;
    Shell().garageZombieID = 1;
    Do("GarageBtn");
    Look("Zombie");
    Tap("Zombie2");
    const int paid = Cash();
    EXPECT_THAT(paid - 1000, testing::AllOf(testing::Ge(1), testing::Le(5)));
    Tap("Zombie2");
    EXPECT_EQ(Cash(), paid);
}

TEST_F(HeroScreens, WhatIsEquippedAndPackedIsUsedInTheNextBattle) {
    Save().playerData->saveables.dieselNum = 500;
    Open("SupportItemsBtn");
    for (const Shared<Deployable>& item : Save().deployablesData->deployables) {
        Do("List/" + item->name);
        ExpectScreenFits();
    }
    Do("List/Nitrogen Tank");
    Look("ForSale");
    for (const char* control : {"Buy", "Upgrade", "Equip"}) Do(control);
    Look("Equipping");
    EXPECT_FALSE(CanTap("CloseButton"));
    Do("Slot1");
    CloseLayer();

    Do("EquipmentBtn");
    const auto slot = [](const char* name) {
        return Camera::Main()->WorldToScreen(SceneObject::FindByName(name)->Position());
    };
    Drag("Dynamite", slot("Slot2"));
    Drag("Tin Armour", slot("Slot2"));  // taken
    Look("Backpack");
    const int before = Cash();
    Do("Dynamite");
    Do("Buy");
    Picture("PowerUp");
    EXPECT_EQ(Cash(), before - 45);

    StartAgain();
    EXPECT_EQ(Save().deployablesData->GetDeployableByName("Nitrogen Tank")->saveable.lvl, 2);
    std::vector<std::string> packed;
    for (const auto& item : Save().powerUpInventoryData->inventory)
        if (item->saveables.location == PowerUpLocation::TEAM_BACKPACK) packed.push_back(item->powerUpData->name);
    EXPECT_THAT(packed, ElementsAre("Dynamite"));

    Enter("campaign/HotSituation");
    player.WaitForControl();
    player.WorkOn("Ziro", Find("Outpost"), [] { return IsComplete("BuildOutpost"); });
    player.Build(Find("Outpost"), "Nitrogen Tank", {-6.5f, -2.6f});
    EXPECT_TRUE(SceneObject::FindByName("NitrogenTank"));
    player.ChoosePowerUp("Dynamite");
    player.SetDown({-8.5f, -2});
    Play(0.5f);
    EXPECT_EQ(Save().powerUpInventoryData->inventory[5]->saveables.volumen, 1);
}

TEST_F(HeroScreens, ASlotShowsItsSupportItemAndAResetRefundsItsLevels) {
    Save().playerData->saveables.dieselNum = 500;
    const auto level = [] { return Save().deployablesData->GetDeployableByName("Turret")->saveable.lvl; };
    Open("SupportItemsBtn");
    for (const char* control : {"List/Barricade", "Slot3", "Upgrade", "Upgrade"}) Do(control);
    ASSERT_EQ(level(), 3);
    const int left = Cash();
    Do("Reset");
    Picture("Support reset");
    Do("Yes");
    EXPECT_FALSE(CanTap("Reset"));
    StartAgain();
    EXPECT_EQ(level(), 1);
    EXPECT_THAT(Cash(), testing::AllOf(testing::Gt(left), testing::Lt(1000)));
}

TEST_F(HeroScreens, TheBackpackIsFoundAsItWasLeftAndItsWindowsClose) {
    Open("EquipmentBtn");
    const auto place = [](const char* name) {
        return Camera::Main()->WorldToScreen(SceneObject::FindByName(name)->Position());
    };
    Drag("Dynamite", place("Slot2"));
    CloseLayer();
    Do("EquipmentBtn");
    Play(0.5f);
    EXPECT_LT(Distance(place("Dynamite"), place("Slot2")), 5);
    Do("Dynamite");
    Save().powerUpInventoryData->inventory[5]->saveables.volumen = 7;  // from the shop above it
    Frames();
    EXPECT_THAT(Texts(), Contains("x7").Times(2));
    for (const char* control : {"DetailWindow/CloseButton", "HelpButton"}) Do(control);
    Picture("Backpack help");
    ExpectScreenFits(SceneObject::FindByName("Help"));
    Do("Help/CloseButton");
    EXPECT_TRUE(CanTap("Dynamite"));
}

TEST_F(HeroScreens, TheBackpacksLessonEndsWithTheFirstPackedCard) {
    constexpr auto dragging = GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_DRAG_EQUIP;
    for (const auto& phase : Save().globalLearningData->saveables.learningPhases)
        phase->hasLearned = phase->learningState != dragging;
    Open("EquipmentBtn");
    Play(1);
    Look("BackpackLesson");
    EXPECT_TRUE(SceneObject::FindByName("Coach"));
    Drag("Strong Coffee", Camera::Main()->WorldToScreen(SceneObject::FindByName("Slot1")->Position()));
    EXPECT_TRUE(Save().globalLearningData->HasLearned(dragging));
    EXPECT_FALSE(SceneObject::FindByName("Coach") || SceneObject::FindByName("BackpackCoach"));
    CloseLayer();
    EXPECT_TRUE(CanTap("GarageBtn"));
}

}  // namespace
