// Precompiled for every test. System headers only.
#pragma once

#include "engine/Pch.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
