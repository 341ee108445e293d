#include "engine/content/Content.h"
#include "engine/input/Keyboard.h"
#include "engine/render/Camera.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/ServiceLinks.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/NewsData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/meta/pages/AchievementCard.h"
#include "game/meta/pages/GVLStory.h"
#include "game/meta/wallet/CurrencyUIPanel.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/startup/settings/SettingsUI.h"
#include "services/phone/LocalBrowser.h"
#include "tests/kit/GameData.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Player.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::LocationStage;
using Achievements::AchievementCard;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The shipped layers and records on a screen with a wallet, without the map.
class Pages : public GameData {
protected:
    // Records the names of what would be saved; TakeSaves reads and empties its list.
    Ref<SaveManagerStandIn> saveManager;
    Ref<SceneObject> screen, layer;

    // The content is loaded first because everything after it is copied from templates. The flying
    // icons are then given the panels of this wallet as their targets, which has to happen before
    // a test claims a reward.
    Pages() {
        Content::Reload("content");
        data = Make("data/DataManager")->Get<Utils::DataManager>();
        saveManager = AddSaveManager();
        SceneObject::Make("Camera")->Add<Camera>();
        screen = Make("ui/Screen");
        const Ref<SceneObject> wallet = Make("wallet/Bar", screen);
        const auto panel = [&](const char* name) {
            return wallet->FindChild(name)->Get<CurrencyPanels::CurrencyUIPanel>();
        };
        const auto mover = Make("wallet/FlyingIcons", screen)->Get<Utils::ResourceIconMover>();
        mover->moneyUIPanel = panel("Cash");
        mover->dieselUIPanel = panel("Diesel");
        mover->goldKeyUIPanel = panel("GoldKeys");
        mover->rerollPointUIPanel = panel("RerollPoints");
        wallet->FindChild("AluKeys")->SetActive(false);  // their refill would save
    }
    static Ref<SceneObject> Make(const std::string& name, Ref<SceneObject> parent = nullptr) {
        return MakeCopy(Content::Template(name), parent);
    }
    // Destroys the previous layer, so references into it must not be used after this call. The
    // short wait lets the new one settle.
    void Open(const std::string& name) {
        Destroy(layer);
        layer = Make("layers/" + name, screen);
        Play(0.3f);
    }
    // The fit is checked on every run; a picture is written only when the environment variable
    // PICTURES names a folder for it.
    void ExpectItLooksRight(const std::string& picture) {
        ExpectScreenFits(layer);
        if (const char* pictures = std::getenv("PICTURES")) Player::SavePicture(pictures + ("/" + picture + ".png"));
    }
    std::string TextOf(const std::string& path) { return layer->FindChild(path)->Get<Text>()->text; }
    bool IsShown(const std::string& path) { return layer->FindChild(path)->IsActive(); }
    // Takes the list away and leaves an empty one, so the next call sees just what was saved in
    // between. Some tests call it merely to drop the saves of their own preparations.
    std::vector<std::string> TakeSaves() { return std::exchange(saveManager->saves, {}); }
    PlayerSaveableMetaData& Wallet() { return data->PlayerData()->saveables; }
    // Heights run from 1 at the top to 0 at the end. Used before a tap on something further down,
    // which would otherwise be out of view.
    void ScrollTo(float height) {
        layer->GetInChildren<ScrollView>()->SetNormalisedPosition({0, height});
        Frames(2);
    }
};

class AchievementPages : public Pages {
protected:
    // Initialised after the constructor of Pages has run, so the content and the records it needs
    // are already there.
    Ref<SceneObject> popups = Make("pages/AchievementsManager")->FindChild("Cards");

    // Finds a card by its visible title among those in the open layer, and gives nullptr when none
    // has it.
    Ref<AchievementCard> Card(const std::string& name) {
        for (const Ref<AchievementCard> card : layer->GetAllInChildren<AchievementCard>())
            if (card->titleText->text == name) return card;
        return nullptr;
    }
    // Names the active parts in the fixed order of this list and not in that of the scene, so the
    // expected names must follow it too.
    static std::vector<std::string> Shown(Ref<AchievementCard> card) {
        std::vector<std::string> names;
        for (const Ref<SceneObject>& part : {card->progressBarGO, card->moneyRewardPanel, card->gasolineRewardPanel,
                                             card->claimButtonGO, card->completeSignGO, card->completeSignAnimationGO})
            if (part->IsActive()) names.push_back(part->Name());
        return names;
    }
};

