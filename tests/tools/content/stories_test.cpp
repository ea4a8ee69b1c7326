/*
 * Runs small story scripts through the content tool and checks the faults, faces, line tables and
 * JSON that come out. The fixture writes the few pictures and people that a script may name, and
 * most tests add their lines below a fixed start of two lines. FaultsOf reads the part directly
 * and cuts the error text into a list, while other tests compile the whole tree or refresh the
 * tables of lines. BadStoriesTest sends one wrong script per case through FaultsOf. Expected line
 * numbers count from the top of the written file, so a longer start would shift nearly all of
 * them.
 */
#include "content_test.h"
#include "stories/line_keys.h"
#include "stories/story_world.h"

namespace {

// Each bar opens one more empty cell: "1|Mila|" and these make 16 cells, which are the key, the
// English text, an empty German one and 13 more.
const std::string others(13, '|'); // languages after German

class StoriesTest : public ContentTest
{
protected:
    StoriesTest()
    {
        std::string square =
            "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\"><path d=\"M0 0H8V8Z\"/></svg>";
        // The tests lean on what is missing here as much as on what is there. Juna alone has a
        // face with a tie, and there is no Places/moon, no Story/CloseUps/star and no "wild" face.
        // Adding one of them would take the fault away from the test that expects it.
        for (auto picture : {"Places/cafe", "Places/pier", "Story/CloseUps/key", "Story/Heads/nobody",
                             "Story/Cast/mila/calm", "Story/Cast/juna/calm", "Story/Cast/juna/tie-calm"}) {
            Write(picture + std::string(".svg"), square);
        }
        Write("pictures.json", "{}");
        Write("Story/pictures.json", "{}");
        Write("Places/pictures.json", "{}");
        Write("Story/people.json", R"({"Mila": {"id": 1, "left": true}, "Juna": {"id": 2}})");
        // Piet has a name in this table but no entry in people.json. The cases that mention him
        // expect other faults than "nobody is called", so he must stay in the table.
        Write("Story/people.csv", languages + "1|Mila|" + others + "\n2|Juna|" + others + "\n3|Piet|" + others + "\n");
    }

    void WritePart(const std::string& lines) const { Write("Story/part-01.txt", start + lines + "\n"); }

    // Each fault with its line, such as "4: reason"
    std::vector<std::string> FaultsOf(const std::string& lines) const
    {
        WritePart(lines);
        content::SourceTree sources(m_root / "assets");
        std::vector<std::string> faults;
        try {
            // The part itself is thrown away: what counts is the exception, whose text holds one
            // fault per line. A part without faults gives an empty list.
            content::ReadStoryPart(*sources.Find("Story/part-01.txt"), content::StoryWorld(sources));
        } catch (const content::ContentError& error) {
            std::istringstream lines(error.what());
            for (std::string line; std::getline(lines, line);) {
                // From "Story/part-01.txt:4: error: nobody" the first piece is "4:". Skipping 7
                // letters of " error: " leaves its last space, so the second piece is " nobody"
                // and both join to "4: nobody".
                size_t number = line.find(".txt:") + 5, reason = line.find(" error: ");
                faults.push_back(line.substr(number, reason - number) + line.substr(reason + 7));
            }
        }
        return faults;
    }

