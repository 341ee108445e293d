#include "tests/kit/OwnFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

int main(int argc, char** argv) {
    testing::InitGoogleMock(&argc, argv);
    const OwnFolder folder;
    return RUN_ALL_TESTS();
}
