#include "engine/content/Content.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

enum class Mood { Calm, Angry };
ENUM(Mood, Calm, Angry)

struct Step {
    int cost = 0;
    std::vector<float> shares;
    DESCRIBED
};
FIELDS(Step, cost, shares)

struct CreatureData : Record {
    std::string name;
    Mood mood = Mood::Calm;
    DateTime born;
    std::vector<Step> steps;
    std::vector<Shared<Step>> extras;
    std::optional<std::vector<int>> days;
    Ref<CreatureData> friendData;
    Ref<SceneObject> body;
    DESCRIBED
};
FIELDS(CreatureData, name, mood, born, steps, extras, days, friendData, body)

class Creature : public Component {
public:
    Ref<CreatureData> data;
    Ref<SceneObject> hand;
    Ref<Creature> leader;
    float speed = 1;
    void OnWake() override { woken = true; }
    bool woken = false;
    DESCRIBED
};
FIELDS(Creature, data, hand, leader, speed)

class ContentTest : public Game {
protected:
    Folder folder;
    void Load() {
        Content::Load(folder.Path());
        Content::ServeScenes();
    }
    ~ContentTest() override { Content::Clear(); }
};

TEST_F(ContentTest, RecordsReferToEachOtherInCircles) {
    folder.Write("records/creatures/Ann.json",
                 R"({"CreatureData": {"name": "Ann", "mood": "Angry", "friendData": "creatures/Bob", "body": "Body",
                     "steps": [{"cost": 3, "shares": [0.1, 1]}], "extras": [{"cost": 5}], "born": "2026-05-01"}})");
    folder.Write("records/creatures/others.json",
                 R"([{"CreatureData": {"$name": "Bob", "friendData": "creatures/Ann", "days": []}}])");
    folder.Write("templates/Body.json", R"({"components": [{"Creature": {"data": "creatures/Ann"}}]})");
    Load();
    EXPECT_EQ(Content::Problems(), std::vector<std::string>());
    Ref<CreatureData> ann = Content::Find<CreatureData>("creatures/Ann");
    ASSERT_TRUE(ann);
    EXPECT_EQ(ann->friendData->friendData, ann);
    EXPECT_EQ(ann->mood, Mood::Angry);
    EXPECT_EQ(ann->steps.at(0).shares, (std::vector<float>{0.1f, 1}));
    EXPECT_EQ(ann->body->Get<Creature>()->data, ann);  // read without a copy
    EXPECT_EQ(Content::All<CreatureData>().size(), 2u);

    // A copy owns its values and shares what it refers to.
    Ref<CreatureData> copy = MakeRecordCopy(ann);
    copy->steps[0].cost = 9;
    copy->extras[0]->cost = 6;
    EXPECT_EQ(ann->steps[0].cost, 3);
    EXPECT_EQ(ann->extras[0]->cost, 6);
    EXPECT_EQ(copy->friendData, ann->friendData);

    // Written and read again, also as text.
    for (const Ref<CreatureData>& one : Content::All<CreatureData>()) {
        const Type& type = CreatureData::Description();
        CreatureData again;
        Reading reading("again");
        type.Read(&again, FromJson(ToJson(type.Write(one.Get()))), reading);
        EXPECT_EQ(reading.errors, std::vector<std::string>());
        EXPECT_EQ(type.Write(&again), type.Write(one.Get()));
        EXPECT_EQ(again.days.has_value(), one->days.has_value());
    }
}

