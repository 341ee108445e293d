/*
 * Checks authored records and collects what is wrong as lines of text. RecordProblems words the
 * findings of checks written per record class. StoredRecords works without knowing the classes: it
 * writes each record to a generic value, walks down its lists and maps, and judges fields by their
 * key alone. Its findings concern UIDs, which must be filled and unique, and saved levels, which
 * must start at 1.
 */
#include "game/data/RecordCheck.h"

#include "engine/core/Random.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/SurvivorsData.h"

#include <map>

namespace GVLEngine::Data {

// Can be const because lines is a reference: the caller's list grows, not this object.
void RecordProblems::Add(const std::string& entry, const std::string& text) const {
    lines.push_back("records/" + record + ": " + entry + ": " + text);
}

std::string RecordProblems::At(const char* list, std::size_t index) { return fmt::format("{}[{}]", list, index); }

namespace {

using engine::Value;

// Walks the records that the player changes, as they would be stored.
class StoredRecords {
public:
    explicit StoredRecords(std::vector<std::string>& problems) : problems(problems) {}

    template <class T>
    void Check() {
        // The first separator is a space, the deeper ones are dots, which gives places such as
        // "records/x: deployables[2].saveable.lvl".
        for (const Ref<T>& record : engine::Content::All<T>())
            Check(engine::DescriptionOf<T>().Write(record.Get()), "records/" + record->recordName + ":", " ");
    }

private:
    // Recurses until a value is neither list nor map; such a value has nothing below it, so the
    // walk ends there.
    void Check(const Value& value, const std::string& place, const char* separator) {
        if (const auto* list = value.As<Value::List>())
            for (std::size_t i = 0; i < list->size(); ++i) Check((*list)[i], fmt::format("{}[{}]", place, i), ".");
        if (const auto* map = value.As<Value::Map>())
            for (const auto& [key, field] : *map) CheckField(key, field, place + separator + key);
    }

    void CheckField(const std::string& key, const Value& field, const std::string& place) {
        // Both spellings are needed because a key may be just "lvl" or end in "Lvl".
        const bool isLevel = key.ends_with("lvl") || key.ends_with("Lvl");
        if (key == "UID") CheckUID(field.Text(), place);
        else if (isLevel && place.find("saveable") != std::string::npos && field.Number() != 1)
            problems.push_back(place + ": must start at 1");
        else Check(field, place, ".");
    }

    // The player's document is named after it.
    void CheckUID(const std::string& uid, const std::string& place) {
        // When the UID is known already, emplace leaves the map alone and returns the earlier
        // entry, so the message can name the first place that used it.
        const auto [known, isNew] = places.emplace(uid, place);
        // Tested before the duplicate case, so two blank UIDs are each reported as empty and not
        // as copies of each other. A UID of spaces alone counts as empty.
        if (uid.find_first_not_of(" \t\r\n") == std::string::npos)
            problems.push_back(place + ": is empty; a new one is " + Random::NewGuid());
        else if (!isNew) problems.push_back(place + ": is also that of " + known->second);
    }

    std::map<std::string, std::string> places;  // by UID
    std::vector<std::string>& problems;
};

const engine::ContentCheck storedRecords([](std::vector<std::string>& problems) {
    // One object serves all the classes below, and with it one map of UIDs, so a deployable and a
    // survivor sharing a UID are found as well. A class is covered only if it has a line here.
    StoredRecords stored(problems);
    stored.Check<AdventureData>();
    stored.Check<MissionData>();
    stored.Check<MissionRewardData>();
    stored.Check<StarRewardData>();
    stored.Check<AchievementsData>();
    stored.Check<DeployablesData>();
    stored.Check<PowerUpInventoryData>();
    stored.Check<EnemyCollectionData>();
    stored.Check<UpgradeItemsData>();
    stored.Check<SurvivorsData>();
    stored.Check<BusData>();
    stored.Check<TeamMoraleData>();
    stored.Check<MikesSkillData>();
});

}  // namespace

}  // namespace GVLEngine::Data
