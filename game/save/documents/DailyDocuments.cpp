/*
 * Turns the day's tasks, shop offers and cinema offers into documents and back. Each kind has one
 * document with its numbers and, below it, a collection with one document per entry; a DailyList
 * describes this for both directions. The Write functions touch no store but return the writes for
 * the caller to perform. The Read functions fill the manager's records and append to the lists, so
 * these have to be reset before a load. Shop and cinema make new offers instead of reading them
 * when their data has a new version.
 */
#include "game/save/documents/DailyDocuments.h"

#include "engine/core/Log.h"
#include "game/data/Find.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/documents/StoredRecord.h"
#include "game/save/documents/UpgradeItemDocuments.h"

namespace GVLEngine::SaveGame {

using namespace Data;
using engine::Value;
using services::Document;

namespace {

// Points into the live record, so WriteDay reads the current numbers through it and ReadDay sets
// them. It must not outlive that record.
struct DailyList {
    const char* document;
    const char* collection;  // below it
    const char* entryName;  // before the place in the list, from 1
    std::vector<std::pair<const char*, int*>> numbers;  // fields of the document
};

DailyList TasksList(TasksData& tasks) {
    return {"TasksData", "TasksOfToday", "Task_Nr",
            {{"currentTasksStartedAtDayOfYear", &tasks.currentTasksStartedAtDayOfYear},
             {"weeklyRewardProgress", &tasks.weeklyRewardProgress}}};
}
DailyList ShopList(ShopData& shop) {
    return {"ShopData", "DailyOffersOfToday", "DailyOffer_Nr",
            {{"currentDailyOfferStartedAtDayOfYear", &shop.currentDailyOfferStartedAtDayOfYear}}};
}
DailyList CinemaList(CinemaData& cinema) {
    return {"CinemaData", "CinemaOffersOfToday", "CinemaOffer_Nr",
            {{"currentCinemaOfferStartedAtDayOfYear", &cinema.currentCinemaOfferStartedAtDayOfYear}}};
}

// For the tasks this gives TasksData/TasksOfToday below the player's own collection.
services::CollectionPath CollectionOf(const GameSaveManager& save, const DailyList& list) {
    return save.SaveGameCollection(std::string(list.document) + "/" + list.collection);
}

DocumentWrite WriteDay(const GameSaveManager& save, const DailyList& list) {
    Value::Map fields;
    for (const auto& [name, number] : list.numbers) fields[name] = *number;
    return {save.SaveGameCollection(), list.document, std::move(fields)};
}

// Places count from 0 in memory and from 1 in the store: index 0 of the tasks becomes Task_Nr1.
DocumentWrite WriteEntry(const GameSaveManager& save, const DailyList& list, std::size_t index, Value fields) {
    return {CollectionOf(save, list), list.entryName + std::to_string(index + 1), std::move(fields)};
}

// Takes only whole numbers.
Task<> ReadDay(GameSaveManager& save, DailyList list) {
    // The list is a parameter by value, so it lives through this wait. A number for which no
    // integer is found keeps the value it had before.
    const Document document = co_await ReadDocument(save.SaveGameCollection().Document(list.document));
    for (const auto& [name, number] : list.numbers)
        if (const auto* stored = document.fields[name].As<std::int64_t>()) *number = static_cast<int>(*stored);
}

Task<std::vector<Document>> ReadEntries(GameSaveManager& save, DailyList list) {
    return ReadDocuments({CollectionOf(save, list)});
}

template <class List>
List EntriesOf(const std::optional<List>& list) {
    // An absent list counts as empty. The result is a copy, which the loops below keep alive while
    // they run.
    return list.value_or(List());
}
template <class List>
List& MadeList(std::optional<List>& list) {
    // Creates the list when it is absent, so that entries can be appended to the reference.
    return list ? *list : list.emplace();
}

}  // namespace

// ---- tasks

DocumentWrites WriteTasksOfToday(GameSaveManager& save) {
    const DailyList list = TasksList(*save.tasksData);
    DocumentWrites writes{WriteDay(save, list)};
    // The day's document is already in writes, so size() - 1 is the number of entries so far: 0
    // for the first task, which becomes Task_Nr1, and 1 for the second.
    for (const auto& task : EntriesOf(save.tasksData->tasksOfToday))
        writes.push_back(WriteEntry(save, list, writes.size() - 1, services::FieldsOf<TaskDataFirestore>(*task)));
    return writes;
}

Task<> ReadTasksOfToday(GameSaveManager& save) {
    // Without an owner there is nothing to read, and just the wait for the next frame remains.
    if (save.HasOwner()) {
        const DailyList list = TasksList(*save.tasksData);
        co_await ReadDay(save, list);
        for (const Document& document : co_await ReadEntries(save, list)) {
            const auto today = New<TaskSaveableMetaData>(document.As<TaskDataFirestore>());
            // A stored count of 8 becomes 5 when the task now needs 5. A task whose ID is no
            // longer known keeps its count.
            if (const Shared<GVLTask> task = save.tasksData->GetTask(today->ID))
                today->pieces = std::min(today->pieces, task->maxPieces);  // an update may have lowered the goal
            MadeList(save.tasksData->tasksOfToday).push_back(today);
        }
    }
    co_await NextFrame();
}

// ---- offers of the shop; an item on sale has a document of its own below its offer's

namespace {

// Decided by the package that the offer names. An offer whose package can't be found counts as
// selling no item.
bool SellsItem(const ShopData& shop, const DailyOffer& offer) {
    const Shared<DailyOfferPackage> package = FindFirst(
        shop.dailyOfferPackages, [&](const auto& candidate) { return candidate.ID == offer.saveables.dailyOfferID; });
    return package && package->dailyOfferType == DailyOfferType::UPGRADE_ITEM;
}

// The item of the first offer lies at DailyOffer_Nr1/UpgradeItem/UpgradeItem.
services::DocumentPath ItemOf(const services::DocumentPath& offer) {
    return offer.Collection("UpgradeItem").Document("UpgradeItem");
}

DocumentWrite WriteOfferedItem(const services::DocumentPath& path, const UpgradeItem& item) {
    // Starts from the fields of an owned item, then clears the two that have no meaning while it
    // is on sale.
    Value fields = FieldsOfItem(item);
    fields.At("currentPoints") = 0;
    fields.At("createDate") = nullptr;
    return {path.Parent(), path.Id(), std::move(fields)};
}

// It has no identifier in the store, but needs one as soon as it is bought.
Shared<UpgradeItem> OfferedItem(const Document& document) {
    const Shared<UpgradeItem> item = ItemIn(document, "");
    item->changeables.ownerHeroName.clear();
    item->changeables.isNew = true;
    item->changeables.isMarked = false;
    // The new identifier also matters for saving: WriteShopDailyOffers leaves out an item whose
    // UID is empty.
    UpgradeItemsData::AssignNewUID(*item);
    return item;
}

// Its item is lost: another package takes its place. The first offer is the free one.
void Replace(const ShopData& shop, std::size_t index, DailyOffer& offer) {
    // Index 0 gets the first free package, indexes 1 to 3 the first that isn't free. Later places,
    // or a search without a result, leave the offer as it is.
    if (index > 3) return;
    const auto package =
        FindFirst(shop.dailyOfferPackages, [&](const auto& candidate) { return candidate.isFree == (index == 0); });
    if (package) offer.saveables.dailyOfferID = package->ID;
}

}  // namespace

DocumentWrites WriteShopDailyOffers(GameSaveManager& save) {
    ShopData& shop = *save.shopData;
    const DailyList list = ShopList(shop);
    DocumentWrites writes{WriteDay(save, list)};
    // Counted apart, because each offer adds two writes: a delete and the entry, or the entry and
    // its item. The size of the list would skip numbers.
    std::size_t index = 0;
    for (const Shared<DailyOffer>& offer : EntriesOf(shop.dailyOffersOfToday)) {
        DailyOfferFirestore stored;
        CopyFields(offer->saveables, stored);
        const DocumentWrite entry = WriteEntry(save, list, index++, services::FieldsOf(stored));
        const services::DocumentPath itemPath = ItemOf(entry.collection.Document(entry.id));
        const Shared<UpgradeItem>& item = offer->saveables.upgradeItem;
        // Needs all three: an item, its identifier, and a package that sells items. An item left
        // over in an offer of another type is thus not stored.
        const bool hasItem = item && !item->UID.empty() && SellsItem(shop, *offer);
        // An earlier offer's item goes first: wherever the save is broken off, it is not on sale again.
        if (!hasItem) writes.push_back({itemPath.Parent(), itemPath.Id(), {}, DocumentWrite::DELETE});
        writes.push_back(entry);
        // Follows its offer, so that a stored item has an offer to belong to. Should an offer be
        // stored without its item, ReadShopDailyOffers replaces the package.
        if (hasItem) writes.push_back(WriteOfferedItem(itemPath, *item));
    }
    return writes;
}

Task<> ReadShopDailyOffers(GameSaveManager& save) {
    if (save.HasOwner()) {
        ShopData& shop = *save.shopData;
        const DailyList list = ShopList(shop);
        co_await ReadDay(save, list);
        Log::Message("Start loading daily offers");
        // With a new version of the item data the stored offers aren't read at all, since their
        // items were made from the old data.
        if (HasNewVersion(save.saveSystemVersionData.upgradeItemsDataVersion,
                          save.latestVersionData.upgradeItemsDataVersion)) {
            // Has to come after ReadDay, which would bring the stored day back.
            shop.currentDailyOfferStartedAtDayOfYear = 0;  // else there would be none until tomorrow
            shop.RecreateDailyOffersOfToday();  // saved after the loading, as all is
        } else {
            const std::vector<Document> documents = co_await ReadEntries(save, list);
            // Goes by index because Replace has to know which place the offer holds.
            for (std::size_t i = 0; i < documents.size(); ++i) {
                const auto offer = New<DailyOffer>();
                CopyFields(documents[i].As<DailyOfferFirestore>(), offer->saveables);
                Log::Message("dailyOffer: " + engine::DescriptionOf<DailyOffer>().name);
                if (SellsItem(shop, *offer)) {
                    Log::Message("It's an upgrade item");
                    const Document item = co_await ReadDocument(ItemOf(documents[i].path));
                    // A lost item costs the offer its package but not its place: it is still added
                    // to the list below.
                    if (item.exists) offer->saveables.upgradeItem = OfferedItem(item);
                    else Replace(shop, i, *offer);
                }
                MadeList(shop.dailyOffersOfToday).push_back(offer);
            }
        }
    }
    co_await NextFrame();
}

// ---- offers of the cinema

DocumentWrites WriteCinemaOffers(GameSaveManager& save) {
    const DailyList list = CinemaList(*save.cinemaData);
    DocumentWrites writes{WriteDay(save, list)};
    // Numbers the entries as WriteTasksOfToday does, by the writes made so far.
    for (const Shared<CinemaOffer>& offer : EntriesOf(save.cinemaData->cinemaOffersOfToday))
        writes.push_back(
            WriteEntry(save, list, writes.size() - 1, services::FieldsOf<CinemaOfferFirestore>(offer->saveables)));
    return writes;
}

// Reads the day first, then takes the stored offers or makes new ones, and at the end sees to it
// that there are enough.
Task<> ReadCinemaOffers(GameSaveManager& save) {
    if (save.HasOwner()) {
        CinemaData& cinema = *save.cinemaData;
        const DailyList list = CinemaList(cinema);
        co_await ReadDay(save, list);
        Log::Message("Start loading cinema offers");
        if (HasNewVersion(save.saveSystemVersionData.cinemaDataVersion, save.latestVersionData.cinemaDataVersion)) {
            cinema.RecreateCinemaOffersOfToday();
        } else {
            for (const Document& document : co_await ReadEntries(save, list)) {
                const auto offer = New<CinemaOffer>();
                offer->saveables = document.As<CinemaOfferFirestore>();
                Log::Message("cinemaOffer: " + engine::DescriptionOf<CinemaOffer>().name);
                MadeList(cinema.cinemaOffersOfToday).push_back(offer);
            }
        }
        // Also catches a store that holds no offers yet. MadeList is used because the list may
        // still be absent then.
        if (std::ssize(MadeList(cinema.cinemaOffersOfToday)) < CinemaData::offerCount) {
            // The message is Hungarian for "There are fewer than 5 offers!"
            Log::Warning("Kevesebb, mint 5 ajánlat van!");
            cinema.RecreateCinemaOffersOfToday();
        }
    }
    co_await NextFrame();
}

}  // namespace GVLEngine::SaveGame
