#pragma once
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

// One after the other. A failed one is logged, and the next one follows. Answers whether all succeeded.
engine::Task<bool> Perform(DocumentWrites writes);

// Reads are logged too. A failed one throws.
engine::Task<services::Document> ReadDocument(services::DocumentPath path);
engine::Task<std::vector<services::Document>> ReadDocuments(services::Query query);

}  // namespace GVLEngine::SaveGame
