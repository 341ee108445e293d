// Pairs of orders to one hero, given by touches: whatever the game takes, it carries out.
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

#include <sstream>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Entity::Hero;
using PlayState::Events::ControlMode;

namespace {

// Each "walk" leads a step further up the same line, "thumb" does so from the portrait, and "flag" moves a planned one.
// "1" and "2" are the specials, aimed beyond the first step where they need an aim; "off" takes the second back. After
// "wait", Aiden's dash is about to end.
class Orders : public Mission {
protected:
    static constexpr float step = 1.8f;
    Player player;
    Ref<HeroAIBehaviour> hero;
    int steps = 0;

    void Lead(const std::function<void()>& press) {
        press();
        player.MoveTo({0, step * static_cast<float>(++steps)});
        player.Release();
    }
    void TapSpecial(int number) {
        player.FireByTap(hero->name, number);
        player.Wait(0.5f);
    }
    void Give(const std::string& order) {
        if (order == "walk") return Lead([&] { player.Press(hero->object); });
        if (order == "thumb") return Lead([&] { player.PressButton(hero->heroUI); });
        if (order == "flag") return Lead([&] { player.Press(hero->tacticalFlagGO); });
        if (order == "gun") return player.ManTurret(hero->name, Find("Gun"));
        if (order == "wait") return player.Wait(1);
        if (order == "off") {
            TapSpecial(2);
            return TapSpecial(2);
        }
        player.FireByTap(hero->name, std::stoi(order));
        if (Mode() != ControlMode::DO_SPECIAL) return;
        player.Wait(0.5f);
        player.Drag({1, 2}, {0, 2 * step});
        player.Wait(0.5f);
    }
    // What became of them, as "1, 2, gun", or with the number of steps that he walked.
    std::string Outcome() const {
        std::string outcome;
        for (const SpecialSlot slot : {firstSpecial, secondSpecial})
            if (!slot.WeaponOf(*hero->GetHeroWeaponHandler())->IsReady()) outcome += slot.Of("1, ", "2, ");
        if (hero->IsSittingInTurret()) return outcome + "gun";
        return outcome + fmt::format("{} steps", std::lround(hero->object->Position().y / step));
    }
};

TEST_F(Orders, AreCarriedOutAlsoWhenAnotherFollows) {
    const struct {
        bool arePlanned;  // while time stands still
        const char *hero, *orders, *outcome;
    } pairs[] = {
        {false, "Ziro", "walk thumb", "2 steps"},    {false, "Ziro", "walk 1", "1, 0 steps"},
        {false, "Ziro", "1 walk", "1, 1 steps"},     {false, "Ziro", "1 gun", "1, gun"},
        {false, "Aiden", "1 wait 2", "1, 2, 0 steps"},

        {true, "Ziro", "walk thumb", "2 steps"},     {true, "Ziro", "thumb flag", "2 steps"},
        {true, "Ziro", "walk 1", "1, 1 steps"},      {true, "Ziro", "2 thumb", "2, 1 steps"},
        {true, "Ziro", "walk off", "1 steps"},       {true, "Ziro", "1 gun", "1, gun"},
        {true, "Ziro", "walk gun", "gun"},           {true, "Aiden", "walk 2", "2, 1 steps"},
        {true, "Aiden", "walk 1", "1, 1 steps"},
    };
    Start(R"({"name": "Gun", "template": "base/MountableTurret", "position": [2, -1]})", Squad(R"("predefinedTeam": [
        {"heroData": "heroes/Ziro", "heroTr": "#Mission/Squad/Spot1"},
        {"heroData": "heroes/Aiden", "heroTr": "#Mission/Squad/Spot2"}])"));
    Hud().TryShowGUI();
    Play(0.6f);
    for (const auto& pair : pairs) {
        SCOPED_TRACE(fmt::format("{}: {}{}", pair.hero, pair.orders, pair.arePlanned ? ", planned" : ""));
        for (const auto& member : Team().LiveMembers()) member.GO->SetPosition({-4, 0});
        hero = Player::Hero(pair.hero)->Get<HeroAIBehaviour>();
        hero->object->SetPosition({0, 0});
        for (const SpecialSlot slot : {firstSpecial, secondSpecial})
            slot.WeaponOf(*hero->GetHeroWeaponHandler())->SetReadyToAttack();
        player.Select(pair.hero);
        player.Wait(0.5f);

        steps = 0;
        if (pair.arePlanned) player.TapButton("TacticalPause");
        std::istringstream orders(pair.orders);
        for (std::string order; orders >> order;) Give(order);
        const bool showsFlag = hero->tacticalFlagGO->IsActive();
        if (pair.arePlanned) player.TapButton("TacticalPause");
        Play(3);
        EXPECT_EQ(Outcome(), pair.outcome);
        EXPECT_EQ(showsFlag, pair.arePlanned && !hero->IsSittingInTurret());
        if (hero->IsSittingInTurret()) player.Tap(Find("Gun"));
        hero->EndOrder();
    }
}

}  // namespace
