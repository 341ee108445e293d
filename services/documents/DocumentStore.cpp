/*
 * Builds checked paths, reads stored fields into described records and hands out the store that
 * the game uses. Names pass through `Checked` before they enter a path, so a "/" in a path can
 * only be a separator. `Current` makes a local store on first use unless `Use` has set another,
 * and the writes of a single document all end in the virtual `Commit`.
 */
#include "services/documents/DocumentStore.h"

#include "engine/content/Content.h"
#include "engine/core/Runtime.h"
#include "engine/data/Type.h"
#include "services/documents/LocalDocumentStore.h"

namespace services {

using engine::Task;
using engine::Value;

namespace {

constexpr const char* published = "published.json";
const engine::ContentCheck publishedCanBeRead(
    [](std::vector<std::string>& problems) { engine::Content::Data(published, problems); });

const std::string& Checked(const std::string& name) {
    if (name.empty()) throw RefusedRequest("the name of a document or collection is empty");
    if (name.find('/') != std::string::npos) throw RefusedRequest("\"" + name + "\" can't name a document: it has a /");
    return name;
}

void DropNulls(const engine::Type& type, Value& fields);

// True when the value itself is a null in place of a map or list.
bool DropNulls(const engine::FieldType& type, Value& value) {
    const engine::FieldType* element = type.ElementType();
    // A null in a list of maps or lists is dropped and the rest close up. In a list of plain
    // values it stays, since for those the inner call returns false.
    if (auto* list = value.As<Value::List>(); list && element) {
        Value::List kept;
        for (Value& entry : *list)
            if (!DropNulls(*element, entry)) kept.push_back(std::move(entry));
        *list = std::move(kept);
    }
    if (type.StructType()) DropNulls(*type.StructType(), value);
    return value.IsNull() && (element || type.StructType());
}

void DropNulls(const engine::Type& type, Value& fields) {
    auto* map = fields.As<Value::Map>();
    if (!map) return;
    for (const engine::Field& field : type.fields)
        if (const auto entry = map->find(field.name); entry != map->end() && DropNulls(*field.type, entry->second))
            map->erase(entry);
}

// Empty until the first `Current` or `Use`.
struct StoreOfTheGame : engine::RuntimePart {
    std::unique_ptr<DocumentStore> store;
};

}  // namespace

CollectionPath::CollectionPath(const std::string& name) : text(Checked(name)) {}
DocumentPath CollectionPath::Document(const std::string& id) const { return {*this, Checked(id)}; }

CollectionPath DocumentPath::Collection(const std::string& name) const {
    CollectionPath collection(name);
    // Set past the constructor, which would refuse the slashes: "users/ID" and "SaveGame" give
    // "users/ID/SaveGame". The line above has checked the name alone.
    collection.text = Text() + "/" + name;
    return collection;
}

void Document::Read(const engine::Type& type, void* record) const {
    engine::Reading reading(path.Text());
    // A copy, because `DropNulls` changes what it is given and the document must keep its fields.
    Value present = fields;
    DropNulls(type, present);
    type.Read(record, present, reading);
    if (!reading.errors.empty()) throw DocumentError(reading.errors.front());
}

DocumentStore& DocumentStore::Current() {
    auto& store = engine::Runtime::Current().Part<StoreOfTheGame>().store;
    if (!store) {
        auto local = std::make_unique<LocalDocumentStore>(LocalDocumentStore::FileOfTheGame());
        // Published before it is kept: if the content throws, no store without it stays behind,
        // and the next call tries again.
        local->Publish(engine::Content::Data(published));
        store = std::move(local);
    }
    return *store;
}

// The former store is destroyed here, so a reference from `Current` must not be used after this
// call. After a null, the next `Current` makes the local store again.
void DocumentStore::Use(std::unique_ptr<DocumentStore> store) {
    engine::Runtime::Current().Part<StoreOfTheGame>().store = std::move(store);
}

Task<> DocumentStore::Set(DocumentPath path, Value fields) { return Commit({{std::move(path), std::move(fields)}}); }
Task<> DocumentStore::Update(DocumentPath path, Value fields) {
    return Commit({{std::move(path), std::move(fields), DocumentChange::UPDATE}});
}
Task<> DocumentStore::Delete(DocumentPath path) { return Commit({{std::move(path), {}, DocumentChange::DELETE}}); }

}  // namespace services
