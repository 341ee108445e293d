/*
 * Drives the hero, support item, garage and backpack screens through the same taps and drags a
 * player makes, then checks what they show and what has been stored. A shared fixture prepares a
 * save with some campaign progress and 1000 cash, and its helpers find buttons, read texts and
 * play time forward. A test usually edits the save first, opens a screen from the map, acts on it,
 * and restarts the game before it reads the save again, so that a change held only in memory would
 * be noticed. Several tests deliberately act while an animation is still running, which is why
 * tapping with and without a wait are separate steps.
 */
#include "engine/content/Content.h"
#include "engine/data/Json.h"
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
#include "game/data/units/WeaponData.h"
#include "game/meta/heroes/StatSheet.h"
#include "game/meta/heroes/garage/ShieldSubmenu.h"
#include "game/meta/heroes/roster/HeroXPandCoinsPanel.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/heroes/roster/TeamManager.h"
#include "game/meta/map/ClosingWindow.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/startup/ui/DeployableParamValue.h"
#include "tests/kit/Achievements.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"

#include <gmock/gmock.h>

#include <sstream>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using LocationStage::Heroes::HeroesLayerBehaviour;
using LocationStage::Heroes::HeroXPandCoinsPanel;
using LocationStage::Heroes::TeamManager;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

// Its edits are made in the constructor, before the map is entered, so a test can still change the
// save before it calls Open or Arrive. Many expected sums below start from the 1000 cash set here.
class HeroScreens : public Map {
protected:
    HeroScreens() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
        for (const char* reward : {"Turret", "Vu. Radidi", "Aiden"}) HaveClaimed(reward);
        HaveLearnedEverything();
        Cash() = 1000;
        // Rungs that ask for up to 8 stars count as collected and higher ones as still open. A
        // test that needs another state for a rung sets it itself.
        for (const Shared<StarReward>& rung : Save().starRewardData->starRewards)
            rung->saveables.isCollected = rung->starRequirement <= 8;
        StoreEverything();
    }

    // Returns a reference into the live save, so a test can assign to it as well as read it. It is
    // fetched anew on each call, which keeps it usable after a restart, when a kept reference
    // might belong to the old data.
    static int& Cash() { return Save().playerData->saveables.moneyNum; }
    static std::vector<std::string>& Squad() { return Save().teamData->saveables.heroes; }
    static SurvivorSaveableMetaData& Hero(const std::string& name) {
        return Save().survivorsData->GetSurvivorByHeroName(name)->saveables;
    }
    // A button counts as tappable when nothing hinders reaching it, so this covers more than
    // whether the button exists.
    static bool CanTap(const std::string& button) { return ReachFor(button).hindrance.empty(); }
    static std::vector<std::string> Texts() {
        std::vector<std::string> texts;
        for (const Ref<Text> text : Find("Screen")->GetAllInChildren<Text>(true)) texts.push_back(text->text);
        return texts;
    }
    // The sheet's rows, as "Health 130 +12". What has just changed follows.
    static std::vector<std::string> Rows() {
        // Names and values sit under two separate parents and are matched only by their order. The
        // names are gathered first, and the n-th value cell is then added to the n-th name. With
        // more filled cells than names, at() throws instead of writing past the end.
        const Ref<LocationStage::StatSheet> sheet = Find("Screen")->GetInChildren<LocationStage::StatSheet>(true);
        std::vector<std::string> rows;
        for (const Ref<Text> name : sheet->parameterNameTr->GetAllInChildren<Text>()) rows.push_back(name->text);
        std::size_t row = 0;
        for (const auto cell : sheet->parameterValueTr->GetAllInChildren<Utils::DeployableParamValue>()) {
            // A cell can hold several texts, which are joined in their order. A value of 33 on its
            // top level that has just grown by 3 gives "Fire damage 33 Max +3.0".
            for (const Ref<Text> text : cell->object->GetAllInChildren<Text>(true)) rows.at(row) += " " + text->text;
            // The mark becomes part of the row's text, so a test that expects an exact row also
            // proves that the change was not shown as a loss.
            if (cell->changeDownGO && cell->changeDownGO->IsActive()) rows[row] += " for the worse";
            ++row;
        }
        return rows;
    }
    // Front asks the squad's carousel and Selected asks the whole screen. They differ when a hero
    // outside the squad is being looked at, and can differ while the carousel turns.
    static std::string Front() { return TeamManager::SharedInstance->GetSelectedHero()->name; }
    static std::string Selected() { return HeroesLayerBehaviour::SharedInstance->GetSelected()->name; }

    void Open(const std::string& button) {
        Arrive();
        Do(button);
    }
    // Waits long enough for the usual animation to end. Tests call Tap instead when the next step
    // has to happen during the animation.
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
        // The pointer moves in fifths of the way, with a frame before each move, so the interface
        // sees the press first and then a real drag. A single jump to the target could pass for a
        // tap. The last step lands exactly on the target, and one more frame passes before the
        // release.
        for (int step = 1; step <= 5; ++step) {
            Frames();
            Pointer::Move(Lerp(start, to, static_cast<float>(step) / 5));
        }
        Frames();
        Pointer::Release(to);
        Play(0.5f);
    }
    // Lets a second pass before restarting, so that running animations and their consequences are
    // over. What a test reads from Save() afterwards has gone through storage.
    void StartAgain() {
        Play(1);
        Restart();
        PlayUntilScene("LocationStage");
        WaitUntilUsable();
    }
};

