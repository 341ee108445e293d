/*
 * Joins documents that stand in for the operator and for other players with those of the file.
 * `GetAll` knows three cases: a weekly collection is computed from the time, another published one
 * is listed as it is, and any other comes from the file with samples added. `Get` takes one
 * document out of the same list when something published may bear on it, so both agree. The
 * published values are converted once, in the constructor, and only read afterwards.
 */
#include "services/documents/Publication.h"

#include "engine/core/App.h"
#include "services/documents/DocumentFile.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace services {

using engine::DateTime;
using engine::Value;

namespace {

void ReadText(Value& value) {
    const std::string* text = value.As<std::string>();
    if (!text) return;
    // Only a text that is exactly this is replaced. A date without a "Z" at its end stays a text.
    if (*text == "{version}") value = engine::App::Version();
    else if (const DateTime time = DateTime::FromText(*text); time && text->ends_with('Z')) value = time;
}

DateTime MondayOf(int week) { return DateTime::Of(1970, 1, 5).PlusDays(7.0 * week); }

// Week 0 starts on Monday, 1970-01-05. Rounding down puts the Sunday before it, at -1/7, into week
// -1, where a plain cast would give 0.
int WeekOf(DateTime time) { return static_cast<int>(std::floor(time.SecondsSince(MondayOf(0)) / (7 * 86400))); }

std::vector<Document> Weeks(const CollectionPath& collection, const Value::List& inTurn, DateTime now,
                            DocumentFile& file) {
    // A set, so a week that is both near and written to appears once, and the weeks come in
    // ascending order.
    std::set<int> weeks{WeekOf(now) - 1, WeekOf(now), WeekOf(now) + 1};
    for (const std::string& id : file.IdsWithDocumentsBelow(collection))
        if (const DateTime monday = DateTime::FromText(id)) weeks.insert(WeekOf(monday));
    std::vector<Document> documents;
    for (const int week : weeks) {
        const DateTime monday = MondayOf(week);
        // Chosen by the absolute number of the week, so a week keeps its document as time goes on:
        // with A and B, week 2 gives A and week 3 gives B. It is a copy, since the times filled in
        // below differ by week.
        Value fields = inTurn[static_cast<std::size_t>(week) % inTurn.size()];
        ReplaceWithin(fields, [&](Value& value) {
            if (!value["$daysIntoWeek"].IsNull()) value = monday.PlusDays(value["$daysIntoWeek"].Number());
        });
        // The first ten characters are the date, such as "2026-05-04". The loop over the ids above
        // turns it back into the same week.
        documents.push_back({collection.Document(monday.ToText().substr(0, 10)), true, std::move(fields)});
    }
    return documents;
}

void AddMissing(std::vector<Document>& documents, const CollectionPath& collection, const Value& byId) {
    const auto* map = byId.As<Value::Map>();
    if (!map) return;
    // A document already in the list wins over a published one with the same id, so what a player
    // wrote hides the sample.
    for (const auto& [id, fields] : *map)
        if (std::ranges::find(documents, id, &Document::Id) == documents.end())
            documents.push_back({collection.Document(id), true, fields});
}

}  // namespace

void ReplaceWithin(Value& value, const std::function<void(Value&)>& replace) {
    // Comes before the look inside, so the contents of a replacement are visited too. A `replace`
    // that puts its own trigger into the new value would never end.
    replace(value);
    if (auto* map = value.As<Value::Map>())
        for (auto& [key, entry] : *map) ReplaceWithin(entry, replace);
    else if (auto* list = value.As<Value::List>())
        for (Value& entry : *list) ReplaceWithin(entry, replace);
}

Publication::Publication(Value published) : collections(std::move(published)) { ReplaceWithin(collections, ReadText); }

bool Publication::BelongsToOperator(const CollectionPath& collection) const {
    return !collections[collection.Text()].IsNull();
}

std::vector<Document> Publication::GetAll(const CollectionPath& collection, DateTime now, DocumentFile& file) const {
    const Value& published = collections[collection.Text()];
    if (const auto* inTurn = published["$everyWeek"].As<Value::List>())
        return inTurn->empty() ? std::vector<Document>{} : Weeks(collection, *inTurn, now, file);
    std::vector<Document> documents;
    if (published.IsNull()) documents = file.GetAll(collection);
    AddMissing(documents, collection, published.IsNull() ? SamplesOf(collection) : published);
    return documents;
}

Document Publication::Get(const DocumentPath& path, DateTime now, DocumentFile& file) const {
    // With nothing published for this id, one row of the file is enough. Otherwise the whole list
    // is built, in which a written document goes before its sample.
    if (!BelongsToOperator(path.Parent()) && SamplesOf(path.Parent())[path.Id()].IsNull()) return file.Get(path);
    for (const Document& document : GetAll(path.Parent(), now, file))
        if (document.Id() == path.Id()) return document;
    return {path, false, {}};
}

const Value& Publication::SamplesOf(const CollectionPath& collection) const {
    std::string pattern = collection.Text();
    if (const std::size_t last = pattern.rfind('/'); last != std::string::npos) {
        const std::size_t id = pattern.rfind('/', last - 1) + 1;
        pattern.replace(id, last - id, "*");
    }
    return collections[pattern];
}

}  // namespace services
