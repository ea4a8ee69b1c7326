/*
 * Follows forms through their life: opening, fading, listeners, sorting depth, and closing, then
 * the same for dialogs built on BaseDialog. The tests write a template under the form's number,
 * open the form and let Settle finish the loading; the template has to be written first. FormTest
 * gives the plain way to open, and DialogTest and CommonDialogTest add their own templates and
 * openers to it. Time in the animations moves on with Run.
 */
#include "engine/render/screen.h"
#include "engine/render/sprite_renderer.h"
#include "engine/ui/canvas.h"
#include "game/ui/base_dialog.h"
#include "game/ui/dialog_scale_adapter.h"
#include "game/ui/ui_common_dialog.h"
#include "game/ui/ui_depth.h"
#include "game/ui/ui_group_helper.h"
#include "game/ui/widgets/scroll/page_view.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;
using enum UIFormType;

struct FormTest : FormsFixture
{
    FormTest() : FormsFixture({{10001, true}, {10014, true}, {10120, false, true}}) {}

    // The form must really open, as the result is dereferenced. Tests in which it may fail or wait
    // call OpenUIForm themselves.
    UGuiForm& Open(UIFormType form)
    {
        UIExtension::OpenUIForm(form);
        Settle();
        return *UIExtension::GetUIForm(form);
    }
};

TEST_F(FormTest, FadesBeforeItCloses)
{
    UGuiForm& form = Open(SettingUI);
    auto group = form.Get<CanvasGroup>();
    form.Close(false);
    Run(0.2);
    // The fade takes about 0.3 seconds, so after 0.2 a third of the alpha is left. The second
    // Close starts a new fade from there: after another 0.2 it is near 0.1 with the form still
    // open, and 0.15 more takes it past the end.
    EXPECT_NEAR(group->Alpha(), 0.3f, 0.1f);
    form.Close(false); // fades once more, from where it is
    Run(0.2);
    EXPECT_TRUE(form.IsOpen());
    EXPECT_LT(group->Alpha(), 0.15f);
    Run(0.15);
    EXPECT_FALSE(form.IsOpen());
    // The form opens again at full alpha, not at the 0 where the fade left it.
    EXPECT_EQ(Open(SettingUI).Get<CanvasGroup>()->Alpha(), 1);
}

TEST_F(FormTest, ListenersEndWithTheOpening)
{
    constexpr EventId<> id{900};
    UGuiForm& form = Open(SettingUI);
    std::string heard;
    auto listener = [&](const char* name) { return Bind(this, [&heard, name] { heard += name; }); };
    // A listener is known by its event and an optional name. The first two have no name and share
    // one place, while c has its own. Here c is called before b.
    form.AddEventListener(id, listener("a"));
    form.AddEventListener(id, listener("b")); // replaces "a"
    form.AddEventListener(id, listener("c"), "second");
    EventManager::Instance().NotifyEvent(id);
    EXPECT_EQ(heard, "cb");
    form.Close();
    EventManager::Instance().NotifyEvent(id);
    EXPECT_EQ(heard, "cb");
}

TEST_F(FormTest, NestedCanvasesKeepTheirDistance)
{
    Files::Write(content / "10001.xml",
                 R"(<object name="Form" rect="stretch"><Canvas order="5"/><PlainForm/>
                      <object name="inner"><Canvas order="8" overridesOrder="true"/>
                        <object name="deep" active="false"><Canvas order="9" overridesOrder="true"/></object>
                        <object name="bound"><UIDepth order="4"/></object>
                      </object></object>)");
    GameEntry::UI()->Group("Dialog-0")->SetDepth(2);
    // Two copies below the form lift it, so that its order comes from the stack and not just from
    // its template.
    Open(NotepadDialog);
    Open(NotepadDialog);
    UGuiForm& form = Open(SettingUI);
    EXPECT_EQ(form.Depth(), 20305);
    // The form's canvas has 5 in the template and 20305 when open, a shift of 20300. Inner
    // canvases move by the same amount: 8 becomes 20308, and 9 becomes 20309 even on an inactive
    // object. The UIDepth of 4 counts from the canvas around it: 20308 + 4 = 20312.
    EXPECT_EQ(form.Find("inner")->Get<Canvas>()->Order(), 20308);
    EXPECT_EQ(form.Find("inner/deep")->Get<Canvas>()->Order(), 20309);
    EXPECT_EQ(form.Find("inner/bound")->Get<Canvas>()->Order(), 20312);
}

