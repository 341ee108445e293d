#pragma once
#include "engine/core/Time.h"

// Supplies a weekly event that runs until `end`, in all scenes. Without one a weekly mission is over at once.
void RunWeeklyEventUntil(engine::DateTime end);
