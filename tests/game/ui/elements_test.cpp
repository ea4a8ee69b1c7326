/*
 * Tries out small components on elements of a test canvas: greying, press scale, click passing,
 * turning, glow, touch listening and particle effects. The tests add a component, move time on
 * with Step or Run, or send a Tap, and then read what has become of the element. ElementsTest adds
 * nothing to UiTest, while EffectsTest prepares a tall screen and a hidden particle effect. Those
 * that need templates write them into a temporary folder, which has to be known to Assets before
 * they are loaded.
 */
#include "app/forms.h"
#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/io/files.h"
#include "engine/render/particle_system.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/framework/spare/easy_input.h"
#include "game/ui/effects/glow_effect.h"
#include "game/ui/effects/spare/ui_effect_loader.h"
#include "game/ui/effects/spare/ui_particle_scale.h"
#include "game/ui/elements/spare/ugui_event_listener.h"
#include "game/ui/elements/spare/ui_button_scale.h"
#include "game/ui/elements/spare/ui_ignore_raycase.h"
#include "game/ui/elements/spare/ui_touch_penetrate.h"
#include "game/ui/elements/ui_gray.h"
#include "game/ui/elements/ui_gray_group.h"
#include "game/ui/elements/ui_rotate.h"
#include "game/ui/widgets/effects/outlines.h"
#include "tests/engine/ui/ui_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

struct ElementsTest : UiTest
{
};

TEST_F(ElementsTest, GreyIsSharedAndTakenBackAlone)
{
    Object &first = Picture(*root, "First", {0, 0, 10, 10}), &second = Picture(*root, "Second", {0, 0, 10, 10});
    auto one = first.Add<UIGray>(), other = second.Add<UIGray>();
    one->SetIsGray(true);
    other->SetIsGray(true);
    other->SetIsGray(false);
    // Grey images use the one material that GrayMaterial returns, so taking grey back must clear
    // the image's reference and leave the material itself alone, or the first image would lose its
    // grey too.
    EXPECT_EQ(first.Get<Image>()->GetMaterial(), UIGray::GrayMaterial());
    EXPECT_FALSE(second.Get<Image>()->GetMaterial());
    other->SetGray(true);
    EXPECT_FALSE(other->IsGray());
}

TEST_F(ElementsTest, AGroupGetsItsOutlinesBack)
{
    Object& card = Picture(*root, "Card", {0, 0, 50, 50});
    auto gray = card.Add<UIGray>();
    auto outline = card.AddChild("Name").Add<Outline8>();
    // The alpha of 0.5 matters: grey sets it to 1, so the group has to remember the whole colour
    // and not just its red, green and blue.
    outline->SetEffectColor({0.2f, 0.4f, 0.6f, 0.5f});
    auto text = card.AddChild("Price").Add<Text>();
    Color own{0.1f, 0.2f, 0.3f, 1};
    text->SetOutlineColor(own);
    auto group = card.Add<UIGrayGroup>();
    group->SetGray(true);
    EXPECT_EQ(text->Style().outlineColor, (Color{90 / 255.0f, 90 / 255.0f, 90 / 255.0f, 1}));
    EXPECT_TRUE(gray->IsGray());
    EXPECT_EQ(outline->EffectColor(), (Color{90 / 255.0f, 90 / 255.0f, 90 / 255.0f, 1}));
    group->SetGray(false);
    EXPECT_EQ(text->Style().outlineColor, own);
    EXPECT_FALSE(card.Get<Image>()->GetMaterial());
    EXPECT_EQ(outline->EffectColor(), (Color{0.2f, 0.4f, 0.6f, 0.5f}));
}

TEST_F(ElementsTest, AButtonShrinksUnderTheFinger)
{
    Object& element = Picture(*root, "Button", {0, 0, 100, 100});
    // The press multiplies the element's own scale by 0.9 on all axes: 2 becomes 1.8 and 1 becomes
    // 0.9. Starting from 2 shows that the release returns to this scale and not to 1.
    element.SetLocalScale({2, 2, 1});
    element.Add<UIButtonScale>();
    Press({50, 50});
    Run(0.1);
    EXPECT_EQ(element.LocalScale(), Vec3(1.8f, 1.8f, 0.9f));
    Release();
    Run(0.1);
    EXPECT_EQ(element.LocalScale(), Vec3(2, 2, 1));
}

