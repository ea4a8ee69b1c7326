/*
 * A balloon carries a gift across the screen twice: once it is left alone, and once it is clicked
 * and an advert is watched for it. The template made here holds the points of its path and the box
 * with its button.
 */
#include "game/match3/hud/gift_area.h"

#include <vector>

#include "device/desktop/desktop_adverts.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/ui/button.h"
#include "game/player/booster_inventory.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using GiftAreaTest = GameTest;

TEST_F(GiftAreaTest, ABalloonLeavesByItselfAndGivesWhatItCarriedForAnAdvert)
{
    TestFolder content;
    Assets::AddFolder(content.path);
    Files::Write(content / "Made.xml", R"(<object name="balloon" size="0">
        <GiftArea BallonSprites="UI/dot, UI/dot, UI/dot, UI/dot"/>
        <object name="startPos" pos="300 0"/><object name="middleR" pos="100 0"/><object name="middleL" pos="-100 0"/>
        <object name="endPos" pos="0 200"/><object name="endPos2" pos="0 600"/>
        <object name="boxGift" active="false"><Image/><Button click="OnBoxGift"/></object></object>)");
    StartAtHome();
    auto area = Assets::Load<Template>("Made")->Instantiate<GiftArea>();
    auto box = area->Owner().Find("boxGift");
    std::vector<GiftArea::BoosterType> given;
    auto take = Bind(this, [&given](GiftArea::BoosterType type) { given.push_back(type); });
    area->PlayAnimation(take);
    // The whole flight takes 1.5 + 8.25 + 1.5 + 2 = 13.25 s. The box is therefore still there at
    // 13.1 s and gone at 13.4 s.
    Run(13.1); // in 1.5 s, up in 8.25 s, and after another 1.5 s out in 2 s
    EXPECT_TRUE(box->IsActive());
    Run(0.3);
    EXPECT_FALSE(box->IsActive());

    area->PlayAnimation(take);
    Run(3);
    // Decides how the next advert ends, so it has to stand here before the click that starts one.
    device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 1);
    box->Get<Button>()->Click();
    EXPECT_FALSE(box->IsActive());
    Run(3);
    // Both flights share the callback, so a single entry also shows that the first balloon gave
    // nothing. The booster may be of any type, and the inventory is asked for the one reported.
    ASSERT_EQ(given.size(), 1u);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(given[0]), 1);
}

} // namespace
} // namespace NerioGame