TEST_F(AchievementPages, ACardPopsUpOnceTakesNoTouchesAndGoesAlsoInAPause) {
    Open("Tutorials");
    // Stops the game's time as a pause does. The cards still have to appear and go away.
    Time::SetScale(0);
    for (int syringe = 1; syringe <= 6; ++syringe) {
        CountAchievement("Just like Roruzevarid: Don’t give up");
        // The goal is reached with the fifth syringe, and the sixth must not bring a second card.
        EXPECT_EQ(popups->Children().Count(), syringe >= 5 ? 1 : 0);
    }
    // Two calls for the same achievement add one card, which makes 2 with the one before.
    for (int knock = 0; knock < 2; ++knock) ShowAchievementOnce("The beginning of the journey");
    EXPECT_EQ(popups->Children().Count(), 2);
    Play(0.5f);
    EXPECT_EQ(popups->GetInChildren<Text>()->text, "Just like Roruzevarid: Don’t give up");
    ExpectScreenFits(popups);
    ExpectItLooksRight("Popups");
    // One part that catches touches would block whatever lies under the card.
    for (const Ref<Image> part : popups->GetAllInChildren<Image>()) EXPECT_FALSE(part->catchesTouch);
    Play(4);
    EXPECT_TRUE(popups->Children().IsEmpty());
}

TEST_F(AchievementPages, TheListOpensWhereARewardWaits) {
    // The last entry is taken because a list that opened at its beginning would leave its button
    // out of reach. No scrolling comes before the tap.
    const std::string last = data->AchievementsData()->achievements.back()->name;
    ShowAchievementOnce(last);
    popups->DestroyChildren();
    Open("Achievements");
    Tap("Claim", Card(last)->object);
    EXPECT_EQ(data->AchievementsData()->GetClaimableCount(), 0);
}

TEST_F(AchievementPages, CardsShowProgressAndPayTheirRewardOnce) {
    ShowAchievementOnce("First Kill");
    ShowAchievementOnce("Diriv'u Zadoza");
    // 25 of the 100 that are needed: the text reads 25/100 and the bar is scaled to 0.25.
    for (int tap = 0; tap < 25; ++tap) CountAchievement("Facehugger");
    // Clears the cards that the preparations have popped up, so that they do not lie over the
    // list.
    popups->DestroyChildren();
    Open("Achievements");
    EXPECT_EQ(layer->GetAllInChildren<AchievementCard>().Count(), std::ssize(data->AchievementsData()->achievements));
    EXPECT_THAT(Shown(Card("First Kill")), ElementsAre("Cash", "Claim"));
    EXPECT_THAT(Shown(Card("Diriv'u Zadoza")), ElementsAre("Diesel", "Claim"));
    EXPECT_THAT(Shown(Card("Facehugger")), ElementsAre("Progress", "Cash"));
    EXPECT_EQ(Card("Facehugger")->progressText->text, "25/100");
    EXPECT_FLOAT_EQ(Card("Facehugger")->barGO->LocalScale().x, 0.25f);
    ExpectItLooksRight("Achievements");

    const int cash = Wallet().moneyNum, diesel = Wallet().dieselNum;
    // Drops the saves made so far, so that the claim alone is measured.
    TakeSaves();
    Tap("Claim", Card("First Kill")->object);
    // A claim saves the achievement and the balance, once each and in this order.
    EXPECT_THAT(TakeSaves(), ElementsAre("Achievement", "PlayerData"));
    EXPECT_THAT(Shown(Card("First Kill")), ElementsAre("JustDone"));
    EXPECT_TRUE(screen->FindChild("FlyingIcons")->GetInChildren<Image>());
    ScrollTo(0.88f);
    Tap("Claim", Card("Diriv'u Zadoza")->object);
    EXPECT_EQ(Wallet().moneyNum, cash + 20);
    EXPECT_EQ(Wallet().dieselNum, diesel + 5);
    EXPECT_EQ(data->AchievementsData()->GetClaimableCount(), 0);

    // Hides and shows the same layer without building it anew. The list must not gain a second set
    // of cards, and the sign of a fresh claim gives way to the plain one.
    layer->SetActive(false);
    layer->SetActive(true);
    Play(0.3f);
    EXPECT_EQ(layer->GetAllInChildren<AchievementCard>().Count(), std::ssize(data->AchievementsData()->achievements));
    EXPECT_THAT(Shown(Card("First Kill")), ElementsAre("Done"));
    ScrollTo(0.88f);
    ExpectItLooksRight("AchievementsClaimed");
    ScrollTo(0.35f);
    ExpectItLooksRight("AchievementsFurther");
}

