/*
 * Turns ranges of sight into a picture of fog, and in a battle has objects shown or hidden as
 * well. `Init` must run first, as it measures the plane and sizes the grid and the colours.
 * `BattleLoop` then goes round without end: it refreshes the registries, clears the grid, draws
 * squad and static sources as discs of cells and paints the result on the plane. World positions
 * become cells in `Draw`; the steps after it count in cells.
 */
#include "game/battle/objects/vision/CalculateVision.h"

#include "engine/content/Findings.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/render/PaintedTexture.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/vision/CrateController.h"
#include "game/battle/objects/vision/RepairableItemController.h"
#include "game/battle/objects/vision/StaticVision.h"
#include "game/battle/objects/vision/StaticVisionController.h"
#include "game/battle/objects/vision/CollectibleRegistry.h"
#include "game/battle/scripting/waves/EnemyController.h"

namespace GVLEngine {

using PlayState::Management::EnemyController;
using PlayState::Management::Team::TeamController;

FIELDS(CalculateVision, visionPlane, fogColor, discoveredColor, visionColor, gridWidth, gridHeight, isLocationMapMode,
       ground, groundMargin)

namespace {

void RefreshCrates() {
    const Ref<CrateController> registry = CrateController::SharedInstance;
    if (!registry) return;
    for (const Ref<SceneObject>& crate : registry->crateList) registry->ShowIfSeen(crate);
    for (const Ref<SceneObject>& crate : registry->shieldCrateList) registry->ShowIfSeen(crate);
}

void RefreshZombies() {
    const Ref<EnemyController> registry = EnemyController::SharedInstance;
    if (!registry) return;
    for (auto& [zombie, ai, isShown] : registry->enemyList) {
        if (!zombie) continue;
        const bool isSeen =
            registry->AreThereHeroSeenThisEnemy(zombie) || registry->AreThereStaticVisionSeenThisEnemy(zombie);
        // Stores the new state and goes on if it equals the old one, so showing and hiding run
        // just at a change: from false to true the zombie is shown once, not in each round.
        if (std::exchange(isShown, isSeen) == isSeen) continue;
        if (isSeen) {
            registry->ShowEnemy(zombie);
            registry->TryAddEnemyToZombiepedia(ai);
        } else {
            registry->HideEnemy(zombie);
        }
    }
}

void RefreshWaitingAllies(TeamController& team) {
    for (const Ref<SceneObject> ally : team.joinWaitingMemberGOList) {
        if (ally->Tag() != "Hero") continue;
        if (team.AreThereHeroSeenThisAllie(ally) || team.AreThereStaticVisionSeenThisAllie(ally)) team.ShowAllie(ally);
        else team.HideAllie(ally);
    }
}

void RefreshRepairParts() {
    const auto registry = PlayState::Management::Controllers::CollectibleRepairPartsController::SharedInstance;
    if (!registry) return;
    for (const Ref<SceneObject> part : registry->repairPartsList) registry->ShowIfSeen(part);
}

void RefreshRepairableItems() {
    const Ref<RepairableItemController> registry = RepairableItemController::SharedInstance;
    if (!registry) return;
    for (const Ref<SceneObject>& item : registry->repairableItemList) registry->ShowIfSeen(item);
}

int Round(float value) { return static_cast<int>(std::lrint(value)); }

// On a plane 64 wide with 128 cells, place -8 and origin 64 give -16 + 64 = 48. Rounding down, not
// towards zero, keeps places left of the grid negative: -0.5 becomes -1, not 0. `planeSize` must
// not be zero.
int Cell(float place, int planeSize, int gridSize, int origin) {
    const float cells = place / static_cast<float>(planeSize) * static_cast<float>(gridSize);
    return static_cast<int>(std::floor(cells + static_cast<float>(origin)));
}

// Above and below the plane a disc is only cut off, but rows that leave it sideways are not drawn at all.
const engine::SceneCheck discsFit([](const SceneObject& scene, engine::Findings& findings) {
    const Ref<CalculateVision> fog = scene.GetInChildren<CalculateVision>();
    if (!fog || !fog->ground) return;
    const engine::Rect ground = fog->ground->area;
    for (const Ref<StaticVision> source : scene.GetAllInChildren<StaticVision>()) {
        const float offCentre = std::abs(source->object->Position().x - ground.Centre().x);
        // With a ground 40 wide, a margin of 12 and a source 25 off centre, 20 + 12 - 25 leaves 7,
        // so a radius of 7 is already reported.
        const float room = ground.width / 2 + fog->groundMargin - offCentre;
        if (source->radius >= room) findings.Add(*source, fmt::format("radius: the fog ends {:g} away", room));
    }
});

}  // namespace

void CalculateVision::OnFirstFrame() {
    if (!isLocationMapMode) Init();
}

void CalculateVision::Init() {
    // Comes before the measuring, since it changes both the plane and the size of the grid.
    if (ground) CoverGround();
    const engine::Rect plane = visionPlane->Bounds();
    planeWidth = Round(plane.width);
    planeHeight = Round(plane.height);
    planeCentre = plane.Centre();
    visionGrid.InitVisionGrid(gridWidth, gridHeight);
    colors.assign(visionGrid.values.size(), fogColor);
    // An empty copy differs from a filled grid, so the next `Paint` goes through even if no cell
    // has changed.
    paintedValues.clear();
    // Sources that do not reveal are drawn just here, the others again after each `Clear`.
    DrawStaticVisions(false);

    // A second `Init` would otherwise leave two loops drawing on one grid.
    StopAllRoutines();
    if (isLocationMapMode) ForceRenderVision();
    else StartRoutine(BattleLoop());
}

void CalculateVision::CoverGround() {
    const Vector2 size{std::ceil(ground->area.width + 2 * groundMargin),
                       std::ceil(ground->area.height + 2 * groundMargin)};
    visionPlane->size = size;
    visionPlane->object->SetPosition(ground->area.Centre());
    // A ground of 76 by 26 with a margin of 12 gives 100 by 50. Over 128 x 128 cells that is a
    // cell edge of about 0.55, hence 182 by 90 cells, nearly as many as before. Both counts are
    // made even so that half the grid, the origin in `Draw`, is a whole number of cells.
    const float cell = std::sqrt(size.x * size.y / static_cast<float>(gridWidth * gridHeight));
    gridWidth = 2 * Round(size.x / cell / 2);
    gridHeight = 2 * Round(size.y / cell / 2);
}

void CalculateVision::ForceRenderVision() {
    visionGrid.Clear();
    DrawStaticVisions(true);
    Paint();
}

// One round takes six frames, or seven while allies wait to join, because `Paint` shares its frame
// with the next `RefreshCrates`. Painting comes after squad and static sources, so the picture is
// not made from a half-drawn grid.
Routine CalculateVision::BattleLoop() {
    while (true) {
        RefreshCrates();
        co_await NextFrame();
        RefreshZombies();
        co_await NextFrame();
        if (const auto team = TeamController::SharedInstance; team && !team->joinWaitingMemberGOList.IsEmpty()) {
            RefreshWaitingAllies(*team);
            co_await NextFrame();
        }
        RefreshRepairParts();
        co_await NextFrame();
        RefreshRepairableItems();
        co_await NextFrame();
        visionGrid.Clear();
        DrawSquad();
        co_await NextFrame();
        DrawStaticVisions(true);
        co_await NextFrame();
        Paint();
    }
}

// ---- the grid

void CalculateVision::DrawSquad() {
    if (const Ref<TeamController> team = TeamController::SharedInstance)
        for (const auto& member : team->teamMemberObjectList)
            if (member.GO && member.ai) Draw(member.ai->unitVision);
}

void CalculateVision::DrawStaticVisions(bool revealing) {
    if (const Ref<StaticVisionController> registry = StaticVisionController::SharedInstance)
        for (const Ref<StaticVision> source : registry->visionList)
            if (source->makesObjectVisible == revealing) Draw(source->unitVision);
}

void CalculateVision::Draw(const UnitVision& vision) {
    const Vector2 place = vision.position - planeCentre;
    DrawCircle(Cell(place.x, planeWidth, gridWidth, gridWidth / 2),
               Cell(place.y, planeHeight, gridHeight, gridHeight / 2), Cell(vision.range, planeWidth, gridWidth, 0));
}

// A midpoint circle, filled by rows.
void CalculateVision::DrawCircle(int centerX, int centerY, int radius) {
    // For radius 3 this is -7 / 4 = -1. The pairs (0, 3), (1, 3) and (2, 2) follow, so the rows
    // from the middle outwards are 6, 6, 4 and 2 cells wide. Radius 0 lights no cell, since
    // `DrawLine` leaves out the end.
    int decision = (5 - 4 * radius) / 4;
    for (int x = 0, y = radius; x <= y; ++x) {
        DrawLine(centerX - x, centerX + x, centerY + y);
        DrawLine(centerX - x, centerX + x, centerY - y);
        DrawLine(centerX - y, centerX + y, centerY + x);
        DrawLine(centerX - y, centerX + y, centerY - x);
        if (decision < 0) {
            decision += 2 * x + 1;
        } else {
            decision += 2 * (x - y) + 1;
            --y;
        }
    }
}

void CalculateVision::DrawLine(int startX, int endX, int y) {
    if (startX < 0 || endX >= visionGrid.width || y < 0 || y >= visionGrid.height) return;
    for (int x = startX; x < endX; ++x) visionGrid.SetVisible(x, y);
}

void CalculateVision::Paint() {
    if (visionGrid.values == paintedValues) return;  // nobody has moved into another cell
    paintedValues = visionGrid.values;
    // What is seen now wins over what was seen once, and that over the fog.
    for (std::size_t cell = 0; cell < colors.size(); ++cell)
        colors[cell] = visionGrid.values[cell] ? visionColor : visionGrid.visited[cell] ? discoveredColor : fogColor;
    if (visionPlane) visionPlane->Paint(visionGrid.width, visionGrid.height, colors);
}

}  // namespace GVLEngine
