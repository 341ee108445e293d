#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct GVLNews;
}

namespace GVLEngine::LocationStage::GrimvaleNews {

std::string LongDate(DateTime date);  // "Friday, January 05, 2024"

// One block of the news page.
class GVLStory : public Component {
public:
    Ref<SceneObject> imagePreloaderGO;  // shown until the picture is there
    Ref<SceneObject> imageGO;
    Ref<Text> headlineTxt, labelTxt, publishDateTxt;
    Ref<Text> descriptionTxt;  // a lead story has none
    Ref<Image> rawImage;       // with an `ImageLoader` beside it
    std::string url;

    void Show(Shared<Data::GVLNews> news);
    void GoReddit();  // opens the story's own page
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::GrimvaleNews
