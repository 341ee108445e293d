/*
 * Builds single battle components on bare scene objects, lets simulated time run and checks the
 * public state they leave. The fixture creates the objects and the finished bars; each test then
 * steps the scene with Frames or Play and reads positions, scales or counters. Several tests set
 * the time scale to zero to tell what runs in real time from what waits for the game. Tests of
 * paths, tags, lines and throws go through shared instances such as PathGraph, Line and Arc, and
 * run a frame before they read them.
 */
#include "game/battle/Nearest.h"
#include "game/battle/control/tactical/Arc.h"
#include "game/battle/control/tactical/Line.h"
#include "game/battle/units/bars/BarControllerBase.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/movement/DynamicGridObstacleTag.h"
#include "game/battle/units/movement/PathFinderBehaviour.h"
#include "game/battle/units/movement/TagAreaUpdater.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/targets/OpponentController.h"
#include "game/battle/units/weapons/BulletBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/Hit.h"
#include "tests/kit/Battle.h"

#include "engine/data/Fields.h"
#include "engine/paths/PathRequester.h"
#include "engine/physics/Collider.h"
#include "engine/render/SpriteRenderer.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Entity::Tools;

namespace {

class UnitTools : public Battle {
protected:
    static Ref<SceneObject> Place(Vector2 position) {
        const Ref<SceneObject> object = SceneObject::Make("place");
        object->SetPosition(position);
        return object;
    }
    // Puts the component on an object of its own, so the returned reference also leads to the
    // object through its object member.
    template <class T>
    static Ref<T> Make(Vector2 position = {}) {
        return Place(position)->Add<T>();
    }
    // The value and its lagging copy start equal, so nothing is left to animate. With a maximum of
    // 100, a value of 40 has to show as a scale of 0.4. The three parts and the values are set
    // before Init is called.
    static Ref<BarControllerBase> MakeBar(float value) {
        const Ref<BarControllerBase> bar = Make<BarControllerBase>();
        bar->barRef = SceneObject::Make("shown", bar->object);
        bar->animatedRef = SceneObject::Make("lagging", bar->object);
        bar->displayRef = SceneObject::Make("leading", bar->object);
        bar->value = bar->phantomValue = value;
        bar->maxValue = 100;
        bar->Init();
        return bar;
    }
};

// ---- bars

TEST_F(UnitTools, ALossShowsAtOnceAndTheLaggingPartFollowsInRealTime) {
    const Ref<BarControllerBase> bar = MakeBar(100);
    // Play still steps frames at scale zero, so any movement of the lagging part from here on
    // comes from real time.
    Time::SetScale(0);
    bar->value = 40;
    bar->Refresh();
    EXPECT_FLOAT_EQ(bar->displayRef->LocalScale().x, 0.4f);
    EXPECT_FLOAT_EQ(bar->animatedRef->LocalScale().x, 1);
    // After 0.2 seconds the lagging part must be on its way, strictly between the old 1 and the
    // new 0.4.
    Play(0.2f);
    EXPECT_LT(bar->animatedRef->LocalScale().x, 1);
    EXPECT_GT(bar->animatedRef->LocalScale().x, 0.4f);

    // A second loss goes on from where the lagging part is.
    const float shown = bar->phantomValue;
    bar->value = 10;
    bar->Refresh();
    EXPECT_FLOAT_EQ(bar->phantomValue, shown);
    // Counted from the second loss, 0.54 seconds are enough for the lagging part to arrive at 10
    // of 100.
    Play(0.54f);
    EXPECT_FLOAT_EQ(bar->animatedRef->LocalScale().x, 0.1f);
}

// The two parts change roles on a gain: animatedRef jumps to the new 0.8 while displayRef stays at
// 0.2 and catches up.
TEST_F(UnitTools, AGainShowsAtOnceInTheLaggingPart) {
    const Ref<BarControllerBase> bar = MakeBar(20);
    bar->value = 80;
    bar->Refresh();
    EXPECT_FLOAT_EQ(bar->animatedRef->LocalScale().x, 0.8f);
    EXPECT_FLOAT_EQ(bar->displayRef->LocalScale().x, 0.2f);
    Play(0.54f);
    EXPECT_FLOAT_EQ(bar->displayRef->LocalScale().x, 0.8f);

    // A forced refresh writes the shown part straight away but leaves phantomValue at 80.
    bar->value = 50;
    bar->ForcedRefresh();
    EXPECT_FLOAT_EQ(bar->displayRef->LocalScale().x, 0.5f);
    EXPECT_FLOAT_EQ(bar->phantomValue, 80);
    // The value now equals phantomValue again, so there is neither loss nor gain to animate. The
    // shown part must still go from 0.5 to 0.8 without a frame passing.
    bar->value = 80;
    bar->Refresh();
    EXPECT_FLOAT_EQ(bar->displayRef->LocalScale().x, 0.8f);
}

// ---- slots

TEST_F(UnitTools, SlotsStandAroundTheUnitAndAreGivenOnce) {
    const Ref<AttackerSlotController> slots = Make<AttackerSlotController>({3, 2});
    Frames();
    ASSERT_EQ(slots->slotList.size(), 4u);
    // Half a unit from the unit at (3, 2), clockwise from the top. The order counts, as the slot
    // with index 2 is looked up again below.
    const Vector2 places[] = {{3, 2.5f}, {3.5f, 2}, {3, 1.5f}, {2.5f, 2}};
    for (int i = 0; i < 4; ++i)
        EXPECT_LT(Distance(Vector2(slots->slotList[i].slotGO->Position()), places[i]), 0.001f) << i;

    std::vector<Ref<SceneObject>> attackers;
    for (int i = 0; i < 5; ++i) attackers.push_back(Place({}));
    // Four attackers fill the four slots, after which a fifth is refused and no free slot can be
    // found.
    for (int i = 0; i < 4; ++i) EXPECT_TRUE(slots->TryAddAttacker(attackers[i]));
    EXPECT_FALSE(slots->TryAddAttacker(attackers[4]));
    EXPECT_FALSE(slots->GetNextFree());

    // Destroying an attacker is enough to free its slot; nobody tells the controller about it.
    Destroy(attackers[2]);
    EXPECT_EQ(slots->GetAttackersCount(), 3);
    EXPECT_FALSE(slots->TryAddAttacker(attackers[1]));  // has one
    // One slot is free here, so the refusal comes from the switch alone.
    slots->SetUnusableOn();
    EXPECT_FALSE(slots->TryAddAttacker(attackers[4]));
    slots->SetUnusableOff();
    EXPECT_TRUE(slots->TryAddAttacker(attackers[4]));
    // The newcomer gets the very slot that the destroyed attacker held.
    EXPECT_EQ(slots->GetMySlot(attackers[4]), slots->slotList[2].slotGO);
    EXPECT_FALSE(slots->AmIAttacker(nullptr));
}

// The flag lives on the zombie and not in the slots, so ClearAll has to reach each waiting zombie
// besides emptying the list. A flag left behind would keep the zombie marked as targeted.
TEST_F(UnitTools, ClearingTheSlotsLetsWaitingZombiesGo) {
    const Ref<AttackerSlotController> slots = Make<AttackerSlotController>();
    const auto zombie = AddZombie({1, 0});
    Frames();
    slots->TryAddAttacker(zombie->object);
    zombie->targetedByMeleeHero = true;
    slots->ClearAll();
    EXPECT_FALSE(zombie->targetedByMeleeHero);
    EXPECT_EQ(slots->GetAttackersCount(), 0);
}

// ---- effects on a hero

TEST_F(UnitTools, AnAttackedOpponentHoldsItsSlotAndIsNotGivenUpForAChase) {
    const auto first = AddHero({0, 0}), second = AddHero({5, 0}, MakeHeroData("Harper"));
    const Ref<OpponentController> unit = Make<OpponentController>();
    Frames();
    // A chase is only a loose choice: the attack below replaces it without a ClearOpponent in
    // between.
    EXPECT_TRUE(unit->TrySetOpponentToChase(second->object));
    unit->SetOpponentToAttack(first->object);
    // While an attack is on, a chase is refused and the attacked hero stays the opponent.
    EXPECT_FALSE(unit->TrySetOpponentToChase(second->object));
    EXPECT_EQ(unit->GetOpponent()->GO, Ref<SceneObject>(first->object));
    // Attacking also takes a slot at the hero, entered under the unit's own object. ClearOpponent
    // has to give it back, or the hero would run out of slots.
    EXPECT_TRUE(first->GetAttackerSlots()->AmIAttacker(unit->object));
    unit->ClearOpponent();
    EXPECT_EQ(first->GetAttackerSlots()->GetAttackersCount(), 0);
    EXPECT_TRUE(unit->TrySetOpponentToChase(second->object));
}

// The damage comes from lastParameter at both levels, while the reach comes from the row of the
// level: level 1 reads row 0, level 2 reads row 1. A row with 0 collisions still gives one hit.
TEST_F(UnitTools, AHitTakesItsDamageFromTheLastValuesAndItsReachFromTheLevel) {
    const Ref<Data::WeaponData> weapon = heroData->baseWeapon;
    weapon->lastParameter.damageValue = 40;
    weapon->parameters[0].amountOfCollisions = 0;
    weapon->parameters[1].amountOfCollisions = 3;
    const auto hit = Make<Entity::Hero::Weapon::Hit>();
    for (const auto& [level, hits] : {std::pair{1, 1}, {2, 3}}) {
        hit->SetHitData(weapon, level);
        EXPECT_EQ(hit->calculatedDamage, 40);
        EXPECT_EQ(hit->amountOfHit, hits);
    }
}

TEST_F(UnitTools, AnEffectOnAHeroEndsWithItsTimeAndIsReplacedWhole) {
    const auto hero = AddHero({});
    Frames();
    const Ref<EffectDurationController> effect = hero->GetEffectDurationController();
    effect->object->SetActive(true);
    effect->Init(5, EffectType::MECHANIC_SUPPORT, 1.5f);
    EXPECT_FLOAT_EQ(hero->mechanicSupportAddon, 1.5f);

    Play(4);
    // At this point 1 of the 5 seconds is left. The new effect takes over value and time together:
    // the addon becomes 0.5 and not 2, and the time starts again at 2.
    effect->Init(2, EffectType::MECHANIC_SUPPORT, 0.5f);  // instead of the running one
    EXPECT_FLOAT_EQ(hero->mechanicSupportAddon, 0.5f);
    Time::SetScale(0);
    Play(3);
    // One step is still taken off after the scale goes to zero; the rest of the 3 seconds must not
    // count.
    EXPECT_FLOAT_EQ(effect->timeLeft, 2 - Time::fixedStep);
    Time::SetScale(1);
    // About 0.1 of the 2 seconds remain, so the bar stands near 0.05. The tolerance covers the
    // step already taken off above.
    Play(1.9f);
    EXPECT_TRUE(effect->object->IsActive());
    EXPECT_NEAR(effect->displayRef->LocalScale().x, 0.05f, 0.02f);
    Play(0.2f);
    // The end shows in two places: the effect's object is switched off and the hero's addon is
    // back at 0.
    EXPECT_FALSE(effect->object->IsActive());
    EXPECT_FLOAT_EQ(hero->mechanicSupportAddon, 0);
}

// ---- searches

TEST_F(UnitTools, TheNearestIsWithinBothEndsAndTheFirstWinsATie) {
    // Their distances from the origin are 3, 3, 1 and 5. The first two tie on purpose.
    const RefList<SceneObject> places{Place({3, 0}), Place({0, 3}), Place({1, 0}), Place({5, 0})};
    const auto all = [](Ref<SceneObject> place) { return place; };
    EXPECT_EQ(Nearest(places, {}, 0, anyDistance, all), places[2]);
    EXPECT_EQ(Nearest(places, {}, 3, 5, all), places[0]);
    // A range from 5 to 5 still finds the place at exactly 5, so both ends belong to the range.
    EXPECT_EQ(Nearest(places, {}, 5, 5, all), places[3]);
    EXPECT_FALSE(Nearest(places, {}, 5.1f, anyDistance, all));
    // The last argument can turn a candidate down by returning null. Without the place at distance
    // 1 the two at distance 3 tie, and the earlier one wins.
    EXPECT_EQ(Nearest(places, {}, 0, 5, [&](Ref<SceneObject> place) { return place == places[2] ? nullptr : place; }),
              places[0]);
}

// ---- walking along a path

class Walker : public PathFinderBehaviour {
public:
    // Counts the calls of SetFSMToIDLE, which is how a test sees that the walker gave up.
    int stops = 0;
    // Two units a second; the distances expected in the walking test are worked out from this.
    void InitEntityParameters() override { speed = 2; }
    void SetFSMToIDLE() override { ++stops; }
    DESCRIBED
};
DERIVED_FIELDS(Walker, PathFinderBehaviour)

Shared<Target> TargetAt(TARGET_TYPE type, Vector2 position, Ref<SceneObject> entity = nullptr) {
    const Shared<Target> target = New<Target>();
    target->targetType = type;
    target->targetEntity = entity;
    // The position is replaced by the nearest node of the graph, so the graph has to exist before
    // a target is made.
    target->targetNode = PathGraph::SharedInstance->Nearest(position);
    return target;
}

TEST_F(UnitTools, AFollowerWalksItsPathAndSlowsDownAtTheEnd) {
    const Ref<SceneObject> object = Place({0.25f, 0.25f});
    object->Add<PathRequester>();
    const Ref<Walker> walker = object->Add<Walker>();
    Frames();
    walker->SetTarget(TargetAt(TARGET_TYPE::POSITION, {3.25f, 0.25f}));
    EXPECT_FALSE(walker->GetPath());  // comes later
    Frames();
    ASSERT_TRUE(walker->GetPath());
    // 1.2 seconds at speed 2 make 2.4 units of the 3 unit way, which leaves 0.6 to go.
    Play(1.2f);
    EXPECT_FALSE(walker->reachedEndOfPath);
    EXPECT_NEAR(object->Position().x, 0.25f + 2.4f, 0.05f);

    // A whole second passes here, enough to finish the way at full speed, so standing still proves
    // the pause.
    walker->isPaused = true;
    Play(1);
    EXPECT_NEAR(object->Position().x, 0.25f + 2.4f, 0.05f);
    walker->isPaused = false;
    Play(0.2f);
    // The end is reported while the walker is still short of it. Full speed would bring it to
    // about 3.05 by now, and the last bit is walked more slowly.
    EXPECT_TRUE(walker->reachedEndOfPath);
    EXPECT_LT(object->Position().x, 3.2f);
    Play(2);
    EXPECT_NEAR(object->Position().x, 3.25f, 0.05f);
    walker->ClearPath();
    EXPECT_FALSE(walker->GetPath());
}

TEST_F(UnitTools, AFollowerGivesUpWhatIsGone) {
    const Ref<SceneObject> object = Place({});
    object->Add<PathRequester>();
    const Ref<Walker> walker = object->Add<Walker>();
    const Ref<SceneObject> prey = Place({4, 0});
    Frames();
    // The prey is a bare object without a barrel component. As a barrel it yields no path, while
    // the same object named as an enemy below does.
    walker->SetTarget(TargetAt(TARGET_TYPE::EXPLOSIVE_BARREL, {4, 0}, prey));
    Frames(2);
    EXPECT_FALSE(walker->GetPath());

    walker->SetTarget(TargetAt(TARGET_TYPE::ENEMY, {4, 0}, prey));
    Frames(2);
    EXPECT_TRUE(walker->GetPath());
    // Following a living prey must not idle the walker. Once the prey is destroyed, a single call
    // idles it once and resets the target to NO_TARGET.
    walker->FollowTargetEntity();
    EXPECT_EQ(walker->stops, 0);
    Destroy(prey);
    walker->FollowTargetEntity();
    EXPECT_EQ(walker->stops, 1);
    EXPECT_EQ(walker->GetTarget()->targetType, TARGET_TYPE::NO_TARGET);
}

// ---- tags on the ground

TEST_F(UnitTools, AMovingObjectTakesItsTagAlong) {
    const Ref<SceneObject> object = Place({0.25f, 0.25f});
    const Ref<BoxCollider> box = object->Add<BoxCollider>();
    box->size = {0.2f, 0.2f};
    const Ref<DynamicGridObstacleTag> tag = object->Add<DynamicGridObstacleTag>();
    tag->boxCollider2D = box;
    tag->hologramTag = 7;
    const auto tagAt = [](Vector2 point) {
        return PathGraph::SharedInstance->TagOf(PathGraph::SharedInstance->Nearest(point));
    };
    Frames();
    EXPECT_EQ(tagAt({0.25f, 0.25f}), 7);
    // The move has to do two things: put the old node back to 0 and tag the new one. Without the
    // first, the object would leave a trail of tags.
    object->SetPosition({2.25f, 0.25f});
    Frames();
    EXPECT_EQ(tagAt({0.25f, 0.25f}), 0);
    EXPECT_EQ(tagAt({2.25f, 0.25f}), 7);
}

TEST_F(UnitTools, AnAreaIsTaggedAgainAlsoWhileTheGameStands) {
    const Ref<SceneObject> object = Place({0.25f, 0.25f});
    const Ref<BoxCollider> box = object->Add<BoxCollider>();
    box->size = {0.2f, 0.2f};
    const Ref<TagAreaUpdater> area = object->Add<TagAreaUpdater>();
    area->boxCollider2D = box;
    area->updateMode = true;
    Time::SetScale(0);
    const auto tag = [] {
        return PathGraph::SharedInstance->TagOf(PathGraph::SharedInstance->Nearest({0.25f, 0.25f}));
    };
    // The area is not tagged after 0.2 seconds but is after 0.3, so the repeat runs on real time
    // with a wait between the two.
    Play(0.2f);
    EXPECT_EQ(tag(), 0);
    Play(0.1f);
    EXPECT_EQ(tag(), 4);
    // Updating is switched off before the reset, so no later update can put the tag back.
    area->updateMode = false;
    area->ResetTagArea();
    EXPECT_EQ(tag(), 0);
}

// ---- lines and throws

std::vector<float> PlacesOf(const LineRenderBasic& drawer) {
    // Only x is read, as the lines tested here run from the origin along the x axis.
    std::vector<float> places;
    for (const Ref<SceneObject>& dot : drawer.dots) places.push_back(dot->Position().x);
    return places;
}

TEST_F(UnitTools, LinesAreLaidFromDots) {
    using testing::ElementsAre, testing::FloatNear;
    Frames();
    const Ref<Line> line = Line::SharedInstance;
    // Dots lie 0.3 apart while they fit: the fourth is at 0.9, and a fifth at 1.2 would pass the
    // end.
    line->DrawDashedLine({}, {1, 0}, "Crosshair");
    EXPECT_THAT(PlacesOf(*line),
                ElementsAre(0, FloatNear(0.3f, 1e-4f), FloatNear(0.6f, 1e-4f), FloatNear(0.9f, 1e-4f)));
    // The gaps shrink by 2 towards the goal: 9, 7, 5 and 3 units after the first dot at 5. The
    // dashed line's dots are gone, since a new drawing replaces the last.
    line->DrawSilhouetteLine({}, {30, 0}, "Crosshair");
    EXPECT_THAT(PlacesOf(*line), ElementsAre(FloatNear(5, 1e-3f), FloatNear(14, 1e-3f), FloatNear(21, 1e-3f),
                                             FloatNear(26, 1e-3f), FloatNear(29, 1e-3f)));
    // Each call moves the pattern on a little. 31 calls go one past the full cycle, and the count
    // of 34 shows that they replace each other instead of adding up.
    for (int i = 0; i < 31; ++i) line->DrawDottedMarchingAntLine({}, {1, 0}, "Crosshair");
    EXPECT_EQ(line->dots.size(), 34u);
    EXPECT_EQ(line->dots[0]->Get<SpriteRenderer>()->Alpha(), 1);  // it was the silhouette's faintest
    EXPECT_NEAR(PlacesOf(*line)[0], 0.002f, 1e-5f);  // begins anew after 30
    // A line lasts only while it is drawn again; one frame without a call clears it.
    Frames();
    EXPECT_TRUE(line->dots.empty());

    Time::SetScale(0);
    line->DrawDashedLine({}, {1, 0}, "Crosshair");
    Frames(3);
    EXPECT_EQ(line->dots.size(), 4u);  // stays while the game stands
}

TEST_F(UnitTools, AThrowFliesAnArcAndEndsAtItsGoal) {
    Frames();
    const Ref<Arc> arc = Arc::SharedInstance;
    // At the full reach of 5 the throw leaves at 45 degrees, and at half that distance straight
    // up.
    EXPECT_FLOAT_EQ(arc->ThrownPath(5, {}, {5, 0}).angle, 45 * degreesToRadians);
    EXPECT_FLOAT_EQ(arc->ThrownPath(5, {}, {2.5f, 0}).angle, 90 * degreesToRadians);
    const ArcPath way = arc->ThrownPath(5, {}, {5, 0});
    // HeightAt takes the share of the way, not seconds. Halfway is the top: speed squared times
    // the squared sine of 45 degrees, over twice gravity, so 12.5 / 19.62 or about 0.64.
    EXPECT_NEAR(way.HeightAt(0.5f), 25 * 0.5f / (2 * 9.81f), 0.001f);
    EXPECT_NEAR(way.HeightAt(1), 0, 0.001f);

    const Ref<SceneObject> bullet = Place({}), target = Place({4, 0});
    const auto behaviour = bullet->Add<Entity::Hero::Weapon::BulletBehaviour>();
    arc->StartThrowToMovingTarget(5, bullet, {}, target);
    Play(0.2f);
    // Bullet and target are both at y 0, so the y seen here is the height of the arc, which also
    // enlarges the bullet.
    EXPECT_GT(bullet->Position().y, 0.1f);
    EXPECT_GT(bullet->LocalScale().x, 1);
    target->SetPosition({4, 2});
    // The throw needs this frame to see the new place before the target is destroyed; otherwise it
    // would end at (4, 0).
    Frames();
    Destroy(target);
    Play(0.32f);
    EXPECT_NEAR(bullet->Position().x, 4, 0.001f);  // where the target was seen last
    EXPECT_NEAR(bullet->Position().y, 2, 0.001f);

    // A bullet that has gone back to its pool is nobody's any more.
    bullet->SetActive(true);
    arc->StartThrow(5, bullet, {}, {-4, 0});
    Play(0.1f);
    // Raising the flight number stands for the bullet being used anew. The running throw must
    // notice the change and stop moving it, so it stays at (9, 9) for the whole second.
    ++behaviour->flight;
    bullet->SetPosition({9, 9});
    Play(1);
    EXPECT_EQ(bullet->Position(), Vector3(9, 9));
}

}  // namespace
