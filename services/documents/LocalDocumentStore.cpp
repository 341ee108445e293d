/*
 * Answers requests from one file together with what the operator publishes. On the calling side,
 * writes are checked and stamped and reads note the time; `Do` then hands a job to the worker, the
 * only place where the `DocumentFile` is used. Reads go through the `Publication`, which joins its
 * own documents with those of the file, and `Find` filters, sorts and cuts that list in memory by
 * the order of values defined here. A job holds its own request, time and publication, so later
 * calls on the store don't alter it.
 */
#include "services/documents/LocalDocumentStore.h"

#include "engine/core/App.h"
#include "engine/core/Time.h"
#include "services/documents/DocumentFile.h"
#include "services/documents/Publication.h"

#include <algorithm>

namespace services {

using engine::DateTime;
using engine::Task;
using engine::Value;

namespace {

// ---- the order of values: by kind, numbers as one kind; maps by their keys and values

int KindOf(const Value& value) {
    // Whole numbers and doubles share a kind, so 2 equals 2.0 and comes before 2.5.
    if (value.As<std::int64_t>() || value.As<double>()) return 2;
    if (value.As<bool>()) return 1;
    if (value.As<DateTime>()) return 3;
    if (value.As<std::string>()) return 4;
    if (value.As<Value::List>()) return 5;
    return value.As<Value::Map>() ? 6 : 0;
}

std::weak_ordering Compare(const Value& a, const Value& b);

std::weak_ordering CompareNumbers(const Value& a, const Value& b) {
    // As a double, 9007199254740993 would turn into 9007199254740992 and the two would count as
    // equal. A wider long double keeps them apart.
    const auto exact = [](const Value& value) -> long double {
        const std::int64_t* whole = value.As<std::int64_t>();
        return whole ? static_cast<long double>(*whole) : value.Number();
    };
    const long double first = exact(a), second = exact(b);
    if (first < second) return std::weak_ordering::less;
    if (first > second) return std::weak_ordering::greater;
    // Reached when the numbers are equal or one is NaN. If just the first is NaN, this compares
    // false with true and gives less; two NaNs are equivalent. Sorting needs such a consistent
    // order.
    return std::isnan(second) <=> std::isnan(first);  // what is no number comes before all numbers
}

std::weak_ordering Compare(const Value& a, const Value& b) {
    // Past this line both values are of the same kind, which the dereferences below rely on.
    if (const auto kinds = KindOf(a) <=> KindOf(b); kinds != 0) return kinds;
    switch (KindOf(a)) {
        case 1: return *a.As<bool>() <=> *b.As<bool>();
        case 2: return CompareNumbers(a, b);
        case 3: return *a.As<DateTime>() <=> *b.As<DateTime>();
        case 4: return *a.As<std::string>() <=> *b.As<std::string>();
        case 5: {
            const auto &first = *a.As<Value::List>(), &second = *b.As<Value::List>();
            // The first differing entry decides, else the length: [1, 2] comes before [1, 2, 0],
            // and that before [1, 3].
            return std::lexicographical_compare_three_way(first.begin(), first.end(), second.begin(), second.end(),
                                                          Compare);
        }
        case 6: {
            const auto &first = *a.As<Value::Map>(), &second = *b.As<Value::Map>();
            return std::lexicographical_compare_three_way(
                first.begin(), first.end(), second.begin(), second.end(), [](const auto& one, const auto& other) {
                    // The key counts before the value: {a: 1} comes before {a: 2}, and that before
                    // {b: 0}.
                    const std::weak_ordering keys = one.first <=> other.first;
                    return keys != 0 ? keys : Compare(one.second, other.second);
                });
        }
        default: return std::weak_ordering::equivalent;
    }
}

const Value* FieldOf(const Document& document, const std::string& name) {
    // The fields must be a map. A null pointer means that the field is missing, unlike a field
    // that holds a null.
    const auto& map = *document.fields.As<Value::Map>();
    const auto entry = map.find(name);
    return entry == map.end() ? nullptr : &entry->second;
}

bool Passes(const Document& document, const Query& query) {
    if (!query.orderField.empty() && !FieldOf(document, query.orderField)) return false;
    if (query.filterField.empty()) return true;
    const Value* value = FieldOf(document, query.filterField);
    // Values of another kind never match: a filter for less than 5 leaves out texts and nulls,
    // though nulls come before numbers when sorting.
    if (!value || KindOf(*value) != KindOf(query.filterValue)) return false;
    const std::weak_ordering order = Compare(*value, query.filterValue);
    switch (query.comparison) {
        case Comparison::Before: return order < 0;
        case Comparison::After: return order > 0;
        default: return order == 0;
    }
}

std::vector<Document> Select(std::vector<Document> documents, const Query& query) {
    // Has to come before the sort, which dereferences the order field of every document left.
    std::erase_if(documents, [&](const Document& document) { return !Passes(document, query); });
    std::sort(documents.begin(), documents.end(), [&](const Document& a, const Document& b) {
        if (!query.orderField.empty()) {
            const auto order = Compare(*FieldOf(a, query.orderField), *FieldOf(b, query.orderField));
            if (order != 0) return query.descending ? order > 0 : order < 0;
        }
        // Ties go by ascending id even when the order is descending, so the result doesn't depend
        // on how the documents came in.
        return a.Id() < b.Id();
    });
    if (query.limit > 0 && documents.size() > static_cast<std::size_t>(query.limit))
        documents.erase(documents.begin() + query.limit, documents.end());
    return documents;
}

}  // namespace

// Markers are ordinary maps, recognised by equality. A document can't store a map with just this
// content as data, since a write would replace it.
Value ServerTime() { return Value::Map{{"$serverTime", true}}; }
Value RemovedField() { return Value::Map{{"$removed", true}}; }

std::string LocalDocumentStore::FileOfTheGame() { return engine::App::UserFolder() + "/documents.db"; }

// Starts with an empty publication, so the pointer is valid even if `Publish` is never called.
LocalDocumentStore::LocalDocumentStore(std::string path)
    : file(std::make_unique<DocumentFile>(std::move(path))), published(std::make_shared<Publication>()) {}
LocalDocumentStore::~LocalDocumentStore() = default;

void LocalDocumentStore::Publish(Value collections) {
    // A new object instead of a change to the old one, which requests already under way may still
    // be reading on the worker.
    published = std::make_shared<Publication>(std::move(collections));
}

template <class T>
Task<T> LocalDocumentStore::Do(std::function<T(DocumentFile&)> job) {
    // Reachability is noted when the request is made, not when it runs. The plain pointer to the
    // file holds because `worker` is the last member and so is destroyed first, while the file
    // still exists.
    return worker.Do<T>([job = std::move(job), file = file.get(), isReachable = isReachable] {
        if (!isReachable) throw DocumentError("the document store can't be reached");
        return job(*file);
    });
}

Task<Document> LocalDocumentStore::Get(DocumentPath path) {
    // The time is taken now, so a request that waits for the worker still sees the week in which
    // it was asked.
    return Do<Document>([path, published = published, now = engine::Time::UtcNow()](DocumentFile& file) {
        return published->Get(path, now, file);
    });
}

Task<std::vector<Document>> LocalDocumentStore::Find(Query query) {
    return Do<std::vector<Document>>([query, published = published, now = engine::Time::UtcNow()](DocumentFile& file) {
        return Select(published->GetAll(query.collection, now, file), query);
    });
}

Task<> LocalDocumentStore::Commit(std::vector<DocumentChange> changes) {
    try {
        for (DocumentChange& change : changes) Prepare(change);
    } catch (const RefusedRequest& refusal) {
        // Thrown from a job, so that a refusal reaches the caller through the task like any other
        // failure. Nothing is written, even if earlier changes were already prepared.
        return Do<void>([refusal](DocumentFile&) { throw refusal; });
    }
    return Do<void>([changes = std::move(changes)](DocumentFile& file) { file.Commit(changes); });
}

void LocalDocumentStore::Prepare(DocumentChange& change) {
    if (published->BelongsToOperator(change.path.Parent()))
        throw RefusedRequest(change.path.Text() + " belongs to the operator");
    if (change.way == DocumentChange::DELETE) return;
    if (!change.fields.As<Value::Map>())
        throw RefusedRequest("a document is a map of fields, but was to be " + std::string(change.fields.KindName()));
    // The time is taken once for each change, so all markers within one document get the same
    // time, while two documents of one commit get different ones.
    ReplaceWithin(change.fields, [marker = ServerTime(), now = TimeOfWrite()](Value& value) {
        if (value == marker) value = now;
    });
}

// Later than the write before, though a set clock stands still within a frame. A clock that was set back is followed.
DateTime LocalDocumentStore::TimeOfWrite() {
    constexpr double longestRunAhead = 1;
    const DateTime now = engine::Time::UtcNow();
    // With the clock standing at 1000 microseconds, three writes get 1000, 1001 and 1002. If the
    // clock is a second or more behind the latest write, it counts as set back and its own time is
    // used.
    const bool runsAhead = latestWrite && now <= latestWrite && latestWrite.SecondsSince(now) < longestRunAhead;
    return latestWrite = runsAhead ? DateTime{latestWrite.microseconds + 1} : now;
}

}  // namespace services
