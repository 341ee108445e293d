#pragma once
#include "game/battle/Common.h"
#include "game/battle/objects/vision/VisionGrid.h"

namespace engine {
class PaintedTexture;
}
namespace GVLEngine::Entity::Hero {
struct UnitVision;
}

namespace GVLEngine {

// The fog of war: dark where nobody has looked, dim where somebody has, clear where somebody sees now. In a battle it
// also has the registries show and hide their objects, a kind in each frame, whatever the game's speed.
class CalculateVision : public Component {
public:
    static constexpr int order = 500;  // after the registries and the sources of sight

    Ref<engine::PaintedTexture> visionPlane;
    Colour fogColor, discoveredColor, visionColor;
    int gridWidth = 128, gridHeight = 128;  // cells should be square: the width's scale serves for all radii
    bool isLocationMapMode = false;         // no loop; the map calls `Init` and `ForceRenderVision`
    // With one, the plane is laid over it, and the grid takes the plane's shape at about the same number of cells.
    Ref<PathGraph> ground;
    float groundMargin = 12;  // more than any hero sees: rows of a disc that leave the grid are not drawn

    int planeWidth = 0, planeHeight = 0;
    Vector2 planeCentre;
    VisionGrid visionGrid;
    std::vector<Colour> colors;

    void OnFirstFrame() override;

    void Init();
    void ForceRenderVision();  // at once, from the revealing static sources alone
    void DrawCircle(int centerX, int centerY, int radius);
    void DrawLine(int startX, int endX, int y);  // without its end
    DESCRIBED

private:
    void CoverGround();
    Routine BattleLoop();
    void Draw(const Entity::Hero::UnitVision& vision);
    void DrawSquad();
    void DrawStaticVisions(bool revealing);
    void Paint();

    std::vector<std::uint8_t> paintedValues;
};

}  // namespace GVLEngine
