#include "engine/core/Log.h"
#include "tests/kit/OwnFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

int main(int argc, char** argv) {
    testing::InitGoogleMock(&argc, argv);
    engine::Log::SetVerbose(true);  // what a test writes is shown only when it fails
    const OwnFolder folder;
    return RUN_ALL_TESTS();
}