TEST_F(HeroScreens, AFourthHeroReplacesTheOneInFront) {
    // The assignment replaces the whole modifier part of the generated item, so 10 extra health is
    // the only modifier set on it. Aiden owns it, and his sheet is later expected to show 140 with
    // (150) beside it.
    const auto soap = Save().upgradeItemsData->GenerateUpgradeItem(UpgradeItemRarity::COMMON, true);
    static_cast<UpgradeItemModifiers&>(*soap) = {.flatHpMod = 10};
    soap->changeables.ownerHeroName = "Aiden";
    // The new mark must go when he is tapped, even though that tap changes no selection.
    Hero("Ziro").status = UnitStatus::UNLOCKED_NEW;
    Open("SurvivorsBtn");
    Do("Roster/Ziro");
    EXPECT_EQ(Hero("Ziro").status, UnitStatus::UNLOCKED) << "though he was selected from the start";
    Look("Heroes");
    Tap("Squad/Next");
    // The unchanged squad at the end of the test confirms that nobody was removed by this tap.
    Tap("Squad/Remove");  // refused while it turns
    Play(1);
    EXPECT_EQ(Selected(), "Vu. Radidi");
    Tap("Squad/Previous");
    Play(1);
    EXPECT_EQ(Selected(), "Ziro");
    // The point is measured while the screen is at rest. Pressing it directly later sends the
    // second tap in the middle of the turn to Harper, where it must not redirect the carousel.
    const Vector2 radidi = ReachFor("Roster/Vu. Radidi").point;
    Tap("Roster/Harper");
    Pointer::Press(radidi);
    Pointer::Release(radidi);
    Play(1);
    EXPECT_EQ(Front(), "Harper");
    EXPECT_EQ(Selected(), "Harper") << "the carousel was turning to him";
    // Aiden is not in the squad, so looking at him brings up the offer to take him. Going back to
    // Harper has to remove that offer again.
    Do("Roster/Aiden");
    Look("Outsider");
    Do("Roster/Harper");
    EXPECT_TRUE(CanTap("Special1")) << "the offer to take Aiden would lie on his skills";
    Do("Roster/Aiden");
    // The squad already has three heroes, so Aiden takes the place of Harper, who is in front. The
    // order of the other two stays as it was, which the check after the restart confirms.
    Do("Take");
    EXPECT_EQ(Front(), "Aiden");
    EXPECT_THAT(Texts(), IsSupersetOf({"140", "(150)"}));
    StartAgain();
    EXPECT_THAT(Squad(), ElementsAre("Ziro", "Aiden", "Vu. Radidi"));
}

TEST_F(HeroScreens, AnEmptiedSquadCanBeFilledAgain) {
    Open("SurvivorsBtn");
    // The limit of four passes is one more than a full squad. It ends the loop even if removing
    // has no effect, and the check after it then fails instead of the test hanging.
    for (int member = 0; member < 4 && !Squad().empty(); ++member) {
        Do("Squad/Remove");
        EXPECT_TRUE(CanTap("Take")) << "the first is still shown, and can come back";
    }
    EXPECT_THAT(Squad(), IsEmpty());
    EXPECT_FALSE(Find("Screen/UnderWallet/Heroes/Squad/Remove")->IsActive());
    CloseLayer();
    // A mission cannot be started without heroes. The refusal has to explain itself, because the
    // player is on the map by then and not on the squad's screen.
    TapPin("DayOne");
    Do("Go");
    EXPECT_THAT(Texts(), Contains("Your squad is empty. Take a hero into it first."));
    Picture("NoGo");
    CloseLayer();
    Play(0.5f);
    Do("SurvivorsBtn");
    Look("NoSquad");
    // With nobody in the squad, a locked hero's window and the carousel's button are still tried,
    // since both have to cope with there being no hero in front.
    for (const char* control : {"Roster/Mason", "DetailWindow/CloseButton"}) Do(control);
    Do("Squad/Next");
    for (const std::string name : {"Harper", "Aiden"}) {
        Do("Roster/" + name);
        Do("Take");
        EXPECT_EQ(Front(), name);
    }
    EXPECT_THAT(Squad(), ElementsAre("Harper", "Aiden"));

    // One coin makes an upgrade affordable, so the Upgrade button would be live if the turning
    // carousel did not hold it back.
    Hero("Ziro").xpCoinNum = 1;
    Do("Roster/Ziro");
    const Vector2 harper = ReachFor("Roster/Harper").point;
    // Only three frames pass after this tap, which leaves the carousel turning when Upgrade is
    // checked and Harper is pressed.
    Tap("Take");
    Frames(3);
    EXPECT_FALSE(CanTap("Upgrade")) << "a second tap would pay";
    Pointer::Press(harper);
    Pointer::Release(harper);
    Play(1);
    // Compares the two with each other instead of with a name. What matters is that the sheet and
    // the carousel agree once the turn is over.
    EXPECT_EQ(Selected(), Front()) << "the carousel was still turning";
    EXPECT_TRUE(CanTap("Upgrade"));
}

