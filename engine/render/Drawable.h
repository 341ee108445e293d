#pragma once
#include "engine/core/SceneObject.h"
#include "engine/core/Vector.h"

#include <compare>
#include <string>

namespace engine {

class Painter;

// Something that cameras draw. The order is: sorting layer, sorting order, height in the world where `sortByY` asks for
// it (lower ones are in front), creation.
class Drawable : public Component {
public:
    std::string sortingLayer;  // one of SortingLayers' names; empty is the first
    int sortingOrder = 0;
    bool sortByY = false;

    // Called for each camera that sees it. The painter starts out in world units.
    virtual void Draw(Painter& painter) = 0;
    // In the world. Where no camera looks, nothing is drawn.
    virtual Rect Bounds() const = 0;

    // Whether it draws all others on and below its object itself, in the order of the tree, as a canvas does.
    virtual bool DrawsTree() const { return false; }

    // What lies in front has the higher one.
    struct Rank {
        int layer = -1, order = 0;
        float nearness = 0;
        auto operator<=>(const Rank&) const = default;
    };
    Rank DrawingRank() const;

    // Whether a camera sees it now.
    bool IsSeen() const;

    DESCRIBED

protected:
    // The upright box around an area of the object's own space.
    Rect InWorld(Rect area) const;
    void OnActivity(bool active) override;

private:
    friend class Renderer;
    bool seen = false;  // as its object was told
    int place = -1;     // in the renderer's list
};

// The authored names of the sorting layers, from back to front.
class SortingLayers {
public:
    static void SetNames(std::vector<std::string> names);
    static const std::vector<std::string>& Names();
    static int Find(std::string_view name);  // 0 for an empty name; unknown ones are logged once and drawn in front
};

}  // namespace engine
