/*
 * Exercises small helpers for objects, lists, numbers, colours, directions, layout and text. Each
 * test builds what it needs, mostly under the fixture's root object, and adds a Rectangle to root
 * when layout is involved. The expected values pin down the edges: ties, duplicates, rounding,
 * limits and empty input.
 */
#include <gmock/gmock.h>

#include "engine/core/error.h"
#include "engine/ui/layout_fitters.h"
#include "engine/ui/text.h"
#include "game/framework/common/common_extensions.h"
#include "game/framework/common/common_utility.h"
#include "game/framework/spare/c_utility.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using testing::ElementsAre;

class CommonTest : public EngineTest
{
protected:
    Object& root = Object::Create("root");
};

TEST_F(CommonTest, APathIsFollowedThroughActiveObjectsOnly)
{
    // Two children share the name "A". The inactive one comes first and must be passed over rather
    // than end the search.
    root.AddChild("A").SetActive(false);
    Object& b = root.AddChild("A").AddChild("B");
    EXPECT_EQ(CommonUtility::FindActiveChild(root, "A/B"), &b);
    EXPECT_EQ(CommonExtensions::FindChildByName(root, "B"), &b);
    b.SetActive(false);
    EXPECT_FALSE(CommonUtility::FindActiveChild(root, "A/B"));
    // The search by name goes down to grandchildren and, unlike the one by path, doesn't mind that
    // an object is inactive.
    EXPECT_EQ(CommonExtensions::FindChildByName(root, "B"), &b);
}

TEST_F(CommonTest, ACopyUnderAParentKeepsTheTemplatesPlaceAndTakesTheParentsTurn)
{
    root.SetLocalAngles({0, 0, 90});
    Object& original = Object::Create("coin");
    original.SetLocalPosition({1, 2, 3});
    original.SetLocalAngles({0, 0, 45});
    original.SetLocalScale(2);
    auto copy = CommonExtensions::InstantiateUnder(root, original);
    EXPECT_EQ(copy->Parent(), &root);
    EXPECT_EQ(copy->LocalPosition(), Vec3(1, 2, 3));
    EXPECT_EQ(copy->LocalScale(), Vec3(2));
    // The dot product of two equal unit quaternions is 1. Had the copy kept the template's 45
    // degrees, it would be off from the root by that angle and give cos(22.5°), about 0.92.
    EXPECT_NEAR(glm::dot(copy->Rotation(), root.Rotation()), 1, 1e-5);

    original.SetActive(false);
    // Unlike InstantiateUnder, this resets place and scale, and the copy is active although its
    // template isn't. An empty template gives an empty result.
    auto fresh = CUtility::Mono::Instantiate(original.Add<LayoutElement>(), root);
    EXPECT_TRUE(fresh->Owner().IsActive());
    EXPECT_EQ(fresh->Owner().LocalPosition(), Vec3(0));
    EXPECT_EQ(fresh->Owner().LocalScale(), Vec3(1));
    EXPECT_FALSE(CUtility::Mono::Instantiate(Ref<LayoutElement>(), root));

    CommonExtensions::DestroyAllChildren(root);
    // The children are gone at once, without a step in between.
    EXPECT_EQ(root.ChildCount(), 0);
}

TEST_F(CommonTest, OneCoordinateChangesAlone)
{
    root.SetLocalPosition({1, 2, 3});
    CommonExtensions::SetLocalPositionY(root, 5);
    CommonExtensions::AddLocalPositionZ(root, 4);
    CommonExtensions::SetLocalScaleX(root, 0.5f);
    EXPECT_EQ(root.LocalPosition(), Vec3(1, 5, 7));
    EXPECT_EQ(root.LocalScale(), Vec3(0.5f, 1, 1));
    // The angles about x and y aren't zero, so that a helper which overwrites them would be
    // noticed.
    root.SetLocalAngles({10, 20, 0});
    CommonUtility::SetLocalRotationZ(root, 135);
    EXPECT_EQ(root.LocalAngles(), Vec3(10, 20, 135));
}

