/*
 * Names the fields of the news records; the downloaded `texture` is left out of the Firestore one.
 */
#include "game/data/player/NewsData.h"

#include "engine/data/Fields.h"
#include "engine/render/Picture.h"

namespace GVLEngine::Data {

FIELDS(GVLNews, headline, description, image, label, publishDate, texture, url)
FIELDS(GVLNewsFirestore, headline, description, image, label, publishDate, url)
FIELDS(NewsData, newsList)

}  // namespace GVLEngine::Data
