#include "game/meta/pages/GVLStory.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace GVLEngine::LocationStage::GrimvaleNews {

FIELDS(GVLStory, imagePreloaderGO, imageGO, headlineTxt, descriptionTxt, labelTxt, publishDateTxt, rawImage, url)

}  // namespace GVLEngine::LocationStage::GrimvaleNews
