#pragma once
#include "game/data/Common.h"
#include "game/save/documents/DocumentWrite.h"

// The equipment: a document for each item, in the order in which they were made.
namespace GVLEngine::Data {
struct UpgradeItem;
}

namespace GVLEngine::SaveGame {

class GameSaveManager;

DocumentWrites WriteItems(GameSaveManager& save);
DocumentWrite WriteItem(const GameSaveManager& save, const Data::UpgradeItem& item);  // as a new one
DocumentWrite UpdateItemValues(const GameSaveManager& save, const Data::UpgradeItem& item);
DocumentWrite UpdateItemChangeables(const GameSaveManager& save, const Data::UpgradeItem& item);
DocumentWrite DeleteItem(const GameSaveManager& save, const Data::UpgradeItem& item);

// Items of old versions are drawn anew, which is compensated.
Task<> ReadItems(GameSaveManager& save, float barStart, float barEnd);

// The fields of an item, and the item that a document holds, with this identifier.
engine::Value FieldsOfItem(const Data::UpgradeItem& item);
Shared<Data::UpgradeItem> ItemIn(const services::Document& document, std::string UID);

}  // namespace GVLEngine::SaveGame
