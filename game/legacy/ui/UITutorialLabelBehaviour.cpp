/*
 * Makes a label that follows its target: OnWake hides it, and OnFrame moves it before showing it,
 * so it is not seen at the prefab's place.
 */
#include "game/legacy/ui/UITutorialLabelBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine::Deprecated {

FIELDS(UITutorialLabelBehaviour, label, text, objectToTap, posModification)

Ref<UITutorialLabelBehaviour> UITutorialLabelBehaviour::Make(Ref<SceneObject> prefab, Ref<SceneObject> parent,
                                                             Ref<SceneObject> target) {
    const Ref<UITutorialLabelBehaviour> made = MakeCopy(prefab, parent)->Get<UITutorialLabelBehaviour>();
    made->Init(target);
    return made;
}

void UITutorialLabelBehaviour::OnFrame() {
    // Without a target the label stays where it is but is still shown.
    if (objectToTap) object->SetPosition(objectToTap->Position() + posModification);
    label->SetActive(true);
}

void UITutorialLabelBehaviour::SetText(const std::string& words) { text->text = words; }

}  // namespace GVLEngine::Deprecated
