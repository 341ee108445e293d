#pragma once
#include "engine/core/waiting/Task.h"
#include "engine/data/Described.h"
#include "engine/data/Value.h"

#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {
class Type;
}

namespace services {

class DocumentError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// What would fail as well at any later time: a wrong request, not a store out of reach.
class RefusedRequest : public DocumentError {
public:
    using DocumentError::DocumentError;
};

class DocumentPath;

// Names and ids are opaque keys. An empty one, or one with a "/" in it, gives a `RefusedRequest`.
class CollectionPath {
public:
    explicit CollectionPath(const std::string& name);
    DocumentPath Document(const std::string& id) const;
    const std::string& Text() const { return text; }
    bool operator==(const CollectionPath&) const = default;

private:
    friend class DocumentPath;
    std::string text;  // "users/ID/SaveGame"
};

class DocumentPath {
public:
    CollectionPath Collection(const std::string& name) const;
    const CollectionPath& Parent() const { return parent; }
    const std::string& Id() const { return id; }
    std::string Text() const { return parent.text + "/" + id; }

private:
    friend class CollectionPath;
    DocumentPath(CollectionPath parent, std::string id) : parent(std::move(parent)), id(std::move(id)) {}
    CollectionPath parent;
    std::string id;
};

struct Document {
    DocumentPath path;
    bool exists = false;
    engine::Value fields;  // a map

    const std::string& Id() const { return path.Id(); }
    // Reads the fields into a described record. What the document lacks keeps its value in the record; a null in place
    // of a map or list is lacking too. A value of the wrong kind throws, and the record stays as it was.
    template <class T>
    void ReadInto(T& record) const {
        T read = record;
        Read(engine::DescriptionOf<T>(), &read);
        record = std::move(read);
    }
    template <class T>
    T As() const {
        T record;
        ReadInto(record);
        return record;
    }

private:
    void Read(const engine::Type& type, void* record) const;
};

// The fields of a described record, as a document stores them: dates as times, enumerations as numbers.
template <class T>
engine::Value FieldsOf(const T& record) {
    return engine::DescriptionOf<T>().Write(&record);
}

// Values with a meaning for writes.
engine::Value ServerTime();    // the time of the write, no two writes the same; also inside nested maps
engine::Value RemovedField();  // in an update: this field goes

struct DocumentChange {
    enum Way {
        SET,     // replaces all fields
        UPDATE,  // these fields only; the document must exist
        DELETE,
    };

    DocumentPath path;
    engine::Value fields = {};
    Way way = SET;
};

enum class Comparison { Before, Equal, After };

// Documents without the field of the filter or of the order are left out. Ties, and those without an order, come by id.
struct Query {
    CollectionPath collection;
    std::string filterField = "";  // empty: all documents
    Comparison comparison = Comparison::Equal;
    engine::Value filterValue = {};
    std::string orderField = "";
    bool descending = false;
    int limit = 0;  // 0: no limit
};

// Documents in collections; a document can have collections of its own. Answers come in a later frame. A store that
// can't be reached or read fails every request: it never answers that a document does not exist.
//     const DocumentPath player = CollectionPath("users").Document(userId);
//     co_await store.Set(player, FieldsOf(twin));  // throws when it failed
//     if (const Document stored = co_await store.Get(player); stored.exists) stored.ReadInto(twin);
class DocumentStore {
public:
    virtual ~DocumentStore() = default;

    // The running game's; without another one, a file in the user's folder.
    static DocumentStore& Current();
    static void Use(std::unique_ptr<DocumentStore> store);

    virtual engine::Task<Document> Get(DocumentPath path) = 0;
    virtual engine::Task<std::vector<Document>> Find(Query query) = 0;
    // All of them or none. A finished write is on disk. Writes leave the collections below a document alone.
    virtual engine::Task<> Commit(std::vector<DocumentChange> changes) = 0;

    engine::Task<> Set(DocumentPath path, engine::Value fields);
    engine::Task<> Update(DocumentPath path, engine::Value fields);
    engine::Task<> Delete(DocumentPath path);
};

}  // namespace services
