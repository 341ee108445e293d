/*
 * Takes data records through reading, writing and copying, and checks who hands out and saves the
 * records. SampleOf builds a value from a type's own field descriptions, ExpectToSurvive feeds it
 * to a record and compares what comes back, and OneOfEach answers the references met on the way.
 * The later tests compare the getters of `data` with a save manager's fields, and check level
 * tables and the modifier table.
 */
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "game/data/LevelTable.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/items/UpgradeItemFirestore.h"
#include "game/data/items/UpgradeItemModifier.h"
#include "game/data/player/NewsData.h"
#include "game/data/player/PlayerDataFirestore.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/SurvivorsData.h"
#include "tests/kit/GameData.h"

using namespace engine;
using namespace GVLEngine::Data;

namespace {

// Has one object of every class, all under the same name.
class OneOfEach : public ReferenceSource {
public:
    OneOfEach() {
        objects.push_back(SceneObject::MakeTemplate("template"));
        for (const Type* type : Type::All())
            if (type->make && !type->isComponent) objects.emplace_back(type->Make());
    }
    Object* Find(std::string_view, bool (*fits)(Object&)) override {
        for (const auto& object : objects)
            if (fits(*object)) return object.get();
        return nullptr;
    }
    // Must be the same word that SampleOf gives for a reference, or a written reference would
    // differ from the sample it was read from.
    std::string NameOf(Object&) override { return "any"; }

private:
    std::vector<std::unique_ptr<Object>> objects;
};

// Declared ahead because the two overloads call each other: a struct field leads to the fields of
// its type, and these may hold structs again.
Value SampleOf(const Type& type);

// A value that is no field's default.
Value SampleOf(const FieldType& type) {
    const Ref<Object> empty;  // empty references of all classes look the same
    if (type.StructType()) return SampleOf(*type.StructType());
    if (type.ElementType()) return Value::List{SampleOf(*type.ElementType())};
    // 1.5 is exact in binary, so a float gives back the same digits when it is written.
    if (dynamic_cast<const ValueFieldType<float>*>(&type)) return 1.5;
    if (dynamic_cast<const ValueFieldType<DateTime>*>(&type)) return DateTime::Of(2026, 5, 1);
    if (dynamic_cast<const ValueFieldType<std::string>*>(&type) || type.IsEmptyReference(&empty)) return "any";
    // Tries the number on a zeroed buffer and takes an empty error list as consent. The 256 bytes
    // must be enough for a field that gets this far.
    const auto takes = [&](int number) {  // an enumeration only its own ones
        alignas(std::max_align_t) char field[256] = {};
        Reading reading("number");
        type.Read(field, number, reading);
        return reading.errors.empty();
    };
    // 7 goes to whatever accepts it; an enumeration that refuses both 7 and 2 is given 1 untried.
    return takes(7) ? 7 : takes(2) ? 2 : 1;
}

Value SampleOf(const Type& type) {
    Value::Map map;
    for (const Field& field : type.fields) {
        const bool isFlag = dynamic_cast<const ValueFieldType<bool>*>(field.type);
        map[field.name] = isFlag ? Value(true) : SampleOf(*field.type);
    }
    return map;
}

void ExpectToSurvive(const Type& type, void* record, void* copy, ReferenceSource& references) {
    const Value sample = SampleOf(type);
    Reading reading(type.name, &references, true);
    type.Read(record, sample, reading);
    EXPECT_THAT(reading.errors, testing::IsEmpty());
    // The record's own result is compared first, so a failure of the second comparison alone
    // points to Copy.
    EXPECT_EQ(ToJson(type.Write(record, &references)), ToJson(sample)) << type.name;
    type.Copy(copy, record);
    EXPECT_EQ(ToJson(type.Write(copy, &references)), ToJson(sample)) << "a copy of " << type.name;
}

template <class... Records>
void ExpectAllToSurvive(ReferenceSource& references) {
    const auto check = [&](auto record) {
        // Taken before the record is read, so it still holds the defaults and Copy has to bring
        // over each field.
        auto copy = record;
        ExpectToSurvive(DescriptionOf<decltype(record)>(), &record, &copy, references);
    };
    (check(Records()), ...);
}

TEST_F(Game, EveryRecordSurvivesBeingWrittenAndRead) {
    OneOfEach references;
    for (const Type* type : Type::All()) {
        if (!type->fullName.starts_with("GVLEngine::Data::") || !type->make || type->isComponent) continue;
        const std::unique_ptr<Object> record(type->Make()), copy(type->Make());
        // The fields are reached through an untyped address; dynamic_cast to void* gives the start
        // of the whole object, even where Object is not its first base.
        ExpectToSurvive(*type, dynamic_cast<void*>(record.get()), dynamic_cast<void*>(copy.get()), references);
    }
    ExpectAllToSurvive<PlayerDataFirestore, UserMetaFirestore, GVLNewsFirestore, SurvivorDataFirestore,
                       EnemyEntryDataFirebase, ScavengerSaveableFirestore, WeeklyEventDataFirestore,
                       UpgradeItemFirestore, UpgradeItemChangeablesFirestore, DailyOfferFirestore,
                       WastelandBankVaultDataFirestore, SupplyRunDataFirestore, WeeklyEventData, HeroAcquisitionInfo>(
        references);
}

TEST_F(GameData, ASaveManagersRecordsGoFirstWhileItExists) {
    Ref<SaveManagerStandIn> manager;
    // Reads `manager` anew at each call, so the same list holds before the manager comes, while it
    // is there and after it is gone.
    const auto check = [&](const char* when) {
        SCOPED_TRACE(when);
// Two empty references would also be equal here, whereas OWN below asks for a record as well.
#define KEPT(Getter, field) EXPECT_TRUE(data->Getter() == (manager ? manager->field : data->field)) << #field
        KEPT(PlayerData, playerData);
        KEPT(GlobalLearningData, globalLearningData);
        KEPT(WorldData, worldData);
        KEPT(SurvivorsData, survivorsData);
        KEPT(StarRewardData, starRewardData);
        KEPT(TeamData, teamData);
        KEPT(DeployablesData, deployablesData);
        KEPT(SupportItemsData, supportItemsData);
        KEPT(AchievementsData, achievementsData);
        KEPT(PowerUpInventoryData, powerUpInventoryData);
        KEPT(BusData, busData);
        KEPT(BusShieldStoreData, busShieldStoreData);
        KEPT(TeamMoraleData, teamMoraleData);
        KEPT(MikesSkillData, mikesSkillData);
        KEPT(EnemyCollectionData, enemyCollectionData);
        KEPT(UpgradeItemsData, upgradeItemsData);
        KEPT(ScavengerData, scavengerData);
        KEPT(CurrentWeeklyEventPlayerData, currentWeeklyEventPlayerData);
        KEPT(WastelandBankVaultData, wastelandBankVaultData);
        KEPT(NewsData, newsData);
#define OWN(Getter, field) EXPECT_TRUE(data->field && data->Getter() == data->field) << #field
        OWN(BusShieldListData, busShieldListData);
        OWN(HeroUpgradeCostData, heroUpgradeCostData);
        OWN(ShopData, shopData);
        OWN(CinemaData, cinemaData);
        OWN(UpgradeItemMetaListData, upgradeItemMetaListData);
        OWN(UpgradeItemSynergyTypeListData, upgradeItemSynergyTypeListData);
        OWN(WeeklyEventOrderData, weeklyEventOrderData);
        OWN(UserNavigationData, userNavigationData);
        OWN(ScavengerSentencesData, scavengerSentecesData);
        OWN(TutorialListData, tutorialListData);
        OWN(MissionResultData, missionResultData);
        OWN(TasksData, tasksData);
    };
    check("before");
    manager = AddSaveManager();
    GiveNewRecords(*manager);
    // Shows that the manager's records are others than those of `data`, without which the next
    // check would pass whichever of the two was asked.
    EXPECT_FALSE(data->PlayerData() == data->playerData);
    check("with");
    // A manager's empty field is the answer; the getter does not fall back on the record in
    // `data`.
    manager->newsData = nullptr;
    EXPECT_FALSE(data->NewsData());
    Destroy(Ref<SceneObject>(manager->object));
    check("after");
}

TEST_F(GameData, SavesAreAskedOfTheSaveManagerWhenThereIsOne) {
    // With no manager to ask, the call has its result at once and counts as a success.
    EXPECT_TRUE(*TrySave(&SaveManagerLink::SavePlayerDataToFirestore).Result());
    const Ref<SaveManagerStandIn> manager = AddSaveManager();
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
    TrySave(&SaveManagerLink::SaveSurvivorToFirestore, New<Survivor>());
    EXPECT_THAT(manager->saves, testing::ElementsAre("PlayerData", "Survivor"));
}

TEST_F(Game, ALevelOutsideItsTableGetsTheNearestRow) {
    const LevelTable<int> prices{10, 20, 30};
    EXPECT_EQ(prices.At(1), 10);
    EXPECT_EQ(prices.At(3), 30);
    EXPECT_FALSE(Log::Contains("Level"));
    EXPECT_EQ(prices.At(0), 10);
    EXPECT_EQ(prices.At(4), 30);
    EXPECT_TRUE(Log::Contains("Level 4 was asked of a table of 3 levels"));
    // There is no nearest row in an empty table, so this is the one case that throws.
    EXPECT_THROW(LevelTable<int>().At(1), std::out_of_range);
}

// The table is written by hand; here its columns must agree with the named fields of each damage type.
TEST(UpgradeItemModifierTest, TheTableAgreesWithTheFields) {
    for (const UpgradeItemModifier& row : upgradeItemModifiers) {
        UpgradeItem item;
        // Only this field is set in a fresh item, so the sums below must be 1 for the row's own
        // group and damage type and 0 for the other groups.
        item.*row.field = 1;
        EXPECT_EQ(FindModifier(row.name), &row);
        // Comparing addresses also shows that no two rows share a name or a pair of group and
        // number.
        EXPECT_EQ(FindModifier(row.group, row.number), &row);
        EXPECT_EQ(std::string_view(row.name).starts_with("flat"), row.IsFlat()) << row.name;
        EXPECT_EQ(UpgradeItem::flatDamageMods.Of(item, row.damageType), row.group == ModifierGroup::FLAT_DAMAGE);
        EXPECT_EQ(UpgradeItem::percentageDamageMods.Of(item, row.damageType),
                  row.group == ModifierGroup::PERCENTAGE_DAMAGE);
        EXPECT_EQ(UpgradeItem::resistMods.Of(item, row.damageType), row.group == ModifierGroup::RESIST);
    }
}

}  // namespace
