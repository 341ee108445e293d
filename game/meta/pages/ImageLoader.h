#pragma once
#include "engine/core/waiting/Task.h"
#include "game/Common.h"

namespace GVLEngine::Data {
struct GVLNews;
}

namespace GVLEngine::LocationStage::GrimvaleNews {

class GVLStory;

// Shows the picture of a news item in the `Image` beside it. The item keeps what was downloaded. After a failure the
// story's loading indicator stays.
class ImageLoader : public Component {
public:
    void Load(Shared<Data::GVLNews> item, Ref<GVLStory> block);
    DESCRIBED

private:
    Task<> LoadImage(Shared<Data::GVLNews> item);
    void ShowWhatIsThere();

    Shared<Data::GVLNews> news;
    Ref<GVLStory> story;
};

// A mark without behaviour, for the news widget.
class GrimvaleNews : public Component {
public:
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::GrimvaleNews
