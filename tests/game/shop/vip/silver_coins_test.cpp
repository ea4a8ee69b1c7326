/*
 * Checks the views around silver coins: the flying coins with their counter, the badge on adverts
 * and the multiplier tag. The views are made from templates below the main page, so the
 * constructor has to start the game at home first. The coins are already in the player's model
 * when the animation begins; the animation only shows them and calls back.
 */
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/ui/text.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/vip/ad_add_sliver_view.h"
#include "game/shop/vip/add_sliver_coin_anim.h"
#include "game/shop/vip/spare/weekend_mult_tag.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

struct SilverCoinsTest : GameTest
{
    SilverCoinsTest() { StartAtHome(); }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    template<class T> static Ref<T> Make(std::string_view name)
    {
        // The main page becomes the parent, and the template must carry a T.
        return Assets::Load<Template>(name)->Instantiate<T>(*Element("MainPageUI"));
    }
    Action<> Hear(char sign)
    {
        // Appends a sign to the shared text, so one comparison shows which callbacks came, in what
        // order and how often.
        return Bind(this, [this, sign] { heard += sign; });
    }

    std::string heard;
};

TEST_F(SilverCoinsTest, TheCounterTellsThemWhenTheyLand)
{
    Player().SliverCoinCount = 148;
    auto coins = Make<AddSliverCoinAnim>("Forms/SilverCoins");
    auto counter = coins->Find("to/txtSliverCount")->Get<Text>();
    EXPECT_EQ(counter->GetText(), "148/<color=#000000>100</color>");

    // The model has the new total before the animation starts. The counter must therefore show 150
    // - 2 = 148 while the coins fly, and 150 after they land.
    Player().SliverCoinCount = 150;
    coins->ShowAnim(2, Hear('1'), Hear('2'));
    Run(0.2);
    EXPECT_EQ(counter->GetText(), "148/<color=#000000>100</color>");
    EXPECT_EQ(coins->Find("coin/txtCount")->Get<Text>()->GetText(), "+2");
    Run(3.5);
    EXPECT_EQ(counter->GetText(), "150/<color=#000000>100</color>");
    EXPECT_EQ(heard, "12");
    EXPECT_FALSE(coins->Find("to")->IsActive());
}

TEST_F(SilverCoinsTest, WhoWaitsForTheFirstHearsOfThemThoughMoreCome)
{
    auto coins = Make<AddSliverCoinAnim>("Forms/SilverCoins");
    coins->ShowAnim(2, Hear('1'), Hear('2'));
    Run(0.5);
    coins->ShowAnim(2, Hear('3'), Hear('4'));
    // No frame has run since the second call, so both callbacks of the first animation have come
    // by the time that call returns. Otherwise those who wait for it would be forgotten.
    EXPECT_EQ(heard, "12");
    Run(4);
    EXPECT_EQ(heard, "1234");
}

TEST_F(SilverCoinsTest, AdvertsShowThemOnceTheClubsAreOpen)
{
    auto badge = Make<AdAddSliverView>("Forms/SilverBadge");
    EXPECT_FALSE(badge->Find("obj")->IsActive());
    Player().StoryLineConfig = {2, 3, 4, 5, Player().ChapterID};
    // The story line was changed in the model without telling the badge; switching it off and on
    // makes it look again.
    badge->Owner().SetActive(false);
    badge->Owner().SetActive(true);
    Run(1);
    EXPECT_TRUE(badge->Find("obj")->IsActive());
    EXPECT_EQ(badge->Find("obj/txtNum")->Get<Text>()->GetText(), "+2");
}

TEST_F(SilverCoinsTest, AMultiplierHasAnXInASizeOfItsOwn)
{
    engine::TestFolder content;
    Files::Write(content / "Tag.xml", R"(<object name="tag" size="50"><WeekendMultTag/>
        <object name="mult" size="50"><Text/></object></object>)");
    // The folder must be known before Make asks for "Tag" by name.
    Assets::AddFolder(content.path);
    auto tag = Make<WeekendMultTag>("Tag");
    tag->SetMultiply(1.5f, 30);
    // The size applies to the x alone and ends before the number, which keeps the size of the
    // text.
    EXPECT_EQ(tag->Find("mult")->Get<Text>()->GetText(), "<size=30>x</size>1.5");
}

} // namespace
} // namespace NerioGame
