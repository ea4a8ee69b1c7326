/*
 * Lays out texts of several kinds and checks the meshes, child objects and callbacks that come of
 * it: emojis, links, underlines, embedded pictures and words from a dictionary. The fixtures build
 * on `WidgetTextsTest`, whose helpers add a text under `root` and build its mesh directly, so that
 * a test can compare corners, colours and texture coordinates without drawing. Clicks and sprite
 * loads are written down with `Note`, and `TakeNotes` hands them over and starts anew. Where a
 * component works over frames, the test has to `Step` before it looks.
 */
#include <gmock/gmock.h>

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/main_thread.h"
#include "engine/core/text.h"
#include "engine/ui/screen_points.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/game_entry.h"
#include "game/ui/widgets/text/emoji_text.h"
#include "game/ui/widgets/text/hyperlink_text.h"
#include "game/ui/widgets/text/link_text.h"
#include "game/ui/widgets/text/localization_for_undeal.h"
#include "game/ui/widgets/text/localization_text.h"
#include "game/ui/widgets/text/text_embedded_img.h"
#include "game/ui/widgets/text/underline.h"
#include "tests/engine/ui/ui_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

struct WidgetTextsTest : UiTest
{
    // The reference is to a component of a new element under `root`, so it must not be used once
    // that element is destroyed.
    template<class T = Text> T& Add(std::string_view words, Vec2 size = {300, 60})
    {
        auto text = Element(*root, "text", {20, 100, size.x, size.y}).Add<T>();
        text->SetText(words);
        return *text;
    }
    // An `Underline` on the same object is not applied here; its test calls `ModifyMesh` itself.
    static Mesh Drawn(Text& text)
    {
        Mesh mesh;
        text.BuildMesh(mesh);
        return mesh;
    }
    // A unit has four vertices. In a letter's quad corner 3 is the lower left, 2 the lower right
    // and 1 the upper right; in an emoji's quad 0 is the lower left and 2 the upper right.
    static Vec2 Corner(const Mesh& mesh, size_t unit, size_t corner)
    {
        return mesh.vertices[4 * unit + corner].position;
    }
};

// Emojis

TEST_F(WidgetTextsTest, AnEmojiTakesTheRoomOfTwoLetters)
{
    // The tag is laid out as two percent signs, so the plain text with `%%` in its place must
    // measure the same.
    auto& text = Add<EmojiText>("你好[smile]b");
    auto& plain = Add("你好%%b");
    EXPECT_EQ(text.emojiText(), plain.GetText());
    EXPECT_EQ(text.PreferredSize(0), plain.PreferredSize(0));

    Mesh mesh = Drawn(text), letters = Drawn(plain);
    // Two Chinese letters, one picture and the b make four quads, where the plain text has five.
    ASSERT_EQ(mesh.vertices.size(), 4 * 4u);
    ASSERT_EQ(mesh.indices.size(), 6 * 4u);
    // For a letter that is 10 wide, the picture is a square of 14. It begins 4.2 to the right, and is centred on the
    // letter's height.
    Vec2 from = Corner(mesh, 2, 0), to = Corner(mesh, 2, 2);
    Vec2 letterFrom = Corner(letters, 2, 3), letterTo = Corner(letters, 2, 1);
    float width = letterTo.x - letterFrom.x;
    EXPECT_NEAR(to.x - from.x, 1.4f * width, 1e-3f);
    EXPECT_NEAR(to.y - from.y, 1.4f * width, 1e-3f);
    EXPECT_NEAR(from.x - letterFrom.x, 0.42f * width, 1e-3f);
    EXPECT_NEAR(from.y + to.y, letterFrom.y + letterTo.y, 1e-3f);
    // It shows the first square of the texture, without a 64th of the square on each side.
    EXPECT_EQ(mesh.vertices[8].uv1, Vec2(0.25f / 64, 0.25f - 0.25f / 64));
    EXPECT_EQ(mesh.vertices[10].uv1, Vec2(0.25f - 0.25f / 64, 0.25f / 64));
    // The picture has one quad for two signs, so the b is quad 3 here (vertices 12 to 15) and quad
    // 4 in the plain text (16 to 19).
    for (size_t i = 0; i < 4; ++i) {
        EXPECT_EQ(mesh.vertices[12 + i].position, letters.vertices[16 + i].position);
        EXPECT_EQ(mesh.vertices[12 + i].uv1, Vec2(0));
    }
}

