#pragma once
#include "services/documents/DocumentStore.h"

#include <set>

struct sqlite3;

namespace services {

// The database file behind the local document store. It is opened and checked whole by the first request; any failure
// closes it again without a change to what it held, and the next request starts anew. From the first request to the end
// of this object nobody else can use the file.
class DocumentFile {
public:
    explicit DocumentFile(std::string path) : path(std::move(path)) {}
    ~DocumentFile();
    DocumentFile(const DocumentFile&) = delete;

    Document Get(const DocumentPath& document);
    std::vector<Document> GetAll(const CollectionPath& collection);
    // Whether or not these exist themselves.
    std::set<std::string> IdsWithDocumentsBelow(const CollectionPath& collection);
    void Commit(const std::vector<DocumentChange>& changes);

private:
    class Statement;
    template <class Work>
    auto Try(Work work);
    void Lock();
    void Open();
    void Create();
    void Verify();
    void Close();
    void Run(const char* sql);
    std::string Answer(const char* sql);
    void Apply(const DocumentChange& change);

    const std::string path;
    sqlite3* database = nullptr;
    int lock = -1;  // a file descriptor
};

}  // namespace services
