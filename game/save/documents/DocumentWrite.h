#pragma once
#include "game/data/Common.h"
#include "services/documents/DocumentStore.h"

namespace GVLEngine::SaveGame {

// One change that a save makes.
struct DocumentWrite {
    using Way = services::DocumentChange::Way;
    using enum Way;

    services::CollectionPath collection;
    std::string id;
    engine::Value fields = {};
    Way way = SET;
    engine::Value lateFields = {};  // in place of `fields`, where a later write must not bring a later time

    void MakeLate();
};
using DocumentWrites = std::vector<DocumentWrite>;

struct WriteResult {
    bool succeeded = true;
    DocumentWrites left;
    std::string problem;  // the latest; it is logged too
};
// All together, so that no price is stored without what it paid for. When one is refused, they follow one after the
// other, and it keeps none of the others back. When the store is out of reach, they are left for later.
Task<WriteResult> Perform(DocumentWrites writes);
// All of them or none; a failure is logged.
Task<bool> PerformAsOne(DocumentWrites writes);

// Reads are logged too. A failed one throws.
Task<services::Document> ReadDocument(services::DocumentPath path);
Task<std::vector<services::Document>> ReadDocuments(services::Query query);

}  // namespace GVLEngine::SaveGame
