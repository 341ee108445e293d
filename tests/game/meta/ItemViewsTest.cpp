/*
 * Checks the single views that show items: the modifier columns, the reroll panel, the result
 * lists, the set badge, the collection cards and the warning about broken items. The fixture
 * arrives in the menu first, because Make hangs a copy of a view's template under the shell. Own
 * puts items into the save, and a test hands them to a view or lets the view find them by their
 * wearer. Read and the text fields then give what is shown.
 */
#include "engine/content/Content.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/heroes/equipment/BrokenUpgradeItemsWarningLayer.h"
#include "game/meta/heroes/equipment/ItemResultList.h"
#include "game/meta/heroes/equipment/SynergyInfoCardBehaviour.h"
#include "game/meta/heroes/equipment/UpgradeItemParameterDrawer.h"
#include "game/meta/heroes/equipment/UpgradeItemRerollPanel.h"
#include "game/meta/heroes/equipment/UpgradeItemSynergySlotBehaviour.h"
#include "tests/kit/Map.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::LocationStage::Heroes;
using testing::ElementsAre;
using Collection = UpgradeItemSynergyType;

namespace {

class ItemViews : public Map {
protected:
    ItemViews() {
        HaveWon({"campaign/DayOne"});
        HaveLearnedEverything();
        Arrive();
    }
    template <class T>
    static Ref<T> Make(const std::string& name) {
        return MakeCopy(Content::Template("equipment/" + name), Shell().upperCurrencyMenuLayerTr)->Get<T>();
    }
    static Shared<UpgradeItem> Own(UpgradeItemType type, Collection collection = Collection::Rookie,
                                   const std::string& wearer = "") {
        const auto item = New<UpgradeItem>();
        UpgradeItemsData::AssignNewUID(*item);
        item->itemType = type;
        item->synergyType = collection;
        item->changeables = {.ownerHeroName = wearer, .lvlCurrent = 0};
        Save().upgradeItemsData->AddToInventory(item);
        return item;
    }
    // What each child shows, as "Health: " or "+14|+ 7".
    static std::vector<std::string> Read(Ref<SceneObject> column) {
        std::vector<std::string> cells;
        for (const Ref<SceneObject> cell : column->Children()) {
            // The cell gets its string before its texts are read, so a cell without text counts as
            // "" and the cells after it keep their row numbers.
            std::string& words = cells.emplace_back();
            for (const Ref<Text> text : cell->GetAllInChildren<Text>(true))
                if (!text->text.empty()) words += (words.empty() ? "" : "|") + text->text;
        }
        return cells;
    }
};

TEST_F(ItemViews, MainModifiersComeFirstAndALevelUpShowsWhatItRaises) {
    const auto drawer = Make<UpgradeItemParameterDrawer>("Modifiers");
    const auto item = Own(UpgradeItemType::Light_Weapon);
    item->percentageCritChanceMod = 0.02f;
    item->coldResistMod = 0.05f;
    item->percentageHpMod = 0.03f;
    item->flatFireDmgMod = 14;
    item->changeables.lvlCurrent = 4;
    drawer->DrawParameters(item);
    EXPECT_THAT(Read(drawer->parameterNameTr),
                ElementsAre("Fire Damage: ", "Health: ", "Cold Resist: ", "Critical Chance: "));
    EXPECT_THAT(Read(drawer->parameterValueTr), ElementsAre("+14", "+3.0%", "+5.0%", "+2.0%"));

    // A reference into the drawer, so what is changed here is what the next drawing uses.
    LevelUpPlan& plan = drawer->plannedLevelUp;
    plan.secondaryParameterToUpgrade = "coldResistMod";
    // Two levels raise the main modifier and the planned one, and their cells get a second text
    // with the rise; Health and Critical Chance keep a single one.
    drawer->DrawParametersWithNextValue(item, 2);
    EXPECT_THAT(Read(drawer->parameterValueTr), ElementsAre("+14|+ 7", "+3.0%", "+5.0%|+ 7.0%", "+2.0%"));
    EXPECT_THAT(plan.UpgradeableParameters(*item, 2), ElementsAre("flatFireDmgMod", "coldResistMod"));
    Frames();
    ExpectScreenFits(drawer->object);

    const auto relic = Own(UpgradeItemType::Relic);
    relic->flatHpMod = 2.5f;
    relic->percentageCooldownMod = 0.1f;
    // Replaces the whole plan, so the secondary modifier set before is empty again. The bonus
    // needs at least one level: with 0 its row is missing, with 1 it shows as "New stat", without
    // the modifier's name.
    plan = {.bonusParameterAddOnUpgrade = "fireResistMod"};
    drawer->DrawParametersWithNextValue(relic, 0);  // points that bring no level
    EXPECT_THAT(Read(drawer->parameterNameTr), ElementsAre("Cooldown: ", "Health: "));
    EXPECT_THAT(plan.UpgradeableParameters(*relic, 0), ElementsAre("percentageCooldownMod"));
    drawer->DrawParametersWithNextValue(relic, 1);
    EXPECT_THAT(Read(drawer->parameterNameTr), ElementsAre("Cooldown: ", "Health: ", "New stat "));
    EXPECT_THAT(Read(drawer->parameterValueTr), ElementsAre("-10.0%", "+2.5", "+1"));
    EXPECT_THAT(plan.UpgradeableParameters(*relic, 1), ElementsAre("percentageCooldownMod", "fireResistMod"));
}

TEST_F(ItemViews, TheRerollPanelShowsAnItemsFactsAndPrices) {
    const auto panel = Make<UpgradeItemRerollPanel>("RerollPanel");
    const auto item = Own(UpgradeItemType::Heavy_Weapon, Collection::Biohazard_Chemist, "Harper");
    item->percentageExplosionDmgMod = item->percentageHpMod = item->electricResistMod = 0.425f;
    item->percentageCritDmgMod = 0.1f;
    item->flatHpMod = item->flatExplosionDmgMod = 120;
    item->changeables.lvlCurrent = 2;
    panel->Init(item);
    panel->object->SetActive(true);
    Play(0.3f);
    EXPECT_EQ(panel->collectionTxt->text + ", " + panel->typeTxt->text, "Biochemist, Heavy Weapon");
    EXPECT_EQ(panel->fullRerollPriceTxt->text, "18");
    // Six modifiers but five prices: the first, the main one, has none. The price goes by level,
    // 18 at stored level 2 and 6 at level 0 below, which is 6 for each level as the screen counts
    // it.
    EXPECT_THAT(Read(panel->parameterDrawer->parameterRerollButtonTr), ElementsAre("", "18", "18", "18", "18", "18"));
    EXPECT_TRUE(panel->userHeroThumbGO->IsActive() && panel->maxLvlSignGO->IsActive());
    EXPECT_EQ(panel->userHeroPic->picture, Save().survivorsData->GetHeroDataByName("Harper")->markerPortrait);
    ExpectScreenFits(panel->object);
    Picture("Reroll");

    // The same panel is filled again, so the hero and the max level sign that the item before it
    // switched on have to go off.
    panel->Init(Own(UpgradeItemType::Food));
    EXPECT_EQ(panel->fullRerollPriceTxt->text, "6");
    EXPECT_FALSE(panel->userHeroThumbGO->IsActive() || panel->maxLvlSignGO->IsActive());
    EXPECT_TRUE(panel->unequippedGO->IsActive());
}

TEST_F(ItemViews, TheLongestResultsFitAndCloseOnce) {
    for (const char* name : {"LevelUpResult", "RerollResult"}) {
        const auto result = Make<ItemResultList>(name);
        result->upgradedItem = Own(UpgradeItemType::Food);
        result->InitItemPic();
        result->AddParameterLine("Level:", "14", "", name[0] == 'L' ? "15 (Max)" : "");
        for (int line = 0; line < 5; ++line) result->AddParameterLine("Explosion Damage:", "112.5%");
        result->AddParameterLine("Explosion Damage: ", "42.5%", "Electric Damage:", "60.0%", true);
        result->AddOkBtnRow();
        result->onOk.Add(result.Get(), &ItemResultList::OnClose);
        Play(0.3f);
        ExpectScreenFits(result->object);
        Picture(name);
        Tap("OK");
        // Disabled at once, while the result stays until its closing is over, so a second tap on
        // it does not call OnClose again.
        EXPECT_FALSE(result->okBtn->interactable);
        Play(0.3f);
        EXPECT_FALSE(result);
    }
}

TEST_F(ItemViews, TheBadgeTypesTheNameOfAFullSet) {
    Shared<UpgradeItem> last;
    // One item of each type from 0 to 5, with the same collection and wearer, makes the full set.
    // last is kept so that one piece can be changed later.
    for (int type = 0; type < 6; ++type) last = Own(static_cast<UpgradeItemType>(type), Collection::Urban, "Ziro");
    Tap("SurvivorsBtn");
    Play(1.5f);
    const auto badge = Shell().heroesLayerGO->GetInChildren<UpgradeItemSynergySlotBehaviour>(true);
    EXPECT_EQ(badge->synergyNameTxt->text, "Urban");
    // Stopped game time must not stop the typing: after 0.28 s three letters are there. The next
    // Refresh comes in the midst of the name, which still has to come out whole and just once.
    Time::SetScale(0);
    badge->Refresh();
    Play(0.28f);
    EXPECT_EQ(badge->synergyNameTxt->text, "Urb");
    badge->Refresh();
    Play(0.7f);
    EXPECT_EQ(badge->synergyNameTxt->text, "Urban");
    EXPECT_TRUE(badge->badgeGO->IsActive());
    EXPECT_FALSE(badge->breakIconGO->IsActive());
    Picture("Badge");

    badge->Refresh();
    // The set is broken while the name is being typed, with no Refresh after it, and the badge
    // still has to show the break.
    last->changeables.ownerHeroName = "";
    Play(0.7f);
    EXPECT_TRUE(badge->breakIconGO->IsActive());

    last->changeables.ownerHeroName = "Ziro";
    badge->Refresh();
    // Five Urban items and one Boss item make no set. This Refresh follows the one before it at
    // once, and its finding must win over the typing already begun.
    last->synergyType = Collection::Boss;
    badge->Refresh();
    Play(0.7f);
    EXPECT_EQ(badge->synergyNameTxt->text, "No synergy yet");
    EXPECT_FALSE(badge->badgeGO->IsActive() || badge->breakIconGO->IsActive());
}

TEST_F(ItemViews, EachCollectionHasACardWithItsBonuses) {
    // This is the content's own object, so the card opened later shows these values. Its lines
    // come in the card's order, not in this one, and the flat health of -1 gets no line at all.
    UpgradeItemSynergyTypeObject& rookie = *UpgradeItemSynergyTypeListData::FindAuthored(Collection::Rookie);
    rookie.healthBonusFlat = -1;
    rookie.specialReloadTimeBonus = 2;
    rookie.scoreBonus = 3;
    rookie.missShotBonus = 0.15f;
    rookie.healthBonusPercent = 0.1f;
    Tap("SurvivorsBtn");
    Play(1);
    Picture("NoBadge");
    Tap("Selected/Synergy");
    Play(0.3f);
    const Ref<SceneObject> layer = Shell().upgradeItemSynergyInfoLayerGO;
    EXPECT_EQ(layer->GetAllInChildren<SynergyInfoCardBehaviour>().Count(), 14);
    EXPECT_EQ(layer->GetInChildren<SynergyInfoCardBehaviour>()->descText->text,
              "+10% HP\n+3 Bonus Spirit per every 4th Zombie Killed by any hero\n"
              "-15% Missed Shot Chance\n-2 sec Special Reload time\n");
    ExpectScreenFits(layer);
    Picture("Collections");
    Tap("CloseButton", layer);
    Frames(2);
    EXPECT_FALSE(layer);
    EXPECT_TRUE(Shell().heroesLayerGO);
}

TEST_F(ItemViews, TheBrokenItemsWarningListsThemAndStartsTheMission) {
    const auto layer = Make<BrokenUpgradeItemsWarningLayer>("BrokenItemsWarning");
    const auto worn = [](const char* hero) { return Own(UpgradeItemType::Food, Collection::Rookie, hero); };
    // One inner list per hero: two items fill the first row, one goes into the second, and the
    // third row stays hidden.
    layer->Init(Record("campaign/Engine12"), {{worn("Ziro"), worn("Ziro")}, {worn("Harper")}});
    Play(0.3f);
    EXPECT_THAT(Read(layer->itemsContainerOfHeroes[0]), ElementsAre("Tier 1", "Tier 1"));
    EXPECT_TRUE(layer->rows[1]->IsActive() && !layer->rows[2]->IsActive());
    ExpectScreenFits(layer->object);
    Picture("Broken");

    // The repair costs 50, so 49 opens a window instead, and 51 will leave 1. The window is
    // destroyed before Fix is tapped again.
    Save().playerData->saveables.moneyNum = 49;
    Tap("Fix");
    EXPECT_TRUE(Shell().instantiatedTutorialWindow);
    Destroy(Shell().instantiatedTutorialWindow);
    Play(0.6f);
    Save().playerData->saveables.moneyNum = 51;
    Tap("Fix");
    EXPECT_EQ(Save().playerData->saveables.moneyNum, 51) << "not before the video";
    PlayUntil([] { return !Shell().externalWaiterUIGO->IsActive(); }, "the video is over", 10);
    Frames();
    EXPECT_EQ(Save().playerData->saveables.moneyNum, 1);
    Tap("Fight");
    PlayUntilScene("Engine12Comic");
}

}  // namespace