TEST_F(Pages, TheBookShowsWhomThePlayerHasMetAndMarksThemRead) {
    EnemyCollectionData& book = *data->EnemyCollectionData();
    // These three are the entries still to be read, which the counts below go down from.
    for (const char* name : {"Sprinter", "Hardhat", "Nurse"}) book.GetEnemyEntryByName(name)->hasDiscovered = true;
    Open("Zombiepedia");
    // The first left page shows just its picture, so its name has to be hidden while the right
    // page has one.
    EXPECT_EQ(layer->FindChild("Book/Left")->Get<Image>()->picture, book.saveables.enemyCollection[0]->pageSprite);
    EXPECT_FALSE(IsShown("Book/Left/Name"));
    EXPECT_EQ(TextOf("Book/Right/Name"), "Slowie");
    ExpectItLooksRight("BookStart");
    // Going back from the start changes nothing: the left page stays number 0 and no entry counts
    // as read.
    Tap("Back");
    EXPECT_EQ(TextOf("Book/Left/Number"), "0");
    EXPECT_EQ(book.GetUncheckedEnemyCount(), 3);

    Tap("Next");
    // Turning to a page marks the discovered entry on it as read, which takes the 3 to 2.
    EXPECT_EQ(book.GetUncheckedEnemyCount(), 2);
    Tap("Next");
    Play(0.3f);
    EXPECT_EQ(TextOf("Book/Left/Name"), "Hardhat");
    // Pages reuse their rows, so a row that was hidden for one entry has to come back for the
    // next.
    EXPECT_TRUE(IsShown("Book/Left/Resists")) << "though the first page had no such row";
    EXPECT_FALSE(IsShown("Book/Right/Name"));
    // The page was open, but its entry has not been met yet, so it must not be marked. Otherwise
    // it would not count as new once it is discovered.
    EXPECT_FALSE(book.GetEnemyEntryByName("Gasbag")->hasChecked);
    ExpectItLooksRight("BookUnknown");
}

TEST_F(Pages, EveryPageOfTheBookFitsAndTheLastTwoAreItsEnd) {
    auto& entries = data->EnemyCollectionData()->saveables.enemyCollection;
    for (const Shared<EnemyEntryData>& entry : entries) entry->hasDiscovered = true;
    Open("Zombiepedia");
    // Starts at 2 because entries 0 and 1 are open from the beginning, and each turn moves on by
    // two.
    for (std::size_t page = 2; page < entries.size(); page += 2) {
        Tap("Next");
        Play(0.3f);
        ExpectItLooksRight("Book" + std::to_string(page));
    }
    EXPECT_EQ(data->EnemyCollectionData()->GetUncheckedEnemyCount(), 0);

    // With five entries, numbered 0 to 4, a full turn from 2 would leave the right page empty. The
    // book stops at 3 instead, shows 3 and 4, and stays there at the next tap.
    entries.resize(5);
    Open("Zombiepedia");
    for (const char* expected : {"2", "3", "3"}) {
        Tap("Next");
        EXPECT_EQ(TextOf("Book/Left/Number"), expected);
    }
}

