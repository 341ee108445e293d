#pragma once
#include "engine/data/Event.h"
#include "engine/ui/controls/Control.h"

#include <string>
#include <vector>

namespace engine {

// Shows one of several texts; a click opens the list to choose another.
class DropDown : public Control {
public:
    std::vector<std::string> options;
    Event onChange;  // the index of the new option

    int Value() const { return value; }
    void Set(int index);  // clamped to the options
    void SetSilently(int index);
    std::string ShownText() const;  // of the chosen option

    void Open();
    void Close();
    bool IsOpen() const { return static_cast<bool>(list); }

    void OnClick(PointerEvent&) override;
    void OnDisable() override;
    void Paint(Painter& painter, Rect area) override;

    DESCRIBED

private:
    void AddOption(Ref<SceneObject> rows, int index);
    int value = 0;
    Ref<SceneObject> list;
};

}  // namespace engine
