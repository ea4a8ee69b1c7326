/*
 * Builds the small world of the season tests: tables, levels and panels are written as content,
 * loaded, and put before a player on level 28. The stubs keep the data a panel was opened with, so
 * that Shown() can name it and Press() can run its close action as a player's tap would. GoAway()
 * moves the clock on which the seasons depend.
 */
#include "tests/game/events/season/season_fixture.h"

#include <utility>

#include "engine/core/frame.h"
#include "game/events/season/season_open_data.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/reward_data.h"

namespace NerioGame {

using namespace engine;
using Form = UIFormType;

namespace {

class SeasonPanelStub : public UGuiForm
{
    FIELDS(SeasonPanelStub, UGuiForm)
public:
    SeasonOpenOverData data;

protected:
    void OnOpen(const Any& userData) override
    {
        UGuiForm::OnOpen(userData);
        data = userData.As<SeasonOpenOverData>();
    }
};
REGISTER_TYPE(SeasonPanelStub);

class GiftsStub : public UGuiForm
{
    FIELDS(GiftsStub, UGuiForm)
public:
    CommonRewardsData data;

protected:
    void OnOpen(const Any& userData) override
    {
        UGuiForm::OnOpen(userData);
        data = userData.As<CommonRewardsData>();
    }
};
REGISTER_TYPE(GiftsStub);

} // namespace

// Keeps the order of the rewards and doesn't add up equal ids. An empty list gives "".
std::string Names(const std::vector<RewardItem>& rewards)
{
    std::string names;
    for (auto& reward : rewards)
        names += Format(names.empty() ? "{0}:{1}" : " {0}:{1}", reward.rewardID, reward.rewardNum);
    return names;
}

SeasonFixture::SeasonFixture()
    : FormsFixture({{10084, true}, {10106, false}, {10107, true}, {10108, true}, {10163, false}})
{
    loadsTakeNoTime = true;
    Files::Write(content / "10107.xml", R"(<object name="Panel" rect="stretch"><SeasonPanelStub/></object>)");
    Files::Write(content / "10084.xml", R"(<object name="Gifts" rect="stretch"><GiftsStub/></object>)");
    Files::Write(content / "Item.txt", "|2|diamond|0|0|0||0\n|3|coin|0|0|0||0\n|4|lollipop|1|0|0||0\n");
    // The second number is the step from the grade below, not the sum: 5, 10 and 15 put the grades
    // at 5, 15 and 30 crowns. The free, bonus and pass gifts follow, as id:number.
    Files::Write(content / "PassReward.txt", "|0|0|2:100||2:300,3:50|box-1\n"
                                             "|1|5|3:100||3:200|-1\n"
                                             "|2|10|4:1|3:50|4:2|-1\n"
                                             "|3|15|2:200||2:10,3:20|box-2\n");
    Files::Write(content / "Shop.txt", "|29||Season pass|4.99|4.99|season|season|11|0||||||||0|5\n");
    Files::CreateFolder(content / "CandyLevels/Normal");
    // Levels 26 to 29 are those the tests ask about. Position 2 is what makes 27 very hard.
    for (int level = 26; level < 30; ++level)
        Files::Write(content / Format("CandyLevels/Normal/{0}.json", level),
                     Format(R"({"id": {0}, "width": 1, "height": 1, "position": {1}, "tiles": [null]})", level,
                            level == 27 ? 2 : 0));
    // The files above must be written before this reads them, and the proxies start after the
    // tables are in. The first entry names std::pair because the list's type is deduced from it.
    for (auto [row, table] : {std::pair("DRItem", "Item"), {"DRPassReward", "PassReward"}, {"DRShop", "Shop"}})
        GameEntry::DataTable()->Load(*app::RowClass::Find(row), "", Format("Assets/{0}.txt", table));
    app::Framework::Add<app::Localization>();
    Settle();
    ProxyManager::Instance().InitProxy();
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(28);
}

UserModel& SeasonFixture::Player()
{
    return ProxyManager::userProxy()->Model();
}

void SeasonFixture::GoAway(double days)
{
    // The clock jumps while the game is paused, so whatever acts on the return already sees the
    // new time. Step() then gives it a frame.
    Frame::Pause(true);
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(days);
    Frame::Pause(false);
    Step();
}

std::string SeasonFixture::Shown()
{
    Settle();
    Settle(); // what waits for its turn
    // The order decides when several are open: gifts hide the season's panel, which hides the
    // reminder and the ladder.
    if (auto gifts = UIExtension::Get<GiftsStub>(Form::CommonRewardsDialog))
        return "gifts " + Names(gifts->data.ItemDatas);
    if (auto panel = UIExtension::Get<SeasonPanelStub>(Form::CorvelleSeasonOpenOverDialog))
        return panel->data.isOpen ? "start" : "end";
    if (UIExtension::HasUIForm(Form::CorvelleSeasonAlertDialog)) return "reminder";
    return UIExtension::HasUIForm(Form::CorvelleSeasonUI) ? "ladder" : "";
}

// Gifts or the season's panel must be open, and gifts come first if both are. The reminder and the
// ladder have no stub to press and are closed with CloseUIForm. The button matters to the season's
// panel alone.
void SeasonFixture::Press(int button)
{
    Settle();
    if (auto gifts = UIExtension::Get<GiftsStub>(Form::CommonRewardsDialog)) {
        gifts->Close();
        gifts->data.CloseAction();
    } else {
        auto panel = UIExtension::Get<SeasonPanelStub>(Form::CorvelleSeasonOpenOverDialog);
        auto closed = panel->data.closeAction;
        panel->Close();
        closed(button);
    }
}

} // namespace NerioGame
