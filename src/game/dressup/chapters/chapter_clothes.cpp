/*
 * Sorts the clothes that finished tasks offered into those the character took and those she did
 * not. `OffersOf` lists what the tasks offered, `WornSkins` what she has on, and `Of` matches the
 * two by skin path. What she wears goes first, then what she put aside, and the remainder goes to
 * `others`. `IntoWardrobe` then unlocks both lists with different states.
 */
#include "game/dressup/chapters/chapter_clothes.h"

#include <algorithm>
#include <ranges>
#include <set>
#include <string>

#include "game/data/rows/dr_tasks.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

namespace {

// By slot: make-up, then clothes
std::vector<std::string> WornSkins(const UserModel::Outfit& outfit)
{
    // The order of the slots becomes the order of `hers`.
    std::vector<std::string> worn;
    auto add = [&](int32_t section, auto& slots) {
        for (int32_t slot : slots) {
            std::string skin = ProxyManager::userProxy()->GetSkinPath(outfit->characID, section, slot, outfit);
            // An empty path means that there is nothing to match for this slot.
            if (!skin.empty()) worn.push_back(skin);
        }
    };
    add(ChangeSectionTypeMakeUp, DressUpManager::wardrobeMakeUpTypes);
    add(ChangeSectionTypeDressUp, DressUpManager::wardrobeDressUpTypes);
    return worn;
}

struct Offer
{
    int32_t task;
    Ptr<DRWardrobe> part;
};

// One entry for each pair of task and part, so a part offered by two tasks is listed twice.
std::vector<Offer> OffersOf(const std::vector<int32_t>& tasks)
{
    std::vector<Offer> offered;
    for (int32_t id : tasks) {
        auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
        // Ids without a row and tasks of another type are passed over, as are parts not marked to
        // be shown.
        if (!task || task->TaskType != TaskTypeNormal) continue;
        for (int32_t skin : task->SkinsArr) {
            auto part = GameEntry::DataTable()->Get<DRWardrobe>().Find(skin);
            if (part && part->Show == 1) offered.push_back({id, part});
        }
    }
    return offered;
}

std::vector<int32_t> IdsOf(const std::vector<ChapterClothes::Part>& parts)
{
    std::vector<int32_t> ids;
    for (auto& part : parts) ids.push_back(part.id);
    return ids;
}

} // namespace

ChapterClothes ChapterClothes::OfPlayer()
{
    auto& player = ProxyManager::userProxy()->Model();
    return Of(player.FinishTaskIDs, player.CurrentCharacter);
}

ChapterClothes ChapterClothes::Of(const std::vector<int32_t>& tasks, const UserModel::Outfit& outfit)
{
    auto offered = OffersOf(tasks);
    std::set<int32_t> chosen; // tasks of which something is hers
    ChapterClothes clothes;
    // Moves an offer from the list to its target. `offer` is an iterator, so the part must be
    // copied out before `erase` ends it.
    auto take = [&](std::vector<Part>& to, auto offer) {
        to.push_back({offer->part->Id, {offer->part->SpriteName}});
        offered.erase(offer);
    };
    auto keep = [&](const std::string& skin, bool isWorn) {
        // The first offer with this skin wins. Since it is then erased, no offer can be taken
        // twice.
        auto offer = std::ranges::find(offered, skin, [](auto& each) { return each.part->SkinPathStory; });
        // Something worn is kept in any case, something put aside just when its task has given her
        // nothing yet. If a task offered A and B, and she wears A and put B aside, A is hers and B
        // goes to the others.
        if (offer == offered.end() || (!isWorn && chosen.contains(offer->task))) return;
        chosen.insert(offer->task);
        take(clothes.hers, offer);
    };
    // Must come before the loop below, which relies on `chosen` knowing the tasks of all worn
    // parts.
    for (auto& skin : WornSkins(outfit)) keep(skin, true);
    // Backwards, so the part put aside last wins: after A and then B from one task, B is hers.
    for (auto& skin : outfit->putAside | std::views::reverse) keep(skin, false);
    while (!offered.empty()) take(clothes.others, offered.begin());
    return clothes;
}

void ChapterClothes::IntoWardrobe() const
{
    // The others go first, so an id that stands in both lists is passed with `Own` last.
    WardrobeManager::Instance().UnlockPart(IdsOf(others), UnlockPartState::None);
    WardrobeManager::Instance().UnlockPart(IdsOf(hers), UnlockPartState::Own);
}

} // namespace NerioGame
