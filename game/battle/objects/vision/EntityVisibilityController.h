#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity {

// The switch by which the fog of war shows and hides a unit. Only the listed parts change their layer, not their
// children, and the unit goes on as before. A zombie is switched only when it comes into sight or leaves it, so nothing
// else may change the layers of its parts.
class EntityVisibilityController : public Component {
public:
    std::string teamLayer = "Team", clickablesLayer = "ClickableObjects";  // shown and hidden alike
    std::string defaultLayer = "Default", uiLayer = "UI";
    std::string hiddenLayer = "Hidden Objects";
    std::vector<Ref<SceneObject>> teamObjectList, ingameObjectList, uiObjectList, clickableObjectList;

    void Show() { SetHidden(false); }
    void Hide() { SetHidden(true); }
    void AddBar(SceneObject& bar);  // one that is made later: all that it draws joins `uiObjectList`
    DESCRIBED

private:
    void SetHidden(bool hidden);

    bool isHidden = false;
};

}  // namespace GVLEngine::Entity
