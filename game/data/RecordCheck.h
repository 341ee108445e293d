#pragma once
#include "engine/content/Content.h"
#include "game/data/Common.h"
#include "game/data/LevelTable.h"

#include <string>
#include <vector>

namespace GVLEngine::Data {

// Takes what is wrong with one authored record, as "records/bus/Bus: parameters[3]: has no price".
class RecordProblems {
public:
    RecordProblems(const std::string& record, std::vector<std::string>& lines) : record(record), lines(lines) {}

    void Add(const std::string& entry, const std::string& text) const;
    void Unless(bool isRight, const std::string& entry, const std::string& text) const {
        if (!isRight) Add(entry, text);
    }
    // There are levels, and each has a price.
    template <class Row>
    void CheckLevels(const LevelTable<Row>& rows) const {
        Unless(!rows.empty(), "parameters", "has no level");
        for (std::size_t i = 0; i < rows.size(); ++i)
            Unless(rows[i].upgradeCost > 0, At("parameters", i), "has no price");
    }
    static std::string At(const char* list, std::size_t index);  // "parameters[3]"

private:
    const std::string& record;
    std::vector<std::string>& lines;
};

// A check of every authored record of a class, made as a static object beside the record's fields:
//     const RecordCheck<BusData> busLevels([](const BusData& bus, const RecordProblems& problems) { ... });
template <class T>
struct RecordCheck : engine::ContentCheck {
    template <class Check>
    explicit RecordCheck(Check check)
        : ContentCheck([check](std::vector<std::string>& lines) {
              for (const Ref<T>& record : engine::Content::All<T>()) {
                  const RecordProblems problems(record->recordName, lines);
                  try {
                      check(*record, problems);
                  } catch (const engine::AbsentReference& absent) {
                      problems.Add("(top)", std::string("can't be checked: ") + absent.what());
                  }
              }
          }) {}
};

}  // namespace GVLEngine::Data
