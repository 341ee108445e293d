#pragma once
#include "engine/core/Ref.h"
#include "engine/render/Picture.h"

#include <string_view>

namespace engine {

// What a PNG or JPEG file holds, as a picture for any image or sprite; one unit of its area is one pixel. It is kept
// for as long as the game runs. Absent when the bytes are no such file, or too large a one.
Ref<Picture> DecodePicture(std::string_view bytes);

}  // namespace engine
