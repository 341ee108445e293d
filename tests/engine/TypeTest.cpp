#include "engine/data/Type.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

// A class that derives from a described one but does not name it (DERIVED_FIELDS) would not be found as such.
TEST_F(Game, EveryDescribedClassNamesItsDescribedBase) {
    for (const Type* type : Type::All()) {
        if (!type->make) continue;
        const std::unique_ptr<Object> object(type->Make());
        for (const Type* other : Type::All())
            if (other->isInstance && other->isInstance(*object))
                EXPECT_TRUE(type->IsA(*other)) << type->fullName << " derives from " << other->fullName;
    }
}

}  // namespace
