#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct GVLNews {
    std::string headline, description;
    std::string image;  // where the picture is stored
    std::string label;
    DateTime publishDate;
    Ref<Picture> texture;  // filled when it has been downloaded
    std::string url;
    DESCRIBED
};

struct GVLNewsFirestore {
    std::string headline, description, image, label;
    DateTime publishDate;
    std::string url;
    DESCRIBED
};

struct NewsData : Record {
    std::vector<Shared<GVLNews>> newsList;  // newest first
    DESCRIBED
};

}  // namespace GVLEngine::Data
