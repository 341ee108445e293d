/*
 * Sends lists of document writes to the current store and reads documents back, logging the
 * outcomes. Perform tells a refusal, after which it sends the writes singly, from other failures,
 * after which it hands the rest back in their late form. PerformAsOne commits once and reports
 * success or failure, and the two reads let the store's exceptions through to the caller.
 */
#include "game/save/documents/DocumentWrite.h"

#include "engine/core/Log.h"

namespace GVLEngine::SaveGame {

using services::Document;
using services::DocumentStore;

namespace {

services::DocumentChange ChangeOf(const DocumentWrite& write) {
    return {write.collection.Document(write.id), write.fields, write.way};
}

Task<> Commit(const DocumentWrites& writes) {
    std::vector<services::DocumentChange> changes;
    for (const DocumentWrite& write : writes) changes.push_back(ChangeOf(write));
    return DocumentStore::Current().Commit(std::move(changes));
}

void LogWritten() { Log::Message("Succesfully added data to firestore."); }
void LogRead(const Document& document) { Log::Message("Document data for " + document.Id() + " document:"); }

}  // namespace

void DocumentWrite::MakeLate() {
    if (!lateFields.IsNull()) fields = lateFields;
}

// With three writes of which the second is refused, the store sees four commits: all three, then
// the first, the second and the third alone. The result has succeeded false and left empty, since
// a refused write is dropped, not kept. An empty list commits nothing and counts as success.
Task<WriteResult> Perform(DocumentWrites writes) {
    WriteResult result;
    std::ptrdiff_t together = std::ssize(writes);
    for (auto write = writes.begin(); write != writes.end() && result.left.empty();) {
        try {
            co_await Commit({write, write + together});
            LogWritten();
            write += together;
        } catch (const std::exception& error) {
            const bool isRefused = dynamic_cast<const services::RefusedRequest*>(&error);
            // The exchange lets this retry happen once: together is 1 from then on, so the next
            // refusal concerns a single write, which is logged and skipped.
            if (isRefused && std::exchange(together, 1) > 1) continue;
            Log::Error("Firestore failed. " + write->collection.Text() + "/" + write->id + ": " + error.what());
            result.succeeded = false;
            result.problem = error.what();
            if (isRefused) ++write;
            else result.left.assign(write, writes.end());
        }
    }
    for (DocumentWrite& write : result.left) write.MakeLate();
    co_return result;
}

Task<bool> PerformAsOne(DocumentWrites writes) {
    try {
        co_await Commit(writes);
    } catch (const std::exception& error) {
        Log::Error(std::string("Firestore failed. ") + error.what());
        co_return false;
    }
    LogWritten();
    co_return true;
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
