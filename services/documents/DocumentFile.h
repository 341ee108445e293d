#pragma once
#include "services/documents/DocumentStore.h"

#include <functional>

struct sqlite3;

namespace services {

// The database file behind the local document store. It is opened by the first request; any failure closes it again
// without a change to what it held, and the next request starts anew.
class DocumentFile {
public:
    explicit DocumentFile(std::string path) : path(std::move(path)) {}
    ~DocumentFile() { Close(); }
    DocumentFile(const DocumentFile&) = delete;

    Document Get(const DocumentPath& document);
    std::vector<Document> GetAll(const CollectionPath& collection);
    void Set(const DocumentPath& document, const engine::Value& fields);
    void Change(const DocumentPath& document, const std::function<void(engine::Value& fields)>& change);
    void Delete(const DocumentPath& document);

private:
    class Statement;
    template <class Work>
    auto Try(Work work);
    void Open();
    void Create();
    void Close();
    void Run(const char* sql);
    std::string Answer(const char* sql);
    void Store(const DocumentPath& document, const engine::Value& fields);

    const std::string path;
    sqlite3* database = nullptr;
};

}  // namespace services
