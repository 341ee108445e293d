/*
 * Loads news pictures from a temporary folder used as the cloud storage, and checks what the page
 * shows and what the news item keeps. The fixture fills the folder and installs the storage before
 * it opens a page; a test then calls Load and plays time or frames until the download is over.
 * OpenPage can run again, as Load uses the page opened last.
 */
#include "engine/content/Content.h"
#include "engine/render/Picture.h"
#include "engine/ui/Image.h"
#include "game/data/player/NewsData.h"
#include "game/meta/pages/GVLStory.h"
#include "game/meta/pages/ImageLoader.h"
#include "services/cloud/LocalFileStorage.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

using namespace engine;
using namespace services;
using namespace GVLEngine::LocationStage::GrimvaleNews;
using GVLEngine::Data::GVLNews;

namespace {

class NewsPictures : public Game {
protected:
    Folder bucket;
    Ref<GVLStory> story;

    NewsPictures() {
        std::filesystem::copy("content/news/Welcome.png", bucket.Path("Bus.png"));
        bucket.Write("Words.png", "no picture");
        FileStorage::Use(std::make_unique<LocalFileStorage>(bucket.Path()));
        OpenPage();
    }
    void OpenPage() {
        story = SceneObject::Make("Story")->Add<GVLStory>();
        story->imagePreloaderGO = SceneObject::Make("Spinner", story->object);
        story->imagePreloaderGO->SetActive(false);
        story->rawImage = SceneObject::Make("Picture", story->object)->Add<Image>();
        story->rawImage->object->Add<ImageLoader>();
    }
    static Shared<GVLNews> Item(const std::string& image) {
        const auto news = New<GVLNews>();
        news->image = image;
        return news;
    }
    void Load(Shared<GVLNews> news) { story->rawImage->Get<ImageLoader>()->Load(news, story); }
    bool IsWaiting() const { return story->imagePreloaderGO->IsActive() && !story->rawImage->picture; }
};

TEST_F(NewsPictures, APictureIsDownloadedOnceInARun) {
    const auto news = Item("Bus.png");
    Local<LocalFileStorage>().download = {.seconds = 1};
    Load(news);
    // 0.9 s is short of the one-second download; 0.3 s more makes 1.2 s and ends it.
    Play(0.9f);
    EXPECT_TRUE(IsWaiting());
    Play(0.3f);
    ASSERT_TRUE(news->texture);
    EXPECT_EQ(story->rawImage->picture, news->texture);
    EXPECT_FALSE(story->imagePreloaderGO->IsActive());

    OpenPage();
    // The item already holds its texture, so the second page gets the picture within Load itself,
    // with no frame played and no indicator to switch.
    story->imagePreloaderGO = nullptr;
    Load(news);
    EXPECT_EQ(story->rawImage->picture, news->texture);
}

TEST_F(NewsPictures, AFailureIsLoggedAndLeavesTheIndicator) {
    const std::tuple<const char*, Trouble, const char*> cases[] = {
        {"Missing.png", {}, "Missing.png"}, {"Words.png", {}, "is no picture"}, {"Bus.png", {.error = "503"}, "503"}};
    for (const auto& [image, trouble, logged] : cases) {
        Local<LocalFileStorage>().download = trouble;
        OpenPage();
        Load(Item(image));
        Frames(5);
        EXPECT_TRUE(IsWaiting()) << image;
        EXPECT_TRUE(Log::Contains(logged));
    }
}

TEST_F(NewsPictures, ALatePictureMeetsNeitherAnotherItemNorAClosedPage) {
    const auto first = Item("Bus.png"), second = Item("Missing.png");
    Load(first);
    // The page now waits for the second item; the first download still fills its own item but must
    // not reach the page's image.
    Load(second);
    Frames(5);
    EXPECT_TRUE(first->texture);
    EXPECT_TRUE(IsWaiting());

    Load(Item("Bus.png"));
    Destroy(Ref<SceneObject>(story->object));
    // The page is gone before the download ends, and the late answer must cope with that.
    Frames(5);
}

}  // namespace
