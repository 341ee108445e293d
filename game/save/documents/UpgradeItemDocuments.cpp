/*
 * Stores upgrade items as one flat document each and reads them back, drawing them anew when they
 * are of an old version. The write functions only build writes for the caller to perform.
 * ReadItems loads the collection by createDate and sends each document through ItemIn or, for an
 * old version, through Renewed, which stores its result before the next item is read.
 */
#include "game/save/documents/UpgradeItemDocuments.h"

#include "engine/core/Log.h"
#include "game/data/economy/CompensationRewardData.h"
#include "game/data/items/UpgradeItemFirestore.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/ExternalLoader.h"
#include "game/save/documents/StoredRecord.h"

namespace GVLEngine::SaveGame {

using namespace Data;
using engine::Value;
using services::Document;

namespace {

constexpr const char* itemsPath = "UpgradeItemsData/UpgradeItems";

// Of these, items are drawn anew.
constexpr const char* firstVersion = "0.0.1";  // who wears an item stood in a document of its own
constexpr const char* secondVersion = "0.0.2";
constexpr const char* thirdVersion = "0.0.3";

DocumentWrite WriteTo(const GameSaveManager& save, const UpgradeItem& item, Value fields, DocumentWrite::Way way) {
    return {save.SaveGameCollection(itemsPath), item.UID, std::move(fields), way};
}

}  // namespace

// The item and its changeables go into one flat object. The changeables are copied second, so they
// win where both have a field of the same name and type.
Value FieldsOfItem(const UpgradeItem& item) {
    UpgradeItemFirestore stored;
    CopyFields(item, stored);
    CopyFields(item.changeables, stored);
    return services::FieldsOf(stored);
}

Shared<UpgradeItem> ItemIn(const Document& document, std::string UID) {
    const auto stored = document.As<UpgradeItemFirestore>();
    const auto item = New<UpgradeItem>();
    CopyFields(stored, *item);
    CopyFields(stored, item->changeables);
    // Set last, so that the given UID replaces whatever the document's own fields brought along.
    item->UID = std::move(UID);
    return item;
}

DocumentWrite WriteItem(const GameSaveManager& save, const UpgradeItem& item) {
    Value fields = FieldsOfItem(item);
    // A full write gives the item a new createDate from the server, and ReadItems sorts by it. Use
    // the update functions for changes that must not move an item in that order.
    fields.At("createDate") = Value::Map{{"myTimestamp", services::ServerTime()}};
    return WriteTo(save, item, std::move(fields), DocumentWrite::SET);
}

DocumentWrites WriteItems(GameSaveManager& save) {
    DocumentWrites writes;
    for (const Shared<UpgradeItem>& item : save.upgradeItemsData->saveable.upgradeItems)
        writes.push_back(WriteItem(save, *item));
    return writes;
}

// Sends the modifiers and five more fields that are picked from the whole item. The createDate is
// not among them, so the item keeps its place in the list.
DocumentWrite UpdateItemValues(const GameSaveManager& save, const UpgradeItem& item) {
    Value fields = services::FieldsOf<UpgradeItemModifiers>(item);
    const Value whole = FieldsOfItem(item);
    for (const char* name : {"synergyType", "itemType", "tier", "lvlCurrent", "currentPoints"})
        fields.At(name) = whole[name];
    return WriteTo(save, item, std::move(fields), DocumentWrite::UPDATE);
}

DocumentWrite UpdateItemChangeables(const GameSaveManager& save, const UpgradeItem& item) {
    return WriteTo(save, item, services::FieldsOf(item.changeables), DocumentWrite::UPDATE);
}

DocumentWrite DeleteItem(const GameSaveManager& save, const UpgradeItem& item) {
    return WriteTo(save, item, {}, DocumentWrite::DELETE);
}

// ---- reading

namespace {

// Empty unless the player's items are of a version whose items are drawn anew.
std::string VersionToLeave(const GameSaveManager& save) {
    // Two things must hold: the version is one of the three above, and the latest version data has
    // a newer one. For any other version the result is empty and the items are read as they are.
    const std::string& version = save.saveSystemVersionData.upgradeItemsDataVersion;
    const bool isOld = version == firstVersion || version == secondVersion || version == thirdVersion;
    return isOld && HasNewVersion(version, save.latestVersionData.upgradeItemsDataVersion) ? version : "";
}

// The document is taken by value, as this is suspended while it reads and writes. The new item is
// returned even when storing it failed, so the player has it in this session.
Task<Shared<UpgradeItem>> Renewed(GameSaveManager& save, Document document, std::string version) {
    if (version == thirdVersion) Log::Message("saveSystemVersionData.upgradeItemsDataVersion = " + version);
    Shared<UpgradeItem> item = ItemIn(document, document.Id());
    std::optional<Document> changeables;
    if (version == firstVersion) {
        changeables = co_await ReadDocument(document.path.Collection("ChangeablesData").Document("Changeables"));
        if (!changeables->exists) changeables.reset();
    }
    if (changeables) {
        // Cleared first, so that fields the separate document's class lacks don't keep values from
        // the item's document. When that document doesn't exist, the changeables from ItemIn stay.
        item->changeables = {};
        CopyFields(changeables->As<UpgradeItemChangeablesFirestore>(), item->changeables);
    }
    item = save.upgradeItemsData->ReRollItemAndResetItsLvl(item);

    // The old document goes only when the new one is safe.
    const bool isStored = co_await save.Write([&save, item] { return DocumentWrites{WriteItem(save, *item)}; });
    if (isStored && changeables)
        co_await save.Write([old = changeables->path] {
            return DocumentWrites{{old.Parent(), old.Id(), {}, DocumentWrite::DELETE}};
        });
    co_return item;
}

}  // namespace

Task<> ReadItems(GameSaveManager& save, float barStart, float barEnd) {
    if (save.HasOwner()) {
        const std::vector<Document> documents =
            co_await ReadDocuments({.collection = save.SaveGameCollection(itemsPath), .orderField = "createDate"});
        const std::string oldVersion = VersionToLeave(save);
        // The compensation is given once for the whole collection, not for each item.
        if (!oldVersion.empty()) {
            save.compensationRewardData->moneyNum += 500;
            save.compensationRewardData->rerollPointNum += 12;
        }
        // Items are handled one after the other, and each is awaited before the next, so the list
        // keeps the order of createDate. They are appended to what the list already holds.
        for (std::size_t i = 0; i < documents.size(); ++i) {
            const Document& document = documents[i];
            if (oldVersion != firstVersion) Log::Message("ReCreate started");
            save.upgradeItemsData->saveable.upgradeItems.push_back(
                oldVersion.empty() ? ItemIn(document, document.Id()) : co_await Renewed(save, document, oldVersion));
            // The bar moves by equal shares and reaches barEnd with the last item. From 0.2 to 0.6
            // with four documents, the second one sets 0.2 + 0.4 * 2 / 4 = 0.4. Without documents
            // the loop doesn't run, so there is no division by zero.
            if (const auto overlay = Utils::ExternalLoader::SharedInstance)
                overlay->SetStatusValue(barStart + (barEnd - barStart) * static_cast<float>(i + 1) /
                                                       static_cast<float>(documents.size()));
        }
    }
    co_await NextFrame();
}

}  // namespace GVLEngine::SaveGame
