#include "game/dressup/character_asset_loader.h"
#include "game/home/main_page_ui.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using MainPageTest = GameTest;

TEST_F(MainPageTest, ShowsTheCharacterAndOpensTheSettings)
{
    StartAtHome();
    auto page = UIExtension::Get<MainPageUI>(UIFormType::MainPageUI);
    ASSERT_TRUE(page);
    ASSERT_TRUE(page->CurrentMixSkinManager);
    EXPECT_EQ(page->CurrentMixSkinManager, CharacterAssetLoader::CurrentCharacter());
    EXPECT_TRUE(page->CurrentMixSkinManager->Owner().IsActive());
    Tap("MainPageUI/SettingBtn");
    Run(0.5);
    EXPECT_TRUE(IsOpen(UIFormType::SettingUI));
}

} // namespace
} // namespace NerioGame