TEST_F(WidgetTextsTest, OnlyKnownTagsShowEmojis)
{
    // A name in brackets gives way to two percent signs even if no emoji has it. So `[abc]` is
    // drawn as the letters of quads 0 and 1, and the smile after it is quad 2. Brackets that are
    // empty, unclosed or hold an underscore stay as they are.
    struct
    {
        const char *text, *laidOut;
        std::vector<size_t> emojis; // quads
    } cases[] = {
        {"[x_y] [] [smile", "[x_y] [] [smile", {}},
        {"[abc][smile]", "%%%%", {2}},
        {"[cry][love]", "%%%%", {0, 1}},
        {"", "", {}},
    };
    auto& text = Add<EmojiText>("");
    for (auto& [words, laidOut, emojis] : cases) {
        text.SetText(words);
        EXPECT_EQ(text.emojiText(), laidOut);
        Mesh mesh = Drawn(text);
        std::vector<size_t> found;
        for (size_t i = 0; i < mesh.vertices.size(); i += 4) {
            // Letters have zero here, while the inset of an emoji's square keeps its coordinates
            // off zero.
            if (mesh.vertices[i].uv1 != Vec2(0)) found.push_back(i / 4);
        }
        EXPECT_EQ(found, emojis) << words;
    }
    text.SetText("[smile]");
    text.SetMarkup(false);
    EXPECT_EQ(Drawn(text).vertices.size(), 8u); // two percent signs
}

TEST_F(WidgetTextsTest, AnEmojiHasNoOutline)
{
    auto& text = Add<EmojiText>("a[smile]b");
    text.SetStyle("on-orange");
    // Called for the backing it fills; the mesh itself is not needed. The 8 vertices are those of
    // a and b.
    Drawn(text);
    EXPECT_EQ(text.Backing()->vertices.size(), 8u);
}

// Links

struct HyperlinkTest : WidgetTextsTest
{
    HyperlinkText& AddLinks(std::string_view words, Vec2 size = {300, 60})
    {
        auto& text = Add<HyperlinkText>(words, size);
        text.onHrefClick.Add(Bind(this, [](const std::string& target) { Note(target); }));
        return text;
    }
    // Taps on these words where they come first, a little above the baseline.
    void TapOn(HyperlinkText& text, std::string_view words)
    {
        // The search runs over the letters as they were laid out, not over the string that was
        // set. The index found is then used for the units, so both lists must run in step.
        std::u16string shown;
        for (auto& letter : text.LaidOut().Letters()) shown += letter.unit;
        size_t unit = shown.find(ToUnits(words));
        // A failed assertion leaves just this helper, and the calling test goes on.
        ASSERT_NE(unit, shown.npos);
        const LaidOutUnit& place = text.LaidOut().Units()[unit];
        // The cursor is at the top of the line and y grows upwards, so the way down to the letter
        // is negative.
        Vec2 local = place.cursor + Vec2(place.width / 2, -text.Style().size);
        Tap(WorldToScreen(text.Owner().ToWorld(Vec3(local, 0)), nullptr));
    }
};

