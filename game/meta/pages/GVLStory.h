#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::GrimvaleNews {

// One block of the news page.
class GVLStory : public Component {
public:
    Ref<SceneObject> imagePreloaderGO;  // shown until the picture is there
    Ref<SceneObject> imageGO;
    Ref<Text> headlineTxt, descriptionTxt, labelTxt, publishDateTxt;
    Ref<Image> rawImage;  // with an `ImageLoader` beside it
    std::string url;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::GrimvaleNews
