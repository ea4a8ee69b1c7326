/*
 * Checks the text component with real fonts: the mesh it builds, the room it asks for, its
 * shrinking, colours and outlines, the fonts' signs, and the words it gets from a dictionary. Most
 * tests make a text in a box of 200 x 50 through NewText and look at its mesh or its layout. Both
 * count in UTF-16 units, tags included, so unit n owns the vertices from 4 * n on. The language,
 * the dictionary and the glyph atlas are shared by all texts, and after a change of language
 * LanguageChanged has to be called.
 */
#include "engine/ui/text.h"

#include <gmock/gmock.h>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/ui/even_texts.h"
#include "engine/ui/layout_group.h"
#include "tests/engine/ui/ui_test.h"
#include "tests/harness/test_folder.h"

namespace engine {
namespace {

class TextTest : public UiTest
{
protected:
    Text& NewText(std::string_view words)
    {
        Text& text = *Element(*root, "text", {0, 0, 200, 50}).Add<Text>();
        text.SetText(words);
        return text;
    }
};

TEST_F(TextTest, HasFourVerticesForEveryUnitInTheOrderOfTheString)
{
    Text& text = NewText("a <b>b</b>😀c");
    Mesh mesh;
    text.BuildMesh(mesh);
    ASSERT_EQ(mesh.vertices.size(), 4 * ToUnits(text.GetText()).size());
    auto width = [&](size_t unit) {
        // The first two corners of a unit are its upper left and upper right. Units that draw
        // nothing have all their corners in one place.
        return mesh.vertices[4 * unit + 1].position.x - mesh.vertices[4 * unit].position.x;
    };
    EXPECT_GT(width(0), 0);
    EXPECT_EQ(width(1), 0); // a blank
    EXPECT_EQ(width(2), 0); // "<"
    // Units 2 to 4 are the tag, so the bold b is unit 5; the emoji is 10 and 11, and c is 12.
    EXPECT_GT(width(5), 0);
    EXPECT_EQ(width(11), 0); // the second half of a pair
    EXPECT_GT(width(12), 0);

    const Vertex* corners = &mesh.vertices[0];
    EXPECT_LT(corners[0].position.x, corners[2].position.x); // upper left, lower right
    EXPECT_GT(corners[0].position.y, corners[2].position.y);
    EXPECT_EQ(corners[1].position, Vec3(corners[2].position.x, corners[0].position.y, 0));
    EXPECT_EQ(corners[3].position, Vec3(corners[0].position.x, corners[2].position.y, 0));
}

TEST_F(TextTest, PicturesAreBoxesCentredOnTheCapitals)
{
    Text& text = NewText("E<quad name=star size=30 width=2 />");
    Mesh mesh;
    text.BuildMesh(mesh);
    auto corner = [&](size_t unit, int which) { return mesh.vertices[4 * unit + which].position; };
    EXPECT_NEAR(corner(1, 1).x - corner(1, 3).x, 60, 0.01f);
    EXPECT_NEAR(corner(1, 1).y - corner(1, 3).y, 30, 0.01f);
    // The sum of upper and lower edge is twice the middle, so this compares the middles of picture
    // and capital.
    EXPECT_NEAR(corner(1, 1).y + corner(1, 3).y, corner(0, 1).y + corner(0, 3).y, 0.5f);
}

TEST_F(TextTest, LettersBeyondTheShownOnesKeepTheirRoom)
{
    Text& text = NewText("<b>ab</b>c");
    EXPECT_EQ(text.LetterCount(), 3);
    // c is unit 9, after both tags.
    Vec2 last = text.LaidOut().Units()[9].cursor;
    text.SetShownLetters(1);
    Mesh mesh;
    text.BuildMesh(mesh);
    // Ten units, hidden ones and tags included, so indices don't shift while letters appear.
    EXPECT_EQ(mesh.vertices.size(), 40u);
    EXPECT_NE(mesh.vertices[4 * 3].position, mesh.vertices[4 * 3 + 2].position);
    // b is hidden: its opposite corners fall together.
    EXPECT_EQ(mesh.vertices[4 * 4].position, mesh.vertices[4 * 4 + 2].position);
    // The words must not move as more of them are shown.
    EXPECT_EQ(text.LaidOut().Units()[9].cursor, last);
}

TEST_F(TextTest, MeasuresOtherTextsWithoutChangingItsOwn)
{
    Text& text = NewText("short");
    Vec2 own = text.SizeOf("short");
    Vec2 wrapped = text.SizeOf("a much longer text that has to wrap", 100);
    EXPECT_LE(wrapped.x, 100);
    // The other text wraps into three lines at a width of 100.
    EXPECT_FLOAT_EQ(wrapped.y, 3 * own.y);
    EXPECT_EQ(text.GetText(), "short");
    EXPECT_FLOAT_EQ(text.PreferredSize(0), own.x);
    EXPECT_FLOAT_EQ(text.LaidOut().Lines()[0].width, own.x);
}

TEST_F(TextTest, TextsSideBySideShrinkTogether)
{
    Object& row = Element(*root, "row", {0, 0, 400, 50});
    std::vector<Text*> texts;
    for (const char* words : {"Go", "Go on with the game", "A name that is far too long to be shown"}) {
        texts.push_back(&*Element(row, "text", {0, 0, 80, 50}).Add<Text>());
        texts.back()->SetText(words);
        texts.back()->SetSize(20);
        texts.back()->SetWraps(false);
        texts.back()->SetBestFit(true);
    }
    // The size as drawn: what the style asks for times what best fit leaves of it.
    auto size = [&](int i) { return texts[i]->Style().size * texts[i]->LaidOut().Scale(); };
    float alone = size(1);
    EXPECT_LT(alone, 20);
    // The longest text is put out of sight before EvenTexts is added; it would otherwise drag the
    // others down to its own size.
    texts[2]->Owner().SetActive(false);

    row.Add<EvenTexts>();
    Step();
    EXPECT_NEAR(size(0), alone, 0.01f) << "what isn't seen doesn't count";
    EXPECT_NEAR(size(1), alone, 0.01f);
    texts[1]->SetText("On");
    Step();
    // Both short texts fit at 20 again, so a smaller size isn't kept once its cause is gone.
    EXPECT_EQ(size(0), 20);

    row.Add<HorizontalGroup>()->SetSizesChildren(true, false); // now each gets the room that it asks for
    texts[1]->SetText("Go on with the game, and then with the next one, until it is late");
    // The sizes now hang on widths that the group deals out, so this takes Step(2) instead of one
    // Step.
    Step(2);
    EXPECT_LT(size(0), 20);
    texts[1]->SetText("On");
    Step(2);
    EXPECT_EQ(size(0), 20);
}

TEST_F(TextTest, TintColoursThePlainLettersAndFadesAll)
{
    Text& text = NewText("a<color=#FF0000>b</color>");
    text.SetTint({0, 1, 0, 0.5f});
    EXPECT_EQ(text.Tint(), (Color{0, 1, 0, 0.5f}));
    Mesh mesh;
    text.BuildMesh(mesh);
    EXPECT_EQ(mesh.vertices[0].color, (Color32{0, 255, 0, 255})); // the canvas adds the tint's alpha later
    // The opening tag holds units 1 to 15, so b is unit 16. It keeps its own red under the tint.
    EXPECT_EQ(mesh.vertices[4 * 16].color, (Color32{255, 0, 0, 255}));
}

TEST_F(TextTest, OutlinesLieBehindAndFollowTheAlphaOfTheirLetters)
{
    Text& text = NewText("a<color=#00000000>b</color>");
    text.SetStyle("on-orange");
    Mesh mesh;
    text.BuildMesh(mesh);
    EXPECT_EQ(mesh.vertices.size(), 4 * ToUnits(text.GetText()).size());
    // Unlike the mesh, the backing has corners only for the two letters, so b begins at vertex 4.
    ASSERT_EQ(text.Backing()->vertices.size(), 8u);
    EXPECT_EQ(text.Backing()->vertices[0].color, (Color32{0xB8, 0x43, 0x0F, 255}));
    // b is fully transparent, and its outline must not show either.
    EXPECT_EQ(text.Backing()->vertices[4].color.a, 0);
    EXPECT_LT(text.Backing()->vertices[0].position.x, mesh.vertices[0].position.x);
}

TEST_F(TextTest, LettersKeepTheirPicturesWhenTheAtlasGrows)
{
    Text& text = NewText("a");
    Mesh mesh;
    text.BuildMesh(mesh);
    auto middle = [&] {
        // The middle between two opposite corners, in pixels of the texture as it is now. Mesh and
        // texture are looked up on each call, so the same function serves before and after.
        Vec2 at = (mesh.vertices[0].uv + mesh.vertices[2].uv) / 2.0f * text.MainTexture()->Size();
        return text.MainTexture()->Pixel(static_cast<int>(at.x), static_cast<int>(at.y));
    };
    Color32 before = middle();
    uint32_t version = GlyphAtlas::Version();

    std::u16string many;
    for (char16_t sign = 0x4E00; sign < 0x4E00 + 500; ++sign) many += sign;
    Text& other = NewText(ToUtf8(many));
    Mesh filler;
    other.BuildMesh(filler);
    // Without a new version the atlas would not have changed, and the comparison below would prove
    // nothing.
    ASSERT_GT(GlyphAtlas::Version(), version);
    // The mesh has to be built again, since its old texture coordinates belong to the former
    // atlas.
    text.BuildMesh(mesh);
    EXPECT_EQ(middle(), before);
}

// Each unit has one picture, also where the font draws a vowel in two parts around a tone mark.
TEST_F(TextTest, ThaiVowelsStayWithTheirUnits)
{
    std::vector<ShapedUnit> units;
    Assets::Load<Font>("text")->Shape(u"น้ำ", units);
    ASSERT_EQ(units.size(), 3u);
    EXPECT_GT(units[0].advance, 0);
    // The tone mark stands over the consonant and takes no room of its own.
    EXPECT_EQ(units[1].advance, 0);
    EXPECT_GT(units[2].advance, 0);
    // The vowel is the unit drawn in two parts, and it carries both.
    EXPECT_NE(units[2].glyph.second, 0);
    EXPECT_EQ(units[0].lineHeight, 1.6f);
}

TEST_F(TextTest, HasTheSignsOfAllLanguages)
{
    std::vector<ShapedUnit> units;
    for (const char* name : {"text", "title", "bold"}) {
        auto font = Assets::Load<Font>(name);
        std::u16string signs = u"AßçğİıŞőñĐẤệЖщกฟ你沒あ한✖★♥₩₺₽₫฿€…";
        std::vector<ShapedUnit> missing;
        // A private sign that the fonts don't have shows what a missing one looks like; no sign of
        // the list may look the same.
        font->Shape(u"\uE123", missing);
        font->Shape(signs, units);
        for (size_t i = 0; i < signs.size(); ++i) {
            // Every sign in the list is a single unit, so i counts signs as well.
            EXPECT_NE(units[i].glyph.glyph, missing[0].glyph.glyph) << name << " " << i;
        }
        // The second unit is half a pair without its other half.
        font->Shape(u"\u2001\xD83D", units);
        EXPECT_EQ(units[0].advance, 1); // an em quad
        EXPECT_EQ(units[1].glyph.file, 0);
    }
}

// It writes many Chinese signs otherwise.
TEST_F(TextTest, JapaneseHasAFaceOfItsOwn)
{
    Text& text = NewText("直すA简直");
    auto faceOf = [&text](size_t unit) { return text.LaidOut().Letters()[unit].shape.glyph.file; };
    auto chinese = faceOf(0), latin = faceOf(2);
    Font::SetLanguage("Japanese");
    // The text is already laid out by the calls above, so it has to hear of the new language.
    Text::LanguageChanged();
    EXPECT_NE(faceOf(0), chinese);
    EXPECT_EQ(faceOf(1), faceOf(0));
    EXPECT_EQ(faceOf(2), latin);
    EXPECT_EQ(faceOf(3), chinese); // no Japanese sign
    // 直 stands in the text twice and gets two faces: Japanese next to す, Chinese next to 简.
    EXPECT_EQ(faceOf(4), chinese); // so the whole word stays Chinese
}

TEST_F(TextTest, SaysWhatTheDictionaryHasForItsKeyUntilSomebodyWritesAnother)
{
    // Static, because the dictionary below is kept beyond this statement and uses it without
    // capturing it.
    static PerRun<std::string> language;
    *language = "Hello";
    // Only one key is known; for others the dictionary has nothing, and the words are shown as
    // they are.
    Text::SetDictionary([](std::string_view key) { return key == "90200" ? std::optional(*language) : std::nullopt; });
    TestFolder content;
    Assets::AddFolder(content.path);
    Files::Write(content / "Sign.xml", R"(<object name="sign"><Text text="90200"/></object>)");
    auto sign = Assets::Load<Template>("Sign");
    auto kept = sign->Instantiate<Text>(root), written = sign->Instantiate<Text>(root);
    // The same characters as the key, but set from code, which cuts this text off from the
    // dictionary.
    written->SetText("90200");
    EXPECT_EQ(kept->GetText(), "Hello");
    EXPECT_EQ(written->GetText(), "90200"); // what the game sets isn't taken for a key
    // The clone takes over the key and not just the words, or it would still say "Hello" below.
    auto copy = kept->Owner().Clone(*root).Get<Text>();
    *language = "Hallo";
    // Makes the texts with a key ask the dictionary again.
    Text::LanguageChanged();
    EXPECT_EQ(kept->GetText() + copy->GetText() + written->GetText(), "HalloHallo90200");
    EXPECT_EQ(Text::WordsOf("90200") + Text::WordsOf("Juna"), "HalloJuna");
}

} // namespace
} // namespace engine
