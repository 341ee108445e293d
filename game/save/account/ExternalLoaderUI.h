#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// A panel of the status overlay.
class ExternalLoaderUI : public Component {
public:
    Ref<SceneObject> bg;  // carries the status line
    Ref<SceneObject> internetErrorGO, autoSaveIconGO, autoSaveSuccessIconGO;
    Ref<SceneObject> loader, loaderBar;  // the bar's horizontal scale is the progress
    Ref<Text> loaderStatusText;
    DESCRIBED
};

}  // namespace GVLEngine::Utils
