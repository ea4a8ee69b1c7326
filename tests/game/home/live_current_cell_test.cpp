/*
 * Checks what the cell loaded from UI/LiveCell displays while lives are lost, refilled and made
 * endless, and which event a click on it raises. Shown() flattens its texts, its sprite name and
 * its full mark into one string, so a single comparison covers them together.
 */
#include "app/localization.h"
#include "engine/assets/template.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/proxy_manager.h"
#include "game/home/live_current_cell.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/user_proxy.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {

using namespace engine;

struct LiveCurrentCellTest : FormsFixture
{
    LiveCurrentCellTest() : FormsFixture({{10014, false}})
    {
        app::Framework::Add<app::Localization>();
        ProxyManager::Instance().InitProxy();
        EnergyCDManager::CreateInstance();
        cell = AssetLoader<Template>::Load("UI/LiveCell")->Instantiate();
    }
    // "5 Icons/heart", then the time when there is one
    std::string Shown() const
    {
        // An inactive text adds nothing, not even a space, so the expected strings also tell which
        // parts are hidden.
        auto text = [this](std::string_view path) {
            Ref<Object> object = cell->Find(path);
            return object->IsActive() ? object->Get<Text>()->GetText() + " " : "";
        };
        std::string icon(cell->Find("icon")->Get<Image>()->GetSprite()->name);
        return text("icon/LiveText") + icon + " " + text("CDText") + (cell->Find("FullText")->IsActive() ? "full" : "");
    }

    Ref<Object> cell;
};

TEST_F(LiveCurrentCellTest, ItTellsHowManyLivesThereAreAndUntilWhen)
{
    EXPECT_EQ(Shown(), "5 Icons/heart full");
    ProxyManager::userProxy()->AddLive(-2);
    Run(1.4);
    EXPECT_EQ(Shown(), "3 Icons/heart 14:58 ");
    // Of these 3 s, 1.4 have passed at the next check, and the 1.6 left are shown rounded down as
    // 00:01.
    EnergyCDManager::Instance().StartLifeNotConsumeCountDown(3);
    ProxyManager::userProxy()->AddLive(1);
    Run(1.4);
    EXPECT_EQ(Shown(), "Icons/endless 00:01 ");
    // 1.4 + 2 = 3.4 s is past the 3 s, so the count returns: 5 - 2 + 1 = 4.
    Run(2);
    EXPECT_EQ(Shown(), "4 Icons/heart 14:58 ");
}

TEST_F(LiveCurrentCellTest, ATapOffersLives)
{
    cell->Get<LiveCurrentCell>()->OnClickAddLive();
    Settle();
    EXPECT_EQ(TakeEvents(), "300(10014)");
}

} // namespace NerioGame