TEST_F(HeroScreens, SkillsCostACoinAndCashAndAResetGivesMostOfItBack) {
    Hero("Ziro").xpCoinNum = 3;
    // 36 of 48 is 0.75, the width expected of the bar below. The second of play before that check
    // lets the bar finish filling.
    Hero("Ziro").xp = 36;  // of 48
    Open("SurvivorsBtn");
    EXPECT_FALSE(CanTap("Reset"));
    EXPECT_THAT(Texts(), IsSupersetOf({"Health", "130", "+12", "5.0%", "+1.0%"}));
    Play(1);
    EXPECT_NEAR(Find("Screen")->GetInChildren<HeroXPandCoinsPanel>()->xpBar->LocalScale().x, 0.75, 0.03);
    // The basic skill is chosen at first, so the first two upgrades go to it, for 40 and 70. The
    // third goes to the second special skill for 40 and uses the last of the three coins. The
    // fourth is refused and brings up the message about the missing coin.
    for (const char* control : {"Upgrade", "Upgrade", "Special2", "Upgrade", "Upgrade"}) Do(control);
    Look("NoCoin");
    EXPECT_THAT(Texts(), Contains(testing::HasSubstr("takes a skill coin")));
    Do("Basic");
    EXPECT_THAT(Texts(), testing::Not(Contains(testing::HasSubstr("takes a skill coin"))));
    EXPECT_EQ(Cash(), 1000 - 40 - 70 - 40);
    StartAgain();
    EXPECT_EQ(Cash(), 850);
    // Packs three levels into one number, so a single check covers them: basic 3, first special 1
    // and second special 2 give 300 + 10 + 2 = 312.
    EXPECT_EQ(Hero("Ziro").baseWeaponLvl * 100 + Hero("Ziro").special1WeaponLvl * 10 + Hero("Ziro").special2WeaponLvl,
              312);

    // Declining must leave everything as it was, so the spent coins are still gone.
    for (const char* control : {"SurvivorsBtn", "Reset", "No"}) Do(control);
    EXPECT_EQ(Hero("Ziro").xpCoinNum, 0);
    // A plain Tap leaves the carousel turning when Reset is pressed, and no confirmation may open
    // during that time.
    Tap("Squad/Next");
    Do("Reset");
    EXPECT_FALSE(CanTap("Yes")) << "it would reset whoever comes to the front";
    Do("Roster/Ziro");
    Do("Reset");
    Look("ResetWindow");
    Do("Yes");
    StartAgain();
    // The three upgrades cost 150 in cash and 120 of it comes back, which is four fifths. The
    // coins return in full, and both upgraded skills are at level 1 again, which is the sum of 2
    // below.
    EXPECT_EQ(Cash(), 850 + 120);
    EXPECT_EQ(Hero("Ziro").xpCoinNum, 3);
    EXPECT_EQ(Hero("Ziro").baseWeaponLvl + Hero("Ziro").special2WeaponLvl, 2);
}

TEST_F(HeroScreens, AResetIsOfferedForWhomTheCarouselTurnedToBehindALockedHerosWindow) {
    Hero("Ziro").baseWeaponLvl = 2;
    Open("SurvivorsBtn");
    for (const std::string name : {"Vu. Radidi", "Ziro"}) {
        // A plain Tap, so that the locked hero's window opens while the carousel is still turning.
        // The turn then ends behind the window, and the screen has to catch up with it once the
        // window closes.
        Tap(name == "Ziro" ? "Squad/Previous" : "Squad/Next");
        Do("Roster/Mason");
        Play(1);
        Do("DetailWindow/CloseButton");
        EXPECT_EQ(Selected(), name);
        EXPECT_EQ(CanTap("Reset"), name == "Ziro") << "he alone has an upgrade";
    }
}

