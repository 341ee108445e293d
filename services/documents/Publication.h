#pragma once
#include "services/documents/DocumentStore.h"

#include <functional>

namespace services {

class DocumentFile;

// Lets `replace` see, and change, a value and then all that is in it.
void ReplaceWithin(engine::Value& value, const std::function<void(engine::Value&)>& replace);

// What stands in for the operator, and for other players, on one machine: a map of collections, each a map of documents
// by id. Texts such as "2026-05-01T12:00:00Z" are times there, and "{version}" is the program's version.
//
// A collection that is {"$everyWeek": [A, B]} has one document for each week, A and B in turn, with the Monday's date
// as its id. In them {"$daysIntoWeek": 2} is that Wednesday's start, in UTC. It lists the last week, this one and the
// next, and for good each week below which somebody has written.
//
// The documents of "events/*/Players" are samples: they stand in each such collection beside those that players write.
class Publication {
public:
    explicit Publication(engine::Value collections = {});

    bool BelongsToOperator(const CollectionPath& collection) const;

    // The published ones together with those of the file.
    std::vector<Document> GetAll(const CollectionPath& collection, engine::DateTime now, DocumentFile& file) const;
    Document Get(const DocumentPath& path, engine::DateTime now, DocumentFile& file) const;

private:
    const engine::Value& SamplesOf(const CollectionPath& collection) const;

    engine::Value collections;
};

}  // namespace services
