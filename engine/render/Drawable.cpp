/*
 * Enters drawables in the current renderer while they are active, and works out their rank and
 * their box in the world. The layer part of a rank is an index into one shared list of names, so
 * replacing that list changes later ranks.
 */
#include "engine/render/Drawable.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/render/Renderer.h"

#include <algorithm>
#include <set>

namespace engine {

FIELDS(Drawable, sortingLayer, sortingOrder, sortByY)

void Drawable::OnActivity(bool active) {
    if (active) Renderer::Current().Add(*this);
    else Renderer::Current().Remove(*this);
}

Drawable::Rank Drawable::DrawingRank() const {
    // The minus puts lower things in front: y = -3 gives 3, which is above the -2 of y = 2.
    return {SortingLayers::Find(sortingLayer), sortingOrder, sortByY ? -object->Position().y : 0};
}

bool Drawable::IsSeen() const { return Renderer::Current().IsSeen(*this); }

Rect Drawable::InWorld(Rect area) const {
    const Vector2 position = object->Position(), scale = object->Scale();
    const float rotation = object->Rotation();
    const float width = area.width * std::abs(scale.x), height = area.height * std::abs(scale.y);
    // The size ignores the sign of the scale, but the middle keeps it, so a mirrored area moves to
    // the other side.
    Vector2 middle{area.Centre().x * scale.x, area.Centre().y * scale.y}, size{width, height};
    if (rotation != 0) {
        const Vector2 way = Rotated({1, 0}, rotation);
        const float cosine = std::abs(way.x), sine = std::abs(way.y);
        middle = {middle.x * way.x - middle.y * way.y, middle.x * way.y + middle.y * way.x};
        // A box of 4 by 2 turned by 90 degrees becomes 2 by 4.
        size = {width * cosine + height * sine, width * sine + height * cosine};
    }
    const Vector2 centre = position + middle;
    return {centre.x - size.x / 2, centre.y - size.y / 2, size.x, size.y};
}

namespace {
std::vector<std::string>& TheNames() {
    static std::vector<std::string> names{"Default"};
    return names;
}
}  // namespace

void SortingLayers::SetNames(std::vector<std::string> names) { TheNames() = std::move(names); }
const std::vector<std::string>& SortingLayers::Names() { return TheNames(); }

int SortingLayers::Find(std::string_view name) {
    const auto& names = TheNames();
    if (name.empty()) return 0;
    const auto found = std::find(names.begin(), names.end(), name);
    if (found == names.end()) {
        static std::set<std::string, std::less<>> reported;
        if (reported.emplace(name).second) Log::Error("there is no sorting layer \"" + std::string(name) + '"');
    }
    // An unknown name gives the number of names, one past the last layer.
    return static_cast<int>(found - names.begin());
}

}  // namespace engine
