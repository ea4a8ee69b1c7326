#include "game/framework/spare/easy_input.h"

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/fields.h"
#include "engine/core/main_thread.h"
#include "game/framework/game_entry.h"
#include "tests/engine/ui/ui_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

struct Ear : Tracked, IEasyInputListener
{
    void OnTouchBegan() override { Note("began"); }
    void OnTouchEnded() override { Note("ended"); }
    void OnTap() override { Note("tap"); }
};

class EmptyForm : public app::FormLogic
{
    FIELDS(EmptyForm, app::FormLogic)
};
REGISTER_TYPE(EmptyForm);

struct EasyInputTest : UiTest
{
    EasyInputTest()
    {
        app::Framework::Add<app::Events>();
        app::Framework::Add<app::Forms>()->AddGroup("Default-0", 0);
        Files::Write(content / "Page.xml", R"(<object name="Page"><EmptyForm/></object>)");
        Assets::AddFolder(content.path);
        input.Register({&ear, &ear});
        input.Register({&ear, &ear});
        Step();
    }
    void OpenPage()
    {
        GameEntry::UI()->Open("Page", "Default-0", 0, false);
        Background::Finish();
        Step();
    }
    std::string HeardOfTap()
    {
        Tap({60, 60});
        return TakeNotes();
    }

    TestFolder content;
    Ear ear;
    EasyInput& input = EasyInput::Instance();
};

TEST_F(EasyInputTest, TouchesOfTheSceneAreToldFromThoseOfTheInterface)
{
    EXPECT_EQ(HeardOfTap(), "began tap ended");
    Object& banner = Picture(*root, "banner", {50, 50, 100, 100});
    EXPECT_EQ(HeardOfTap(), "ended");

    input.AddIgnoreUI(banner);
    OpenPage();
    EXPECT_EQ(HeardOfTap(), "began tap ended");
    OpenPage();
    EXPECT_EQ(HeardOfTap(), "ended") << "a second page is open";

    banner.Destroy();
    input.UnRegister({&ear, &ear});
    EXPECT_EQ(HeardOfTap(), "");
}

} // namespace
} // namespace NerioGame