TEST_F(HeroScreens, ASkillsSheetHasARowForEachOfItsValues) {
    HeroData& ziro = *Save().survivorsData->GetHeroDataByName("Ziro");
    // The values differ from one another, so a row that reads the wrong field shows a wrong
    // number. Fractions appear as percentages: 0.06 for hitResist becomes "Melee Resist 6.0%".
    const CharacterParameter body{.stamina = 100,
                                  .bulletResist = 0.01f,
                                  .hitResist = 0.06f,
                                  .explosionResist = 0.04f,
                                  .fireResist = 0.05f,
                                  .electricResist = 0.03f,
                                  .coldResist = 0.02f,
                                  .poisonResist = 0.07f};
    // As with the body, no two numbers are shown alike. The damage types differ too: FIRE_DAMAGE
    // names the first row and COLD_DAMAGE the row for the effect after the attack.
    WeaponParameter skill{.coolDown = 12,
                          .damageType = DamageType::FIRE_DAMAGE,
                          .damageValue = 30,
                          .healValue = 4,
                          .stunValue = 5,
                          .critChance = 0.1f,
                          .critDamageModifier = 1.5f,
                          .missChance = 0.2f,
                          .temporaryShieldDuration = 7,
                          .temporaryPoisonResistDuration = 6,
                          .temporaryDamageUpDuration = 9,
                          .temporaryDamageUpMultiplier = 0.8f,
                          .temporaryMechanicSupportDuration = 11,
                          .temporaryMechanicSupportMultiplier = 0.3f,
                          .aoe = 13,
                          .postAttackDamageType = DamageType::COLD_DAMAGE,
                          .postAttack = 14,
                          .postAttackReloadTime = 16,
                          .postAttackDuration = 15};
    // Two equal entries make two levels without any gain between them, so the rows below carry no
    // "+" part.
    ziro.characterParameters = {body, body};
    ziro.special1Weapon->parameters = {skill, skill};
    Hero("Ziro").xpCoinNum = 1;
    Open("SurvivorsBtn");
    std::vector<std::string> basic = Rows();
    basic.resize(8);  // the weapon's follow
    EXPECT_THAT(basic,
                ElementsAre("Health 100", "Bullet Resist 1.0%", "Cold Resist 2.0%", "Electric Resist 3.0%",
                            "Explosion Resist 4.0%", "Fire Resist 5.0%", "Melee Resist 6.0%", "Poison Resist 7.0%"));
    Do("Special1");
    EXPECT_THAT(Rows(), ElementsAre("Fire damage 30", "Critical chance 10.0%", "Critical damage 150.0%",
                                    "Miss chance 20.0%", "Heal 4", "Stun 5", "Poison Resist Duration 6",
                                    "Shield Duration 7", "Team Damage Bonus 80.0%", "Effect Duration 9",
                                    "Engineering Bonus 30.0%", "Effect Duration 11", "Cooldown 12", "Area of effect 13",
                                    "Effect damage (Cold) 14", "Effect duration 15", "Effect cooldown 16"));
    // Changes only the second level, after the rows of the first have been checked. The reference
    // stays valid because nothing is added to the list.
    WeaponParameter& next = ziro.special1Weapon->parameters.back();
    next.damageValue = 33;
    next.coolDown = 11;
    // The rows are read straight after the tap, while the change just made is still shown. Damage
    // goes from 30 to 33 and cooldown from 12 to 11. The exact text also shows that a shorter
    // cooldown is not marked as worse.
    Tap("Upgrade");
    EXPECT_THAT(Rows(), IsSupersetOf({"Fire damage 33 Max +3.0", "Cooldown 11 Max -1.0"}));
}

