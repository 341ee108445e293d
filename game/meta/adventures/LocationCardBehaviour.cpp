/*
 * Shows one location as a card and opens its map when clicked. Init stores the location and sets
 * the picture, then Redraw fills the titles and picks the locked or unlocked face, again on each
 * enabling.
 */
#include "game/meta/adventures/LocationCardBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/campaign/LocationData.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/missions/LocationManager.h"

namespace GVLEngine::LocationStage::Locations {

FIELDS(LocationCardBehaviour, bgImage, titleText, titleText2, lockedGO, unlockedGO)
OPERATIONS(LocationCardBehaviour, ClickEnter)

void LocationCardBehaviour::Init(Ref<Data::LocationData> location) {
    locationData = location;
    bgImage->picture = location->cardPic;
    Redraw();
}

void LocationCardBehaviour::Redraw() {
    // The card can be enabled before Init has given it a location.
    if (!locationData) return;
    titleText->text = "Location " + std::to_string(locationData->locationID);
    titleText2->text = locationData->locationName;
    SetActive(lockedGO, !locationData->HasAdventureStarted());
    SetActive(unlockedGO, locationData->HasAdventureStarted());
}

void LocationCardBehaviour::ClickEnter() {
    Events::LocationUIManager& shell = *Events::LocationUIManager::SharedInstance;
    if (Map::LocationManager::SharedInstance->locationData != locationData)
        shell.LoadLocationMap(locationData->adventureList.at(0), true);
    // The layer closes even when the location is already the current one.
    if (shell.locationsLayerGO) shell.locationsLayerGO->Get<LocationUILayerControl>()->CloseWithDestroy();
}

}  // namespace GVLEngine::LocationStage::Locations
