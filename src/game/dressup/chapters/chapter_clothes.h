#pragma once

#include <cstdint>
#include <vector>

#include "game/dressup/chapters/chapter_finish_skin_item.h"
#include "game/player/user_model.h"

namespace NerioGame {

// What the tasks of a finished chapter have offered. What was chosen for her is hers from now on, also when something
// of another task has taken its place; the rest is listed in the wardrobe.
struct ChapterClothes
{
    struct Part
    {
        int32_t id = 0; // of its row
        ChapterRewardRecord icon;
    };
    std::vector<Part> hers, others;

    static ChapterClothes OfPlayer();
    static ChapterClothes Of(const std::vector<int32_t>& tasks, const UserModel::Outfit& outfit);
    void IntoWardrobe() const; // again and again, if need be
};

} // namespace NerioGame
