/*
 * Drives the calls that bring up toasts, loading screens, rewards and messages, and checks what is
 * shown as time passes. Toast and loading use the game's own templates, while the reward forms
 * stay plain and are judged by the data they were opened with. A closed form is used again for the
 * next show, so pointers such as toast and loading serve twice in a test.
 */
#include "engine/assets/template.h"
#include "game/ui/message_handler.h"
#include "game/ui/ui_manager.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;
using enum UIFormType;

struct UIManagerTest : FormsFixture
{
    UIManagerTest() : FormsFixture({{10009, false}, {10013, false}, {10073, false}, {10084, true}, {10110, true}})
    {
        // The number after # is both the form's id and its file: GlobalToast#10009 replaces the
        // plain 10009.xml that the base constructor wrote.
        for (auto form : {"GlobalToast#10009", "LoadingUI#10013"}) {
            std::string name(form);
            Files::Write(content / name.substr(name.find('#') + 1) + ".xml",
                         Format(R"(<use template="GameMain/Resources/Prefabs/UI/{0}"/>)", name));
        }
    }
    template<class T> T DataOf(UIFormType form)
    {
        // Read without Settle: the data is there as soon as the form has been asked for.
        return GameEntry::UI()->GetUIInfo(static_cast<int>(form))->userData.As<T>();
    }
};

TEST_F(UIManagerTest, AToastFitsItsTextAndGoes)
{
    UIManager::Toast("{0} coins", 50);
    Settle();
    auto toast = UIExtension::GetUIForm(GlobalToast);
    EXPECT_EQ(toast->GetBelow<Text>()->GetText(), "50 coins");
    float height = toast->Find("box")->Rect()->Height();
    Run(1.9);
    EXPECT_TRUE(toast->IsOpen());
    Run(0.2);
    EXPECT_FALSE(toast->IsOpen());

    UIManager::Toast("A text so long that no line in the whole world would ever be able to hold it");
    Settle();
    EXPECT_GT(toast->Find("box")->Rect()->Height(), height);
    // The short text was gone after 2.1 s, but this one is still up after 5 s and goes before 6,
    // so a longer text stays longer.
    Run(5);
    EXPECT_TRUE(toast->IsOpen()) << "until it is read";
    Run(1);
    EXPECT_FALSE(toast->IsOpen());
}

TEST_F(UIManagerTest, OneToastFollowsTheOther)
{
    for (auto text : {"No net", "No net", "Saved"}) UIManager::Toast(text);
    Settle();
    auto text = UIExtension::GetUIForm(GlobalToast)->GetBelow<Text>();
    EXPECT_EQ(text->GetText(), "No net");
    // The repeated text is dropped: Saved follows after one turn of about 2 s, and after 4.2 s in
    // all nothing is left.
    Run(2.1);
    EXPECT_EQ(text->GetText(), "Saved");
    Run(2.1);
    EXPECT_FALSE(UIExtension::HasUIForm(GlobalToast));
}

TEST_F(UIManagerTest, LoadingEndsByItselfOrByCall)
{
    int timeOuts = 0;
    auto count = Bind(this, [&] { ++timeOuts; });
    UIManager::ShowLoading(true, 10, count);
    Settle();
    auto loading = UIExtension::GetUIForm(LoadingUI);
    EXPECT_TRUE(UIManager::IsLoading());
    EXPECT_TRUE(loading->Find("dog")->IsActive());
    EXPECT_FALSE(loading->Find("circle")->IsActive());
    // Hiding the screen ends IsLoading but not the countdown, which still runs out after 10 s and
    // closes the form.
    loading->Owner().SetActive(false);
    EXPECT_FALSE(UIManager::IsLoading());
    Run(10.1);
    EXPECT_EQ(timeOuts, 1);
    EXPECT_FALSE(UIExtension::HasUIForm(LoadingUI));

    UIManager::ShowLoading(false, 10, count);
    Settle();
    EXPECT_TRUE(loading->Find("circle")->IsActive());
    UIManager::CloseLoading();
    // Longer than the 10 s that were set, so a countdown left running by CloseLoading would show
    // up as a second time-out.
    Run(11);
    EXPECT_EQ(timeOuts, 1);
}

TEST_F(UIManagerTest, WhatIsOverAtOnceShowsNoLoading)
{
    UIManager::ShowLoading();
    UIManager::CloseLoading();
    Settle();
    Settle();
    EXPECT_FALSE(UIExtension::HasUIForm(LoadingUI));
}

TEST_F(UIManagerTest, RewardsOpenTheirDialogs)
{
    UIManager::PopRewards("Won", {RewardItem{3, "", 100}});
    auto bought = DataOf<PurchaseSuccessData>(PurchaseSuccessDialogExp);
    EXPECT_EQ(bought.RewardItems.at(0).rewardNum, 100);
    EXPECT_EQ(bought.Type, PurchaseSuccessData::ShowType::Congratulation);
    EXPECT_TRUE(bought.CanFly);

    UIManager::PopRewards("Gift", OldItemData(2, 5), {}, "for you");
    auto gift = DataOf<CommonRewardsData>(CommonRewardsDialog);
    EXPECT_EQ(gift.SubTitleStr, "for you");
    ASSERT_EQ(gift.ItemDatas.size(), 1u);
    EXPECT_EQ(gift.ItemDatas[0].rewardID, 2);
    EXPECT_EQ(gift.ItemDatas[0].rewardNum, 5);
}

TEST_F(UIManagerTest, ANewMessageTakesThePlaceOfTheOld)
{
    Assets::Load<Template>("Forms/MessageStrip")->Instantiate(GameEntry::UI()->MainCanvas()->Owner());
    auto strip = MessageHandler::Instance();
    auto text = strip->Find("backgroundImage/messageText")->Get<Text>();
    strip->ShowMessage("One", 2);
    Run(1);
    EXPECT_GE(text->Tint().a, 1);
    strip->ShowMessage("One", 2); // goes on
    EXPECT_GE(text->Tint().a, 1);
    strip->ShowMessage("Two", 2); // begins anew
    EXPECT_LT(text->Tint().a, 0.1f);
    // The message was given 2 s, so after 3 it has faded out completely.
    Run(3);
    EXPECT_EQ(text->Tint().a, 0);
}

} // namespace
} // namespace NerioGame
