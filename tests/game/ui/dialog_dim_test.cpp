/*
 * Measures how dark the screen is while dialogs open, follow one another and close. Light combines
 * the shades it finds by name into one number, where 1 is undimmed, and the tests sample it frame
 * by frame, since a flash of a few frames would be missed by looking at the end alone.
 */
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct DialogDimTest : GameTest
{
    // How much of what lies under the dialogs is to be seen
    static float Light()
    {
        float light = 1;
        // Shades multiply: two of alpha 0.5 would leave 0.5 * 0.5 = 0.25 of the light. One that is
        // not found counts as alpha 0 and changes nothing.
        for (std::string_view name : {"Dusk", "dim"}) {
            auto shade = Element(name);
            float alpha = shade ? shade->Get<Image>()->Tint().a : 0;
            for (CanvasGroup* group : shade ? shade->GetAllAbove<CanvasGroup>() : std::vector<CanvasGroup*>())
                alpha *= group->Alpha();
            light *= 1 - alpha;
        }
        return light;
    }
};

TEST_F(DialogDimTest, TheScreenDoesNotFlashBetweenTwoDialogs)
{
    StartAtHome();
    UIExtension::OpenUIForm(UIFormType::DiscountStoreDialog);
    Run(0.5);
    float dark = Light();
    EXPECT_LT(dark, 0.5f);
    // No frame passes between closing and opening, so the loop sees the change from the first
    // frame on.
    UIExtension::CloseUIForm(UIFormType::DiscountStoreDialog);
    UIExtension::OpenUIForm(UIFormType::RefillLiveDialog);
    for (int i = 0; i < 20; ++i) {
        Step();
        EXPECT_LT(Light(), dark + 0.1f) << "frame " << i;
    }
    UIExtension::CloseUIForm(UIFormType::RefillLiveDialog);
    Run(0.3);
    EXPECT_EQ(Light(), 1);
}

TEST_F(DialogDimTest, TheScreenDoesNotDarkenAgainAfterADialogHasFaded)
{
    StartAtHome();
    UIExtension::OpenUIForm(UIFormType::SettingUI);
    Run(0.5);
    UIExtension::GetUIForm(UIFormType::SettingUI)->Close(false);
    // The light may stand still between two frames but not fall. The loop ends at full light, and
    // the Run after it would reveal a late darkening.
    for (float light = Light(), before = light; light < 1; before = light) {
        Step();
        light = Light();
        ASSERT_GE(light, before);
    }
    Run(0.1);
    EXPECT_EQ(Light(), 1);
}

} // namespace
} // namespace NerioGame
