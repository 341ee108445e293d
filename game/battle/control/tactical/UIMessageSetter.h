#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// A floating text of the battlefield.
class UIMessageSetter : public Component {
public:
    Ref<engine::TextRenderer> text, textAdditional;
    Ref<SceneObject> textAdditionalGO;

    Vector3 originalPosition, randomPosMod;  // it stays at their sum, whatever its parent does

    void OnFrame() override { KeepPlace(); }

    void SetMessage(const std::string& message, Vector3 position);
    void SetMessage(const std::string& message, const std::string& additional, Vector3 position);
    DESCRIBED

private:
    void Place(const std::string& message, Vector3 position);
    void KeepPlace();
};

}  // namespace GVLEngine