TEST_F(Pages, HelpPagesGoRoundAndLeaveTheControlsToTheLayer) {
    // Made before the layer is used, because the settings button at the end of this test opens the
    // window of this object.
    Make("startup/SettingsUI");
    Open("Tutorials");
    // Back from the first page goes to the last, 4/4, and Next from there returns to 1/4.
    const std::tuple<const char*, const char*, const char*> flips[] = {
        {"Back", "4/4", "How a mission is lost"}, {"Next", "1/4", "Leading the squad"}, {"Next", "2/4", "Building"}};
    for (const auto& [arrow, counter, title] : flips) {
        Tap(arrow);
        Play(0.3f);
        const Ref<SceneObject> place = layer->FindChild("Page");
        EXPECT_EQ(TextOf("Counter"), counter);
        // More than one child would mean that the page before was left lying under the new one.
        EXPECT_EQ(place->Children().Count(), 1);
        EXPECT_EQ(place->GetInChildren<Text>()->text, title);
        EXPECT_FALSE(place->GetInChildren<Button>());
        ExpectItLooksRight("Help");
    }
    Tap("Settings", layer);
    EXPECT_TRUE(Utils::SettingsUI::SharedInstance->settingsWindowGO->IsActive());
}

class NewsPage : public Pages {
protected:
    // Adds numbered stories to the end of the list. Story 1 gets no address, so that a tap on it
    // can be shown to open nothing.
    void Publish(int count) {
        for (int i = 0; i < count; ++i) {
            const auto news = New<GVLNews>();
            news->headline = "Ferry " + std::to_string(i) + " has left the old harbour";
            news->description = "The bus runs again. Gather your squad, mind the fog, and bring everyone home.";
            news->label = "Update";
            news->image = "Welcome.png";
            news->publishDate = DateTime::Of(2026, 9, 30);
            news->url = i == 1 ? "" : "https://example.org/" + std::to_string(i);
            data->NewsData()->newsList.push_back(news);
        }
    }
    // Returns one character for each story in a block: the digit at index 6, right after "Ferry ",
    // or a dash for a place that holds no published story. This works for numbers of one digit,
    // which is enough for the nine places.
    std::string Ferries(const std::string& block) {
        std::string numbers;
        for (const auto story : layer->FindChild("Paper/Content/" + block)->GetAllInChildren<GrimvaleNews::GVLStory>())
            numbers += story->headlineTxt->text.starts_with("Ferry") ? story->headlineTxt->text[6] : '-';
        return numbers;
    }
    // The tap gives the field the focus before anything is typed, and the frame lets the page
    // judge the new text.
    void Type(const std::string& panel, const std::string& code) {
        Tap(panel + "/Code");
        Keyboard::Type(code);
        Frames();
    }
};

TEST_F(NewsPage, NineStoriesFillThePaperAndOpeningItSavesOnce) {
    // Late in the evening by UTC. The head of the paper has to give the UTC day, which is Friday
    // the 5th.
    Time::SetUtcNow(DateTime::Of(2024, 1, 5, 23), 2);
    // The first opening sets this flag and saves once. The second finds it set and must save
    // nothing.
    Wallet().hasReadTheLatestNews = false;
    Open("News");
    EXPECT_EQ(TextOf("Today"), "Friday, January 05, 2024");
    EXPECT_EQ(Ferries("Main") + Ferries("Leads") + Ferries("Secondary"), "---");
    EXPECT_TRUE(Wallet().hasReadTheLatestNews);
    EXPECT_THAT(TakeSaves(), ElementsAre("PlayerData"));
    ExpectItLooksRight("NewsEmpty");

    // Three more than there is room for: the blocks take 1, 2, 3 and 3 stories in the order of the
    // list, and the rest are left out.
    Publish(12);
    Open("News");
    EXPECT_THAT(TakeSaves(), IsEmpty());
    EXPECT_THAT((std::array{Ferries("Main"), Ferries("Leads"), Ferries("Secondary"), Ferries("Tertiary")}),
                ElementsAre("0", "12", "345", "678"));
    EXPECT_EQ(TextOf("Paper/Content/Main/About"), data->NewsData()->newsList[0]->description);
    EXPECT_EQ(TextOf("Paper/Content/Main/Date"), "Wednesday, September 30, 2026");
    EXPECT_EQ(layer->FindChild("Paper/Content/Leads/Third/Photo/Picture")->Get<Image>()->picture,
              data->NewsData()->newsList[2]->texture);
    // Three taps open two pages, since the story in Leads/Second is number 1, the one without an
    // address.
    for (const char* story : {"Main", "Leads/Second", "Leads/Third"}) Tap(story);
    EXPECT_THAT(services::Local<services::LocalBrowser>().Opened(),
                ElementsAre("https://example.org/0", "https://example.org/2"));
    ExpectItLooksRight("News");
    ScrollTo(0.5f);
    ExpectItLooksRight("NewsFurther");
}

