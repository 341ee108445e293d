#pragma once
#include "game/meta/map/LocationUIManager.h"
#include "tests/kit/Campaign.h"

// The map in the whole game, played by touches.
//     HaveWon({"campaign/DayOne"});
//     HaveLearnedEverything();
//     Arrive();
//     Tap("GarageBtn");
class Map : public Campaign {
protected:
    static GVLEngine::LocationStage::Events::LocationUIManager& Shell();

    static void HaveLearnedEverything();  // so that no tutorial locks the menu
    static void HaveStars(int stars);     // in all, from the story's first mission on
    // As its end screen leaves it, without the battle; the map has not seen it yet.
    static void Win(const std::string& mission, int stars = 3);

    // Goes to the map, and returns the names on the unlock windows that had to be closed until it was usable.
    std::vector<std::string> Arrive();
    std::vector<std::string> WaitUntilUsable();
    void CloseLayer();  // the one in front

    void TapPin(const std::string& name);  // drags the map until it is near the middle
    void ScrollAndTap(engine::Ref<engine::SceneObject> control);  // drags the list that it is in
    // Taps where a tutorial's hand points, as soon as there is one.
    void FollowHand();
    void TapAnywhere();
    void DragAndHold(engine::Vector2 screenPoint, engine::Vector2 by);  // so that nothing glides on
    void ReadComic(const std::string& scene);  // waits for it, and taps through its three pages

private:
    void TapAt(engine::Vector2 worldPoint);
};
