#pragma once
#include "engine/core/SceneObject.h"

#include <functional>

struct Reach;

// Plays a battle as a person does. It may look at anything, but acts only through the pointer, in the move style that
// the battle has. Its taps last and slip as a person's do; a test that counts frames uses `Press` and `Release`. Its
// steps let frames pass; one that can't be done ends the test, and says which it was and which of the mission's nodes
// are active. It serves any fixture:
//     Player player;
//     player.WaitForControl();
//     player.Walk("Ziro", {12, 3});
//     player.WorkOn("Ziro", crate, [&] { return !crate; });
class Player {
public:
    using Object = engine::Ref<engine::SceneObject>;
    using Condition = std::function<bool()>;

    // A point of the field, or the point at which an object is touched.
    struct Place {
        Place(float x, float y) : point{x, y} {}
        Place(engine::Vector2 point) : point(point) {}
        Place(Object object) : point(object->Position()), object(object) {}
        Place(engine::SceneObject* object) : Place(Object(object)) {}
        engine::Vector2 Position() const;
        engine::Vector2 Touchable() const;  // the middle of its area for taps
        float DistanceTo(engine::Vector2 other) const { return Distance(Position(), other); }

        engine::Vector2 point;  // of an object: where it was, in case it goes
        Object object;
    };

    // ---- waiting, in real seconds
    void Wait(float seconds);
    // Conversations that come up meanwhile are read.
    void WaitUntil(const Condition& holds, const std::string& what, float mostSeconds = 60);
    void WaitForControl();  // until the squad can be played
    void ReadConversation();  // waits for one, and reads it to its end

    // ---- the squad; heroes go by their names
    void Select(const std::string& hero);  // alone
    void SelectAll();
    void Send(const std::string& hero, Place goal);  // gives the order only
    void SendSquad(Place goal);
    // These wait for the arrival too, and give the order again when something has stopped a hero.
    void Walk(const std::string& hero, Place goal);
    void WalkSquad(Place goal);
    // In the object's work area, when it has one.
    void WorkOn(const std::string& hero, Place work, const Condition& isDone, float mostSeconds = 120);
    void ManTurret(const std::string& hero, Object turret);  // gives the order only

    // ---- specials 1 and 2; both wait until it is ready, but not beyond the mission's end or in a panic
    void FireByTap(const std::string& hero, int special);
    void FireByJoystick(const std::string& hero, int special, Place target);

    // ---- placing. `Choose...` starts it, `SetDown` ends it.
    void Build(Object outpost, const std::string& supportItem, engine::Vector2 spot);
    void ChooseSupportItem(Object outpost, const std::string& supportItem);
    void ChoosePowerUp(const std::string& powerUp);  // which uses one that is not placed
    void SetDown(engine::Vector2 spot);

    // ---- gestures on the field; each scrolls to its place first
    void Tap(Place place);
    void DoubleTap(Place place);
    void Drag(Place from, Place to);  // both must fit on the screen
    void ScrollTo(Place place);       // until it is on the screen, and free of the HUD
    // ---- on the HUD; they wait a moment for a control that can't be reached yet
    void TapButton(const std::string& name);  // "Buy", or "Shop/Buy"
    void TapButton(Object control);
    // ---- the finger itself
    void Press(Place place);
    void PressButton(Object control);
    void MoveTo(Place place);
    void Release();

    static Object Hero(const std::string& name);  // absent when the squad has none of that name
    static void SavePicture(const std::string& file);

private:
    struct Step;
    [[noreturn]] void GiveUp(const std::string& why) const;
    void Await(const Condition& holds, const std::string& what, float mostSeconds);
    Object Member(const std::string& name) const;
    Object SpecialButton(const std::string& hero, int special);
    void SendSelected(Object leader, Place goal);
    void Escort(const std::function<void()>& order, const Condition& isIdle, const Condition& isDone,
                float mostSeconds);
    void LetTapsPass();
    void PressAt(engine::Vector2 screenPoint);
    void PressAtRest(const std::function<Reach()>& control);
    void MoveAt(engine::Vector2 screenPoint);
    void EndTap();

    std::vector<std::string> steps;  // the running one, within those that it serves
    int stepCount = 0;
    engine::Vector2 finger;
};