TEST_F(HeroScreens, TheSheetsOfSupportItemsAndTheGarageShowTheirRecords) {
    // In rows, commas separate the entries, and the last word of an entry is the record's field.
    // "Area of effect aoe" stands for a row named "Area of effect" that shows the field aoe.
    const struct {
        std::string screen, tab, record, rows;  // each row's name, and then its field in the record
    } sheets[] = {
        {"SupportItemsBtn", "List/Barricade", "support/Barricade", "Health hp"},
        {"SupportItemsBtn", "List/Medkit", "support/Medkit", "Healing hpCapacity"},
        {"SupportItemsBtn", "List/Beartrap", "support/Beartrap", "Range range, Damage (melee) damage"},
        {"SupportItemsBtn", "List/Turret", "support/Turret",
         "Health hp, Range range, Damage (bullet) damage, Overheat (s) overheatTime, Cooldown (s) cooldownTime"},
        {"SupportItemsBtn", "List/Explosive Barrel", "support/ExplosiveBarrel",
         "Health hp, Area of effect aoe, Damage (explosion) damageOnMonster"},
        {"SupportItemsBtn", "List/Electric Bogey", "support/ElectricBogey",
         "Health hp, Area of effect range, Damage (electric) damage, Recharge time (s) rechargeTime"},
        {"SupportItemsBtn", "List/Nitrogen Tank", "support/NitrogenTank",
         "Duration (s) lifeTime, Area of effect range, Impact damage (melee) impactDamage, "
         "Periodic damage (cold) periodicDamage, Period cooldown (s) periodicShotTime"},
        {"SupportItemsBtn", "List/Poison Grenade", "support/PoisonGrenade",
         "Duration (s) lifeTime, Area of effect range, Impact damage (melee) impactDamage, Periodic damage (poison) "
         "postAttack, Period cooldown (s) postAttackReloadTime, Period duration (s) postAttackDuration"},
        {"GarageBtn", "Tabs/Bus", "bus/Bus", "Durability durability, Shield slots slotNum"},
        {"GarageBtn", "Tabs/Rira", "player/RirasSkill", "Health health, Engineering engineering"},
        {"GarageBtn", "Tabs/Morale", "player/TeamMorale", "Brilliance brilliance, Survivor Tactics survivorTactics"},
    };
    for (const Shared<Deployable>& item : Save().deployablesData->deployables) item->SetStatus(UnitStatus::UNLOCKED);
    // One upgrade is bought on each of the eleven sheets, so the test starts with more than the
    // usual cash.
    Cash() = 2000;
    Arrive();
    for (const auto& [screen, tab, file, rows] : sheets) {
        SCOPED_TRACE(file);
        const Value record = ReadMap(Content::PathOf("records/" + file + ".json"));
        // The record's file is a map, and its first entry holds the list of levels. This reference
        // points into record, which therefore has to live as long as the lambdas below.
        const Value::List& levels = *record.As<Value::Map>()->begin()->second["parameters"].As<Value::List>();
        // Levels count from 1 and the list from 0, hence the subtraction. Level 1 reads entry 0.
        const auto valueAt = [&](int level, const std::string& field) {
            return static_cast<float>(levels[level - 1][field].Number());
        };
        const auto rowsAt = [&](int level) {
            std::vector<std::string> expected;
            std::istringstream list(rows);
            // std::ws skips the space after a comma before the next entry is read, so it does not
            // end up at the front of the row's name.
            for (std::string row; std::getline(list >> std::ws, row, ',');) {
                const std::size_t gap = row.rfind(' ');
                const std::string field = row.substr(gap + 1);
                // The gain is the next level's value minus this one's, so a record needs three
                // levels for the second check. A value that stays the same or falls is expected
                // without a gain.
                const float now = valueAt(level, field), gain = valueAt(level + 1, field) - now;
                expected.push_back(row.substr(0, gap) + " " + ShownNumber(now) +
                                   (gain > 0 ? " +" + ShownNumber(gain) : ""));
            }
            return expected;
        };
        Do(screen);
        Do(tab);
        EXPECT_EQ(Rows(), rowsAt(1));
        Do("Upgrade");
        EXPECT_EQ(Rows(), rowsAt(2));
        // The price of a step is kept with the level it starts from, so the cost of reaching level
        // 3 is read from level 2.
        EXPECT_THAT(Texts(), IsSupersetOf({std::string("Upgrade to lvl3:"), ShownNumber(valueAt(2, "upgradeCost"))}));
        CloseLayer();
    }
}

