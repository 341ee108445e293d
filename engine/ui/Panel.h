#pragma once
#include "engine/ui/Element.h"

#include <string>

namespace engine {

// The background of a window, with a heading when it has a title.
class Panel : public Element {
public:
    static constexpr float titleHeight = 76;

    std::string title;

    void Paint(Painter& painter, Rect area) override;
    bool IsBackground() const override { return true; }

    DESCRIBED
};

}  // namespace engine
