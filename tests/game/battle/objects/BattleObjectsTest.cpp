/*
 * Checks battle helpers in isolation: the object pool, the sprite flash, the damage lists and the
 * barrel. Components are called directly, and Play lets game time run where something has to fade
 * or go back to its pool.
 */
#include "game/battle/Effects.h"
#include "game/battle/objects/common/ObjectPooler.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"
#include "game/battle/objects/hazards/Calculations.h"
#include "tests/kit/Battle.h"

#include "engine/physics/Collider.h"
#include "engine/render/SpriteRenderer.h"

using namespace engine;
using namespace GVLEngine;
using testing::ElementsAre;
using testing::FloatNear;
using testing::IsEmpty;

namespace {

using BattleObjects = Battle;

TEST_F(BattleObjects, PoolsGiveIdleCopiesAndGrowWhereTheyMay) {
    Frames();
    ObjectPooler& pool = *ObjectPooler::SharedInstance;
    const Ref<SceneObject> first = pool.GetPooledObject("HealEffect");
    ASSERT_TRUE(first);
    EXPECT_EQ(pool.GetPooledObject("HealEffect"), first);  // not taken yet
    // Activating an object is what takes it. With no idle copy left and growth allowed, the next
    // request adds exactly one, handed out inactive.
    first->SetActive(true);
    const std::size_t before = pool.pooledObjects.size();
    const Ref<SceneObject> second = pool.GetPooledObject("HealEffect");
    EXPECT_EQ(pool.pooledObjects.size(), before + 1);
    EXPECT_FALSE(second->IsActive());

    second->SetActive(true);
    // Each item is taken by reference, so growth stops in the pool itself and a request with both
    // copies active comes back empty.
    for (ObjectPoolItem& item : pool.itemsToPool) item.shouldExpand = false;
    EXPECT_FALSE(pool.GetPooledObject("HealEffect"));
    EXPECT_FALSE(pool.GetPooledObject("healeffect"));
    Play(0.5f);  // effects go back by themselves
    EXPECT_EQ(pool.GetPooledObject("HealEffect"), first);
}

TEST_F(BattleObjects, FlashesFadeAndReturnToTheirTint) {
    const Ref<SceneObject> object = SceneObject::Make("body");
    const Ref<SpriteRenderer> sprite = object->Add<SpriteRenderer>();
    const Ref<SpriteFlash> flash = object->Add<SpriteFlash>();
    flash->flashTime = 0.2f;
    flash->Flash({1, 0, 0, 1});
    EXPECT_FLOAT_EQ(sprite->flashAmount, 1);
    Play(0.1f);
    EXPECT_NEAR(sprite->flashAmount, 0.5f, 0.06f);
    Play(0.14f);
    EXPECT_FLOAT_EQ(sprite->flashAmount, 0);

    flash->SetRedish();
    // The second colour is the tint to rest on. Two flashes in a row must still settle at 0.5, the
    // amount left after SetRedish, and not at 0.
    for (int hit = 0; hit < 2; ++hit) flash->Flash({1, 1, 1, 1}, {0, 0, 1, 1});
    Play(0.24f);
    EXPECT_FLOAT_EQ(sprite->flashAmount, 0.5f);
    EXPECT_EQ(sprite->flashColour, (Colour{0, 0, 1, 1}));
}

TEST_F(BattleObjects, AShotLosesHalfWithEachObject) {
    // Shares halve but still add up to the whole damage: 14 over three objects splits 4 : 2 : 1,
    // so one part is 14 / 7 = 2.
    EXPECT_THAT(Calculations::MakeDamageList(14, 3), ElementsAre(8, 4, 2));
    EXPECT_THAT(Calculations::MakeDamageList(9, 1), ElementsAre(9));
    EXPECT_THAT(Calculations::MakeDamageList(9, 0), IsEmpty());
}

TEST_F(BattleObjects, AnAreaHitsLessTowardsItsEdge) {
    std::vector<Ref<Collider>> colliders;
    for (const float distance : {0.9f, 1.4f, 1.8f})
        colliders.push_back(AddZombie({distance, -0.5f})->bulletCollider2D);
    // Five colliders give three entries: the obstacle and the empty reference are left out, and
    // the zombies keep their order.
    colliders.insert(colliders.begin() + 1, AddObstacle({0, 0}, {1, 1})->Get<Collider>());  // takes nothing
    colliders.emplace_back();
    EXPECT_THAT(Calculations::MakeDamageList(100, {}, colliders, 2, true), ElementsAre(100, FloatNear(66, 0.01f), 33));
    EXPECT_THAT(Calculations::MakeDamageList(100, {}, colliders, 2, false), ElementsAre(100, 100, 100));
}

TEST_F(BattleObjects, ABarrelBreaksWithItsLastHitPoint) {
    const Ref<SceneObject> object = SceneObject::Make("barrel");
    const Ref<ExplosiveBarrelBehaviour> barrel = object->Add<ExplosiveBarrelBehaviour>();
    SceneObject::Make("bar", object)->Add<BreakableBar>();
    EXPECT_FALSE(barrel->GetHPController()->TakeDamage(60));
    EXPECT_FLOAT_EQ(barrel->hp, 40);
    // Only 40 points are left, so 60 more breaks the barrel: TakeDamage returns true and the
    // reference turns empty.
    EXPECT_TRUE(barrel->GetHPController()->TakeDamage(60));
    EXPECT_FALSE(barrel);
}

}  // namespace
