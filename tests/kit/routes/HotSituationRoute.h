/*
 * Plays a mission in which a chimney is blasted and a bus repaired. Rira, the mechanic, does most
 * of the technical work while the squad keeps the zombies off, so many steps send her one way and
 * the others another. The stages depend on each other: the gate opens the yard, the yard leads to
 * the power, and the charges can be set only after that. The last repair is begun in one method
 * and awaited at the very end.
 */
#pragma once
#include "tests/kit/MissionPlayer.h"

#include <gtest/gtest.h>

namespace routes {
using namespace engine;
using namespace GVLEngine;

class HotSituationRoute : protected virtual MissionPlayer {
public:
    void PlayThrough() {
        Show("ChimneyFalls");
        Work("Ziro", "Outpost", "BuildOutpost");
        player.Build(Find("Outpost"), "Turret", {-6.5f, -2.6f});
        ClearYard();
        CutPower();
        BlastChimney();
        RepairBus();
        player.Build(Find("Outpost"), "Barricade", {-8.5f, -2});
        Hurry();
        // The repair is already running; the pause lets the last attack build up for the picture.
        player.Wait(14);
        Picture("LastStand");
        NurseUntil([] { return IsComplete("RepairBus"); }, "the bus is mended");
        ReadEndScreen();
    }

protected:
    void Work(const std::string& hero, const std::string& object, const std::string& node) {
        Hurry();
        player.WorkOn(hero, Find(object), [&] { return IsComplete(node); });
    }
    void ClearYard() {
        player.SendSquad({9.5f, -1.5f});
        Work("Rira", "GatePanel", "HackGate");
        Show("GateOpens");
        WaitFor("ClearYard");
        Hurry();
        player.SendSquad({11.5f, 3.4f});
        Show("ShockHint");
        Show("FloorTalk");
        WaitFor("Duct");
    }
    void CutPower() {
        Hurry();
        player.SendSquad(Find("YardMedkit"));
        // Sent after the squad, so that her own goal replaces the common one.
        player.Send("Rira", Find("Duct"));
        Show("ControlTalk");
        // By this talk she must have come through the duct, which ends beyond x 32.
        EXPECT_GT(Player::Hero("Rira")->Position().x, 32);
        Hurry();
        player.Send("Rira", Find("Breaker/WorkArea"));
        NurseUntil([] { return IsComplete("CutPower"); }, "the power is off");
        Show("FloorDies");
        WaitFor("PlantCharges");
    }
    void BlastChimney() {
        Hurry();
        // Every enemy in the scene counts here, not just those near the squad.
        NurseUntil([] { return SceneObject::FindAllByTag("Enemy").IsEmpty(); }, "the yard is clear");
        player.WalkSquad({26, 4});
        Work("Ziro", "ShieldCrate", "SearchCrate");
        const Vector2 medkit = Find("RoadMedkit")->Position();  // it may be used up
        player.WalkSquad(medkit);
        // Each takes a charge, so that both are worked on at once.
        player.Send("Ziro", Find("Charges/Upper"));
        player.Send("Rira", Find("Charges/Lower"));
        FightUntil([] { return !Find("Charges/Upper/UI"); }, "the first charge is set");
        // Ziro is free after the upper charge and helps with the lower, unless that has been set
        // in the meantime.
        if (!IsComplete("PlantCharges")) player.Send("Ziro", Find("Charges/Lower"));
        FightUntil([] { return IsComplete("PlantCharges"); }, "the second charge is set");
        Picture("Charges");
        // The position was kept from before, so this works even when the medkit itself is gone.
        player.Send("Rira", medkit);
        FightUntil([] { return IsComplete("ClearRoad"); }, "the road is clear");
        player.SendSquad(Find("TakeCover"));
        player.WorkOn("Rira", Find("TakeCover"), [] { return IsComplete("TakeCover"); });
        Show("Blast");
        WaitFor("RiraAtTheBus");
    }
    // Returns while Rira is still at work. The squad walks to the medkit first, and then Ziro is
    // sent apart to his own place.
    void RepairBus() {
        Hurry();
        player.Send("Rira", Find("Bus/RepairArea"));
        player.WalkSquad(Find("BusMedkit"));
        player.Send("Ziro", {4, -4});
    }
};

}  // namespace routes
