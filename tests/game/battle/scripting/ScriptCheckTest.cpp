/*
 * Builds one mission that mixes nodes which can start with nodes which never can, then compares
 * the problems the content check reports. Problems outside the test scene are dropped, so the rest
 * of the content cannot sway the result.
 */
#include "engine/content/Content.h"
#include "tests/kit/Mission.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

// Ends in a comma so that calls can be chained; the last object of a scene therefore has to be
// written without one.
std::string Node(const std::string& name, const std::string& dependencies = "", const std::string& more = "") {
    return R"({"name": ")" + name + R"(", "components": [{"WaitingTrigger": {"dependencies": [)" + dependencies +
           "]}}]" + more + "},";
}

using ScriptCheck = Mission;

TEST_F(ScriptCheck, NamesWhatWouldLeaveAPlayerWaitingAndNothingElse) {
    const std::string off = R"(, "active": false)";
    Prepare(Node("Start") + Node("Left", R"("#Start")") + Node("Right", R"("#Start")") +
            Node("Meet", R"("#Left", "#Right")") + Node("Hen", R"("#Start", "#Egg")") + Node("Egg", R"("#Both")") +
            Node("Forgotten", "", off) + Node("Later", "", off) + Node("Hopeful", R"("#Sign")") + R"(
        {"name": "Both", "components": [{"ANDTrigger": {"gameEventList": ["#Hen", "#Start"]}}]},
        {"name": "Switch", "components": [{"ObjectActivateTrigger": {"objectToActivate": "#Later"}}]},
        {"name": "Sign", "components": ["GameEventStatus"]})");
    std::vector<std::string> problems = Content::Check();
    std::erase_if(problems, [](const std::string& problem) { return !problem.starts_with("scenes/Test"); });
    using testing::HasSubstr;
    // Exactly four: Left, Right and Meet share a root without a loop, and Later is inactive like
    // Forgotten, but Switch activates it.
    EXPECT_THAT(problems,
                testing::UnorderedElementsAre(
                    HasSubstr("MapDataManager: the mission has no successCondition"),
                    HasSubstr("it waits for itself: Hen > Egg > Both > Hen"),
                    HasSubstr("Forgotten.WaitingTrigger: it can never become active: nothing activates"),
                    HasSubstr("Hopeful.WaitingTrigger: it can never become active: nothing completes \"Sign")));
}

}  // namespace
