#pragma once
#include "game/save/GameSaveManager.h"
#include "tests/kit/Game.h"
#include "tests/kit/Waiting.h"

// The real game from its boot scene on, with the shipped content and the local services. No frame has passed yet, so
// a test can give the services their trouble first; `Restart` forgets it.
class WholeGame : public Game {
protected:
    WholeGame();

    // Closes the game as a player does, and opens it again with the same user folder. No frame passes in the new one.
    void Restart();
    // The same, and waits for the load. The test fails unless every record is then as it was before.
    void RestartWithNothingLost();
    // Saves all that a test has given, whether or not it has changed.
    void StoreEverything();
    // What a player would lose if the game were closed now, such as "users/ID/SaveGame/PlayerData: moneyNum". Documents
    // of a new game that nothing was ever stored in don't count, so a test that gives something first stores it all.
    std::string WhatIsNotStored();
    void ExpectAllIsStored() { EXPECT_EQ(WhatIsNotStored(), ""); }
    // Until this scene is up and faded in.
    void PlayUntilScene(const std::string& name);
    void AcceptConsent();
    // From the very first start into the first mission.
    void StartAsNewPlayer();

    static GVLEngine::SaveGame::GameSaveManager& Save();

private:
    void Open();
};
