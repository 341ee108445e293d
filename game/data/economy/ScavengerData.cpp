/*
 * Turns a scavenging expedition into rewards and tells the screens how it stands. The saveables
 * hold either a running expedition or what waits to be collected: CreateReward clears the first,
 * rolls the second and saves. RefreshTimer and GetState only read that state.
 */
#include "game/data/economy/ScavengerData.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"

namespace GVLEngine::Data {

namespace {

constexpr int noExploration = -1;

// The two enumerations are kept apart, so a new reward type needs a case here; without one it
// would be paid as ALU_KEY.
ScavengerCurrentRewardType WaitingTypeOf(ScavengerRewardType type) {
    switch (type) {
        case ScavengerRewardType::GOLD_KEY: return ScavengerCurrentRewardType::GOLD_KEY;
        case ScavengerRewardType::CASH: return ScavengerCurrentRewardType::CASH;
        case ScavengerRewardType::DIESEL: return ScavengerCurrentRewardType::DIESEL;
        default: return ScavengerCurrentRewardType::ALU_KEY;
    }
}

// Shifts the UTC time by the present local offset and cuts off the fraction: at two hours ahead,
// the sample below becomes "2026-05-01 14:00:00".
std::string LocalText(DateTime time) {
    const double offset = Time::LocalNow().SecondsSince(Time::UtcNow());
    std::string text = time.PlusSeconds(offset).ToText();  // "2026-05-01T12:00:00.000000Z"
    if (text.size() < 19) return "";
    text[10] = ' ';
    return text.substr(0, 19);
}

}  // namespace

ENUM(ScavengerRewardType, ALU_KEY, GOLD_KEY, CASH, DIESEL)
ENUM(ScavengerCurrentRewardType, ALU_KEY, GOLD_KEY, CASH, DIESEL)

FIELDS(ScavengerReward, type, volumenMin, volumenMax, percentage)
FIELDS(ExplorationOption, explorationID, durationInMinute, speedUpPrice, scavengerRewards)
FIELDS(ScavengerCurrentReward, type, volumen)
FIELDS(ScavengerCurrentRewards, rewards)
FIELDS(ScavengerSaveableMetaData, currentExplorationID, startDate, startDateStr, currentRewards)
FIELDS(ScavengerSaveableFirestore, currentExplorationID, startDate, currentRewards)
FIELDS(ScavengerData, explorationOptions, saveables)

void ScavengerSaveableMetaData::SetStartDate(DateTime start) {
    startDate = start;
    startDateStr = LocalText(start);
}

DateTime ScavengerSaveableMetaData::EndOf(const ExplorationOption& option) const {
    return startDate ? startDate.PlusSeconds(static_cast<double>(option.durationInMinute) * 60) : startDate;
}

void ScavengerData::CreateReward(Shared<ExplorationOption> option) {
    // Also drops rewards that were not collected yet.
    saveables = {};
    for (const ScavengerReward& reward : option->scavengerRewards) {
        // Each reward is rolled on its own, so an expedition can bring all of them or none. At
        // 0.25 a roll of 0.2 wins and 0.3 doesn't.
        if (Random::Share() > reward.percentage) continue;
        const auto won = New<ScavengerCurrentReward>();
        won->type = WaitingTypeOf(reward.type);
        // The upper bound of Int is exclusive: 2 to 5 is drawn as Int(2, 6).
        won->volumen = reward.volumenMin == reward.volumenMax
                           ? reward.volumenMin
                           : Random::Int(reward.volumenMin, reward.volumenMax + 1);
        saveables.currentRewards.rewards.push_back(won);
    }
    TrySave(&SaveManagerLink::SaveScavengeDataToFirestore);
}

std::string ScavengerData::GetState() const {
    if (saveables.currentExplorationID != noExploration) return "";
    const std::size_t waiting = saveables.currentRewards.rewards.size();
    return waiting == 0 ? "!" : std::to_string(waiting);
}

bool ScavengerData::RefreshTimer(Shared<ExplorationOption> option, Ref<SceneObject> timer,
                                 std::string& timerText) const {
    const DateTime end = DataManager::SharedInstance->ScavengerData()->saveables.EndOf(*option);
    if (!end) return false;
    const double left = end.SecondsSince(Time::UtcNow());
    timer->SetActive(left > 0);
    if (left <= 0) return false;
    const int seconds = static_cast<int>(left);
    // 3725 seconds give "1h 2m 5s".
    timerText = fmt::format("{}h {}m {}s", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
    return true;
}

}  // namespace GVLEngine::Data