TEST_F(FormTest, AnEffectThatWasHiddenMovesWithItsForm)
{
    Files::Write(content / "10001.xml",
                 R"(<object name="Form" rect="stretch"><PlainForm/>
                      <object name="burst"><UIEffectDepth/><SpriteRenderer/></object></object>)");
    UGuiForm& form = Open(SettingUI);
    auto burst = form.Find("burst");
    Step();
    // While the effect is inactive, its form closes and comes back over another one, at a new
    // depth. The form object is kept and used again, so burst and form stay valid. Once shown, the
    // effect has to take its place from the new depth, one above the canvas.
    burst->SetActive(false);
    form.Close();
    Open(NotepadDialog);
    Open(SettingUI);
    burst->SetActive(true);
    Step();
    EXPECT_EQ(burst->Get<SpriteRenderer>()->Order(), form.Depth() + 1);
}

TEST_F(FormTest, WhoWaitsComesInWhenTheOtherCantOpen)
{
    // This template has no form component, so the loading ends in an error.
    Files::Write(content / "10001.xml", "<object name=\"NoForm\"/>");
    ExpectError("can't be opened");
    UIExtension::OpenUIForm(SettingUI);
    // The first form is still loading and holds the place, so this one waits. The failure has to
    // free the place, or it would never come in.
    EXPECT_EQ(UIExtension::OpenUIForm(RefillLiveDialog), -1);
    Settle();
    Settle();
    Settle();
    EXPECT_TRUE(UIExtension::HasUIForm(RefillLiveDialog));
    EXPECT_FALSE(GameEntry::UI()->IsExist(10001));
}

TEST_F(FormTest, CopiesCloseOneByOne)
{
    UGuiForm& first = Open(NotepadDialog);
    UIExtension::OpenUIForm(NotepadDialog);
    Settle();
    first.Close();
    EXPECT_FALSE(first.IsOpen());
    EXPECT_TRUE(GameEntry::UI()->IsExist(10120));
    // With the first copy closed, this finds the other one.
    UIExtension::GetUIForm(NotepadDialog)->Close();
    EXPECT_FALSE(GameEntry::UI()->IsExist(10120));
}

// --- Dialogs

struct TestDialog : BaseDialog
{
    FIELDS(TestDialog, BaseDialog)
    int endings = 0;

protected:
    // Adds up the number given on opening: 7 shows that the call came once with the right data,
    // and 14 would mean twice.
    void AfterScaleAnimation(const Any& userData) override { endings += userData.As<int>(); }
};
REGISTER_TYPE(TestDialog);

struct DialogTest : FormTest
{
    // The parts are put inside the dialog's object. The dialog is returned with its spring barely
    // begun, so a test has to Run before it looks at the final scale.
    TestDialog& OpenDialog(std::string_view parts = "")
    {
        Files::Write(content / "10001.xml",
                     Format(R"(<object name="Dialog" rect="stretch"><TestDialog DlgScale="0.9"/>{0}</object>)", parts));
        UIExtension::OpenUIForm(SettingUI, 7);
        Settle();
        return *UIExtension::Get<TestDialog>(SettingUI);
    }
};

TEST_F(DialogTest, SpringsIn)
{
    TestDialog& dialog = OpenDialog();
    EXPECT_LT(dialog.Owner().LocalScale().x, 0.05f);
    Run(0.2);
    // The spring overshoots by 8 percent: 0.9 * 1.08 = 0.972. It then comes to rest at exactly
    // DlgScale.
    EXPECT_NEAR(dialog.Owner().LocalScale().x, 0.972f, 0.005f);
    EXPECT_FALSE(dialog.AnimationFinish);
    Run(0.1);
    EXPECT_EQ(dialog.Owner().LocalScale().x, 0.9f);
    EXPECT_TRUE(dialog.AnimationFinish);
    EXPECT_EQ(dialog.endings, 7);
}

