/*
 * Shows a character's picture on the main page and checks how it looks and what a tap does while
 * she is locked and afterwards. The item reads the wardrobe's list of unlocked characters when
 * UpdateInfo is called, so tests change that list first. Becoming unlocked plays out over time;
 * later updates show the result at once.
 */
#include "game/dressup/spare/chara_show_item.h"

#include "engine/assets/template.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_model.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct CharaShowItemTest : GameTest
{
    static constexpr int32_t shown = 2001;

    // The main page must be open before this, since it becomes the item's parent. The character is
    // set before the update that reads it.
    Ref<CharaShowItem> Show()
    {
        StartAtHome();
        Object& page = UIExtension::GetUIForm(UIFormType::MainPageUI)->Owner();
        auto item = Assets::Load<Template>("Forms/CharacterPicture")->Instantiate<CharaShowItem>(page);
        item->characterID = shown;
        item->UpdateInfo();
        return item;
    }
};

TEST_F(CharaShowItemTest, WhoWasUnlockedComesOutOfTheDarkOnce)
{
    auto item = Show();
    auto picture = item->Find("RImg_Chara")->Get<Image>();
    auto charm = item->Find("Obj_CharaCharmRoot");
    // Tinted black, the picture shows only a silhouette.
    EXPECT_EQ(picture->Tint(), Color(0, 0, 0, 1));
    EXPECT_TRUE(item->Find("Img_LockIcon")->Get<Image>()->IsEnabled());

    ProxyManager::WardrobeProxy()->Model().unlockCharactersList = {shown};
    item->UpdateInfo();
    // The charm stays hidden until the picture has brightened, which is over after 1.6 seconds.
    EXPECT_FALSE(charm->IsActive());
    Run(1.6);
    EXPECT_TRUE(charm->IsActive());
    EXPECT_EQ(picture->Tint(), Color(1, 1, 1, 1));

    item->UpdateInfo();
    EXPECT_TRUE(charm->IsActive()); // at once
    EXPECT_EQ(picture->Tint(), Color(1, 1, 1, 1));
    WardrobeManager::Instance().AddTempCharm(shown, 42);
    // No part is given and UpdateInfo isn't called again, yet the new charm of 42 appears: the
    // item follows the wardrobe's changes by itself.
    WardrobeManager::Instance().UnlockPart({}, UnlockPartState::Own);
    EXPECT_EQ(charm->Find("Tmp_CharaCharmValue")->Get<Text>()->GetText(), "42");
}

TEST_F(CharaShowItemTest, ATapOnALockedOneSaysWhereSheIsFound)
{
    Show()->OnBtnClick_OpenWardrobeTwoForm();
    Run(0.3);
    EXPECT_EQ(Element("GlobalToast/text")->Get<Text>()->GetText(), "She opens her wardrobe in Mila's story.");
}

TEST_F(CharaShowItemTest, ATapEntersHerWardrobe)
{
    auto item = Show();
    ProxyManager::WardrobeProxy()->Model().unlockCharactersList = {shown};
    // The guide counts as finished only with both its last step and its end mark, so both are set
    // before the tap.
    ProxyManager::WardrobeOneProxy()->SetGuideStep(UserModel::Wardro5);
    ProxyManager::WardrobeOneProxy()->GuideFinish();
    item->OnBtnClick_OpenWardrobeTwoForm();
    RunUntil([] { return IsOpen(UIFormType::WardrobeDialog); }, 5);
    EXPECT_FALSE(IsOpen(UIFormType::MainPageUI));
}

} // namespace
} // namespace NerioGame
