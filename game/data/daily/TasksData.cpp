/*
 * Draws three tasks for each local day out of a fixed pool, and finds those of today's tasks that
 * an event in the game advances. GetTasksOfToday is the way in: on a new day it has ResetTasks
 * replace the list, using Candidates to keep to tasks that the player's heroes, enemies, items and
 * power-ups allow. Today's records hold progress and an ID, while the description of the task
 * stays in the pool, so each lookup joins the two by ID. The record check at the end holds the
 * pool to the rules that the draw relies on.
 */
#include "game/data/daily/TasksData.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/RecordCheck.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/daily/DailyCycle.h"
#include "game/data/daily/RandomChoice.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/DamageType.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/WeaponData.h"

#include <algorithm>
#include <set>

namespace GVLEngine::Data {

namespace {

constexpr int tasksOfADay = 3;
constexpr int daysOfWeeklyReward = 7;

using TaskPool = std::vector<Shared<GVLTask>>;

// The tasks of one type that the player can do with what the player has.
class Candidates {
public:
    // Fills the list at once. Types that depend on what the player owns or has met go through
    // their own filter; the others take every task of the type.
    Candidates(const TasksData& data, GVLTaskType type) : data(data), type(type) {
        switch (type) {
            case GVLTaskType::KILL: AddKills([](const GVLTask&) { return true; }); break;
            case GVLTaskType::KILL_WITH_HERO: AddKillsWithHeroes(); break;
            case GVLTaskType::DEAL_DAMAGE_TYPE: AddDamageTypes(); break;
            case GVLTaskType::USE_POWERUP: AddPowerUps(); break;
            case GVLTaskType::USE_SUPPORT_ITEM: AddSupportItems(); break;
            default: Add([](const GVLTask&) { return true; });
        }
    }
    TaskPool tasks;

private:
    template <class Fits>
    void Add(Fits fits) {
        // Several passes can reach the same task, for instance when two entries share a name. It
        // is kept once, so that it doesn't get a double chance in the draw.
        for (const Shared<GVLTask>& task : data.tasks)
            if (task && task->taskType == type && fits(*task) && !Contains(tasks, task)) tasks.push_back(task);
    }

    // Takes the tasks that accept any enemy, then those that name an enemy already discovered. The
    // actor test applies to both, so a caller narrows the kills to one hero without repeating the
    // enemy rules.
    template <class IsOfActor>
    void AddKills(IsOfActor isOfActor) {
        Add([&](const GVLTask& task) { return isOfActor(task) && task.zombieName.empty(); });
        for (const auto& entry : data.enemyCollectionData->saveables.enemyCollection)
            if (entry && entry->hasDiscovered && entry->enemyData)
                Add([&](const GVLTask& task) { return isOfActor(task) && task.zombieName == entry->enemyData->name; });
    }

    // Runs the kill rules once for each hero that isn't locked. A task whose hero is still locked
    // is never a candidate, even if its enemy is known.
    void AddKillsWithHeroes() {
        for (const auto& hero : data.survivorsData->heroes)
            if (hero && hero->heroData && hero->saveables.status != UnitStatus::LOCKED)
                AddKills([&](const GVLTask& task) { return task.actorHeroName == hero->heroData->name; });
    }

    // A damage type counts when a hero or a deployable can deal it. The loop goes by number up to
    // ULTIMATE, so that value must stay the last one.
    void AddDamageTypes() {
        for (int i = 0; i <= static_cast<int>(DamageType::ULTIMATE); ++i) {
            const auto damageType = static_cast<DamageType>(i);
            if (data.survivorsData->AreThereHeroWithDamageType(damageType) ||
                data.supportItemsData->AreThereDeployableWithDamageType(damageType))
                Add([&](const GVLTask& task) { return task.damageType == damageType; });
        }
    }

    // At least one piece must be in stock; a power-up that is known but used up gives no task.
    void AddPowerUps() {
        for (const auto& entry : data.powerUpInventoryData->inventory)
            if (entry && entry->powerUpData && entry->saveables.volumen >= 1)
                Add([&](const GVLTask& task) { return task.actorPowerUpName == entry->powerUpData->name; });
    }

