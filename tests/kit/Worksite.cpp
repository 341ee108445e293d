/*
 * Writes a small battle scene as JSON text and walks heroes in and out of the work areas in it. A
 * test describes its objects, begins the mission with them and some heroes, and then moves these
 * by hand. Arrival and departure are read from the area's own list of heroes, not from positions.
 */
#include "tests/kit/Worksite.h"

#include "game/battle/objects/common/UsageSensorBehaviour.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

using namespace engine;
using GVLEngine::UsageSensorBehaviour;

std::string Worksite::Thing(const std::string& name, const std::string& component, const std::string& fields,
                            const std::string& more) {
    // The doubled braces are single ones in the result. Without a component the list stays empty,
    // so "Crate" alone gives {"template": "objects/Crate", "components": []}.
    const std::string changes = component.empty() ? "" : fmt::format(R"({{"{}": {{{}}}}})", component, fields);
    return fmt::format(R"({{"template": "objects/{}", "components": [{}]{}{}}})", name, changes,
                       more.empty() ? "" : ", ", more);
}

void Worksite::Begin(const std::string& objects, const std::vector<std::string>& heroes) {
    std::vector<std::string> all{objects}, team;
    bool hasMechanic = false;
    for (const std::string& hero : heroes) {
        // The objects already fill the first entry, so the first hero starts at [-5, -1], the
        // second at [-5, -2].
        all.push_back(fmt::format(R"({{"name": "{}Start", "position": [-5, -{}]}})", hero, all.size()));
        // Rira gets a start like the others, but joins as the squad's mechanic and not through the
        // predefined team.
        if (hero == "Rira") hasMechanic = true;
        else team.push_back(fmt::format(R"({{"heroData": "heroes/{0}", "heroTr": "#{0}Start"}})", hero));
    }
    Prepare(fmt::format("{}", fmt::join(all, ", ")),
            Squad(fmt::format(R"("predefinedTeam": [{}]{})", fmt::join(team, ", "),
                              hasMechanic ? R"(, "hasMechanic": true, "mechanicStartPosition": "#RiraStart")" : ""),
                  R"("position": [-12, -12])"));
    Start();
    Hud().TryShowGUI();
}

Worksite::Ai Worksite::Hero(int index) { return Team().teamMemberObjectList.at(index).ai; }

void Worksite::Enter(Ai hero, const std::string& thing) {
    const Ref<UsageSensorBehaviour> area = Find(thing)->GetInChildren<UsageSensorBehaviour>();
    hero->MoveToPosition(area->object->Position() + Vector3{0, -0.5f, 0});
    // An area that vanishes once the hero has used it counts as reached too.
    PlayUntil([&] { return !area || area->heroesStepin.Contains(hero->object); }, hero->name + " at " + thing);
}

void Worksite::Leave(Ai hero, const std::string& thing) {
    const Ref<UsageSensorBehaviour> area = Find(thing)->GetInChildren<UsageSensorBehaviour>();
    // Four units west of the area, on the side where the heroes started.
    hero->MoveToPosition(area->object->Position() + Vector3{-4, -1, 0});
    PlayUntil([&] { return !area->heroesStepin.Contains(hero->object); }, hero->name + " away from " + thing);
}
