#pragma once

#include <cstdint>
#include <limits>
#include <memory>
#include <string>
#include <vector>

#include "engine/render/batches.h"

namespace engine {

struct Shader;

struct Texture::OnCard
{
    ~OnCard();

    int context = 0; // its number: a phone may take a context away, with all that is in it
    uint32_t texture = 0;
    bool hasRoom = false;            // for the whole picture
    bool isOpaque = false;           // as far as is known
    uint32_t frame = 0, stencil = 0; // once something was drawn into it
};

// All calls to the graphics card, and what it remembers between them. It lives as long as the window's context.
class Card
{
public:
    explicit Card(bool hasDisplay);
    ~Card();
    static Card* Get(); // null when nothing can be drawn

    void SetTarget(Texture* target); // null = the screen
    Texture* Target() const { return m_target; }
    void Clear(const Color* color); // null: only the masks
    void Draw(std::span<const Batch> batches, std::span<const Vertex> vertices, const Mat4& viewProjection);
    // Over the whole target
    void Copy(const Texture& from, const Material* material, int pass, Box uv = {0, 0, 1, 1});
    void CopyScreenTo(Texture& target);
    size_t PutAhead(Texture& texture, size_t most); // some rows of it, as many bytes as that; 0 when all are there
    bool IsWhole(const Texture& texture) const;     // all of it is there
    bool IsOpaque(const Texture& texture) const;    // nothing shines through
    static void Keep(const Texture& texture);       // keeps it on the card, as it is only covered just now
    static void Expect(Texture& texture);           // keeps it for some seconds, as it will soon be drawn
    std::vector<uint8_t> Read();                    // the target's pixels from the top, premultiplied
    void BeginFrame();
    void EndFrame();
    void ReleaseCompiler();

    // If a picture isn't in memory, drawing waits until it is read. With `mayLeaveOut`, things with a large one are
    // left out instead.
    bool mayLeaveOut = false;
    bool leftOut = false;             // something since somebody set it to false
    int texelsWaitedFor = 0;          // since somebody set them to 0
    int drawCalls = 0, triangles = 0; // since somebody set them to 0

private:
    struct Uniform
    {
        std::string name;
        int place;
        uint32_t type;
    };
    struct Variant // the parts of a program
    {
        const Shader* shader;
        const char *pictureSource, *foot;
        bool operator==(const Variant&) const = default;
    };
    struct Program
    {
        Variant variant;
        uint32_t id;
        int viewProjection, offset, pass, softMask, softMaskArea, softMaskUv;
        std::vector<Uniform> values;
        int drawing = 0;        // the last one that gave it its matrix
        bool isInitial = false; // its values are the shader's own
    };

    Vec2 TargetSize() const;
    static std::unique_ptr<Program> Link(const Variant& variant);
    Program& Use(const Variant& variant);
    void SetValues(Program& program, const Material* material);
    void Bind(int unit, const Texture* texture);
    bool IsOnCard(const Texture& texture) const;
    bool MustLeaveOut(const Batch& batch);
    void AddStencil();
    void BindOrPut(Texture& texture);
    void PutOnCard(Texture& texture);
    void PutPicture(const Texture& texture, int level, const uint8_t* pixels);
    void PutSmallerCopies(const Texture& texture, const std::vector<uint8_t>& pixels);
    void Upload(Texture& texture, int greatestRows = std::numeric_limits<int>::max() / 2);
    void DrawBatch(const Batch& batch, size_t firstIndex, const Mat4& viewProjection, float depth);

    bool m_hasDisplay;
    Texture* m_target = nullptr;
    std::vector<std::unique_ptr<Program>> m_programs;
    Program* m_program = nullptr;
    std::unique_ptr<Texture> m_white;
    uint32_t m_array = 0, m_vertexBuffer = 0, m_indexBuffer = 0;
    int m_drawing = 0, m_pass = 0;
    std::vector<uint32_t> m_indices;
};

} // namespace engine
