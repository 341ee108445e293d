/*
 * Checks the star rewards on the map: the small panel that counts towards the next rung, and the
 * layer with the whole row that the panel opens. The stars and the collected flags in the save
 * decide what both show, so the tests set these first and then refresh or open the view. Rewards
 * are claimed by tapping the rungs, and the effects are read from the player's data, in several
 * tests after a restart.
 */
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/rewards/GameItemInfoButton.h"
#include "game/meta/rewards/StarRewardIntervalBehaviour.h"
#include "game/meta/rewards/StarRewardUIPanel.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"
#include "tests/kit/Achievements.h"
#include "tests/kit/Map.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using LocationStage::GameItemInfoButton;
using LocationStage::StarRewardIntervalBehaviour;
using LocationStage::StarRewardsGUIBehaviour;
using LocationStage::StarRewardUIPanel;
using testing::ElementsAre;

namespace {

// The shipped ladder: a rung for each total from 3 to 10 and from 13 to 20.
class StarRewards : public Map {
protected:
    // The stars are set after the arrival because the panel that Have refreshes belongs to the map
    // scene.
    void ArriveWith(int stars, int claimedUpTo = 0) {
        HaveWon({"campaign/DayOne"});
        HaveLearnedEverything();
        Arrive();
        Have(stars, claimedUpTo);
    }
    // Sets the collected flag of every rung in both directions, so one test can go through several
    // states. The panel is refreshed last, when flags and stars are both in place.
    static void Have(int stars, int claimedUpTo) {
        for (const auto& rung : Save().starRewardData->starRewards)
            rung->saveables.isCollected = rung->starRequirement <= claimedUpTo;
        HaveStars(stars);
        Panel().RefreshPanel();
    }
    void Open() {
        Tap("StarPanel");
        Play(1.2f);
    }
    // Brings the button into view first and waits longer than the scroll takes, as a moving button
    // might be missed. The total must belong to a rung, since Rung returns null for others.
    void Claim(int stars) {
        Layer().ScrollToTargetObject(Rung(stars)->collectedBtn, 0.1f);
        Play(0.2f);
        Tap("Collect", Rung(stars)->object);
        Frames(2);
    }
    static StarRewardUIPanel& Panel() { return *StarRewardUIPanel::SharedInstance; }
    static StarRewardsGUIBehaviour& Layer() { return *Shell().starRewardLayerGO->Get<StarRewardsGUIBehaviour>(); }
    static Ref<StarRewardIntervalBehaviour> Rung(int stars) {
        for (const Ref<StarRewardIntervalBehaviour> rung : Layer().starRewardIntervals)
            if (rung->starReward->starRequirement == stars) return rung;
        return nullptr;
    }
    static float Scrolled() { return Layer().scrollRect->NormalisedPosition().x; }
};

TEST_F(StarRewards, ThePanelCountsTowardsTheNextRungAndTellsHowManyWait) {
    ArriveWith(3);
    // The target is the first uncollected rung that is not below the stars. With 11 stars and 8
    // claimed it is 13, while 9 and 10 wait and make the badge 2. Beyond the top rung of 20 the
    // stars count against themselves, as in 21/21.
    const struct {
        int stars, claimedUpTo;
        const char* text;
        float bar;
        const char *badge, *icon;
    } cases[] = {
        {2, 0, "2/3", 2 / 3.0f, "", "Coin"},          {3, 0, "3/3", 1, "1", "Coin"},
        {3, 3, "3/4", 0.75f, "", "Turret"},           {11, 8, "11/13", 11 / 13.0f, "2", "Binoculars"},
        {20, 20, "20/20", 1, "", ""},                 {21, 19, "21/21", 1, "1", "LegendaryBox"},
    };
    for (const auto& [stars, claimedUpTo, text, bar, badge, icon] : cases) {
        SCOPED_TRACE(text);
        Have(stars, claimedUpTo);
        EXPECT_EQ(Panel().progressTxt->text, text);
        EXPECT_FLOAT_EQ(Panel().rectTr->LocalScale().x, bar);
        EXPECT_EQ(Panel().alertGO->IsActive() ? Panel().alertText->text : "", badge);
        EXPECT_EQ(Panel().nextRewardGO ? Panel().nextRewardGO->Name() : "", icon);
        // Either an icon for the next reward or the sign that all is claimed is shown, not both.
        EXPECT_EQ(Panel().allClaimedGO->IsActive(), !Panel().nextRewardGO);
    }
}

TEST_F(StarRewards, TheBusStandsWhereThePlayersStarsAreAndOneDescriptionIsOpenAtATime) {
    ArriveWith(11, 8);
    Open();
    Picture("Ladder");
    ExpectScreenFits(Shell().starRewardLayerGO);
    EXPECT_TRUE(Rung(8)->claimedGO->IsActive());
    EXPECT_FALSE(Rung(8)->collectedBtn->IsActive() || Rung(10)->currentStateGO->IsActive());
    // From 10 to 13 there are three steps and 11 stars are one of them, so a third of the bar is
    // filled. The bar is 500 wide around its middle, which puts the marker at 500 / 3 - 250, about
    // -83.
    EXPECT_FLOAT_EQ(Rung(13)->rectTr->LocalScale().x, 1 / 3.0f);
    EXPECT_NEAR(Rung(13)->currentStateGO->LocalPosition().x, 500 / 3.0f - 250, 0.01f);
    EXPECT_EQ(Rung(13)->currentStarValueText->text, "11");

    // The second tap has to close the description that the first one opened.
    for (const int stars : {9, 10}) Tap(Rung(stars)->rewardIconGO->FindChild("Info"));
    Picture("Ladder description");
    EXPECT_FALSE(Rung(9)->rewardIconGO->Get<GameItemInfoButton>()->infoLabelGO->IsActive());
    EXPECT_TRUE(Rung(10)->rewardIconGO->Get<GameItemInfoButton>()->infoLabelGO->IsActive());

    HaveStars(10);
    Layer().RefreshView();
    EXPECT_TRUE(Rung(10)->currentStateGO->IsActive());
    // With exactly 10 stars the marker stands at the right end of rung 10, and rung 13 must give
    // it up.
    EXPECT_NEAR(Rung(10)->currentStateGO->LocalPosition().x, 250, 0.01f);
    EXPECT_FALSE(Rung(13)->currentStateGO->IsActive());
}

TEST_F(StarRewards, TheRowGlidesToTheNextRewardButANewcomerIsShownAllOfIt) {
    ArriveWith(16, 13);
    Open();
    EXPECT_TRUE(Layer().isScrollFinished);
    EXPECT_NEAR(Rung(14)->collectedBtn->Position().x, Layer().object->Position().x, 0.1f);
    CloseLayer();

    // Taking this phase back makes the player a newcomer to the star rewards again. The row then
    // begins far to the right and runs back to its start, where the glide of an experienced player
    // stops at rung 14.
    Save().globalLearningData->GetPhase(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD)
        ->hasLearned = false;
    Open();
    EXPECT_GT(Scrolled(), 0.5f);
    EXPECT_FALSE(Layer().isScrollFinished);
    Play(2);
    EXPECT_NEAR(Scrolled(), 0, 0.01f);
    EXPECT_TRUE(Layer().isScrollFinished);
}

TEST_F(StarRewards, RewardsAreClaimedInOrderWhileTheRowStaysInPlace) {
    ArriveWith(16, 14);
    Open();
    // Rung 15 is still waiting, so 16 must refuse: a warning appears, no box is given and the
    // badge still counts two.
    Claim(16);
    Play(0.3f);
    Picture("Ladder out of order");
    EXPECT_TRUE(Rung(16)->warningTextGO);
    EXPECT_EQ(Save().playerData->GetRareBoxCount(), 0);
    EXPECT_EQ(Panel().alertText->text, "2");

    // The position is noted after the refusal, to show that collecting a reward does not scroll
    // the row.
    const float place = Scrolled();
    Tap("Collect", Rung(15)->object);
    Play(0.8f);
    Picture("Ladder flight");
    EXPECT_NEAR(Scrolled(), place, 0.001f);
    EXPECT_EQ(Panel().alertText->text, "1");
    EXPECT_LT(Layer().bgImage->colour.a, 0.5f) << "the wallet shows through";
    // The background must be opaque again before the next claim is tried.
    PlayUntil([] { return Layer().bgImage->colour.a == 1; }, "the background is back", 6);
    Claim(16);
    EXPECT_EQ(Save().playerData->GetRareBoxCount(), 1);
    EXPECT_FALSE(Panel().alertGO->IsActive());
}

TEST_F(StarRewards, ARungOfPowerUpsShowsItsAmountButGivesNothingAndStays) {
    ArriveWith(3);
    // The first rung is turned into a power-up reward before the layer is opened. The shipped
    // ladder is changed only in the loaded data.
    StarReward& first = *Save().starRewardData->starRewards.front();
    first.type = StarRewardType::POWER_UP;
    first.rewardIconLargePrefab = first.rewardIconPrefab;
    const int cash = Save().playerData->saveables.moneyNum;
    Open();
    EXPECT_EQ(Rung(3)->amountTxt->text, "100");
    Claim(3);
    // Nothing is paid, so the rung must not count as collected either.
    EXPECT_FALSE(first.saveables.isCollected);
    EXPECT_EQ(Save().playerData->saveables.moneyNum, cash);
}

TEST_F(StarRewards, WhatComesWithAnUnlockWindowIsKeptWhenTheGameIsClosedBeforeIt) {
    ArriveWith(5, 3);
    Open();
    // The achievement counts at once, but its card has to wait until the window of the reward has
    // gone.
    Claim(4);
    EXPECT_TRUE(IsAchieved("A tool for a legend"));
    EXPECT_EQ(AchievementCards(), 0) << "it would cover the window";
    WaitUntilUsable();
    EXPECT_EQ(AchievementCards(), 1);
    Claim(5);
    EXPECT_EQ(Progress("Vu. Radidi").status, UnitStatus::UNLOCKED_NEW);

    // The window of rung 5 has not been waited for, so the restart stands for a player who quits
    // in front of it. The hero, his place in the team and the achievement must have been stored
    // before.
    Restart();
    PlayUntilScene("LocationStage");
    EXPECT_THAT(WaitUntilUsable(), testing::IsEmpty());
    EXPECT_THAT(CountedAchievements(), ElementsAre("Rira’s 5"));
    EXPECT_THAT(Save().teamData->saveables.heroes, ElementsAre("Ziro", "Harper", "Vu. Radidi"));
    EXPECT_TRUE(IsAchieved("Diriv'u Zadoza"));
}

TEST_F(StarRewards, TheWholeLadderIsClaimedAndKept) {
    ArriveWith(20);
    // A copy, since the restart replaces the data. The sums at the end are compared with it.
    const PlayerSaveableMetaData before = Save().playerData->saveables;
    for (const auto& rung : Save().starRewardData->starRewards) {
        // Closing an unlock window can take the layer away with it, in which case it is opened
        // again for the next rung.
        if (!Shell().starRewardLayerGO) Open();
        Claim(rung->starRequirement);
        EXPECT_TRUE(rung->saveables.isCollected) << rung->starRequirement;
        const bool hasWindow = Shell().unlockUILayerTr->ChildCount() > 0;
        if (hasWindow) WaitUntilUsable();
    }
    Play(1);
    Restart();
    PlayUntilScene("LocationStage");

    const PlayerData& player = *Save().playerData;
    // The differences are the sums over the whole ladder, so a rung paid twice or left out shows
    // up in one of them.
    EXPECT_EQ(player.saveables.moneyNum, before.moneyNum + 100);
    EXPECT_EQ(player.saveables.dieselNum, before.dieselNum + 15);
    EXPECT_EQ(player.saveables.brassKeyNum, before.brassKeyNum + 6);
    EXPECT_EQ(player.saveables.goldKeyNum, before.goldKeyNum + 3);
    EXPECT_THAT((std::array{player.GetCommonBoxCount(), player.GetRareBoxCount(), player.GetEpicBoxCount(),
                            player.GetLegendaryBoxCount()}),
                testing::Each(1));
    EXPECT_NE(Progress("Aiden").status, UnitStatus::LOCKED);
    EXPECT_NE(Save().deployablesData->GetDeployableByName("Electric Bogey")->saveable.status, UnitStatus::LOCKED);
    EXPECT_EQ(player.saveables.unlockedSupportItemSlotCount, 3);
    EXPECT_THAT(Save().supportItemsData->saveable.usedSupportItems,
                ElementsAre("Barricade", "Turret", "Explosive Barrel"));
    for (const auto& rung : Save().starRewardData->starRewards) EXPECT_TRUE(rung->saveables.isCollected);
}

}  // namespace