TEST_F(ContentTest, ASceneIsMadeOfTemplates) {
    folder.Write("settings.json", R"({"layers": ["Default", "Units"], "tags": ["unit"]})");
    folder.Write("templates/units/Basic.json", R"({
        "tag": "unit", "layer": "Units",
        "components": [{"Creature": {"hand": "#Body/Hand", "speed": 2}}],
        "children": [{"name": "Body", "children": [{"name": "Hand", "position": [1, 2]}]}]})");
    folder.Write("templates/units/Fast.json", R"({
        "template": "units/Basic", "components": [{"Creature": {"speed": 5}}],
        "children": [{"name": "Body", "children": [{"name": "Hand", "position": [3, 3]}, {"name": "Hat"}]}]})");
    folder.Write("scenes/Field.json", R"({"objects": [
        {"name": "First", "template": "units/Fast"},
        {"name": "Second", "template": "units/Basic", "position": [7, 0], "components": [{"Creature": {"leader": "#First"}}]},
        {"name": "Pair", "components": [{"Creature": {"speed": 3}}, {"Creature": {"speed": 4}}]}]})");
    Load();
    EXPECT_EQ(Content::Check(), std::vector<std::string>());
    Scenes::Load("Field");
    Frames();
    Ref<Creature> first = SceneObject::FindByName("First")->Get<Creature>();
    Ref<Creature> second = SceneObject::FindByName("Second")->Get<Creature>();
    EXPECT_TRUE(first->woken);
    EXPECT_EQ(first->speed, 5);
    EXPECT_EQ(first->hand->Position().x, 3);
    EXPECT_EQ(first->hand->Root(), first->object);
    EXPECT_EQ(first->object->ChildCount(), 1);
    EXPECT_EQ(second->leader, first);
    EXPECT_EQ(second->hand->Position().x, 8);
    EXPECT_EQ(first->object->layer, 1);
    EXPECT_EQ(SceneObject::FindAllByTag("unit").Count(), 2);
    EXPECT_EQ(SceneObject::FindByName("Pair")->GetAll<Creature>().Count(), 2);
}

TEST_F(ContentTest, EachMistakeIsNamedWithItsPlace) {
    folder.Write("settings.json", R"({"tags": [], "sortingLayers": ["Default"]})");
    folder.Write("records/A.json", R"({"CreatureData": {"nam": "x", "mood": "Sad", "steps": [{"cost": "3"}], "friendData": "B"}})");
    folder.Write("records/Broken.json", "{");
    folder.Write("records/Unknown.json", R"({"Nothing": {}})");
    folder.Write("templates/T.json", R"({"tag": "ghost", "layer": "Sky", "colour": 1, "template": "T",
                                         "components": [{"Creature": {"hand": "#Missing"}}, "Nobody"]})");
    folder.Write("scenes/S.json", R"({"objects": [
        {"name": "X", "template": "None"},
        {"name": "Y", "layer": 3, "components": {"Creature": {}}},
        {"name": "Z", "components": [{"Camera": {"hiddenLayers": ["Cellar"]}}, {"SpriteRenderer": {"sortingLayer": "Roof"}},
                                     {"PathGraph": {"obstacleLayers": ["Walls"]}}]}]})");
    Load();
    std::string all;
    for (const std::string& problem : Content::Check()) all += problem + "\n";
    for (const char* part : {
             "records/A.json: (top): unknown field \"nam\" of CreatureData",
             "records/A.json: mood: \"Sad\" is no value of Mood",
             "records/A.json: steps[0].cost: is a text, but must be a whole number",
             "records/A.json: friendData: there is no CreatureData \"B\"",
             "records/Broken.json: ",
             "records/Unknown.json: there is no record class \"Nothing\"",
             "no tag \"ghost\"",
             "no layer \"Sky\"",
             "an object has no \"colour\"",
             "contains itself",
             "T.Creature: hand: there is no engine::SceneObject \"#Missing\"",
             "there is no component \"Nobody\"",
             "scenes/S: X: there is no template \"None\"",
             "scenes/S: Y.layer: is a whole number, but must be a text",
             "scenes/S: Y: components are a list, not a map",
             "on \"Z\": there is no layer \"Cellar\"",
             "on \"Z\": there is no sorting layer \"Roof\"",
             "on \"Z\": there is no layer \"Walls\"",
         })
        EXPECT_NE(all.find(part), std::string::npos) << part << "\nis not in\n" << all;
}

}  // namespace
