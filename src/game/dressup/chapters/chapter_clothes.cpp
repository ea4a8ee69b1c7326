#include "game/dressup/chapters/chapter_clothes.h"

#include <algorithm>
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

// By slot: make-up, then clothes, and what a gown has taken off
std::vector<std::string> SkinsOf(const UserModel::Outfit& outfit)
{
    std::vector<std::string> worn;
    auto add = [&](int32_t section, auto& slots) {
        for (int32_t slot : slots) {
            std::string skin = ProxyManager::userProxy()->GetSkinPath(outfit->characID, section, slot, outfit);
            if (!skin.empty()) worn.push_back(skin);
        }
    };
    add(ChangeSectionTypeMakeUp, DressUpManager::wardrobeMakeUpTypes);
    add(ChangeSectionTypeDressUp, DressUpManager::wardrobeDressUpTypes);
    worn.insert(worn.end(), outfit->putAside.begin(), outfit->putAside.end());
    return worn;
}

// In the order of the tasks
std::vector<Ptr<DRWardrobe>> PartsOf(const std::vector<int32_t>& tasks)
{
    std::vector<Ptr<DRWardrobe>> offered;
    for (int32_t id : tasks) {
        auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
        if (!task || task->TaskType != TaskTypeNormal) continue;
        for (int32_t skin : task->SkinsArr) {
            auto part = GameEntry::DataTable()->Get<DRWardrobe>().Find(skin);
            if (part && part->Show == 1) offered.push_back(part);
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
    auto offered = PartsOf(tasks);
    auto take = [&](std::vector<Part>& to, auto found) {
        to.push_back({(*found)->Id, {(*found)->SpriteName}});
        offered.erase(found);
    };
    ChapterClothes clothes;
    for (const std::string& skin : SkinsOf(outfit)) {
        auto found = std::ranges::find(offered, skin, [](auto& part) { return part->SkinPathStory; });
        if (found != offered.end()) take(clothes.worn, found);
    }
    while (!offered.empty()) take(clothes.others, offered.begin());
    return clothes;
}

void ChapterClothes::IntoWardrobe() const
{
    WardrobeManager::Instance().UnlockPart(IdsOf(others), UnlockPartState::None);
    WardrobeManager::Instance().UnlockPart(IdsOf(worn), UnlockPartState::Own);
}

} // namespace NerioGame
