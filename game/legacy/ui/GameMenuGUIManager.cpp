/*
 * Each refresh asks the data tables and the player's record what is waiting and turns the answers
 * into badges. Count serves the buttons that show a number, and Alert those with a badge alone.
 * The buttons themselves only switch objects and write text; the decisions are made in
 * SetButtonStatus.
 */
#include "game/legacy/ui/GameMenuGUIManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/legacy/data/JunkListData.h"
#include "game/legacy/ui/OldStage.h"

namespace GVLEngine::Deprecated::States {

FIELDS(GameMenuAlertedButton, onReleasedIcon, onPressedIcon, alertedGO, volumenText)
OPERATIONS(GameMenuAlertedButton, OnRelease)
FIELDS(GameMenuGUIManager, junkListData, powerUpList, enemyCollection, zombiepediaBtn, survivorsBtn, supportItemsBtn,
       equipmentBtn, sellJunksBtn, junkBoxBtn, legendaryBoxBtn)

Ref<GameMenuGUIManager> GameMenuGUIManager::SharedInstance;

namespace {

void Alert(GameMenuAlertedButton& button, bool isAlerted) {
    if (isAlerted) button.OnAlerted();
    else button.HideAlert();
}

// A count of 3 shows the badge with "3"; at 0 the badge is hidden and the text is left at its last
// number.
void Count(GameMenuAlertedButton& button, int count) {
    Alert(button, count > 0);
    if (count > 0) button.SetVolumen(count);
}

}  // namespace

void GameMenuAlertedButton::SetVolumen(int volumen) { volumenText->text = std::to_string(volumen); }

// Switches both icons together, so that one of the two is shown at a time.
void GameMenuAlertedButton::ShowPressed(bool isPressed) {
    SetActive(onReleasedIcon, !isPressed);
    SetActive(onPressedIcon, isPressed);
}

void GameMenuGUIManager::OnWake() { BecomeShared(SharedInstance, this); }

// supportItemsBtn gets no badge here. The six buttons used and the three data references have to
// be assigned beforehand.
void GameMenuGUIManager::SetButtonStatus() {
    Count(*zombiepediaBtn, enemyCollection->GetUncheckedEnemyCount());
    Alert(*survivorsBtn, DataManager::SharedInstance->SurvivorsData()->GetNewOrUnseenHeroesCount() > 0);
    Alert(*sellJunksBtn, junkListData->AreThereAnythingToDo());
    Alert(*equipmentBtn, powerUpList->AreThereAnythingToDo());
    Count(*junkBoxBtn, ScenePlayer().GetCommonBoxCount());
    Count(*legendaryBoxBtn, ScenePlayer().GetUncommonBoxCount());
}

}  // namespace GVLEngine::Deprecated::States