TEST_F(HeroScreens, HintsGoOnceTheyAreFollowed) {
    using enum GLOBAL_LEARNING_STATE;
    const struct {
        GLOBAL_LEARNING_STATE lesson;
        const char *screen, *control, *hint;
    } rows[] = {
        {LOCATIONS_WAIT_FOR_CHOOSE_SKILL, "SurvivorsBtn", "Basic", "Tap to see"},  // the one that is chosen already
        {LOCATIONS_WAIT_FOR_UPGRADE_FIRST_HERO, "SurvivorsBtn", "Upgrade", "Tap to upgrade"},
        {LOCATIONS_WAIT_FOR_UPGRADE_FIRST_DEPLOYABLE, "SupportItemsBtn", "Upgrade", "Tap to upgrade"},
        {LOCATIONS_WAIT_FOR_TAP_TO_BUY_EQUIP, "EquipmentBtn", "Dynamite", "Tap to buy"},
    };
    // The coin is for the row that upgrades a hero. The row before it only chooses a skill and
    // leaves the coin unspent.
    Hero("Ziro").xpCoinNum = 1;
    Save().deployablesData->GetDeployableByName("Barricade")->saveable.status = UnitStatus::UNLOCKED;
    Arrive();
    for (const auto& [lesson, screen, control, hint] : rows) {
        // Lessons are reopened one at a time, just before their screen opens. The others still
        // count as learned, so no other hint gets in the way.
        Save().globalLearningData->GetPhase(lesson)->hasLearned = false;
        Do(screen);
        EXPECT_THAT(Texts(), Contains(hint)) << screen;
        Do(control);
        EXPECT_THAT(Texts(), testing::Not(Contains(hint))) << screen;
        CloseLayer();
    }
}

