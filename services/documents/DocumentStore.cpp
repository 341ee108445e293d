#include "services/documents/DocumentStore.h"

#include "engine/content/Content.h"
#include "engine/core/App.h"
#include "engine/core/Runtime.h"
#include "engine/data/Type.h"
#include "services/documents/LocalDocumentStore.h"

namespace services {

namespace {

const std::string& Checked(const std::string& name) {
    if (name.empty()) throw RefusedRequest("the name of a document or collection is empty");
    if (name.find('/') != std::string::npos) throw RefusedRequest("\"" + name + "\" can't name a document: it has a /");
    return name;
}

struct StoreOfTheGame : engine::RuntimePart {
    std::unique_ptr<DocumentStore> store;
};

}  // namespace

CollectionPath::CollectionPath(const std::string& name) : text(Checked(name)) {}
DocumentPath CollectionPath::Document(const std::string& id) const { return {*this, Checked(id)}; }

CollectionPath DocumentPath::Collection(const std::string& name) const {
    CollectionPath collection(name);
    collection.text = Text() + "/" + name;
    return collection;
}

void Document::Read(const engine::Type& type, void* record) const {
    engine::Reading reading(path.Text());
    type.Read(record, fields, reading);
    if (!reading.errors.empty()) throw DocumentError(reading.errors.front());
}

DocumentStore& DocumentStore::Current() {
    auto& store = engine::Runtime::Current().Part<StoreOfTheGame>().store;
    if (!store) {
        auto local = std::make_unique<LocalDocumentStore>(engine::App::UserFolder() + "/documents.db");
        local->Publish(engine::Content::Data("published.json"));
        store = std::move(local);
    }
    return *store;
}

void DocumentStore::Use(std::unique_ptr<DocumentStore> store) {
    engine::Runtime::Current().Part<StoreOfTheGame>().store = std::move(store);
}

}  // namespace services
