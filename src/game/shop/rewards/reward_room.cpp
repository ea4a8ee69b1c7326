/*
 * Shrinks and shifts the content until the listed objects lie within this component's rectangle.
 * Created stores the original place and scale, and each Fit starts from them again, so repeated
 * calls don't add up.
 */
#include "game/shop/rewards/reward_room.h"

#include <algorithm>

#include "engine/ui/layout.h"

namespace NerioGame {

REGISTER_TYPE(RewardRoom);

void RewardRoom::Created()
{
    place = content->Rect()->Position();
    scale = content->LocalScale().x;
}

void RewardRoom::Fit(const std::vector<Ref<Object>>& listed, float takenAbove)
{
    content->Rect()->SetPosition(place);
    content->SetLocalScale(scale);
    // The sizes measured below must come from the finished layout.
    Layout::Now(*content->Rect());
    if (listed.empty()) return;

    Box room = Rect()->Local(), all = Around(listed);
    room.height -= takenAbove;
    // Never enlarges: a room of 600 x 400 and content of 800 x 500 give min(1, 0.75, 0.8) = 0.75.
    content->SetLocalScale(scale * std::min({1.0f, room.width / all.width, room.height / all.height}));
    all = Around(listed);
    // Positive if the content hangs out below, negative if above: a box that starts 30 under the
    // room's bottom moves up by 30.
    float up = std::max(room.Bottom() - all.Bottom(), 0.0f) + std::min(room.Top() - all.Top(), 0.0f);
    content->Rect()->SetPosition(place + Vec2(0, up));
}

// Needs at least one object; Fit returns before this for an empty list.
Box RewardRoom::Around(const std::vector<Ref<Object>>& listed) const
{
    Box first = listed.front()->Rect()->BoundsIn(*Rect());
    Vec2 least = first.Position(), most = least + first.Size();
    for (auto& one : listed) {
        Box box = one->Rect()->BoundsIn(*Rect());
        least = glm::min(least, box.Position());
        most = glm::max(most, box.Position() + box.Size());
    }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

} // namespace NerioGame
