// What the shipped content offers a player beyond the story: the grown squad, its gear and its tasks.
#include "engine/content/Content.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/objects/base/BuildableBehaviour.h"
#include "game/battle/objects/supplies/ShieldCrateBehaviour.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/data/units/WeaponData.h"
#include "tests/kit/Map.h"
#include "tests/kit/RunningEvent.h"
#include "tests/kit/routes/AirdropRoute.h"

#include <gmock/gmock.h>

#include <set>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using Entity::Hero::HeroAIBehaviour;
using PlayState::Management::MapDataManager;
using testing::IsEmpty;

namespace {

// Each test gets a fresh player who has won the early missions and learned the lessons. The tests
// then raise levels or hand out gear directly in the records, and play missions to see the effect.
// PlayThrough comes from the inherited airdrop route.
class Veteran : public Map, protected routes::AirdropRoute {
protected:
    Veteran() {
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
        for (const char* reward : {"Turret", "Vu. Radidi"}) HaveClaimed(reward);
        HaveLearnedEverything();
        // These marks change just the loaded records. They are saved right after, because GrowTo
        // restarts the game and would otherwise lose them.
        for (const Shared<StarReward>& rung : Save().starRewardData->starRewards) rung->saveables.isCollected = true;
        Save().SaveStarRewardDataToFirestore();
    }

    // All heroes with all skills at this level, as the next start loads them.
    void GrowTo(int level) {
        for (const Shared<Survivor>& hero : Save().survivorsData->heroes)
            hero->saveables = {UnitStatus::UNLOCKED, level, level, level, level};
        // Saving has to come before the restart, which would bring back the old levels.
        Save().SaveSurvivorDataToFirestore();
        Restart();
        PlayUntilScene("LocationStage");
    }
    // When a mission is repeated, as PumpAction is in the loops below, its scene is still the
    // current one and Arrive is called first. The far end date keeps the weekly event open however
    // long a test plays.
    void SetOutFor(const std::string& mission) {
        if (Scenes::CurrentName() == Record(mission)->sceneName) Arrive();
        RunWeeklyEventUntil(DateTime::Of(2100, 1, 1));
        Enter(mission);
    }

