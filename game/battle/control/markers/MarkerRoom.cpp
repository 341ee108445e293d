/*
 * Tests places for markers, in world units, against the view, the HUD, the markers placed so far
 * and the units that can be touched. The constructor converts the given screen area once, and Take
 * adds to the circles that later questions are measured against. IsClear checks markers and HUD,
 * and IsFree adds physics queries for units. The view and the HUD's pieces are not refreshed, so
 * an instance is good only as long as the camera and the HUD stay as they were.
 */
#include "game/battle/control/markers/MarkerRoom.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Control.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/objects/common/ClickableUnit.h"

namespace GVLEngine {

using engine::Camera;
using engine::Rect;
using PlayState::Management::GUI::GUIManager;

namespace {

constexpr float faint = 0.3f;     // opacity
constexpr float gap = 0.15f;      // between a marker and what it keeps clear of
constexpr float headroom = 0.5f;  // a head and its bar, above where a unit can be touched

Rect Between(Vector2 corner, Vector2 opposite) {
    return {std::min(corner.x, opposite.x), std::min(corner.y, opposite.y), std::abs(opposite.x - corner.x),
            std::abs(opposite.y - corner.y)};
}

// Areas that merely touch at an edge do not overlap.
bool Overlap(Rect a, Rect b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

Vector2 NearestIn(Rect area, Vector2 point) {
    return {std::clamp(point.x, area.x, area.x + area.width), std::clamp(point.y, area.y, area.y + area.height)};
}

// Signed distance to the edge, negative inside. For an area 4 wide and 2 high, a point 5 to the
// right of its centre gives 3, and one 1 to the right gives -1, since the upper and lower edges
// are nearest.
float WayTo(Rect area, Vector2 point) {
    const Vector2 way = point - area.Centre();
    const float x = std::abs(way.x) - area.width / 2, y = std::abs(way.y) - area.height / 2;
    return std::hypot(std::max(x, 0.0f), std::max(y, 0.0f)) + std::min(std::max(x, y), 0.0f);
}

// What the HUD shows now, but for covers that span the screen and the faint places of things to come.
std::vector<Rect> PiecesOfHud(Rect view) {
    std::vector<Rect> pieces;
    const auto add = [&](const engine::Element& element) {
        const auto corners = element.Place()->WorldCorners();
        // Corners 0 and 2 lie opposite each other, which is enough for an upright rectangle.
        const Rect piece = Between(corners[0], corners[2]);
        if (piece.width < view.width / 2 && Overlap(piece, view)) pieces.push_back(piece);
    };
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    if (!hud) return pieces;
    // Controls count however faint they are; only plain images are judged by their opacity.
    for (const Ref<engine::Control> control : hud->object->GetAllInChildren<engine::Control>(true)) add(*control);
    for (const Ref<Image> image : hud->object->GetAllInChildren<Image>(true))
        if (image->Alpha() > faint) add(*image);
    return pieces;
}

}  // namespace

MarkerRoom::MarkerRoom(Rect field) {
    const Ref<Camera> camera = Camera::Main();
    view = camera->View();
    // Between sorts the corners, so the result has a positive size even if an axis is flipped by
    // the conversion. The parameter hides the member, hence the this.
    this->field = Between(camera->ScreenToWorld({field.x, field.y}),
                          camera->ScreenToWorld({field.x + field.width, field.y + field.height}));
}

bool MarkerRoom::IsInSight(SceneObject& target) const {
    const Ref<ClickableUnit> touchable = target.GetInChildren<ClickableUnit>();
    const Ref<Collider> body = touchable ? touchable->Get<Collider>() : nullptr;
    constexpr float extent = 0.6f;  // of things without a body
    const Vector2 place = target.Position();
    // A square of 1.2 units round the position stands in for the missing collider.
    const Rect ring{place.x - extent, place.y - extent, 2 * extent, 2 * extent};
    return Overlap(body ? body->Bounds() : ring, field);
}

Vector2 MarkerRoom::Inside(Vector2 place, float radius) const {
    return NearestIn({view.x + radius, view.y + radius, view.width - 2 * radius, view.height - 2 * radius}, place);
}

float MarkerRoom::ToHud(Vector2 place) {
    // Collecting the pieces walks the whole HUD, so it is done at the first question and kept for
    // the later ones.
    if (!hud) hud = PiecesOfHud(view);
    // With no pieces at all the answer is the width of the view, not infinity.
    float least = view.width;
    for (const Rect piece : *hud) least = std::min(least, WayTo(piece, place));
    return least;
}

float MarkerRoom::Hidden(Vector2 place, float radius) {
    // The worse of the two counts, and it is never below 0: a marker of radius 0.5 whose centre is
    // 0.2 from the HUD is hidden by 0.3.
    return std::max(radius - ToHud(place), Distance(Inside(place, radius), place));
}

bool MarkerRoom::IsClear(Vector2 place, float radius) {
    // The gap is added once for each pair: two markers of radius 0.5 must be 1.15 apart, and the
    // HUD 0.65 from the centre.
    radius += gap;
    return std::ranges::none_of(
               markers, [&](const Circle& other) { return Distance(place, other.centre) < radius + other.radius; }) &&
           ToHud(place) >= radius;
}

bool MarkerRoom::IsFree(Vector2 place, float radius) {
    const auto isOnAUnit = [&](Vector2 point) {
        Ref<Collider> touchable;
        return engine::Physics::OverlapCircle(point, radius + gap, engine::Layers::Mask({"ClickableObjects"}),
                                              {&touchable, 1}) > 0;
    };
    // The second probe lies 0.5 lower, so a marker just above a unit's collider is refused as
    // well, where it would cover the head. IsClear comes first and spares the physics queries when
    // it fails.
    return IsClear(place, radius) && !isOnAUnit(place) && !isOnAUnit(place - Vector2{0, headroom});
}

}  // namespace GVLEngine