TEST_F(NewsPage, EachCommunitysCodePaysOnce) {
    Open("News");
    ScrollTo(0);
    // A copy and not a reference, so the rewards can be measured against it after the wallet has
    // changed.
    const PlayerSaveableMetaData before = Wallet();
    EXPECT_NE(ReachFor("Chat/Link").hindrance, "") << "the settings have no address for it";
    Tap("Chat/NotYet");
    EXPECT_TRUE(IsShown("TypeTheCodeWarning"));
    // The space at the end makes the code wrong. Erasing that one character later is enough to
    // make it right.
    Type("Chat", "allaboard ");
    Keyboard::Enter();
    Tap("Chat/NotYet");
    Play(0.3f);
    EXPECT_TRUE(IsShown("WrongCodeWarning"));
    // The two warnings exclude each other, so the new one has to replace the one about the missing
    // code.
    EXPECT_FALSE(layer->FindChild("TypeTheCodeWarning"));
    EXPECT_NE(ReachFor("Chat/Claim").hindrance, "");
    ExpectItLooksRight("BonusWrong");

    Tap("Chat/Code");
    // Takes away one character, after which the warning must go by itself without a tap on any
    // button.
    Keyboard::Erase();
    Frames();
    EXPECT_FALSE(layer->FindChild("WrongCodeWarning")) << "now it is right";
    TakeSaves();
    Tap("Chat/Claim");
    EXPECT_EQ(Wallet().moneyNum, before.moneyNum + 150);
    EXPECT_EQ(Wallet().goldKeyNum, before.goldKeyNum + 1);
    EXPECT_THAT(TakeSaves(), ElementsAre("PlayerData"));
    // Right after the payment the button is blocked, so a second tap cannot pay again.
    EXPECT_NE(ReachFor("Chat/Claim").hindrance, "");

    // Opened afresh, so what shows as claimed comes from the saved data and not from the old
    // layer. The block of communities stays hidden while one bonus is still to be had.
    Open("News");
    ScrollTo(0);
    EXPECT_TRUE(IsShown("Paper/Content/Bonuses/Chat/Claimed"));
    EXPECT_FALSE(IsShown("Paper/Content/Bonuses/Chat/Code"));
    EXPECT_FALSE(IsShown("Paper/Content/Communities"));
    Type("Forum", "LastStop");
    ExpectItLooksRight("BonusRight");
    Tap("Forum/Claim");
    EXPECT_EQ(Wallet().dieselNum, before.dieselNum + 15);
    EXPECT_EQ(Wallet().rerollPointNum, before.rerollPointNum + 12);

    // With both codes used, the block of bonuses disappears and the communities take its place.
    Open("News");
    EXPECT_FALSE(IsShown("Paper/Content/Bonuses"));
    EXPECT_TRUE(IsShown("Paper/Content/Communities"));
    ScrollTo(0);
    ExpectItLooksRight("Communities");
}

TEST_F(Pages, EachLayerCloses) {
    for (const char* name : {"Achievements", "Zombiepedia", "Tutorials", "News"}) {
        Open(name);
        Tap("CloseButton");
        Frames(2);
        // The reference turns empty when the layer is destroyed, so hiding it would not be enough
        // here.
        EXPECT_FALSE(layer) << name;
    }
}

}  // namespace