TEST_F(HyperlinkTest, ATapOnALinkTellsWhereItLeads)
{
    auto& text = AddLinks("To <a href=shop>the shop</a> or <a href=home#1>home</a>, <a href=x y>no</a> <a href=z>open");
    TapOn(text, "shop");
    EXPECT_EQ(TakeNotes(), "shop");
    TapOn(text, "home");
    EXPECT_EQ(TakeNotes(), "home#1");
    // These are plain text: two places outside of links, a link whose target has a space in it,
    // and one that is not closed.
    for (auto words : {"To", "r <", "no", "open"}) TapOn(text, words);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(HyperlinkTest, EachLineOfALinkIsUnderlinedAndTakesTaps)
{
    // The text is centred, so its shorter second line begins further to the right.
    auto& text = AddLinks("<a href=a>many many words end</a>", {90, 60});
    ASSERT_EQ(text.LaidOut().Lines().size(), 2u);
    TapOn(text, "many");
    TapOn(text, "end");
    EXPECT_EQ(TakeNotes(), "a a");
    Mesh mesh = Drawn(text);
    // The quads of the underlines come after those of all units, one for each line.
    size_t letters = 4 * text.LaidOut().Units().size();
    ASSERT_EQ(mesh.vertices.size(), letters + 2 * 4);
    EXPECT_EQ(mesh.vertices[letters].color, (Color32{0xF3, 0x54, 0x54}));
    // Corner 0 of the bar lies above corner 2, and the bar is 0.2 * 13.5 = 2.7 thick.
    EXPECT_NEAR(mesh.vertices[letters].position.y - mesh.vertices[letters + 2].position.y, 0.2f * 13.5f, 1e-4f);
    EXPECT_GT(mesh.vertices[letters + 4].position.x, mesh.vertices[letters].position.x);
}

TEST_F(HyperlinkTest, PicturesLieWhereTheTextLeavesRoom)
{
    *HyperlinkText::funLoadSprite = Bind(this, [](const std::string& name) {
        // The note shows when a picture is really asked for, and in which order.
        Note(name);
        return Assets::Load<Sprite>(name);
    });
    auto& text = AddLinks("");
    // Two images are there beforehand, so three tags need just one more child.
    for (auto name : {"first", "second"}) text.Owner().AddChild(name).Add<Image>();
    text.SetText("a<quad name=Icons/coin size=20 width=1 /><quad name=Icons/gift size=30 width=2 />"
                 "<quad name=Icons/coin size=20 width=1 />");
    EXPECT_EQ(TakeNotes(), "Icons/coin Icons/gift Icons/coin");
    ASSERT_EQ(text.Owner().ChildCount(), 3);
    Mesh mesh = Drawn(text);
    // Each character of a tag keeps a unit. The a and the 40 characters of the first tag fill
    // units 0 to 40, so the second tag begins at 41.
    const LaidOutUnit& gift = text.LaidOut().Units()[41];
    Object& image = *text.Owner().Child(1);
    EXPECT_EQ(image.Rect()->Size(), Vec2(30));
    // The image is placed by its middle, half of 30 from where its tag begins.
    EXPECT_NEAR(image.LocalPosition().x, gift.cursor.x + 15, 1e-3f);
    // The tag's own quad has shrunk to a point, so that no letter shows behind the picture.
    EXPECT_EQ(Corner(mesh, 41, 0), Corner(mesh, 41, 2));

    text.SetText("<quad name=Icons/coin size=18 width=1 />");
    EXPECT_EQ(TakeNotes(), ""); // the picture is loaded already
    // With fewer tags than images the rest are switched off but stay as children.
    EXPECT_TRUE(text.Owner().Child(0)->Get<Image>()->IsEnabled());
    EXPECT_FALSE(text.Owner().Child(1)->Get<Image>()->IsEnabled());
    EXPECT_FALSE(text.Owner().Child(2)->Get<Image>()->IsEnabled());
}

// Underlines

TEST_F(WidgetTextsTest, ABarRunsFromTheFirstLetterToTheLast)
{
    auto& text = Add("Ab");
    auto underline = text.Owner().Add<Underline>();
    underline->UnderlineColor = {1, 0, 0};
    Mesh mesh = Drawn(text);
    Vec2 from = Corner(mesh, 0, 3), to = Corner(mesh, 1, 2);
    underline->ModifyMesh(mesh);
    ASSERT_EQ(mesh.vertices.size(), 12u);
    // The two letters may reach down to different depths, so the bar takes the mean and begins 1
    // below it. It is 2 thick.
    float top = (from.y + to.y) / 2 - 1;
    EXPECT_EQ(Corner(mesh, 2, 0), Vec2(from.x, top));
    EXPECT_EQ(Corner(mesh, 2, 2), Vec2(to.x, top - 2));
    EXPECT_EQ(mesh.vertices[8].color, (Color32{255, 0, 0}));
    // Opposite corners share one point of the texture, which gives the bar an even colour.
    EXPECT_EQ(mesh.vertices[8].uv, mesh.vertices[10].uv);

    Mesh empty;
    underline->ModifyMesh(empty);
    EXPECT_TRUE(empty.IsEmpty());
    // Without a text on the same object the component cannot be added.
    EXPECT_FALSE(Element(*root, "none", {}).Add<Underline>());
}

TEST_F(WidgetTextsTest, EachLineHasABarThatFadesWhilePressed)
{
    auto& text = Add("first\nsecond line");
    text.SetTint({0.2f, 0.4f, 0.6f});
    text.Owner().Add<LinkText>();
    Step(2);
    ASSERT_EQ(text.Owner().ChildCount(), 2);
    auto bar = [&] { return text.Owner().Child(1)->Get<Image>(); };
    EXPECT_EQ(bar()->Name(), "underline1");
    // The newline is counted along, as the sum runs over the whole text.
    float whole = 0;
    for (char16_t unit : ToUnits(text.GetText())) whole += text.SignOf(unit).advance;
    // A bar is not as wide as its own line: it gets the width of the whole text shared among the
    // lines, in whole numbers. A sum of 101.7 would give 101 / 2 = 50.
    EXPECT_EQ(bar()->Rect()->Width(), static_cast<int>(whole) / 2);
    const TextLine& line = text.LaidOut().Lines()[1];
    EXPECT_NEAR(bar()->Owner().LocalPosition().x, 150, 0.01f);
    EXPECT_NEAR(bar()->Owner().LocalPosition().y, line.top - line.height, 0.01f);

    auto color = [&] { return bar()->GetSprite()->texture->Pixel(0, 0); };
    // The bar's picture carries the tint of the text: 0.2, 0.4 and 0.6 of 255.
    EXPECT_EQ(color(), (Color32{51, 102, 153, 255}));
    Press({170, 130});
    EXPECT_EQ(color().a, 178); // 0.7 of it
    Release();
    EXPECT_EQ(color().a, 255);

    // As long as the number of lines stays the same, the bars are kept and not made anew.
    Ref<Object> before = bar()->Owner();
    text.SetText("first\nsecond LINE");
    Step();
    EXPECT_TRUE(before);
    text.SetText("one");
    Step();
    EXPECT_EQ(text.Owner().ChildCount(), 1);
}

// Embedded pictures

struct EmbeddedImgTest : WidgetTextsTest
{
    // `images` is added to the object of `text`, so `text` has to stay the first of the two
    // members.
    EmbeddedImgTest() : text(Add("")), images(text.Owner().Add<TextEmbeddedImg>())
    {
        images->size = {24, 24};
        Step(2);
    }
    Text& text;
    Ref<TextEmbeddedImg> images;
};

TEST_F(EmbeddedImgTest, PicturesStandInTheMiddleOfTheirBlanks)
{
    text.Owner().Add<TextEmbeddedImgSample>();
    Step(3);
    EXPECT_EQ(text.GetText(), "Let's play      game, so      want me");
    ASSERT_EQ(text.Owner().ChildCount(), 2);
    Object& second = *text.Owner().Child(1);
    EXPECT_EQ(second.Get<Image>()->GetSprite()->name, "Sprites/Item/IconM/StripedHorizontal");
    EXPECT_EQ(second.Rect()->Size(), Vec2(24, 24));
    // Four blanks stand for a picture. Those of the second one are units 25 to 28, between the
    // spaces of the sentence, and two blank widths from the first lead to their middle.
    const LaidOutUnit& blank = text.LaidOut().Units()[25];
    EXPECT_NEAR(second.LocalPosition().x, blank.cursor.x + 2 * blank.width, 1e-3f);
    EXPECT_NEAR(second.LocalPosition().y, blank.cursor.y - 9, 1e-3f); // half a line of 18.9, cut
}

TEST_F(EmbeddedImgTest, OnlyTheLatestTextGetsItsPictures)
{
    // No frame comes between the two calls, so the first coin must not turn up. In the second text
    // `{none` has no closing bracket and stays as text, although there is a picture for it.
    images->SetText("a {coin}", {{"coin", "Icons/coin"}});
    images->SetText("日本 {gift}{none", {{"none", "Icons/coin"}, {"gift", "Icons/gift"}});
    Step(2);
    EXPECT_EQ(text.GetText(), "日本     {none");
    ASSERT_EQ(text.Owner().ChildCount(), 1);
    EXPECT_EQ(text.Owner().Child(0)->Get<Image>()->GetSprite()->name, "Icons/gift");

    images->SetText("{coin}", {{"coin", "Icons/coin"}});
    // `text` must not be used after this. No check follows: the two frames just have to pass with
    // a picture still waited for.
    text.Owner().Destroy(); // the text goes before its picture is placed
    Step(2);
}

// Dictionary

struct LocalizedTextsTest : WidgetTextsTest
{
    LocalizedTextsTest()
    {
        Assets::AddFolder(folder.path);
        app::Framework::Add<app::Events>();
        auto texts = app::Framework::Add<app::Localization>();
        // The whole file becomes the words for one key, so a test can choose them freely and any
        // other key is unknown.
        texts->SetParser([](const std::string&, const std::string& data, app::Localization::Texts& texts) {
            texts["greeting"] = data;
            return true;
        });
    }
    // Replaces the dictionary. The old asset is unloaded first, or its words might be used again.
    // Then the load is finished in the background and given two frames to arrive. The event comes
    // last, because the texts look up their words when they hear it.
    void Speak(std::string_view words)
    {
        Files::Write(folder / "words.txt", words);
        Assets::Unload("words");
        GameEntry::Localization()->Load("words", "words.txt");
        Background::Finish();
        Step(2);
        EventManager::Instance().NotifyEvent(Constant::Event::LanguageChangeSuccess);
    }
    TestFolder folder;
};

TEST_F(LocalizedTextsTest, ATextShowsWhatTheDictionaryHasForItsKey)
{
    Speak("Hello {0}");
    auto& text = Add<LocalizationText>("own");
    EXPECT_EQ(text.GetText(), "own");
    text.KeyString = "greeting";
    EXPECT_EQ(text.GetText(), "Hello {0}");
    Drawn(text);
    // All nine characters of `Hello {0}` are laid out, as this component leaves the holder alone.
    EXPECT_EQ(text.LaidOut().Units().size(), 9u);
    Speak("Hi");
    // The new words are laid out without another `SetText` or `Drawn`.
    EXPECT_EQ(text.LaidOut().Units().size(), 2u);
    text.IsOpenLocalize = false;
    EXPECT_EQ(text.GetText(), "own");
}

TEST_F(LocalizedTextsTest, TextsFollowTheLanguageAndHaveTheirPartsReplaced)
{
    // The replacements are made one after the other, each on the result of the last and wherever
    // the holder occurs: `x{0}` becomes `x5` and then `x6`.
    const char* content = R"(<object name="Label" size="100 20"><Text/>
      <LocalizationForUndeal localizationKey="greeting">
        <replaceList holder="{0}" placement="5"/><replaceList holder="5" placement="6"/>
      </LocalizationForUndeal></object>)";
    Files::Write(folder / "Label.xml", content);
    Object& label = Assets::Load<Template>("Label")->Instantiate(root);
    Speak("x{0}");
    Step(2);
    EXPECT_EQ(label.Get<Text>()->GetText(), "x6");
    Speak("y{0}{0}");
    EXPECT_EQ(label.Get<Text>()->GetText(), "y66");
    label.Get<LocalizationForUndeal>()->SetLocalizationKey("other");
    EXPECT_EQ(label.Get<Text>()->GetText(), "<NoKey>other");
    // The label must have stopped listening, because the next call sends the event once more.
    label.Destroy();
    Speak("z");
}

} // namespace
} // namespace NerioGame
