#pragma once
#include "engine/render/output/Atlas.h"
#include "engine/render/output/Output.h"

#include <optional>

namespace engine {

// Draws with the graphics card. Triangles are gathered for as long as they come from one page of the atlas under one
// clip, and handed to SDL at once.
class CardOutput : public Output {
public:
    explicit CardOutput(SDL_Renderer& renderer);  // which is its own from now on

    Vector2 Size() const override;
    void Begin(Colour background) override;
    void Clip(Box box) override;
    void FillPolygon(std::span<const Vector2> points, Colour colour) override;
    void FillBand(std::span<const Vector2> pairs, Colour colour) override;
    void ShadeBand(std::span<const Vector2> pairs, std::span<const Colour> colours) override;
    void DrawTexture(const Texture& texture, std::span<const Corner> corners, Colour tint, bool isJoined) override;
    void End() override { Flush(); }
    void Present(bool waitsForDisplay) override;

    int DrawCalls() const { return drawCalls; }  // since the frame began

private:
    struct Vertex {
        Vector2 place;
        std::uint32_t colour;
        Vector2 onPage;
    };
    // Makes room for so many, and gives the index of the first.
    int AddVertices(const Atlas::Place& place, std::size_t count);
    int AddPlain(std::span<const Vector2> points, Colour colour);
    int* AddTriangles(std::size_t count);  // three indices each, to be filled in
    void AddFan(int first, std::size_t corners);
    void Flush();

    const std::shared_ptr<SDL_Renderer> renderer;
    std::optional<Atlas> atlas;
    std::shared_ptr<SDL_Texture> page;  // of the gathered triangles
    std::vector<Vertex> vertices;       // these two only grow
    std::vector<int> indices;
    std::size_t vertexCount = 0, indexCount = 0;
    int drawCalls = 0;
    bool isWaitingForDisplay = false;
};

}  // namespace engine
