#pragma once
#include "engine/data/Type.h"
#include "services/documents/DocumentStore.h"

#include <functional>

namespace GVLEngine::SaveGame {

// Copies each field that both classes have, by name and type.
void CopyFields(const engine::Type& fromClass, const void* from, const engine::Type& toClass, void* to);
template <class From, class To>
void CopyFields(const From& from, To& to) {
    CopyFields(engine::DescriptionOf<From>(), &from, engine::DescriptionOf<To>(), &to);
}
// A document as its class reads it, into a part of a record. A list that the document lacks stays as it is there.
void TakeFields(const services::Document& document, const engine::Type& readClass, const void* read,
                const engine::Type& partClass, void* part);

// A part of a record and the document that keeps it. Made when it is needed: it points into the record.
struct StoredRecord {
    std::string collection;  // see GameSaveManager::SaveGameCollection
    std::string id;
    std::function<engine::Value()> write;
    std::function<void(const services::Document&)> read;
    std::function<engine::Value()> writeLate = nullptr;  // see DocumentWrite::lateFields
};

// Nearly all of them: the document has the fields of `Twin`, which are fields of the part too.
template <class Twin, class Part>
StoredRecord Stored(std::string collection, std::string id, Part& part) {
    const auto write = [&part] {
        Twin twin;
        CopyFields(part, twin);
        return services::FieldsOf(twin);
    };
    const auto read = [&part](const services::Document& document) {
        const Twin twin = document.As<Twin>();
        TakeFields(document, engine::DescriptionOf<Twin>(), &twin, engine::DescriptionOf<Part>(), &part);
    };
    return {std::move(collection), std::move(id), write, read};
}

}  // namespace GVLEngine::SaveGame
