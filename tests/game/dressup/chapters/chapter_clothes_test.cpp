/*
 * Checks how the clothes of a chapter are split into those she keeps and the others. Each task
 * offers several parts; the outfit tells by skin path which one is worn and which were put aside,
 * and at most one part per task becomes hers.
 */
#include "game/dressup/chapters/chapter_clothes.h"

#include <gmock/gmock.h>

#include "game/data/rows/dr_wardrobe.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

struct ChapterClothesTest : DressingFixture
{
    static DRWardrobe Part(int32_t id, std::string skin)
    {
        DRWardrobe part;
        part.Id = id;
        part.Show = 1;
        part.SkinPathStory = std::move(skin);
        return part;
    }
    static std::vector<int32_t> Ids(const std::vector<ChapterClothes::Part>& parts)
    {
        std::vector<int32_t> ids;
        for (auto& part : parts) ids.push_back(part.id);
        return ids;
    }
};

TEST_F(ChapterClothesTest, OfEachTaskSheKeepsWhatWasChosenLast)
{
    LoadTable<DRTasks>({Task(1, 0, DressUpTypeDress, {11, 12}), Task(2, 0, DressUpTypeDress, {21, 22}),
                        Task(3, 0, DressUpTypeTrousers, {31, 32}), Task(4, 0, DressUpTypeHat, {41}),
                        Task(5, 1, MakeUpTypeLipsticks, {51, 52})});
    LoadTable<DRWardrobe>({Part(11, "dress/knitted"), Part(12, "dress/wrap"), Part(21, "dress/gown"),
                           Part(22, "dress/plain"), Part(31, "trousers/jeans"), Part(32, "skirt/tulle"),
                           Part(41, "hat/beret"), Part(51, "lipstick/rose"), Part(52, "lipstick/coral")});
    auto outfit = std::make_shared<CharacterModel>();
    outfit->characID = 1;
    outfit->dressSkin = "dress/gown"; // took the others' places
    outfit->lipstickSkinPath = "lipstick/rose";
    // Ordered from oldest to latest: of jeans and tulle, both from task 3, the later tulle wins.
    outfit->putAside = {"dress/plain",   "trousers/jeans", "skirt/tulle",
                        "dress/knitted", "hat/of-her-own", "lipstick/coral"};
    auto clothes = ChapterClothes::Of({1, 2, 3, 4, 5}, outfit);
    // The worn gown (21) and rose (51) beat plain and coral, which were put aside. Knitted (11) is
    // kept for task 1 although another dress is worn. She never had the beret, and the hat of her
    // own belongs to no task, so task 4 gives nothing.
    EXPECT_THAT(Ids(clothes.hers), UnorderedElementsAre(21, 11, 32, 51));
    // The rest comes in task order, while the order of hers is left open.
    EXPECT_THAT(Ids(clothes.others), ElementsAre(12, 22, 31, 41, 52));
}

} // namespace
} // namespace NerioGame
