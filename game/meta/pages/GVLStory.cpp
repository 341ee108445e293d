/*
 * Shows a news story on its panel and opens the story's page in the browser on a click.
 */
#include "game/meta/pages/GVLStory.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/player/NewsData.h"
#include "game/meta/pages/ImageLoader.h"
#include "game/startup/audio/AudioManager.h"
#include "services/phone/Browser.h"

#include <fmt/format.h>

namespace GVLEngine::LocationStage::GrimvaleNews {

FIELDS(GVLStory, imagePreloaderGO, imageGO, headlineTxt, descriptionTxt, labelTxt, publishDateTxt, rawImage, url)
OPERATIONS(GVLStory, GoReddit)

std::string LongDate(DateTime date) {
    // A story without a date gets an empty text.
    if (!date) return "";
    // The day is padded to two digits, so 5 is written as 05.
    return fmt::format("{}, {} {:02}, {}", date.WeekdayName(), date.MonthName(), date.Day(), date.Year());
}

void GVLStory::Show(Shared<Data::GVLNews> news) {
    headlineTxt->text = news->headline;
    // The description is optional in a layout; the other texts must be present.
    if (descriptionTxt) descriptionTxt->text = news->description;
    labelTxt->text = news->label;
    publishDateTxt->text = LongDate(news->publishDate);
    rawImage->Get<ImageLoader>()->Load(news, this);
    // GoReddit opens this address later, so Show has to run before the click.
    url = news->url;
}

void GVLStory::GoReddit() {
    PlayUISound("Click3");
    services::Browser::Current().Open(url);
}

}  // namespace GVLEngine::LocationStage::GrimvaleNews
