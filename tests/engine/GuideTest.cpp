/*
 * Tries out the examples of docs/content.md. A cpp block has to stand word for word in this
 * source, which is compiled; a json block is written into a copy of the content folder, which is
 * then loaded, checked and played. The paths are relative, so the test has to run from the
 * directory that holds docs, tests and content.
 */
#include "engine/content/Content.h"
#include "engine/core/Scene.h"
#include "engine/data/Fields.h"
#include "engine/render/Drawable.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

class SupplyWindow : public Component {
public:
    Ref<Text> stockTxt;
    Ref<Button> buyBtn;
    int stock = 2;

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
        // Buy takes one off without a check of its own; the button is on only while something is
        // left.
        buyBtn->interactable = stock > 0;
    }
};
FIELDS(SupplyWindow, stockTxt, buyBtn, stock)
OPERATIONS(SupplyWindow, Show, Buy)

std::string TextOf(const std::string& path) {
    // A file that can't be opened reads as an empty string.
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

struct Example {
    std::string lineBefore, text;
};

std::vector<Example> ExamplesIn(const std::string& guide, const std::string& language) {
    std::vector<Example> examples;
    const std::string fence = "\n```" + language + "\n";
    for (std::size_t at = guide.find(fence); at != std::string::npos; at = guide.find(fence, at + 1)) {
        // The fence begins with the line break that ends the line above it, so the search starts
        // one character earlier. Without an earlier break npos + 1 gives 0, the start of the text.
        const std::size_t line = guide.rfind('\n', at - 1) + 1, start = at + fence.size();
        examples.push_back({guide.substr(line, at - line), guide.substr(start, guide.find("```", start) - start)});
    }
    return examples;
}

TEST_F(Game, TheExamplesOfTheContentGuideWork) {
    const std::string guide = TextOf("docs/content.md");
    const std::string compiled = TextOf("tests/engine/GuideTest.cpp");
    for (const Example& code : ExamplesIn(guide, "cpp"))
        EXPECT_NE(compiled.find(code.text), std::string::npos) << "Not tried:\n" << code.text;
    const Folder copy;
    std::filesystem::copy("content", copy.Path("content"), std::filesystem::copy_options::recursive);
    // The line above a json block is its path in quotes; the first and last characters are cut
    // off.
    for (const auto& [quotedPath, text] : ExamplesIn(guide, "json"))
        copy.Write(quotedPath.substr(1, quotedPath.size() - 2), text);
    Content::Load(copy.Path("content"));
    Content::ServeScenes();
    ASSERT_EQ(Content::Check(), std::vector<std::string>());

    Scenes::Load("Meadow");
    Play(0.1f);
    EXPECT_TRUE(SceneObject::FindByName("Supplies")->GetInChildren<Drawable>()->IsSeen());
    Tap("Open");
    Play(0.3f);
    ExpectScreenFits();
    const Ref<SupplyWindow> window = SceneObject::FindByName("SupplyWindow")->Get<SupplyWindow>();
    Tap("SupplyWindow/Buy");
    EXPECT_EQ(window->stockTxt->text, "1 left");
    Tap("CloseButton");
    Play(0.3f);
    EXPECT_FALSE(window->IsActive());
}

}  // namespace