    void AddSupportItems() {
        for (const auto& item : data.supportItemsData->deployables)
            if (item && item->saveable.status != UnitStatus::LOCKED)
                Add([&](const GVLTask& task) { return task.actorSupportItemName == item->name; });
    }

    const TasksData& data;
    const GVLTaskType type;
};

// Takes it out of its list, so that it can't be drawn again.
Shared<GVLTask> GetRandomTask(TaskPool& possibleTasks, TaskPool& fallbackTasks) {
    // The fallback list is used only when the type has no candidate. The caller keeps that list
    // for the whole draw, so three types without candidates get three different fallback tasks.
    TaskPool& list = possibleTasks.empty() ? fallbackTasks : possibleTasks;
    const Shared<GVLTask> task = GetRandomElement(list);
    // The task is held by its own pointer here, so it outlives its removal from the list.
    std::erase(list, task);
    return task;
}

// Returns today's records whose pool task has the type and passes the test, in the order of the
// day. The records are shared with tasksOfToday, so progress written to a result is progress of
// the day's task. Completed and claimed ones are included; the caller must look at those flags.
template <class Fits>
TaskList TasksOfToday(const TasksData& data, GVLTaskType type, Fits fits) {
    TaskList found;
    // Before the first draw there is no list, and the answer is empty rather than a new draw.
    if (!data.tasksOfToday) return found;
    for (const Shared<TaskSaveableMetaData>& record : *data.tasksOfToday)
        if (HasAny(data.tasks, [&](const GVLTask& task) {
                return task.saveables.ID == record->ID && task.taskType == type && fits(task);
            }))
            found.push_back(record);
    return found;
}

void LogDay(const char* name, int day) { Log::Message(fmt::format("{}: {}", name, day)); }

}  // namespace

ENUM(GVLTaskType, TUTORIAL_KILL, TUTORIAL_WITH_HERO, TUTORIAL_COMPLETE, KILL, KILL_WITH_HERO, DEAL_DAMAGE_TYPE,
     USE_POWERUP, USE_SUPPORT_ITEM, COMPLETE, COMPLETE_WITHOUT_SUPPORT_ITEM, COMPLETE_WITH_3STARS)
ENUM(GVLHeroWeaponType, ANY, BASE, SPECIAL1, SPECIAL2)

FIELDS(TaskSaveableMetaData, ID, pieces, isCompleted, isClaimed)
FIELDS(GVLTask, taskType, actorHeroName, taskHeroWeaponType, actorPowerUpName, actorSupportItemName, zombieName,
       damageType, description, maxPieces, rewardType, rewardValue, saveables)
FIELDS(TasksData, enemyCollectionData, survivorsData, powerUpInventoryData, supportItemsData, tasks,
       currentTasksStartedAtDayOfYear, tasksOfToday, weeklyRewardProgress, dailyDieselBonus)

Shared<GVLTask> TasksData::GetTask(int ID) const {
    return FindFirst(tasks, [&](const GVLTask& task) { return task.saveables.ID == ID; });
}

TaskList& TasksData::GetTasksOfToday() {
    Log::Message("GetTasksOfToday()");
    LogDay("dayOfYear", DailyCycle::Today());
    // Logged before Refresh, which overwrites the noted day.
    LogDay("currentTasksStartedAtDayOfYear", currentTasksStartedAtDayOfYear);
    if (DailyCycle::Refresh(currentTasksStartedAtDayOfYear, tasksOfToday.has_value(), [this] { ResetTasks(); })) {
        // A full week starts over only when the next day comes, so a progress of 7 stays readable
        // for the rest of the day on which it was reached.
        if (weeklyRewardProgress == daysOfWeeklyReward) weeklyRewardProgress = 0;
        TrySave(&SaveManagerLink::SaveTasksOfTodayToFirestore);
    }
    return *tasksOfToday;
}

// Replaces the whole list, with progress back at 0, but leaves the noted day and the save to the
// caller.
void TasksData::ResetTasks() {
    tasksOfToday.emplace();
    const auto add = [this](int id) {
        tasksOfToday->push_back(New<TaskSaveableMetaData>());
        tasksOfToday->back()->ID = id;
    };
    const Ref<GlobalLearningData> learning = DataManager::SharedInstance->GlobalLearningData();
    // When LearnOnce says true, the day gets the IDs 0, 1 and 2 in this order, without chance or
    // filter. The record check makes sure that these are the tutorials.
    if (learning->LearnOnce(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_FIRST_DAILY_TASKS_GENERATED)) {
        for (int id = 0; id < tasksOfADay; ++id) add(id);
        return;
    }

    // The minimum keeps the end of the range inside a pool of fewer than three tasks.
    TaskPool fallbackTasks(tasks.begin(), tasks.begin() + std::min<std::ptrdiff_t>(tasksOfADay, std::ssize(tasks)));
    using enum GVLTaskType;
    // The tutorial types are left out, so a fallback task can't also turn up as a candidate of a
    // drawn type.
    std::vector<GVLTaskType> types = {KILL, KILL_WITH_HERO, DEAL_DAMAGE_TYPE, USE_POWERUP, USE_SUPPORT_ITEM,
                                      COMPLETE, COMPLETE_WITHOUT_SUPPORT_ITEM, COMPLETE_WITH_3STARS};
    // Cutting the shuffled list to three leaves three different types out of eight, so no two
    // tasks of a day share a type, apart from fallbacks.
    ShuffleList(types).resize(tasksOfADay);
    for (const GVLTaskType type : types) {
        TaskPool possibleTasks = Candidates(*this, type).tasks;
        add(GetRandomTask(possibleTasks, fallbackTasks)->saveables.ID);
    }
}

bool TasksData::TryCheckIfNextDayCame() const {
    LogDay("currentTasksStartedAtDayOfYear", currentTasksStartedAtDayOfYear);
    LogDay("dayOfYear", DailyCycle::Today());
    return DailyCycle::Today() == currentTasksStartedAtDayOfYear;
}

double TasksData::TryGetCurrentTasksRemainingTime() const { return DailyCycle::SecondsLeftToday(); }

TaskList TasksData::GetTodaysTaskOfType(GVLTaskType type) const {
    return TasksOfToday(*this, type, [](const GVLTask&) { return true; });
}

// An empty enemy name in the task accepts every enemy and ANY accepts every weapon, but the hero
// name must be equal. A task without a hero is therefore found only with an empty actorHeroName. A
// task for BASE is found for BASE, not for SPECIAL1.
TaskList TasksData::GetTodaysTaskOfKillType(GVLTaskType type, const std::string& zombieName,
                                            const std::string& actorHeroName, GVLHeroWeaponType weaponType) const {
    return TasksOfToday(*this, type, [&](const GVLTask& task) {
        return (task.zombieName.empty() || task.zombieName == zombieName) && task.actorHeroName == actorHeroName &&
               (task.taskHeroWeaponType == GVLHeroWeaponType::ANY || task.taskHeroWeaponType == weaponType);
    });
}

// The type must match exactly; there is no value that stands for all damage.
TaskList TasksData::GetTodaysTaskOfDealDamageType(GVLTaskType type, DamageType damageType) const {
    return TasksOfToday(*this, type, [&](const GVLTask& task) { return task.damageType == damageType; });
}

TaskList TasksData::GetTodaysTaskOfUsePowerUpType(GVLTaskType type, const std::string& actorPowerUpName) const {
    return TasksOfToday(*this, type, [&](const GVLTask& task) { return task.actorPowerUpName == actorPowerUpName; });
}

TaskList TasksData::GetTodaysTaskOfUseSupportItemType(GVLTaskType type, const std::string& actorSupportItemName) const {
    return TasksOfToday(*this, type,
                        [&](const GVLTask& task) { return task.actorSupportItemName == actorSupportItemName; });
}

// Judges by the support items listed as used at the moment of the call: a task is left out when
// the item it names is among them.
TaskList TasksData::GetTodaysTaskOfCompleteWithoutSupportItemType(GVLTaskType type) const {
    const Ref<SupportItemsData> slots = DataManager::SharedInstance->SupportItemsData();
    return TasksOfToday(*this, type, [&](const GVLTask& task) {
        return !Contains(slots->saveable.usedSupportItems, task.actorSupportItemName);
    });
}

namespace {

// The names by which a task is advanced must be known, or it can never be completed.
void CheckNames(const TasksData& data, const GVLTask& task, const std::string& entry, const RecordProblems& problems) {
    // An empty name passes, since such a task doesn't ask for that kind of actor or target.
    const auto check = [&](const std::string& name, bool isKnown) {
        problems.Unless(name.empty() || isKnown, entry, "there is no \"" + name + '"');
    };
    check(task.actorHeroName, data.survivorsData->GetHeroDataByName(task.actorHeroName) != nullptr);
    check(task.zombieName, data.enemyCollectionData->GetEnemyEntryByName(task.zombieName) != nullptr);
    check(task.actorSupportItemName, data.supportItemsData->GetDeployableByName(task.actorSupportItemName) != nullptr);
    check(task.actorPowerUpName, HasAny(data.powerUpInventoryData->inventory, [&](const auto& item) {
              return item.powerUpData && item.powerUpData->name == task.actorPowerUpName;
          }));
}

// A kill by an after-effect names no weapon.
void CheckWeapon(const TasksData& data, const GVLTask& task, const std::string& entry, const RecordProblems& problems) {
    const Ref<HeroData> hero = data.survivorsData->GetHeroDataByName(task.actorHeroName);
    // An unknown hero is already reported by CheckNames, and ANY leaves the player a free choice
    // of weapon.
    if (!hero || task.taskHeroWeaponType == GVLHeroWeaponType::ANY) return;
    const Ref<WeaponData> weapon = task.taskHeroWeaponType == GVLHeroWeaponType::BASE       ? hero->baseWeapon
                                   : task.taskHeroWeaponType == GVLHeroWeaponType::SPECIAL1 ? hero->special1Weapon
                                                                                            : hero->special2Weapon;
    const auto hurts = [](const WeaponParameter& row) { return row.damageValue > 0; };
    // One row without damage is enough for a report: damage values of 5, 0 and 8 fail. A weapon
    // without rows passes, as all_of is true for an empty list.
    if (weapon && !std::ranges::all_of(weapon->parameters, hurts))
        problems.Add(entry, "can't be done: " + weapon->name + " deals no direct damage");
}

const RecordCheck<TasksData> pool([](const TasksData& data, const RecordProblems& problems) {
    const bool isLinked =
        data.enemyCollectionData && data.survivorsData && data.powerUpInventoryData && data.supportItemsData;
    problems.Unless(isLinked, "(top)", "must refer to the player's four collections");
    problems.Unless(data.tasks.size() >= tasksOfADay, "tasks", "must have 3 entries for the first day");
    std::set<int> known;
    for (std::size_t i = 0; i < data.tasks.size(); ++i) {
        const GVLTask& task = *data.tasks[i];
        const std::string entry = RecordProblems::At("tasks", i);
        const int id = task.saveables.ID;
        // ResetTasks hands out the first three by the numbers 0 to 2, so index and ID must agree
        // here. The comparison with KILL works because the tutorial types come before it in the
        // enumeration.
        if (i < tasksOfADay) {
            problems.Unless(task.taskType < GVLTaskType::KILL, entry, "must be a tutorial");
            problems.Unless(id == static_cast<int>(i), entry, fmt::format("must have the ID {}", i));
        }
        // The insertion both notes the ID and tells whether it was new: with 0, 1, 2, 2 the fourth
        // entry is reported. Lookups go by ID, so a second task with the same one would be mixed
        // up with the first.
        problems.Unless(known.insert(id).second, entry, fmt::format("has the ID {} of another one", id));
        // The checks below read the collections, so they can't run without all four.
        if (!isLinked) continue;
        CheckNames(data, task, entry, problems);
        CheckWeapon(data, task, entry, problems);
    }
});

}  // namespace

}  // namespace GVLEngine::Data
