/*
 * Downloads a news picture only when its item has no texture yet. Load draws the present state at
 * once, and LoadImage draws again after the decoded picture has been stored in the item.
 */
#include "game/meta/pages/ImageLoader.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/render/PictureFile.h"
#include "engine/ui/Image.h"
#include "game/data/player/NewsData.h"
#include "game/meta/pages/GVLStory.h"
#include "services/cloud/FileStorage.h"

namespace GVLEngine::LocationStage::GrimvaleNews {

FIELDS(ImageLoader)
FIELDS(GrimvaleNews)

void ImageLoader::Load(Shared<Data::GVLNews> item, Ref<GVLStory> block) {
    news = item;
    story = block;
    ShowWhatIsThere();
    if (!news->texture) LoadImage(news).EndWith(this);
}

// The block may have been given another item by the time this one arrives.
Task<> ImageLoader::LoadImage(Shared<Data::GVLNews> item) {
    services::FileStorage& storage = services::FileStorage::Current();
    try {
        const std::string address = co_await storage.DownloadAddress(item->image);
        const auto picture = engine::DecodePicture(co_await storage.Download(address));
        // Thrown as a ServiceError so that the catch below logs it like a failed download. The
        // texture stays null, so the next Load of this item tries again.
        if (!picture) throw services::ServiceError("\"" + item->image + "\" is no picture, or too large");
        // Stored in the item that was asked for, while the redraw reads the current one, so a late
        // picture never shows in another item's block.
        item->texture = picture;
        ShowWhatIsThere();
    } catch (const services::ServiceError& error) {
        engine::Log::Warning(std::string("A news picture was not loaded: ") + error.what());
    }
}

void ImageLoader::ShowWhatIsThere() {
    if (news->texture) Get<Image>()->picture = news->texture;
    if (story) SetActive(story->imagePreloaderGO, !news->texture);
}

}  // namespace GVLEngine::LocationStage::GrimvaleNews
