/*
 * Checks that escaped emoji codes in a text are replaced by a space, with a picture from the sheet
 * laid over it. The fixture writes a small list of codes and picture areas to a folder of its own
 * and adds it to the assets before a test asks for an emoji.
 */
#include "engine/assets/assets.h"
#include "engine/core/text.h"
#include "engine/ui/image.h"
#include "game/story/phone/show_off_emoji.h"
#include "tests/engine/ui/ui_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

class EmojiTest : public UiTest
{
protected:
    EmojiTest()
    {
        Files::CreateFolder(content / "EmojiInfo");
        // The first code is also the start of the pair in the second row, so the lookup has to
        // prefer the longer match. The line ends are mixed and one row is empty on purpose of
        // parsing both.
        Files::Write(content / "EmojiInfo/info.txt",
                     "1f1fa 0 0 0.1 0.1\r\n1f1fa-1f1f8 0.1 0 0.1 0.1\n\n1f600 0 0 1 1\n");
        Assets::AddFolder(content.path);
    }

    TestFolder content;
};

TEST_F(EmojiTest, APictureComesWhereTheEmojiStands)
{
    const std::string text = R"(Hi \U0001F1FA\U0001F1F8!)";
    EXPECT_EQ(ShowOffEmoji::GetPlaceHolderString(text), "Hi XX!");
    EXPECT_EQ(ShowOffEmoji::GetPlaceHolderString(R"(\U0001F600 \U00110000)"), R"(😀 \U00110000)"); // not in the list
    EXPECT_TRUE(ShowOffEmoji::HasEmoji(text));
    EXPECT_FALSE(ShowOffEmoji::HasEmoji("U0001F600"));

    Object& object = Element(*root, "text", {0, 0, 300, 60});
    auto box = object.Add<Text>();
    auto emoji = object.Add<ShowOffEmoji>();
    emoji->SetText(R"(\U0001F1FA\U0001F1FA)");
    emoji->SetText(text); // takes the place of the one before
    EXPECT_EQ(ToUnits(box->GetText()), u"Hi \u2001!");
    EXPECT_EQ(object.ChildCount(), 0);
    // The pictures come some frames after the text, since their places depend on its layout.
    Step(3);
    ASSERT_EQ(object.ChildCount(), 1);
    EXPECT_EQ(object.Child(0)->Get<RawImage>()->Uv(), Box(0.1f, 0, 0.1f, 0.1f));
    // Unit 3 is the wide space after "H", "i" and " ". The picture is centred on it.
    auto& place = box->LaidOut().Units()[3];
    EXPECT_FLOAT_EQ(object.Child(0)->LocalPosition().x, place.cursor.x + place.width / 2);
}

} // namespace
} // namespace NerioGame
