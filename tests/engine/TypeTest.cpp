/*
 * Checks the registry of described classes against real instances, the lookup of classes by short
 * name, and the text made from numbers.
 */
#include "engine/data/Type.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

// A class that derives from a described one but does not name it (DERIVED_FIELDS) would not be found as such.
TEST_F(Game, EveryDescribedClassNamesItsDescribedBase) {
    for (const Type* type : Type::All()) {
        // Types without a maker can't be instantiated and are passed over.
        if (!type->make) continue;
        const std::unique_ptr<Object> object(type->Make());
        for (const Type* other : Type::All())
            if (other->isInstance && other->isInstance(*object))
                EXPECT_TRUE(type->IsA(*other)) << type->fullName << " derives from " << other->fullName;
    }
}

TEST(TypeTest, ASharedNameMeansTheClassThatIsNotDeprecated) {
    // The short name prefers the current class, and a qualified one still reaches the deprecated.
    // If only the deprecated one answers to a name, it is found without the qualifier.
    const std::pair<const char*, const char*> cases[] = {
        {"PlayerData", "GVLEngine::Data::PlayerData"},
        {"Deprecated::PlayerData", "GVLEngine::Data::Deprecated::PlayerData"},
        {"EpisodeData", "GVLEngine::Data::Deprecated::EpisodeData"},
    };
    for (const auto& [name, fullName] : cases) {
        ASSERT_TRUE(Type::Find(name)) << name;
        EXPECT_EQ(Type::Find(name)->fullName, fullName);
    }
}

TEST(ValueTest, NumbersAsPlayersReadThem) {
    // 1.15f - 1 falls just short of 0.15, yet must read 15. A tiny negative number must not become
    // "-0", nor a million an exponent.
    const std::pair<float, const char*> cases[] = {{12, "12"},          {0.5f, "0.5"},   {(1.15f - 1) * 100, "15"},
                                                   {1.0f / 3, "0.333"}, {-0.0001f, "0"}, {1000000, "1000000"}};
    for (const auto& [number, text] : cases) EXPECT_EQ(ShownNumber(number), text);
}

}  // namespace
