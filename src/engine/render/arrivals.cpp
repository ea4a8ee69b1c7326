/*
 * Puts waiting pictures on the graphics card within a budget for each call, and finds out whether
 * a drawable's pictures are there. `HasAll` draws into a list that only notes textures, and moves
 * the missing ones to the front of the queue that `PutNext` works off.
 */
#include "engine/render/arrivals.h"

#include <algorithm>

#include "engine/core/frame.h"
#include "engine/render/card.h"

namespace engine {

namespace {

// Draws nothing, but notes which pictures would be drawn.
class Pictures final : public DrawList
{
public:
    explicit Pictures(const Camera& camera) : m_camera(camera) {}
    const Camera& SeenBy() const override { return m_camera; }
    void Add(const Look& look, std::span<const Vertex>, std::span<const uint16_t>) override
    {
        Note(look.texture);
        if (look.softMask) Note(look.softMask->texture);
    }
    void BeginMask(const Look& look, std::span<const Vertex>, std::span<const uint16_t>, bool) override
    {
        Note(look.texture);
    }
    void EndMask() override {}

    std::vector<const Texture*> missing;

private:
    void Note(const Texture* texture)
    {
        if (!texture || !texture->ask) return;
        if (Card::Get()->IsWhole(*texture)) return Card::Keep(*texture); // until the others are there, too
        if (std::ranges::find(missing, texture) == missing.end()) missing.push_back(texture);
    }

    const Camera& m_camera;
};

} // namespace

void Arrivals::PutNext(Card& card)
{
    constexpr size_t bytesAFrame = 6 << 20;
    size_t left = bytesAFrame;
    while (!m_next.empty()) {
        Ref<Texture> next = m_next.front();
        // The result is capped, as `left` is unsigned and would wrap below zero.
        if (next) left -= std::min(card.PutAhead(*next, left), left);
        // A picture that is only partly there keeps its place, and the next call goes on with it.
        // One that is no longer ready is dropped.
        if (next && !card.IsWhole(*next) && next->IsReady()) return;
        m_next.erase(m_next.begin());
        if (left == 0) return;
    }
}

bool Arrivals::HasAll(Drawable& drawable, const Camera& camera)
{
    Pictures pictures(camera);
    Guarded("drawing", [&] { drawable.Draw(pictures); });
    bool hasAll = true;
    for (const Texture* texture : pictures.missing) {
        texture->Ask();
        auto next = std::ranges::find_if(m_next, [texture](auto& other) { return other == texture; });
        // The others keep their order: with C missing, A B C becomes C A B. Of several missing
        // ones, the last ends up in front.
        if (next != m_next.end()) std::rotate(m_next.begin(), next, next + 1);
        if (next != m_next.end() || !texture->IsReady()) hasAll = false;
    }
    return hasAll;
}

} // namespace engine
