/*
 * Writes a message and holds it near a given place, with a random shift that is picked once per
 * message and applied again each frame.
 */
#include "game/battle/control/tactical/UIMessageSetter.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/render/TextRenderer.h"

namespace GVLEngine {

FIELDS(UIMessageSetter, text, textAdditional, textAdditionalGO)

void UIMessageSetter::SetMessage(const std::string& message, Vector3 position) {
    // The object may still show the second text of an earlier message.
    SetActive(textAdditionalGO, false);
    Place(message, position);
    object->SetRotation(Random::Float(-30, 30));
}

void UIMessageSetter::SetMessage(const std::string& message, const std::string& additional, Vector3 position) {
    SetActive(textAdditionalGO, true);
    if (textAdditional) textAdditional->text = additional;
    Place(message, position);
}

void UIMessageSetter::Place(const std::string& message, Vector3 position) {
    if (text) text->text = message;
    originalPosition = position;
    // Sideways it varies by up to 0.2, upwards it is fixed: a message for (3, 1) with a shift of
    // 0.1 stands at (3.1, 3).
    randomPosMod = {Random::Float(-0.2f, 0.2f), 2};
    KeepPlace();
}

void UIMessageSetter::KeepPlace() { object->SetPosition(originalPosition + randomPosMod); }

}  // namespace GVLEngine