TEST_F(DialogTest, FitsItsScreen)
{
    struct Case
    {
        int width, height;
        float scale, partScale;
    };
    TestDialog& dialog = OpenDialog(R"(<DialogScaleAdapter>
        <dataList ratio="0.5" scale="0.7" priority="1"/><dataList ratio="0.6" scale="0.8" priority="2"/>
        </DialogScaleAdapter>
        <object name="part"><DialogScaleAdapter><dataList ratio="0.6" scale="0.5"/></DialogScaleAdapter></object>)");
    Run(0.1); // the first change comes while it springs in
    // An entry applies when width / height reaches its ratio, and the higher priority wins. 1080 /
    // 1920 = 0.5625 reaches 0.5 and gives 0.7; 1536 / 2048 = 0.75 reaches both and gives 0.8; 720
    // / 1600 = 0.45 reaches none, so the dialog returns to its DlgScale of 0.9 and the part to 1.
    for (Case each : {Case{1080, 1920, 0.7f, 1}, {1536, 2048, 0.8f, 0.5f}, {720, 1600, 0.9f, 1}}) {
        Screen::SetSize(each.width, each.height);
        Run(0.5);
        EXPECT_EQ(dialog.Owner().LocalScale().x, each.scale) << each.width;
        EXPECT_EQ(dialog.Find("part")->LocalScale().x, each.partScale) << each.width;
    }
}

// As dialogs do, it fills a list, and chooses a place in it and a page.
struct ShelfDialog : BaseDialog
{
    FIELDS(ShelfDialog, BaseDialog, list, pages)
    Ref<ScrollView> list;
    Ref<PageView> pages;

protected:
    void OnOpen(const Any& userData) override
    {
        BaseDialog::OnOpen(userData);
        // Ten cells of height 50 need at least 500 against the 200 of the list, so there is
        // something to scroll.
        for (int i = 0; i < 10; ++i) list->content->Owner().AddChild("Cell").Rect()->SetSize({100, 50});
        // Both choices are made while the dialog is just opening, before the new cells have had a
        // frame to be laid out.
        list->SetPositionY(0.25f);
        pages->pageTo(2, false);
    }
};
REGISTER_TYPE(ShelfDialog);

TEST_F(DialogTest, WhatItChoseWhileOpeningHoldsWhenItHasSprungIn)
{
    Files::Write(content / "10001.xml", R"(<object name="Shelf" rect="stretch"><ShelfDialog/>
        <use template="UI/ScrollList" name="list" size="100 200"/>
        <object name="pages" size="100">
          <ScrollView vertical="false" horizontal="true"/><PageView toggleList="" tabs="" tabTexts=""/>
          <object name="content" anchor="left" size="100"><object size="100"/><object size="100"/><object size="100"/>
          </object></object></object>)");
    UIExtension::OpenUIForm(SettingUI);
    Settle();
    Run(1);
    auto shelf = UIExtension::Get<ShelfDialog>(SettingUI);
    EXPECT_NEAR(shelf->list->Position().y, 0.25f, 0.001f);
    // Pages count from 0, so page 2 is the last of three, which is position 1.
    EXPECT_NEAR(shelf->pages->Get<ScrollView>()->Position().x, 1, 0.001f);
}

struct CommonDialogTest : FormTest
{
    // Returns null when the dialog did not open, which the test without data relies on.
    UICommonDialog* OpenCommon(const Any& data)
    {
        Files::Write(content / "10014.xml", R"(<object name="Common" rect="stretch"><UICommonDialog/>
            <object name="ContextText"><Text/></object>
            <object name="ConfirmGo"><object name="ConfirmText"><Text/></object></object>
            <object name="CancelGo"><object name="CancelText"><Text/></object></object></object>)");
        UIExtension::OpenUIForm(RefillLiveDialog, data);
        Settle();
        return UIExtension::Get<UICommonDialog>(RefillLiveDialog).Get();
    }
};

TEST_F(CommonDialogTest, AnswersOnce)
{
    int answers = 0;
    // Only a text for confirming is given, so the dialog hides its cancel button.
    auto data = CommonDialogData::Create("Sure?", "Yes", Bind(this, [&] { ++answers; }));
    auto* dialog = OpenCommon(data);
    EXPECT_EQ(dialog->Find("ContextText")->Get<Text>()->GetText(), "Sure?");
    EXPECT_FALSE(dialog->Find("CancelGo")->IsActive());
    dialog->OnConfirm();
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(dialog->IsOpen());
    // The data is emptied once the dialog has closed, so its texts must not be read after the
    // answer.
    EXPECT_EQ(data->Context(), "");
}

TEST_F(CommonDialogTest, WithoutDataItStaysAway)
{
    ExpectError("UICommonDialog Open Fail data is null");
    // An empty Any carries no data: the dialog reports the error and is not among the open forms
    // afterwards.
    EXPECT_EQ(OpenCommon({}), nullptr);
}

} // namespace
} // namespace NerioGame
