#pragma once
#include "engine/content/Record.h"
#include "engine/core/DateTime.h"
#include "engine/core/Shared.h"
#include "engine/core/waiting/Routine.h"
#include "engine/data/Described.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {
class Log;
class Picture;
class Random;
class SceneObject;
class Sound;
class Time;
}  // namespace engine

// The words that nearly every line of the game's data uses.
namespace GVLEngine {
namespace Utils {
class DataManager;
}
using Utils::DataManager;

using engine::DateTime;
using engine::Log;
using engine::New;
using engine::NextFrame;
using engine::Picture;
using engine::Random;
using engine::Record;
using engine::Ref;
using engine::SceneObject;
using engine::Shared;
using engine::Sound;
using engine::Task;
using engine::Time;
}  // namespace GVLEngine
