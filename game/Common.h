/*
 * Gives game code the engine's common types under short names. The component classes are merely
 * declared here, which is enough for headers that hold references to them; a source file that uses
 * their members includes the engine header itself.
 */
#pragma once
#include "engine/core/Component.h"
#include "engine/core/RefList.h"
#include "engine/core/Vector.h"
#include "game/data/Common.h"

namespace engine {
class AnimationMachine;
class Button;
// Not among the names taken over below, and neither are LineRenderer, SpriteRenderer and
// TextRenderer: through this header they are reached with `engine::`.
class CircleCollider;
class Collider;
class DestinationSetter;
class Image;
class LineRenderer;
class PathAgent;
class PathGraph;
class PathRequester;
class ShapeRenderer;
class SoundSource;
class SpriteRenderer;
class Text;
class TextRenderer;
class Toggle;
struct ClipEvent;
struct Path;
struct PathNode;
}  // namespace engine

// The engine's words that nearly every component of the game uses.
namespace GVLEngine {
using engine::AnimationMachine;
using engine::Button;
using engine::ClipEvent;
using engine::Collider;
using engine::Colour;
using engine::Component;
using engine::DestinationSetter;
using engine::Image;
using engine::Path;
using engine::PathAgent;
using engine::PathGraph;
using engine::PathNode;
using engine::PathRequester;
using engine::RealSeconds;
using engine::RefList;
using engine::Routine;
using engine::Seconds;
using engine::ShapeRenderer;
using engine::SoundSource;
using engine::Text;
using engine::Toggle;
using engine::Vector2;
using engine::Vector3;
}  // namespace GVLEngine
