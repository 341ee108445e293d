/*
 * Sets up a few screens on bare scene objects, without the map around them, and checks their
 * effects from outside. Label, stored changes, opened addresses and log lines take the place of
 * what a player would see.
 */
#include "engine/content/Content.h"
#include "engine/data/Event.h"
#include "engine/ui/Text.h"
#include "game/meta/economy/shop/WarehouseShopPackage.h"
#include "game/meta/economy/weekly/PvPManager.h"
#include "game/meta/pages/NewsLayerBehaviour.h"
#include "services/phone/LocalBrowser.h"
#include "tests/kit/Folder.h"
#include "tests/kit/SavedGame.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;

namespace {

// What can be authored, but stands in no layer of the map.
using SpareScreens = SavedGame;

TEST_F(SpareScreens, AWarehousePackageShowsItsPriceAndSellsNothing) {
    const auto package = SceneObject::Make("Package")->Add<Shop::WarehouseShopPackage>();
    package->costText = SceneObject::Make("Cost")->Add<Text>();
    package->premiumGasCost = 12;
    Frames();
    EXPECT_EQ(package->costText->text, "12");
    package->PurchaseWithDiesel();
    // Buying is called directly, and it must leave no change that waits to be stored.
    EXPECT_FALSE(save->HasOpenSaves());
}

TEST_F(SpareScreens, TheFixedLinksOpenTheAddressesOfTheSettingsAndAnEmptyOneNothing) {
    const Folder content;
    content.Write("settings.json", R"({"addresses": {
        "socialPage": "https://example.org/social", "photoPage": "", "announcement10": "https://example.org/ten"}})");
    Content::Load(content.Path());
    const Ref<SceneObject> layer = SceneObject::Make("News");
    layer->Add<LocationStage::NewsLayerBehaviour>();
    // All four methods are bound by name to one event, as authored buttons would be. One Raise
    // calls them in this order. The empty photoPage and the missing announcement9 open nothing, so
    // two addresses remain.
    Event links;
    for (const char* link : {"ClickFacebook", "ClickInsta", "ClickNews9", "ClickNews10"})
        links.bindings.push_back({layer, link, {}});
    links.Raise();
    EXPECT_THAT(services::Local<services::LocalBrowser>().Opened(),
                testing::ElementsAre("https://example.org/social", "https://example.org/ten"));
    Content::Clear();
}

// No rank is stored for the player. Of the two teams, the one at 25 is reported and the one at 24
// is not.
TEST_F(SpareScreens, OpponentsAreSoughtAtRank25WhateverThePlayersOwn) {
    for (const auto& [player, rank] : {std::pair<std::string, int>{"bob", 25}, {"cleo", 24}})
        Store("pvpSurvivorTeams/" + player, Value::Map{{"userId", player}, {"pvpTeamRank", rank}});
    Await(SceneObject::Make("Matches")->Add<Multiplayer::PvPManager>()->GetUserWithSameRank());
    EXPECT_TRUE(Log::Contains("Possible opponent: bob"));
    EXPECT_FALSE(Log::Contains("Possible opponent: cleo"));
}

}  // namespace
