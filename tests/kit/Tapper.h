#pragma once
#include "tests/kit/Interface.h"
#include "tests/kit/Player.h"

#include <deque>
#include <map>
#include <random>

// Touches the screen at random, in whatever scene is up; the same seed gives the same touches. It can also look for a
// way on, as a person does who wonders whether the game hangs: by touches alone, and not for ever.
class Tapper {
public:
    explicit Tapper(int seed) : dice(seed) {}

    int Below(int count) { return static_cast<int>(dice() % count); }
    bool OneIn(int count) { return Below(count) == 0; }
    template <class List>
    auto OneOf(const List& list) {
        return std::data(list)[Below(static_cast<int>(std::size(list)))];
    }

    void Touch();   // one tap, hold or drag, or a pause
    void Pursue();  // in a battle: an order that may bring the mission on

    // These end the test when no touch helps.
    void RegainControl();  // until a hero follows an order, or the battle is over; it does not give the mission up
    void FindTheMap();     // until the whole menu is free, and a pin opens its mission's window

    void Note(const std::string& what);
    std::string Trail() const;  // the latest notes

private:
    using Vector2 = engine::Vector2;

    // ---- the finger
    void Tap(Vector2 point, int frames = 5);
    void Drag(Vector2 from, Vector2 to, int frames = 6, int restFrames = 2);
    bool CopyHand();

    // ---- at random
    Vector2 Anywhere();
    Vector2 SomeControl();
    Vector2 SomeThing();
    Vector2 SomePoint();
    bool ShiesFrom(Vector2 point);
    void Build();

    // ---- the search
    void Search(const std::string& goal, const std::function<bool()>& isThere, bool mayGiveUp);
    void TryControl(std::map<std::string, int>& tries, bool mayGiveUp);
    bool HeroFollowsOrder();
    bool PinOpensWindow();

    std::mt19937 dice;
    Player player;
    std::map<std::string, int> taps;  // by the control's path
    std::deque<std::string> trail;
};
