#pragma once

#include <vector>

#include "engine/render/drawable.h"

namespace engine {

class Card;

// Pictures on their way to the graphics card.
class Arrivals
{
public:
    void Add(Texture& texture) { m_next.push_back(texture); } // its pixels are in memory
    bool IsEmpty() const { return m_next.empty(); }
    void PutNext(Card& card); // some of them, so that no frame takes long
    // Whether all its pictures that the camera sees are on the card. Missing ones will be put there next.
    bool HasAll(Drawable& drawable, const Camera& camera);

private:
    std::vector<Ref<Texture>> m_next;
};

} // namespace engine
