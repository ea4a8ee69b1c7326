/*
 * Plays guides and dialogs on an offscreen window with drawing on, where a dialog's picture gets
 * its pixels one second after the dialog has opened. The fixture starts at home and then listens
 * for opened forms, and AddPicture hangs a late image on those that are a BaseDialog. The tests
 * pin down when presses count again and whether a guide still finds its button.
 */
#include <vector>

#include "engine/core/frame.h"
#include "engine/core/input.h"
#include "engine/core/timer.h"
#include "engine/render/texture.h"
#include "engine/render/window.h"
#include "engine/ui/image.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/base_dialog.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {
namespace {

using namespace engine;
using Guide = NewPlayerGuideUI;

// The drawn game. Each dialog shows a picture that comes a second after it has opened.
class LatePicturesTest : public GameTest
{
protected:
    LatePicturesTest()
    {
        Frame::SetDrawing(true);
        StartAtHome();
        EventManager::Instance().AddEventListener(Constant::Event::UGUIFormOpen,
                                                  Bind(this, &LatePicturesTest::AddPicture));
    }

    void ShowGuide(int32_t step, void (*show)())
    {
        ProxyManager::userProxy()->SetNewUserGuideStatus(step);
        show();
        Run(0.5);
    }

private:
    void AddPicture(int form)
    {
        auto dialog = UIExtension::Get<BaseDialog>(static_cast<UIFormType>(form));
        if (!dialog) return;
        auto texture = std::make_shared<Texture>(1, 1, Texture::Options{.keepsPixels = false});
        texture->ask = Bind(texture.get(), [] {});
        StartTimer(texture.get(), 1, Bind(texture.get(), [texture = texture.get()] {
                       texture->SetPixels({0, 0, 0, 0});
                   }));
        pictures.push_back(Sprite::FromTexture(texture));
        auto image = dialog->Owner().AddChild("late").Add<Image>();
        image->takesHits = false;
        // The image gets a plain pointer, so pictures has to hold the sprite. The vector may grow,
        // as that moves only the shared pointers.
        image->SetSprite(pictures.back().get());
    }

    // Members are built before the constructor's body, so the window exists when drawing is turned
    // on. It also outlives pictures, which is declared after it.
    Window window{{.width = 100, .height = 200, .scale = 1, .offscreen = true}};
    std::vector<std::shared_ptr<Sprite>> pictures;
};

TEST_F(LatePicturesTest, ANewPlayerCanBuyTheFirstTask)
{
    ShowGuide(UserModel::TastBtnClick, Guide::ShowTaskGuide1);
    Tap("MainPageUI/TaskBtn");
    Run(2);
    EXPECT_TRUE(Guide::IsShowing());
    Tap("TaskDialog/CellContain/TaskCell/Button");
    EXPECT_FALSE(Guide::IsShowing());
}

TEST_F(LatePicturesTest, ANewPlayerCanBeginTheFirstLevel)
{
    ShowGuide(UserModel::MatchGameEntry1, Guide::ShowThreeMatchGuide1);
    Tap("MainPageUI/3MatchBtn");
    Run(2);
    EXPECT_TRUE(Guide::IsShowing());
    Tap("LevelGoalDialog/Button");
    EXPECT_FALSE(Guide::IsShowing());
}

TEST_F(LatePicturesTest, ATapMeantForHomeDoesNothingOnceADialogIsOnItsWay)
{
    UIExtension::OpenUIForm(UIFormType::RefillLiveDialog);
    Run(0.8);
    // At 0.8 s the dialog's picture can't have come yet, and this tap must open nothing. By 1.3 s
    // the dialog is there but presses are still refused, and by 1.7 s they count.
    TapAt(MiddleOf(*Element("MainPageUI/3MatchBtn")));
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::LevelGoalDialog));
    EXPECT_FALSE(Input::takesPresses()); // the dialog has just appeared
    Run(0.4);
    EXPECT_TRUE(Input::takesPresses());
}

TEST_F(LatePicturesTest, ASecondTapDoesNothingBeforeTheFirstOnesEffectIsSeen)
{
    constexpr double longFrame = 1; // s
    Tap("MainPageUI/3MatchBtn");
    Run(2);
    Tap("LevelGoalDialog/closeButton");
    // One frame lasts a whole second, so a shorter pause that went by time alone would be over
    // after it.
    Frame::Step(longFrame);
    EXPECT_FALSE(Input::takesPresses());
}

// Tasks move up in their list as soon as it opens.
TEST_F(LatePicturesTest, ThingsInADialogCanBePlacedBeforeItIsSeen)
{
    UIExtension::OpenUIForm(UIFormType::TaskDialog);
    Run(0.5);
    Object& dialog = UIExtension::GetUIForm(UIFormType::TaskDialog)->Owner();
    // The dialog is tiny but must not have a scale of 0: that couldn't be undone, and the point
    // 100 wouldn't come back from world space as 100.
    EXPECT_LT(dialog.LocalScale().x, 0.1f);
    EXPECT_NEAR(dialog.ToLocal(dialog.ToWorld(Vec3(100, 0, 0))).x, 100, 0.1);
}

} // namespace
} // namespace NerioGame
