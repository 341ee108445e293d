#include "game/save/documents/DocumentWrite.h"

#include "engine/core/Log.h"

namespace GVLEngine::SaveGame {

using services::Document;
using services::DocumentStore;

namespace {

Task<> Start(const DocumentWrite& write) {
    const services::DocumentPath path = write.collection.Document(write.id);
    switch (write.way) {
        case DocumentWrite::UPDATE: return DocumentStore::Current().Update(path, write.fields);
        case DocumentWrite::DELETE: return DocumentStore::Current().Delete(path);
        default: return DocumentStore::Current().Set(path, write.fields);
    }
}

void LogRead(const Document& document) { Log::Message("Document data for " + document.Id() + " document:"); }

}  // namespace

Task<WriteResult> Perform(DocumentWrites writes) {
    WriteResult result;
    for (auto write = writes.begin(); write != writes.end() && result.left.empty(); ++write) {
        try {
            co_await Start(*write);
            Log::Message("Succesfully added data to firestore.");
        } catch (const std::exception& error) {
            Log::Error("Firestore failed. " + write->collection.Text() + "/" + write->id + ": " + error.what());
            result.succeeded = false;
            if (!dynamic_cast<const services::RefusedRequest*>(&error)) result.left.assign(write, writes.end());
        }
    }
    co_return result;
}

Task<Document> ReadDocument(services::DocumentPath path) {
    const Document document = co_await DocumentStore::Current().Get(path);
    if (document.exists) LogRead(document);
    else Log::Message("Document " + document.Id() + " does not exist!");
    co_return document;
}

Task<std::vector<Document>> ReadDocuments(services::Query query) {
    const std::vector<Document> documents = co_await DocumentStore::Current().Find(query);
    for (const Document& document : documents) LogRead(document);
    co_return documents;
}

}  // namespace GVLEngine::SaveGame
