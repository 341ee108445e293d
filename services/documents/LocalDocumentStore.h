#pragma once
#include "engine/core/waiting/Worker.h"
#include "services/documents/DocumentStore.h"

namespace services {

class DocumentFile;
class Publication;

// A document store in one file on this machine. A damaged file is left untouched and fails every request that needs
// it; so does a file that another store is using.
class LocalDocumentStore final : public DocumentStore {
public:
    static std::string FileOfTheGame();  // in the user's folder

    explicit LocalDocumentStore(std::string file);
    ~LocalDocumentStore() override;  // finishes what was asked for

    // Collections that the operator fills and players only read, in the form that `Publication` describes.
    void Publish(engine::Value collections);
    // Requests fail as long as the store is unreachable.
    void SetReachable(bool on) { isReachable = on; }

    engine::Task<Document> Get(DocumentPath path) override;
    engine::Task<std::vector<Document>> Find(Query query) override;
    engine::Task<> Commit(std::vector<DocumentChange> changes) override;

private:
    template <class T>
    engine::Task<T> Do(std::function<T(DocumentFile&)> job);
    void Prepare(DocumentChange& change);
    engine::DateTime TimeOfWrite();

    std::unique_ptr<DocumentFile> file;  // only the worker uses it
    std::shared_ptr<const Publication> published;
    engine::DateTime latestWrite;
    bool isReachable = true;
    engine::Worker worker;
};

}  // namespace services