TEST_F(ElementsTest, AClickGoesThroughToTheNextOrToAll)
{
    std::string clicked;
    // The elements cover the same place and later ones lie on top, so adding C, B, A makes A the
    // first to be hit. The names are gathered in the order in which the clicks arrive.
    auto add = [&](const char* name) -> Object& {
        Object& element = Picture(*root, name, {0, 0, 100, 100});
        UGUIEventListener::Get(element).onClick = Bind(this, [&](Object& go) { clicked += go.Name(); });
        return element;
    };
    add("C");
    add("B");
    auto through = add("A").Add<UITouchPenetrate>();
    Tap({50, 50});
    EXPECT_EQ(clicked, "AB");
    // Now A hands the tap to both layers below. ABC is appended to the AB of the first tap.
    through->PenetrateOneLayer = false;
    Tap({50, 50});
    EXPECT_EQ(clicked, "ABABC");
    root->Find("B")->Add<UITouchPenetrate>(); // two of them must not send the tap to and fro for ever
    through->PenetrateOneLayer = true;
    clicked.clear();
    Tap({50, 50});
    // A passes the tap to B and B passes it on to C, so one layer each is enough to reach them
    // all, once.
    EXPECT_EQ(clicked, "ABC");
}

TEST_F(ElementsTest, AnElementTurnsWhileItIsSeen)
{
    Object& element = Element(*root, "Star", {0, 0, 10, 10});
    // The speed is in degrees per second, so one second gives about 90; the tolerance leaves room
    // for a frame more or less.
    element.Add<UIRotate>()->speed = 90;
    Run(1);
    float angle = element.LocalAngles().z;
    EXPECT_NEAR(angle, 90, 5);
    element.SetActive(false);
    Run(1);
    EXPECT_EQ(element.LocalAngles().z, angle);
}

TEST_F(ElementsTest, AGlowLiesBehindItsPicture)
{
    // The picture is 100 by 60 and is shown at twice that size. The glow texture has a margin of
    // 25 pixels on each side, which makes it 150 by 110, and its object is 300 by 220 at the same
    // factor of 2. Pixel (0, 0) of the picture therefore lies at (25, 25) in the glow.
    auto texture = std::make_shared<Texture>(100, 60);
    texture->SetPixel(0, 0, {9, 9, 9, 0});
    texture->SetPixel(1, 0, {200, 0, 0, 255});
    auto sprite = Sprite::FromTexture(texture);
    Object& element = Picture(*root, "Gift", {50, 70, 200, 120});
    element.Get<Image>()->SetSprite(sprite);
    auto glow = element.Add<GlowEffect>();
    glow->GenerateGlowObject();
    // A second call must not add a second glow: the root keeps two children, the picture and its
    // glow.
    glow->GenerateGlowObject();
    ASSERT_EQ(root->ChildCount(), 2);

    // The first child is drawn first, so index 0 puts the glow behind the picture.
    Object& light = *root->Child(0);
    EXPECT_EQ(light.Name(), "Gift_GlowEffect");
    EXPECT_EQ(light.Rect()->Size(), Vec2(300, 220));
    EXPECT_EQ(light.Rect()->BoundsIn(*root->Rect()).Centre(), element.Rect()->BoundsIn(*root->Rect()).Centre());
    const Texture& ground = *light.Get<Image>()->GetSprite()->texture;
    EXPECT_EQ(ground.Size(), Vec2(150, 110));
    EXPECT_EQ(ground.Pixel(26, 25), (Color32{200, 0, 0, 255}));
    EXPECT_EQ(ground.Pixel(25, 25), (Color32{0, 0, 0, 255})); // this pixel is clear in the picture itself
    EXPECT_EQ(ground.Pixel(24, 25), (Color32{0, 0, 0, 255}));

    glow->ForceGenerate();
    EXPECT_EQ(root->ChildCount(), 2);
}

TEST_F(ElementsTest, TheSceneHearsTouchesOnWhatLetsThemThrough)
{
    // Only the beginnings of touches are counted; the interface demands the other two methods.
    struct Ear : Tracked, IEasyInputListener
    {
        void OnTouchBegan() override { ++touches; }
        void OnTouchEnded() override {}
        void OnTap() override {}
        int touches = 0;
    } ear;
    app::Framework::Add<app::Forms>();
    EasyInput::Instance().Register({&ear, &ear});
    Object& veil = Picture(*root, "Veil", {0, 0, 100, 100});
    Step();
    Tap({50, 50});
    EXPECT_EQ(ear.touches, 0);
    auto ignores = veil.Add<UIIgnoreRaycase>();
    Step();
    Tap({50, 50});
    EXPECT_EQ(ear.touches, 1);
    // No Step follows, so the veil has to block the touch again at once.
    ignores->Destroy();
    Tap({50, 50});
    EXPECT_EQ(ear.touches, 1);
}

