/*
 * Holds how many power-ups of each kind the player has and whether they lie in the store or the
 * team backpack. The saveables part is what is stored; the kind, a reference to PowerUpData, sits
 * beside it in the entry.
 */
#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct PowerUpData;

enum class PowerUpLocation { STORE, TEAM_BACKPACK };

struct PowerUpSaveableMetaData {
    // Can be below 0 after PowerUpDecreaseVolumen with negative values allowed.
    int volumen = 0;
    PowerUpLocation location{};
    int inventorySlotNum = -1;  // of the backpack; -1 on the shelf
    DESCRIBED
};
using PowerUpDataFirestore = PowerUpSaveableMetaData;

struct PowerUpInventoryItem {
    std::string UID;
    Ref<PowerUpData> powerUpData;
    PowerUpSaveableMetaData saveables;
    Ref<SceneObject> deckViewPrefab;
    DESCRIBED
};

// One entry for each kind; changes save the whole list.
struct PowerUpInventoryData : Record {
    std::vector<Shared<PowerUpInventoryItem>> inventory;

    void PowerUpIncreaseVolumen(Ref<PowerUpData> powerUpData, int additionalVolumen);
    Task<> PowerUpDecreaseVolumen(Ref<PowerUpData> powerUpData, int minusVolumen, bool isNegativeValueAllowed,
                                  bool isSaveNeeded);
    bool CheckAndSolveNegativeVolumen();  // saves nothing
    void SetPowerUpLocation(Ref<PowerUpData> powerUpData, PowerUpLocation location, int inventorySlotNum);
    // `slotID` is a position in `inventory`, not an inventorySlotNum.
    void AddPowerUp(int slotID, Shared<PowerUpInventoryItem> item);
    void RemovePowerUp(Shared<PowerUpInventoryItem> item);
    bool Contains(Shared<PowerUpInventoryItem> item) const;
    bool HasAnyPowerUps() const;
    bool AreThereAnythingToDo() const;
    void Reset(Shared<PowerUpInventoryItem> item);  // a new UID
    DESCRIBED
};

}  // namespace GVLEngine::Data
