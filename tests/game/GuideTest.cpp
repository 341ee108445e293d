// Follows the guides in docs/ to the letter, in a copy of the content.
#include "engine/content/Content.h"
#include "engine/core/Scene.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "engine/render/Drawable.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/Common.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/heroes/roster/HeroThumb.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Map.h"

#include <regex>

namespace GVLEngine::LocationStage {

// The C++ examples in the guides must occur word for word in this source, which the fixture below
// checks. An edit here may therefore need the same edit in the guide.
class SupplyWindow : public Component {
public:
    Ref<Text> stockTxt;
    Ref<Button> buyBtn;
    int stock = 2;

    // Runs at each opening, so the text and the button show the current stock, which outlives the
    // closing of the window.
    void OnEnable() override { Redraw(); }
    void Show() { object->SetActive(true); }
    void Buy() {
        --stock;
        Redraw();
    }
    DESCRIBED

private:
    void Redraw() {
        stockTxt->text = fmt::format("{} left", stock);
        // At zero the button locks, which keeps taps from taking the stock below it.
        buyBtn->interactable = stock > 0;
    }
};
FIELDS(SupplyWindow, stockTxt, buyBtn, stock)
OPERATIONS(SupplyWindow, Show, Buy)

}  // namespace GVLEngine::LocationStage

using namespace engine;
using namespace GVLEngine;