struct EffectsTest : ElementsTest
{
    EffectsTest()
    {
        auto scaler = root->Add<CanvasScaler>();
        scaler->SetReference({1080, 1920});
        // At the reference width, the height of 2400 against 1920 gives a factor of 1920 / 2400 =
        // 0.8, on which the expected sizes rest.
        Screen::SetSize(1080, 2400);
        Step();
        effect = root->AddChild("Sparks");
        effect->SetLocalScale(3.0f);
        effect->Add<ParticleSystem>();
        // The effect stays inactive so that a test can add its component before the object first
        // wakes.
        effect->SetActive(false);
    }
    Ref<Object> effect;
};

TEST_F(EffectsTest, ParticlesKeepTheirSizeOnTallScreens)
{
    auto scale = effect->Add<UIParticleScale>();
    effect->SetActive(true);
    Step();
    // The scale of 3 is multiplied by 0.8. Resize has to start from the 3 again: from 2.4 it would
    // come to 1.92.
    EXPECT_FLOAT_EQ(effect->LocalScale().x, 2.4f);
    scale->Resize();
    EXPECT_FLOAT_EQ(effect->LocalScale().x, 2.4f);
}

TEST_F(EffectsTest, AnEffectIsLoadedOnce)
{
    TestFolder content;
    Assets::AddFolder(content.path);
    Files::Write(content / "Place.xml", R"(<object name="Place" rect="stretch">
        <UIEffectLoader EffectTemp="sparks" Order="3" ScreenAdaptation="false" BaseScale="2"/>
        <object name="sparks" active="false" scale="5"><ParticleSystem/></object></object>)");
    canvas->SetOrder(100);
    auto loader = Assets::Load<Template>("Place")->Instantiate<UIEffectLoader>(root);
    Step();
    loader->LoadEffect();
    // The two children are the sparks object of the template and a single copy of it, although a
    // frame has passed and LoadEffect was called as well.
    ASSERT_EQ(loader->Owner().ChildCount(), 2);
    // BaseScale replaces the scale of 5 that the template has, and without ScreenAdaptation the
    // factor 0.8 is not applied. The order is the canvas's 100 plus 3.
    EXPECT_EQ(loader->MainPartical->LocalScale(), Vec3(2));
    EXPECT_EQ(loader->MainPartical->Get<ParticleSystem>()->Order(), 103);
    loader->Reload();
    EXPECT_EQ(loader->Owner().ChildCount(), 2);
}

TEST_F(EffectsTest, EffectsAreCutAtTheirScrollView)
{
    TestFolder content;
    Assets::AddFolder(content.path);
    Files::Write(content / "List.xml", R"(<object name="List" rect="stretch"><UIEffectClipRect ScrollView="view"/>
        <object name="view" size="200 100"/><object name="sparks"><ParticleSystem/></object></object>)");
    Object& list = Assets::Load<Template>("List")->Instantiate(root);
    list.SetLocalScale(0.0f); // as in a dialog that springs in from nothing
    Step();
    list.SetLocalScale(1.0f);
    Step();
    // Corners 0 and 2 are opposite ones, so the clip holds the lower and then the upper bounds. A
    // clip taken while the list had scale 0 would have no extent; it has to follow the list as it
    // grows.
    auto corners = list.Find("view")->Rect()->WorldCorners();
    Vec4 clip = list.Find("sparks")->Get<ParticleSystem>()->GetMaterial()->GetVector("_ClipRect");
    EXPECT_EQ(clip, Vec4(corners[0].x, corners[0].y, corners[2].x, corners[2].y));
    // Rules out that two empty rectangles were found equal.
    EXPECT_GT(clip.z, clip.x);
}

TEST_F(EffectsTest, WithoutAnEffectItSaysSo)
{
    // The error has to be announced before the call that reports it. The number in the text is the
    // id given to ChangeEffect.
    ExpectError("Load Effect Fail,EffectAssetId 77 Or Reference is null");
    auto loader = root->AddChild("Place").Add<UIEffectLoader>();
    loader->ChangeEffect(77);
    EXPECT_FALSE(loader->Loaded);
}

} // namespace
} // namespace NerioGame
