/*
 * Looks the name up once, on waking, and switches the object off if no address comes back.
 */
#include "game/startup/ui/WebLink.h"

#include "engine/data/Fields.h"
#include "services/phone/Browser.h"

namespace GVLEngine {

FIELDS(WebLink, address)

void WebLink::OnWake() {
    if (services::Browser::AddressOf(address).empty()) object->SetActive(false);
}

}  // namespace GVLEngine