TEST_F(CommonTest, ListsAreSearchedAndSorted)
{
    // The 8 is there twice, at 1 and 3: searches for one stop at the first, searches for all keep
    // both and the list's order.
    std::vector<int> numbers{5, 8, 6, 8};
    auto isEven = [](int n) { return n % 2 == 0; };
    EXPECT_EQ(*CommonExtensions::Find(numbers, isEven), 8);
    EXPECT_FALSE(CommonExtensions::Find(numbers, [](int n) { return n > 9; }));
    EXPECT_EQ(CommonExtensions::IndexOf(numbers, 8), 1);
    EXPECT_EQ(CommonExtensions::IndexOf(numbers, 9), -1);
    EXPECT_THAT(CommonExtensions::FindAll(numbers, isEven), ElementsAre(8, 6, 8));
    EXPECT_THAT(CommonExtensions::FindIndices(numbers, isEven), ElementsAre(1, 2, 3));

    std::vector<Vec3> places{{2, 0, 1}, {1, 0, 3}, {3, 0, 2}};
    // Coordinate 2 is z, and false sorts downwards: 3, 2, 1.
    CUtility::Mono::SortVector3(places, 2, false);
    EXPECT_THAT(places, ElementsAre(Vec3(1, 0, 3), Vec3(3, 0, 2), Vec3(2, 0, 1)));
}

TEST_F(CommonTest, NumbersMoveTowardsTheirTargetAndNotPastIt)
{
    // The helpers use the time of the last step, here 1/45 s: a speed of 45 moves by 1, and 90 by
    // 2. The sign of the speed doesn't matter, and the fourth argument is the speed on the way
    // down. At 1000 the move would be about 22, so it stops at the target.
    Step();
    EXPECT_FLOAT_EQ(CommonExtensions::MoveTowardsPerSecond(0, 10, -45), 1);
    EXPECT_FLOAT_EQ(CommonExtensions::MoveTowardsPerSecond(10, 0, 45, 90), 8);
    EXPECT_EQ(CommonExtensions::MoveTowardsPerSecond(0, 1, 1000), 1);
    EXPECT_EQ(CommonExtensions::MoveTowardsPerSecond(1, 0, 1000), 0);

    // Near 1, a difference of 1e-5 counts as greater and one of about 5e-7 doesn't. At 0, even
    // 1e-30 is enough for IsLess.
    EXPECT_TRUE(CommonUtility::IsGreater(1.00001f, 1));
    EXPECT_FALSE(CommonUtility::IsGreater(1.0000005f, 1));
    EXPECT_TRUE(CommonUtility::IsLess(0, 1e-30f));
    // The factor works as 0.7, without its last digits. The product then ends in .7, which is cut
    // off, and the large number loses no digits to a float.
    EXPECT_EQ(CommonUtility::MultiplyByFloat(*BigInteger::Read("100000000000000000001"), 0.7009f).Write(),
              "70000000000000000000");
}

TEST_F(CommonTest, ColoursAreWrittenInHexadecimalDigits)
{
    EXPECT_EQ(CommonExtensions::ToHexText(Color::white), "[FFFFFF]");
    // Channels are cut, not rounded, and alpha is left out: 0.5 * 255 = 127.5 gives 7F, 0.05 * 255
    // = 12.75 gives 0C.
    EXPECT_EQ(CommonExtensions::ToHexText({0.5f, 0, 0.05f, 0.3f}), "[7F000C]");
    // Six digits are read and the rest is ignored, so alpha becomes 1. Hexadecimal 33 is 51, and
    // 51 / 255 = 0.2.
    EXPECT_EQ(CommonExtensions::HexToColor("FF0033zz"), (Color{1, 0, 0.2f, 1}));
    EXPECT_THROW(CommonExtensions::HexToColor("FFF"), Error);
    EXPECT_THROW(CommonExtensions::HexToColor("GG0033"), Error);
}