    // Puts a copy of each task into today's list in the order of the full list, so that both share
    // an index, which TasksNotBegun relies on. Call it after GrowTo, since the restart loads the
    // records anew.
    static void TakeOnEveryTask() {
        TasksData& data = *Save().tasksData;
        data.GetTasksOfToday().clear();
        for (const Shared<GVLTask>& task : data.tasks)
            data.tasksOfToday->push_back(New<TaskSaveableMetaData>(task->saveables));
    }
    // One piece of progress is enough to count as begun. With pieces of 0, 2 and 0 in three meant
    // tasks, the first and third descriptions are returned, and a failed check prints them.
    static std::vector<std::string> TasksNotBegun(const std::function<bool(const GVLTask&)>& isMeant) {
        const TasksData& data = *Save().tasksData;
        std::vector<std::string> left;
        for (std::size_t i = 0; i < data.tasks.size(); ++i)
            if (isMeant(*data.tasks[i]) && data.tasksOfToday->at(i)->pieces == 0)
                left.push_back(data.tasks[i]->description);
        return left;
    }
};

TEST_F(Veteran, EveryHeroFightsAtItsSavedLevelAndAdvancesItsTasks) {
    GrowTo(3);
    TakeOnEveryTask();
    for (const Shared<Survivor>& hero : Save().survivorsData->heroes) {
        const std::string name = hero->heroData->name;
        // The hero fights alone, so that its tasks can advance through nobody else.
        Save().teamData->saveables.heroes = {name};
        const auto tasksLeft = [&] {
            return TasksNotBegun([&](const GVLTask& task) { return task.actorHeroName == name; });
        };
        int battles = 0;  // one may end before a special has had its target
        do {
            SetOutFor("campaign/PumpAction");
            Hurry();
            const Ref<HeroAIBehaviour> ai = Player::Hero(name)->Get<HeroAIBehaviour>();
            EXPECT_EQ(ai->staminaMax, hero->heroData->characterParameters.At(3).stamina) << name;
            // A battle lasts up to 400 looks, but is left when the hero is down to a quarter of
            // its stamina, at 50 of 200 for example, or has begun its tasks. After three battles
            // the loop gives up and the check below reports what is left.
            for (int look = 0; look < 400 && ai->stamina > ai->staminaMax / 4 && !tasksLeft().empty(); ++look) {
                if (ai->isInWorkingForAllArea) player.Send(name, {3, 1});  // who builds does not fight
                // The specials take turns: look 0 tries the first, look 1 the second. One is fired
                // only when it is ready and a zombie has been found within the range.
                const int special = 1 + look % 2;
                if (NearestZombie(ai->object->Position(), 0, 2.5f) && IsReady(name, special))
                    player.FireByTap(name, special);
                player.Wait(0.3f);
            }
        } while (!tasksLeft().empty() && ++battles < 3);
        EXPECT_THAT(tasksLeft(), IsEmpty());
    }
    // Checked once at the end, because the damage of all heroes goes into the same list.
    EXPECT_THAT(TasksNotBegun([](const GVLTask& task) { return task.taskType == GVLTaskType::DEAL_DAMAGE_TYPE; }),
                IsEmpty());
}

TEST_F(Veteran, EverySupportItemAndPowerUpCanBeUsedForItsTask) {
    using namespace Entity::Buildables;
    GrowTo(10);
    TakeOnEveryTask();
    const auto& items = Save().deployablesData->deployables;
    const auto& powerUps = Save().powerUpInventoryData->inventory;
    for (const Shared<Deployable>& item : items) item->saveable = {UnitStatus::UNLOCKED, 10};
    Save().playerData->saveables.unlockedSupportItemSlotCount = 3;

    // Each round takes three of both kinds, and the remainder wraps the shorter list. With 7 items
    // and 5 power-ups the last round starts at 6 and takes items 6, 0 and 1 and power-ups 1, 2 and
    // 3.
    for (std::size_t first = 0; first < std::max(items.size(), powerUps.size()); first += 3) {
        std::vector<std::string>& slots = Save().supportItemsData->saveable.usedSupportItems;
        std::vector<Ref<PowerUpData>> backpack;
        // Resets every power-up to a single piece outside the backpack, so that those of the round
        // before do not stay in their slots.
        for (const auto& powerUp : powerUps) powerUp->saveables = {1};
        for (int slot = 0; slot < 3; ++slot) {
            slots[slot] = items[(first + slot) % items.size()]->name;
            const auto& powerUp = powerUps[(first + slot) % powerUps.size()];
            powerUp->saveables = {1, PowerUpLocation::TEAM_BACKPACK, slot};
            backpack.push_back(powerUp->powerUpData);
        }
        SetOutFor("campaign/PumpAction");
        Hurry();
        const auto outpost = Find<BuildableBehaviour>("Outpost");
        // The outpost has to stand before the support items can be built from it, and the added
        // spirit pays for them.
        player.WorkOn("Ziro", outpost->object, [&] { return outpost->states == BUILDABLE_STATE::CONSTRUCTED; });
        PlayState::Management::GUI::PlayerInventoryManager::SharedInstance->IncreaseSpiritAmount(200);
        for (int slot = 0; slot < 3; ++slot) {
            // The three places are x = -6.5, -4.9 and -3.3, far enough apart for the items not to
            // share a spot.
            const float x = -6.5f + 1.6f * static_cast<float>(slot);
            player.Build(outpost->object, slots[slot], {x, -1.4f});
            player.WaitForControl();
            player.ChoosePowerUp(backpack[slot]->name);
            // A power-up that works by a tap on its picture is used once chosen. The others wait
            // for a place and are set down below the item.
            if (backpack[slot]->controlType != PowerUpControlType::TAP_ON_THUMB) player.SetDown({x, -3});
        }
        player.Wait(12);  // those that last count when they wear off
        Picture("Gear" + std::to_string(first));
    }
    const auto isOfUse = [](const GVLTask& task) {
        return task.taskType == GVLTaskType::USE_POWERUP || task.taskType == GVLTaskType::USE_SUPPORT_ITEM;
    };
    EXPECT_THAT(TasksNotBegun(isOfUse), IsEmpty());
}

TEST_F(Veteran, AGrownSquadWinsTheHarderAirdrops) {
    using enum MissionDifficulty;
    GrowTo(7);
    for (const MissionDifficulty difficulty : {NORMAL, HARD, NIGHTMARE}) {
        // The difficulty is set before setting out, so that the mission starts with it.
        Record("campaign/Airdrop")->selectedDifficult = difficulty;
        SetOutFor("campaign/Airdrop");
        PlayThrough();
        EXPECT_TRUE(Result().success) << static_cast<int>(difficulty);
    }
}

// A run is scored only when the squad falls.
TEST_F(Veteran, TheWeeklyMissionsOutgrowTheBestEquippedSquad) {
    for (const std::string& hero : Save().teamData->saveables.heroes) {
        // The item goes to the hero named as its owner. The assignment through the base type
        // replaces just the modifiers and keeps the owner.
        const auto item = Save().upgradeItemsData->GenerateUpgradeItem(UpgradeItemRarity::LEGENDARY, false);
        item->changeables.ownerHeroName = hero;
        // About what six pieces of the top level add up to.
        static_cast<UpgradeItemModifiers&>(*item) = {
            .flatHpMod = 350, .percentageHpMod = 1, .flatBulletDmgMod = 150, .hitResistMod = 1};
        Save().upgradeItemsData->AddToInventory(item);
    }
    GrowTo(10);
    for (const char* mission : {"campaign/PumpAction", "campaign/LongNight"}) {
        SetOutFor(mission);
        Hurry();
        // The modifier of 1 doubles the hero's own 282, and the flat 350 is added afterwards: 914
        // in all. Doubling the sum would give 1264.
        EXPECT_EQ(Player::Hero("Ziro")->Get<HeroAIBehaviour>()->staminaMax, 350 + 2 * 282);
        player.WaitUntil(MapDataManager::HasEnded, "the squad has fallen", 10 * 60);
    }
}

TEST_F(Veteran, AHerosLevelsPayForExactlyItsSkills) {
    for (const Shared<Survivor>& hero : Save().survivorsData->heroes) {
        // A weapon with 11 levels can be upgraded 10 times, and a hero's table of 11 levels has 10
        // steps that pay three coins each. Three such weapons would match it exactly, 30 to 30.
        // The signed sizes keep an empty table from wrapping round.
        std::ptrdiff_t upgrades = 0;
        for (const auto& [weapon, level] : hero->GetWeapons()) upgrades += std::ssize(weapon->parameters) - 1;
        EXPECT_EQ(3 * (std::ssize(hero->heroData->xpLevelTable) - 1), upgrades) << hero->heroData->name;
    }
}

TEST_F(Veteran, ThereIsAShieldToFindForEverySlotOfTheBus) {
    // A set, because two missions may hide the same shield, which fills just one slot. Only crates
    // found in the scene count, not what the mission's record promises, and the number must equal
    // the slots of the highest bus level.
    std::set<int> shields;
    for (const Ref<MissionData>& mission : Content::All<MissionData>()) {
        if (!mission->busShieldData) continue;
        SetOutFor(mission->recordName);
        if (Find<ShieldCrateBehaviour>("ShieldCrate")) shields.insert(mission->busShieldData->shieldID);
    }
    EXPECT_EQ(std::ssize(shields), Save().busData->parameters.back().slotNum);
}

}  // namespace
