#pragma once
#include "game/data/Common.h"
#include "services/documents/DocumentStore.h"

namespace GVLEngine::SaveGame {

// One change that a save makes.
struct DocumentWrite {
    enum Way { SET, UPDATE, DELETE };

    services::CollectionPath collection;
    std::string id;
    engine::Value fields = {};
    Way way = SET;
};
using DocumentWrites = std::vector<DocumentWrite>;

struct WriteResult {
    bool succeeded = true;
    DocumentWrites left;
};
// One after the other. A refused one is logged, and the next one follows. When the store is out of reach, the rest is
// left for later.
Task<WriteResult> Perform(DocumentWrites writes);

// Reads are logged too. A failed one throws.
Task<services::Document> ReadDocument(services::DocumentPath path);
Task<std::vector<services::Document>> ReadDocuments(services::Query query);

}  // namespace GVLEngine::SaveGame