TEST_F(CommonTest, DirectionsEndWhereLeftBegins)
{
    struct Case
    {
        Vec2 to;
        Direction direction;
    };
    // {-1, 1} lies at exactly 135 degrees and is Left already, while {-1, 1.5}, at about 124, is
    // still UpLeft. On the lower side the diagonal {-1, -1} belongs to DownLeft, so the two sides
    // of Left differ.
    for (const Case& c : std::initializer_list<Case>{
             {{1, 0}, Direction::Right},
             {{1, 1}, Direction::UpRight},
             {{0, 1}, Direction::Up},
             {{-1, 1.5f}, Direction::UpLeft},
             {{-1, 1}, Direction::Left},
             {{-1, 0}, Direction::Left},
             {{-1, -1}, Direction::DownLeft},
             {{0, -1}, Direction::Down},
             {{1, -1}, Direction::DownRight},
         }) {
        EXPECT_EQ(CUtility::Math::GetDirection({0, 0}, c.to), c.direction) << c.to.x << " " << c.to.y;
    }
}

TEST_F(CommonTest, AnElementOutsideIsToldItsWayBack)
{
    root.Add<Rectangle>();
    Object& target = root.AddChild("target");
    target.Rect()->SetSize({20, 20});
    target.Rect()->SetPosition({-95, 60});
    Vec2 offset{0};
    // The area spans -100 to 100 across and -50 to 50 upwards. The target reaches from -105 to -85
    // and from 50 to 70, so it has to move 5 to the right and 20 down to be wholly inside.
    EXPECT_FALSE(CUtility::UGUITools::UIInScreen(target.Rect(), {-100, -50, 200, 100}, root.Rect(), offset));
    EXPECT_EQ(offset, Vec2(5, -20));
    target.Rect()->SetPosition({0, 0});
    EXPECT_TRUE(CUtility::UGUITools::UIInScreen(target.Rect(), {-100, -50, 200, 100}, root.Rect(), offset));
}

TEST_F(CommonTest, ElementsAboveThatFitTheirHeightAreLaidOutAtOnce)
{
    root.Add<Rectangle>();
    auto content = root.Add<LayoutElement>();
    root.Add<SizeFitter>()->SetFit(Fit::None, Fit::Preferred);
    Object& child = root.AddChild("child").AddChild("grandchild");
    content->preferred = {70, 40};
    // The call starts at the grandchild, and the fitter sits two levels above it. The height
    // becomes 40 without a step; the width stays, since its fit is None, though 70 is preferred.
    CommonUtility::RebuildLayoutsUpward(child.Rect());
    EXPECT_EQ(root.Rect()->Size(), Vec2(100, 40));
}

TEST_F(CommonTest, ATextTooLongForItsBoxEndsInAnEllipsis)
{
    root.Add<Rectangle>();
    auto text = root.AddChild("text").Add<Text>();
    text->Rect()->SetSize({120, 30});
    CommonUtility::FitTextWithEllipsis(text, "short");
    EXPECT_EQ(text->GetText(), "short");
    CommonUtility::FitTextWithEllipsis(text, "mmmmmmmmm mmmmmmmmm"); // a word a line, and room for one
    EXPECT_EQ(text->GetText(), "mmmmmmm…");
    // Not even one letter fits now, and the ellipsis remains alone.
    text->Rect()->SetWidth(1);
    CommonUtility::FitTextWithEllipsis(text, "short");
    EXPECT_EQ(text->GetText(), "…");
}

TEST_F(CommonTest, ARecordForDevelopersGrowsBesideTheProject)
{
    TestFolder folder;
    // The record goes into a Doc folder two levels above the asset folder, beside build.
    Files::SetAssetFolder(folder / "project/build/Assets");
    CommonUtility::WriteDebugRecord("a/b", OrderedMap<std::string, std::string>{{"x", "1"}});
    CommonUtility::WriteDebugRecord("c", OrderedMap<std::string, int>{{"y", 2}});
    // The second call adds to the file instead of replacing it. Each entry ends in three line
    // breaks.
    EXPECT_EQ(Files::Read(folder / "project/Doc/record.txt"),
              "path:a/b,valueDic:{\"x\":\"1\"}\n\n\npath:c,valueDic:{\"y\":2}\n\n\n");
}

} // namespace
} // namespace NerioGame