namespace {

namespace files = std::filesystem;

// A file that cannot be opened gives an empty string and no error. Relative paths depend on the
// working folder at the time of the call.
std::string TextOf(const std::string& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

struct Example {
    std::string lineBefore, text;
};

// Finds the fenced blocks of one language, each with the line directly above its fence, which
// tells what to do with the block.
std::vector<Example> ExamplesIn(const std::string& guide, const std::string& language) {
    std::vector<Example> examples;
    const std::string fence = "\n```" + language + "\n";
    for (std::size_t at = guide.find(fence); at != std::string::npos; at = guide.find(fence, at + 1)) {
        // Here `at` is the line break that ends the line above. If that is the first line, rfind
        // gives npos and adding 1 wraps to 0. "Add:\n```json\n{}\n```" has `at` 4 and gives the
        // line "Add:" and the text "{}\n".
        const std::size_t line = guide.rfind('\n', at - 1) + 1, start = at + fence.size();
        examples.push_back({guide.substr(line, at - line), guide.substr(start, guide.find("```", start) - start)});
    }
    return examples;
}

// To the field of this name, or to the children of the object that has it as its name or template.
bool Append(Value& tree, const std::string& place, const Value& entry) {
    const auto within = [&](Value& part) { return Append(part, place, entry); };
    // any_of stops at the first success, so the entry goes in once even if several places would
    // match.
    if (auto* list = tree.As<Value::List>()) return std::ranges::any_of(*list, within);
    auto* map = tree.As<Value::Map>();
    if (!map) return false;
    // The template counts as the name when the object has none of its own.
    const bool isObject = tree["name"].Text(tree["template"].Text()) == place;
    if (!isObject && !map->contains(place))
        return std::ranges::any_of(*map, [&](auto& field) { return within(field.second); });
    Value& list = tree.At(isObject ? "children" : place);
    // A place that is absent or null starts as an empty list, so a guide may add the first child
    // of an object.
    if (list.IsNull()) list = Value::List();
    list.As<Value::List>()->push_back(entry);
    return true;
}

// The working folder while it lives.
class FollowedGuides {
protected:
    const files::path project = files::current_path();
    const Folder copy;

    // The order matters. The guides and this source are read while the project is the working
    // folder; then the content is copied and the working folder moves, so that the commands, the
    // JSON examples and the load act on the copy.
    FollowedGuides() {
        const std::string guides = TextOf("docs/content.md") + TextOf("docs/formats.md");
        const std::string compiled = TextOf("tests/game/GuideTest.cpp");
        for (const auto& [path, code] : ExamplesIn(guides, "cpp"))
            EXPECT_TRUE(compiled.find(code.substr(code.find("namespace"))) != std::string::npos) << path << " differs";
        files::copy("content", copy.Path("content"), files::copy_options::recursive);
        files::current_path(copy.Path());
        // Commands run before the JSON examples, which may thus add to files that a command has
        // made.
        for (const Example& command : ExamplesIn(guides, "sh")) EXPECT_EQ(std::system(command.text.c_str()), 0);
        for (const Example& example : ExamplesIn(guides, "json")) Follow(example);
        Content::Load("content");
    }
    // Leaves the copied folder before the member that holds it is destroyed.
    ~FollowedGuides() { files::current_path(project); }

private:
    // The line above an example either asks for an addition to a file or is the path of a whole
    // new file.
    void Follow(const Example& example) {
        const auto& [line, text] = example;
        std::smatch addition;
        // "Add to `children` in `content/a.json`:" yields the place "children" and the file
        // "content/a.json".
        if (!std::regex_match(line, addition, std::regex("Add to .*[`\"](.+)[`\"] in `(.+)`:")))
            return copy.Write(line.substr(1, line.size() - 2), text);
        Value file = FromJson(TextOf(addition[2]));
        EXPECT_TRUE(Append(file, addition[1], FromJson(text))) << line;
        copy.Write(addition[2], ToJson(file));
    }
};

// The order of the bases counts: the guides are followed and their content is loaded before Map is
// built, and Map is torn down before the working folder changes back.
class Guides : protected FollowedGuides, public Map {};

TEST_F(Guides, TheExamplesHaveNoMistakesAndTheSceneShowsItsTemplate) {
    // Check returns a list of mistakes. An assertion, because the scene is not worth loading from
    // faulty content.
    ASSERT_EQ(Content::Check(), std::vector<std::string>());
    Scenes::Load("Meadow");
    Play(0.1f);
    EXPECT_TRUE(SceneObject::FindByName("Supplies")->GetInChildren<Drawable>()->IsSeen());
}

TEST_F(Guides, TheNewMissionIsWonAndKeptAndItsHeroFights) {
    // Plays the mission from its pin to the return to the map, sending the given hero, and passes
    // on what WaitUntilUsable reports there.
    const auto play = [&](const std::string& hero) {
        TapPin("NightShift");
        Play(0.5f);
        ExpectScreenFits();
        Picture("Window");
        Tap("Go");
        PlayUntilScene("MAP_NightShift");
        Hurry();
        player.WalkSquad(Find("Pumps"));
        Picture("Battle " + hero);
        player.Send(hero, {10.5f, -2});
        ReadEndScreen();
        Tap("Continue");
        PlayUntilScene("LocationStage");
        return WaitUntilUsable();
    };
    HaveWon({"campaign/DayOne"});
    HaveLearnedEverything();
    Arrive();
    Picture("Map");
    EXPECT_THAT(play("Ziro"), testing::ElementsAre("Otto"));

    Restart();
    PlayUntilScene("LocationStage");
    WaitUntilUsable();
    // Read after a restart, so the three stars must have come back from the save.
    EXPECT_EQ(Record("campaign/NightShift")->saveables.starsEarned, 3);
    Tap("SurvivorsBtn");
    Play(0.5f);
    for (const auto thumb : Shell().heroesLayerGO->GetAllInChildren<LocationStage::Heroes::HeroThumb>())
        if (thumb->heroData->name == "Otto") Tap(thumb->object);
    Play(0.5f);
    Picture("Heroes");
    Tap("Take");
    Play(0.6f);
    CloseLayer();
    // The same mission again, now with the new hero sent out, whose experience has to grow.
    play("Otto");
    EXPECT_GT(Progress("Otto").xp, 0);
}

TEST_F(Guides, TheNewWindowOpensFromTheMenuEachTime) {
    HaveWon({"campaign/DayOne"});
    HaveLearnedEverything();
    Arrive();
    // The stock starts at 2 and goes down by one per visit, so "0 left" also shows that the second
    // opening kept the count of the first.
    for (const char* stock : {"1 left", "0 left"}) {
        Tap("SuppliesBtn");
        Play(0.5f);
        ExpectScreenFits();
        Picture("Supplies");
        Tap("Supplies/Buy");
        EXPECT_EQ(Find<Text>("Screen/OverWallet/Supplies/Stock")->text, stock);
        CloseLayer();
    }
}

}  // namespace
