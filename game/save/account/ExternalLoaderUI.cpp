/*
 * Registers the panel's parts by name, so that its description covers them.
 */
#include "game/save/account/ExternalLoaderUI.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine::Utils {

FIELDS(ExternalLoaderUI, bg, internetErrorGO, autoSaveIconGO, autoSaveSuccessIconGO, loader, loaderBar,
       loaderStatusText)

}  // namespace GVLEngine::Utils
