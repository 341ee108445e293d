#include "game/battle/control/tactical/UIMessageSetter.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/render/TextRenderer.h"

namespace GVLEngine {

FIELDS(UIMessageSetter, text, textAdditional)

void UIMessageSetter::SetMessage(const std::string& message, Vector3 position) {
    SetMessage(message, "", position);
    object->SetRotation(Random::Float(-30, 30));
}

void UIMessageSetter::SetMessage(const std::string& message, const std::string& additional, Vector3 position) {
    if (text) text->text = message;
    if (textAdditional) textAdditional->text = additional;
    Place(position);
}

void UIMessageSetter::Place(Vector3 position) {
    object->SetRotation(0);
    object->SetPosition(position + Vector3(Random::Float(-0.2f, 0.2f), 2));
}

}  // namespace GVLEngine
