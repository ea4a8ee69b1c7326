/*
 * Builds a step of the win streak ladder from a small template and checks its number, its picture
 * and the place of its reward box. The same box is added to two steps, one reached and one not,
 * and the results are joined into one text.
 */
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "game/events/win_streak/win_level_item.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

using WinLevelItemTest = EngineTest;

// The streak is 3, so step 3 gets the second sprite of bgSprites and step 4 the first. The box
// stands at 70; with the flag set its copy is mirrored to -70. The original is inactive, and the
// copies have to be switched on.
TEST_F(WinLevelItemTest, AMarkOfAWinStreakShowsWhetherItIsReachedAndBearsABox)
{
    TestFolder content;
    Files::Write(content / "Step.xml", R"(<object name="step" size="50">
        <WinLevelItem bgSprites="Icons/star-empty, Icons/star"/>
        <object name="imgLevelBg" size="50"><Image/></object>
        <object name="txtWinLevel" size="50"><Text/></object>
    </object>)");
    Assets::AddFolder(content.path);
    Object& box = Object::Create("box");
    box.Add<Image>();
    box.Rect()->SetPosition({70, 8});
    box.SetActive(false);
    std::string way;
    for (int level : {3, 4}) {
        Object& step = Assets::Load<Template>("Step")->Instantiate();
        auto item = step.Get<WinLevelItem>();
        item->SetWinLevel(level, 3);
        Object& copy = item->AddRewardBox(box, level == 3);
        way += Format("{0} {1} box at {2}, ", step.Find("txtWinLevel")->Get<Text>()->GetText(),
                      step.Find("imgLevelBg")->Get<Image>()->GetSprite()->name, copy.Rect()->Position().x);
        EXPECT_TRUE(copy.IsActive());
    }
    EXPECT_EQ(way, "3 Icons/star box at -70, 4 Icons/star-empty box at 70, ");
}

} // namespace
} // namespace NerioGame