TEST_F(HeroScreens, EverySkillOfEveryHeroFitsOnItsTopLevel) {
    for (const Shared<Survivor>& hero : Save().survivorsData->heroes) {
        SurvivorSaveableMetaData& progress = hero->saveables;
        progress.status = UnitStatus::UNLOCKED;
        // At level 10 the sheet is expected to show "Max" and to refuse any further upgrade.
        progress.baseWeaponLvl = progress.special1WeaponLvl = progress.special2WeaponLvl = 10;
        progress.heroLvl = 30;
    }
    Open("SurvivorsBtn");
    for (const Shared<Survivor>& hero : Save().survivorsData->heroes) {
        SCOPED_TRACE(hero->heroData->name);
        Do("Roster/" + hero->heroData->name);
        // The offer is missing for heroes who are in the squad already. Taking the others puts
        // them in front, so the skills are also checked for them as members.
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
    // Hiring costs 30, so 65 would pay for it twice. The second tap is therefore not refused for
    // want of diesel, and a final 35 instead of 5 shows that only one was paid for.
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
    // The point is remembered because the button may no longer be reachable after the first tap.
    // The second press is sent to the same place one frame later.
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
    // One star short of what the rung asks for is the highest count at which Collect must still be
    // refused. Further down the count is raised to exactly the requirement.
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
    // Collect leads to another screen instead of unlocking him on the spot. The heroes' layer has
    // to be gone, with the map active under the reward layer, so that closing the latter leaves a
    // usable map.
    EXPECT_TRUE(Shell().starRewardLayerGO && !Shell().heroesLayerGO);
    EXPECT_TRUE(Shell().mapGO->IsActive());
    CloseLayer();
    EXPECT_TRUE(CanTap("SurvivorsBtn"));
}

TEST_F(HeroScreens, TheGarageSellsLevelsOfThreeTracksAndRefundsThem) {
    Open("GarageBtn");
    Save().busShieldStoreData->Add(Content::Find<BusShieldData>("bus/Plywood"));  // stored with the bus
    const auto controls = Shell().garageLayerGO->Get<LocationStage::LocationUILayerControl>();
    // With nullptr no button is excepted, so even Upgrade is blocked.
    controls->SetAllButtonsInactiveExceptForThis(nullptr);
    EXPECT_FALSE(CanTap("Upgrade"));
    controls->SetAllButtonsActive();
    // Turning the buttons back on must not bring up Reset while the tracks are still at their
    // first level.
    EXPECT_FALSE(CanTap("Reset"));
    // The bus tab is open at first, so the bus gets two upgrades and reaches level 3. The other
    // two tracks get one each and reach level 2.
    for (const char* control : {"Upgrade", "Upgrade", "Rira", "Upgrade", "Morale", "Upgrade"}) {
        Do(control);
        ExpectAllIsStored();
        // Comparing with a std::string compares the characters. Two plain const char pointers
        // would be compared by address.
        if (control != std::string("Upgrade")) Look(control);
    }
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

    // Too little for the first level of the bus, so the tap on Upgrade must change nothing.
    Cash() = 59;
    for (const char* control : {"GarageBtn", "Upgrade"}) Do(control);
    EXPECT_EQ(Save().busData->saveables.busLvl, 1);
}

TEST_F(HeroScreens, ShieldsAreMountedSwappedAndTakenOff) {
    // Plywood is added twice, so the menu has to show one item with a quantity of 2 instead of two
    // items.
    for (const char* shield : {"bus/Plywood", "bus/Plywood", "bus/VaultDoor", "bus/SnowPlough", "bus/Mudguard"})
        Save().busShieldStoreData->Add(Content::Find<BusShieldData>(shield));
    // Searches the screen again on each call, because the menu is opened for a different place
    // each time and its items may have changed since the last pick.
    const auto offered = [] {
        return Find("Screen")->GetAllInChildren<LocationStage::Garage::ShieldSubMenuItem>(true);
    };
    const auto pick = [&](int item) {
        Tap(offered()[item]->object);
        Play(0.5f);
    };
    Open("GarageBtn");
    Do("Shields/Window2");
    EXPECT_FALSE(CanTap("MenuItem")) << "the first level opens one window";
    Do("Shields/Window1");
    Picture("ShieldMenu");
    EXPECT_EQ(offered()[0]->quantityText->text, "2");
    pick(0);
    EXPECT_TRUE(IsAchieved("Dangerous safari"));
    Do("Shields/FrontWheel");
    pick(0);
    EXPECT_THAT(Texts(), Contains("570"));
    // Window1 already carries a shield, so this pick swaps it for another. The total of 260 below
    // counts two places, this window and the front wheel.
    Do("Shields/Window1");
    pick(1);
    Look("Garage");
    EXPECT_EQ(Save().busShieldStoreData->GetShields(), 260);
    Do("FrontWheel/Clear");
    Do("Shields/RearWheel");
    pick(0);
    EXPECT_TRUE(CanTap("RearWheel/Clear"));
    for (const char* control : {"Upgrade", "Upgrade", "Shields/Window2"}) Do(control);  // it opens with the third level
    pick(0);
    StartAgain();
    // Three shields are left on the bus: on Window1, the rear wheel and Window2. The cleared front
    // wheel adds nothing.
    EXPECT_EQ(Save().busShieldStoreData->GetShields(), 150 + 100 + 60);
}

TEST_F(HeroScreens, AGarageZombiePaysOnce) {
    Arrive();
    // Both values are set before the garage opens, so that it finds them. The id counts from 0, so
    // 2 stands for the object named Zombie3.
    Shell().isGarageZombieAppear = true;
    Shell().garageZombieID = 2;
    Do("GarageBtn");
    Look("Zombie");
    Tap("Zombie3");
    const int paid = Cash();
    // The payment is not a fixed sum, so it is checked against a range from 1 to 5. The exact cash
    // is kept for the second tap, which may not add to it.
    EXPECT_THAT(paid - 1000, testing::AllOf(testing::Ge(1), testing::Le(5)));
    ExpectAllIsStored();
    Tap("Zombie3");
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
    Do("Buy");
    ExpectAllIsStored();
    for (const char* control : {"Upgrade", "Equip"}) Do(control);
    Look("Equipping");
    // While a slot is still to be chosen, the screen cannot be closed, so equipping cannot be left
    // half done.
    EXPECT_FALSE(CanTap("CloseButton"));
    Do("Slot1");
    ExpectAllIsStored();
    EXPECT_TRUE(IsAchieved("The great strategist"));
    // Choosing the Barricade first moves the sheet away from the Nitrogen Tank, so its name can
    // only be back because the slot was tapped.
    for (const char* control : {"List/Barricade", "Slot1"}) Do(control);
    EXPECT_THAT(Texts(), Contains("Nitrogen Tank")) << "the slot shows what it has now";
    CloseLayer();

    Do("EquipmentBtn");
    const auto slot = [](const char* name) {
        return Camera::Main()->WorldToScreen(SceneObject::FindByName(name)->Position());
    };
    Drag("Dynamite", slot("Slot2"));
    // The slot holds the Dynamite by now, so the armour must be turned away. The list of packed
    // items after the restart contains the Dynamite alone.
    Drag("Tin Armour", slot("Slot2"));  // taken
    Look("Backpack");
    const int before = Cash();
    Do("Dynamite");
    Do("Buy");
    Picture("PowerUp");
    EXPECT_EQ(Cash(), before - 45);
    ExpectAllIsStored();

    StartAgain();
    EXPECT_EQ(Save().deployablesData->GetDeployableByName("Nitrogen Tank")->saveable.lvl, 2);
    std::vector<std::string> packed;
    for (const auto& item : Save().powerUpInventoryData->inventory)
        if (item->saveables.location == PowerUpLocation::TEAM_BACKPACK) packed.push_back(item->powerUpData->name);
    EXPECT_THAT(packed, ElementsAre("Dynamite"));

    Enter("campaign/HotSituation");
    player.WaitForControl();
    // The outpost has to be complete before anything can be built at it, so the hero works on it
    // until that objective is met.
    player.WorkOn("Ziro", Find("Outpost"), [] { return IsComplete("BuildOutpost"); });
    player.Build(Find("Outpost"), "Nitrogen Tank", {-6.5f, -2.6f});
    EXPECT_TRUE(SceneObject::FindByName("NitrogenTank"));
    player.ChoosePowerUp("Dynamite");
    player.SetDown({-8.5f, -2});
    Play(0.5f);
    // Entry 5 of the inventory is the Dynamite. One is left after one was bought and one was used
    // in the battle.
    EXPECT_EQ(Save().powerUpInventoryData->inventory[5]->saveables.volumen, 1);
}

TEST_F(HeroScreens, ASlotShowsItsSupportItemAndAResetRefundsItsLevels) {
    Save().playerData->saveables.dieselNum = 500;
    const auto level = [] { return Save().deployablesData->GetDeployableByName("Turret")->saveable.lvl; };
    Open("SupportItemsBtn");
    // Slot3 holds the Turret. Tapping it moves the sheet from the Barricade to the Turret, so both
    // upgrades go there and raise it from level 1 to 3.
    for (const char* control : {"List/Barricade", "Slot3", "Upgrade", "Upgrade"}) Do(control);
    // Stops the test here if the upgrades failed, since the refund below would then have nothing
    // to give back.
    ASSERT_EQ(level(), 3);
    const int left = Cash();
    Do("Reset");
    Picture("Support reset");
    Do("Yes");
    EXPECT_FALSE(CanTap("Reset"));
    StartAgain();
    EXPECT_EQ(level(), 1);
    // Only part of the price comes back: more cash than before the reset, but less than the 1000
    // from before the upgrades.
    EXPECT_THAT(Cash(), testing::AllOf(testing::Gt(left), testing::Lt(1000)));
}

TEST_F(HeroScreens, TheBackpackIsFoundAsItWasLeftAndItsWindowsClose) {
    Open("EquipmentBtn");
    const auto place = [](const char* name) {
        return Camera::Main()->WorldToScreen(SceneObject::FindByName(name)->Position());
    };
    const Vector2 shelf = place("Dynamite");
    Drag("Dynamite", place("Slot2"));
    CloseLayer();
    Do("EquipmentBtn");
    Play(0.5f);
    // Positions are compared on the screen with a tolerance of 5, because the card need not come
    // to rest on exactly the same point.
    EXPECT_LT(Distance(place("Dynamite"), place("Slot2")), 5);
    // Another card's place is no slot, so the Dynamite leaves the backpack and goes back to its
    // own shelf.
    Drag("Dynamite", place("Tin Armour"));
    EXPECT_LT(Distance(place("Dynamite"), shelf), 5) << "where it stood at first";
    Do("Dynamite");
    Save().powerUpInventoryData->inventory[5]->saveables.volumen = 7;  // from the shop above it
    Frames();
    // With the item's window open, the count is expected in two texts, and both must follow a
    // change made outside this screen.
    EXPECT_THAT(Texts(), Contains("x7").Times(2));
    const Ref<SceneObject> screen = Shell().underCurrencyMenuLayerTr;
    const Vector2 rest = screen->Position();
    Shell().equipsLayerGO->GetInChildren<LocationStage::ClosingWindow>()->Shake();
    Frames();
    // The position is cut down to two dimensions to match the one remembered before the shake.
    EXPECT_NE(Vector2(screen->Position()), rest);
    for (const char* control : {"DetailWindow/CloseButton", "HelpButton"}) Do(control);
    Picture("Backpack help");
    ExpectScreenFits(SceneObject::FindByName("Help"));
    Do("Help/CloseButton");
    EXPECT_TRUE(CanTap("Dynamite"));
}

TEST_F(HeroScreens, TheBackpacksLessonEndsWithTheFirstPackedCard) {
    constexpr auto dragging = GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_DRAG_EQUIP;
    // Leaves the dragging lesson as the only one not yet learned, so the screen starts with it and
    // no other lesson interferes.
    for (const auto& phase : Save().globalLearningData->saveables.learningPhases)
        phase->hasLearned = phase->learningState != dragging;
    Open("EquipmentBtn");
    Play(1);
    Look("BackpackLesson");
    EXPECT_TRUE(SceneObject::FindByName("Coach"));
    Drag("Strong Coffee", Camera::Main()->WorldToScreen(SceneObject::FindByName("Slot1")->Position()));
    EXPECT_TRUE(Save().globalLearningData->HasLearned(dragging));
    // Both coaching objects must be gone, not merely the lesson marked as learned. The tappable
    // garage button further down shows that the map is free again as well.
    EXPECT_FALSE(SceneObject::FindByName("Coach") || SceneObject::FindByName("BackpackCoach"));
    CloseLayer();
    EXPECT_TRUE(CanTap("GarageBtn"));
}

}  // namespace
