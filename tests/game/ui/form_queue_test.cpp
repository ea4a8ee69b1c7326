/*
 * Checks the queue in which exclusive dialogs wait while another form is in their way. OpenUIForm
 * answers with a positive id when a form starts to open, -1 when it has to wait and nullopt when
 * the request is dropped. Opening takes time, so the tests call Settle before they rely on a form
 * being there, and they read the waiting forms with Queue and the openings and closings with
 * TakeEvents.
 */
#include "game/ui/ui_testing.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using enum UIFormType;

struct FormQueueTest : FormsFixture
{
    // As the tests use them, the first flag marks forms that wait for one another, and the second
    // marks a form that may be open several times.
    FormQueueTest() : FormsFixture({{10001, true}, {10003, true}, {10014, true}, {10073, false, true}, {10103, true}})
    {
    }

    std::string Queue()
    {
        std::string ids;
        for (auto& info : GameEntry::UI()->CacheUIInfo) ids += std::to_string(info.uiType) + " ";
        return ids;
    }
};

TEST_F(FormQueueTest, ExclusiveDialogsWaitForEachOther)
{
    UIExtension::OpenUIForm(SettingUI);
    EXPECT_EQ(UIExtension::OpenUIForm(QuitGameDialog), -1);
    EXPECT_EQ(UIExtension::OpenUIForm(RefillLiveDialog, {}, true, true), -1);
    EXPECT_EQ(UIExtension::OpenUIForm(QuitGameDialog, {}, true, true), -1);
    UIExtension::OpenUIForm(PurchaseSuccessDialogExp);
    // The plain request puts 10003 in the queue, and the one with the last argument true puts
    // 10014 in front of it. Asking again for 10003 in that way neither moves nor doubles it.
    EXPECT_EQ(Queue(), "10014 10003 ");
    Settle();

    for (auto form : {SettingUI, PurchaseSuccessDialogExp, RefillLiveDialog}) {
        UIExtension::CloseUIForm(form);
        Settle();
        Settle();
    }
    // In these events 300 is an opening and 301 a closing. 10014 waits for 10073 to close too,
    // although 10073 itself did not have to wait.
    EXPECT_EQ(TakeEvents(), "300(10001) 300(10073) 301(10001) 301(10073) 300(10014) 301(10014) 300(10003)");
    EXPECT_EQ(Queue(), "");
}

TEST_F(FormQueueTest, ASecondTapWhileTheDialogLoadsIsIgnored)
{
    EXPECT_GT(UIExtension::OpenUIForm(SettingUI), 0);
    // Unlike -1, nullopt means that the request is not queued; otherwise the dialog would come
    // back after it is closed below.
    EXPECT_EQ(UIExtension::OpenUIForm(SettingUI), std::nullopt);
    Settle();
    UIExtension::CloseUIForm(SettingUI);
    Settle();
    EXPECT_FALSE(UIExtension::HasUIForm(SettingUI));
}

TEST_F(FormQueueTest, WhatIsOpenedWhileItWaitsDoesNotComeAgain)
{
    for (auto form : {SettingUI, QuitGameDialog, RefillLiveDialog}) UIExtension::OpenUIForm(form);
    Settle();
    UIExtension::OpenUIForm(QuitGameDialog, {}, false); // over the first one
    // Opening 10003 directly takes its waiting entry out of the queue, which held 10003 and 10014
    // before.
    EXPECT_EQ(Queue(), "10014 ");
    Settle();
    EXPECT_TRUE(UIExtension::HasUIForm(QuitGameDialog));
}

TEST_F(FormQueueTest, AWaitingDialogThatCannotOpenLetsTheNextOneThrough)
{
    UIExtension::OpenUIForm(SettingUI);
    // This one is first in the queue. When its turn comes and it does not open, it has to be
    // dropped, or the dialog behind it would wait for ever.
    UIExtension::OpenUIForm(TaskFeedBack);
    UIExtension::OpenUIForm(QuitGameDialog);
    Settle();
    UITesting::Set(true); // from now on, the first one doesn't open
    UIExtension::CloseUIForm(SettingUI);
    Settle();
    Settle();
    EXPECT_TRUE(UIExtension::HasUIForm(QuitGameDialog));
    EXPECT_EQ(Queue(), "");
}

TEST_F(FormQueueTest, DialogsWaitUntilTheLastRewardIsSeen)
{
    UIExtension::OpenUIForm(SettingUI);
    UIExtension::OpenUIForm(QuitGameDialog);
    for (int i = 0; i < 2; ++i) UIExtension::OpenUIForm(PurchaseSuccessDialogExp);
    Settle();
    UIExtension::CloseUIForm(SettingUI);
    // Two copies of the reward are open. Closing the first leaves the other, and 10003 still waits
    // at the start of the second pass; closing that one lets the queue run empty.
    for (bool isLast : {false, true}) {
        EXPECT_EQ(Queue(), "10003 ");
        UIExtension::CloseUIForm(PurchaseSuccessDialogExp);
        Step();
        EXPECT_EQ(UIExtension::HasUIForm(PurchaseSuccessDialogExp), !isLast);
    }
    EXPECT_EQ(Queue(), "");
}

TEST_F(FormQueueTest, AfterAllFormsClosedAnExclusiveOneOpensAtOnce)
{
    UIExtension::OpenUIForm(SettingUI);
    UIExtension::OpenUIForm(QuitGameDialog);
    Settle();
    GameEntry::UI()->CloseAll();
    EXPECT_EQ(Queue(), "");
    // The positive id shows that CloseAll leaves nothing behind for which an exclusive form would
    // have to wait.
    EXPECT_GT(UIExtension::OpenUIForm(RefillLiveDialog), 0);
}

TEST_F(FormQueueTest, AnUnknownFormDoesNothing)
{
    // The form is not in the list given to the fixture.
    EXPECT_EQ(UIExtension::OpenUIForm(ShopDialog), std::nullopt);
}

} // namespace
} // namespace NerioGame
