#include "engine/render/Picture.h"

#include "engine/data/Fields.h"

namespace engine {

FIELDS(Picture, size, border)

}  // namespace engine