    // The number must fit the file name part-01.txt, and the cafe must be among the pictures of
    // the fixture, or every script would have a fault before its own lines begin.
    static inline const std::string start = "part 1 | Start\nscene cafe | none\n";
};

TEST_F(StoriesTest, NameAllFaultsWithTheirLines)
{
    // Two talks lead to "lost", which doesn't exist, yet neither is listed: while single lines
    // have faults, the list holds those and says nothing of where talks lead.
    EXPECT_THAT(
        FaultsOf("Mila calm: Hello.\nMolly calm: Hello.\n-> lost\nMila wild: Hello.\nMila calm: Bye.\n-> lost"),
        testing::ElementsAre("4: nobody is called \"Molly\" in Story/people.json", "6: Mila has no face \"wild\""));
}

TEST_F(StoriesTest, AWrongSceneIsBlamedAlone)
{
    // Written without the usual start, because the scene line itself is wrong here. What Mila says
    // below it must not draw a second fault.
    Write("Story/part-01.txt", "part 1 | Start\nscene moon | none\nMila calm: Hello.\n");
    EXPECT_EQ(ErrorOfCompiling(), "Story/part-01.txt:2: error: there is no picture Places/moon");
}

TEST_F(StoriesTest, WithFaultsStopTheBuild)
{
    WritePart("Mila calm: Hello.\n-> lost");
    EXPECT_EQ(ErrorOfCompiling(), "Story/part-01.txt:3: error: the part has no talk \"lost\"");
}

TEST_F(StoriesTest, NeedTheTemplatesThatShowTheirTalks)
{
    WritePart("Mila calm: Hello.\ncard: To be continued");
    EXPECT_EQ(ErrorOfCompiling(), "Story/part-01.txt:4: error: there is no template Prefabs/Story/Card");
}

TEST_F(StoriesTest, ClothesAreWornUntilTheSceneEnds)
{
    // The tie belongs to Juna, who speaks next, and not to Mila. It lasts through the told line,
    // where her face is shown too, and is gone once the pier begins.
    WritePart("+ wears tie\nJuna calm: A tie.\nMila calm: Why?\ntold Juna calm: She still has it.\n"
              "scene pier | none\nJuna calm: Gone.");
    content::SourceTree sources(m_root / "assets");
    auto part = content::ReadStoryPart(*sources.Find("Story/part-01.txt"), content::StoryWorld(sources));
    std::vector<std::string> faces;
    // Each talk of this script must be a Spoken one, the told line included: std::get throws on
    // any other kind.
    for (auto* talk : part.Talks()) faces.push_back(std::get<content::Spoken>(talk->what).face);
    EXPECT_THAT(faces, testing::ElementsAre("tie-calm", "calm", "tie-calm", "calm"));
}

struct BadLines
{
    // The fault is just the beginning of the expected message, with its line number in front.
    std::string lines, fault;
};

// GoogleTest finds this by its name and prints a failing case with it. Otherwise it would show the
// bytes of the struct.
void PrintTo(const BadLines& bad, std::ostream* out)
{
    *out << bad.fault;
}

class BadStoriesTest : public StoriesTest, public testing::WithParamInterface<BadLines>
{
};

TEST_P(BadStoriesTest, AreRefused)
{
    // One matcher in the list means exactly one fault: a mistake that causes a second message
    // fails the test, even when the first is right.
    EXPECT_THAT(FaultsOf(GetParam().lines), testing::ElementsAre(testing::StartsWith(GetParam().fault)));
}

const std::string chat = "chat messages Juna | Today | 12:14\nJuna: Hi\n";

INSTANTIATE_TEST_SUITE_P(
    Content, BadStoriesTest,
    testing::Values(
        BadLines{"Mila calm: Hello.\n-> lost", "3: the part has no talk \"lost\""},
        BadLines{"Mila calm: Hello.\n-> end\nMila calm: Never said.\n= end\nMila calm: Bye.",
                 "5: nobody ever comes to this talk"},
        BadLines{"= again\nMila calm: Hello.\n-> again", "4: from here nothing leads to the end of the part"},
        BadLines{"= tea\nMila calm: Hello.", "4: nobody leads to \"tea\""},
        BadLines{"Mila calm: Hello.\n+ closeup key\n+ band", "4: no talk follows to which this could belong"},
        BadLines{"Mila calm: Hello.\npart 4 | Late", "4: this is the file of part 1"},
        BadLines{"Mila calm: Hello.\nscene pier | none\nscene cafe | none\nMila calm: Bye.",
                 "5: the scene above has no talks"},
        BadLines{"Mila calm: Hello.\nscene moon | none\nMila calm: Bye.", "4: there is no picture Places/moon"},
        BadLines{"+ closeup star\nMila calm: Hello.", "3: there is no picture Story/CloseUps/star"},
        BadLines{"+ heart\ntold: Hello.", "4: nobody is seen here who could feel something"},
        BadLines{"+ wears hat\nJuna calm: Hello.", "4: Juna has no face \"hat-calm\""},
        BadLines{"+ sound bang\nMila calm: Hello.", "3: there is no sound Sound/Story/bang"},
        BadLines{"film moon 3\nMila calm: Hello.", "3: there is no film \"moon\""},
        BadLines{"+ call from Nobody 2\nMila calm: Hello.", "3: nobody is called \"Nobody\""},
        BadLines{"* Piet: Hi\nMila calm: Hello.", "4: nobody streams here"},
        BadLines{"Mila calm:", "3: this isn't understood"},
        BadLines{"Mila calm: " + std::string(86, 'a'), "3: the text has 86 letters, but 85 fit"},
        BadLines{"Mila calm: Hello.\n? 80 A cake -> cake\n= cake\nMila calm: Bye.", "4: a choice that costs coins"},
        BadLines{chat + "Mila ? 5 Only one.\nend", "5: there must be two answers"},
        BadLines{chat + "Mila > Yes. / No.\nend", "5: what is added after a choice follows it at once"},
        BadLines{chat + "Piet: Hello\nend", "5: only Mila and Juna write here"},
        BadLines{"chat messages Juna as Piet | Today | 12:14\nJuna: Hi\nend",
                 "3: there is no picture UI/Talk/phone-held-piet"},
        BadLines{chat, "6: \"end\" is missing"},
        BadLines{"pictures cafe | Where?\npier | There -> there\nend\n= there\nMila calm: Here.",
                 "3: there must be two pictures or more"}));

TEST_F(StoriesTest, LinesKeepTheirKeysAndShowWhichTranslationsAreOld)
{
    WritePart("Mila calm: Yes.\nMila calm: The ferry leaves at five.\nMila calm: Yes.");
    // The title takes the first key and the talks follow in order. The two equal lines get a key
    // each, since they may need different translations.
    EXPECT_THAT(content::UpdateLineTables(m_root / "assets"), testing::ElementsAre("Story/part-01.csv"));
    auto table = [this] { return content::ReadAll(m_root / "assets/Story/part-01.csv"); };
    EXPECT_EQ(table(), languages + "101001|Start|" + others + "\n101002|Yes.|" + others +
                           "\n101003|The ferry leaves at five.|" + others + "\n101004|Yes.|" + others + "\n");

    // Someone has translated the table by now, and the two "Yes." differ in German, which shows
    // below whether each kept its own key.
    Write("Story/part-01.csv", languages + "101001|Start|Anfang" + others + "\n101002|Yes.|Ja." + others +
                                   "\n101003|The ferry leaves at five.|Die Fähre fährt um fünf." + others +
                                   "\n101004|Yes.|Doch." + others + "\n");
    WritePart("Mila calm: No!\nMila calm: Yes.\nMila calm: The ferry leaves at six.\nMila calm: Yes.");
    content::UpdateLineTables(m_root / "assets");
    // The new line takes the next free key, 101005, though it stands first, so no other key moves.
    // Both "Yes." are matched in their order and keep "Ja." and "Doch.". The changed line keeps
    // 101003 and its old German, marked with "~" as out of date.
    EXPECT_EQ(table(), languages + "101001|Start|Anfang" + others + "\n101005|No!|" + others + "\n101002|Yes.|Ja." +
                           others + "\n101003|The ferry leaves at six.|~Die Fähre fährt um fünf." + others +
                           "\n101004|Yes.|Doch." + others + "\n");
    // With nothing changed in the script, a second run has no table to name. The marked
    // translation stays as it is.
    EXPECT_THAT(content::UpdateLineTables(m_root / "assets"), testing::IsEmpty());

    Compile();
    // A translation marked with "~" is left out of the German texts, key and all, so an outdated
    // sentence isn't shown.
    EXPECT_THAT(Read("GameMain/ArtResources/Localization/uiText_German.csv"),
                testing::Not(testing::HasSubstr("101003")));
}

// A new line isn't in the table of translations yet. Until then, players read it as it was written.
TEST_F(StoriesTest, NewLinesNeedNoTable)
{
    WritePart("Mila calm: Hello.");
    Compile();
    auto part = content::Json::parse(Read("GameMain/ArtResources/Story/part-01.json"));
    auto& dialog = part["scenes"][0]["talks"][0]["dialog"];
    EXPECT_EQ(dialog["text"], "Hello.");
    // The id 0 goes with the text itself: no table of lines was written for this part, so there is
    // no key to look up.
    EXPECT_EQ(dialog["textLocalizationId"], 0);
}

} // namespace
