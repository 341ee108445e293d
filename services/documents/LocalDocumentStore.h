#pragma once
#include "engine/core/waiting/Worker.h"
#include "services/documents/DocumentStore.h"

namespace services {

class DocumentFile;

// A document store in one file on this machine. A damaged file is left untouched and fails every request; so does
// a file that another store is using.
class LocalDocumentStore final : public DocumentStore {
public:
    explicit LocalDocumentStore(std::string file);
    ~LocalDocumentStore() override;  // finishes what was asked for

    // Collections that the operator fills and players only read: a map of collections, each a map of documents by id.
    // Texts such as "2026-05-01T12:00:00Z" are times there, and "{version}" is the program's version.
    void Publish(engine::Value collections);
    // Requests fail as long as the store is unreachable.
    void SetReachable(bool on) { isReachable = on; }

    engine::Task<Document> Get(DocumentPath path) override;
    engine::Task<std::vector<Document>> Find(Query query) override;
    engine::Task<> Commit(std::vector<DocumentChange> changes) override;

private:
    template <class T>
    engine::Task<T> Do(std::function<T(DocumentFile&)> job);
    const engine::Value* Published(const CollectionPath& collection) const;
    void Prepare(DocumentChange& change);
    engine::DateTime TimeOfWrite();

    std::unique_ptr<DocumentFile> file;  // only the worker uses it
    engine::Value published;
    engine::DateTime latestWrite;
    bool isReachable = true;
    engine::Worker worker;
};

}  // namespace services
