/*
 * Checks that recipes of sounds give the samples they are known to give, and that compiling writes
 * them under the right names. The first tests read a recipe together with the voices it refers to,
 * render it in memory and compare a few samples. The last one sends the same voices and song
 * through the whole compiler and looks at the Ogg files and at Sounds.json. A wanted change to the
 * synthesis means new numbers here.
 */
#include "content_test.h"

#include <cmath>

#include <vorbis/vorbisfile.h>

#include "sound/ogg.h"
#include "sound/render.h"

namespace {

using namespace content;

// Read directly by the rendering tests, and written out as Sound/voices.json by the last one. A
// change here alters the expected samples of all that use "pop" or "keys".
const Source voicesSource = {"voices.json", "voices.json", R"({
    "pop": [{"src": "osc", "harmonics": [1, 0.2], "bend": [[0, -9], [0.03, 0]], "env": [0.003, 0.1]},
            {"src": "noise", "amp": 0.35, "filters": [["band", 2600, 1.2]], "env": [0.001, 0.018]}],
    "keys": [{"src": "osc", "fm": [1, 1.2, 1.1], "vibrato": [4.5, 0.04], "env": [0.004, 2.2, 0, 0.18]}]})"};

constexpr const char* song = R"({
    "tempo": 240, "beats": 2, "swing": 0.1, "form": "A", "room": 0.3,
    "players": {"tune": {"voice": "pop", "gain": -6, "pan": -0.2, "room": 0.2, "loose": 0.004, "strum": 0.01},
                "bass": {"voice": "keys", "gain": -9, "takes": 2}},
    "chords": {"F": "F2 C3 : A4 D5", "C": "C3 G2 : D5 G5"},
    "sections": {"A": {"chords": "F F/C", "play": "tune bass"}},
    "patterns": {"tune": ["tune", 2, "* . C5! A4/D5? | - x 3' ."], "bass": ["bass", 1, "1 - 2 x"]}})";

// Rounds to whole steps of 16 bits, so that differences far smaller than a step don't matter.
std::vector<int> SamplesAt(const Samples& channel, std::vector<size_t> places)
{
    std::vector<int> values;
    for (size_t place : places) values.push_back(static_cast<int>(std::nearbyint(channel.at(place) * 32767)));
    return values;
}

// One recipe with what it must give. As the last sample looked at is number 2500, a sound has to
// be longer than that.
struct Excerpt
{
    std::string name, recipe;
    int steps;
    size_t length;
    std::vector<std::vector<int>> samples; // of each channel, at 200, 500, 1000, 1500 and 2500
};

// GoogleTest finds this by its name and prints the excerpt's name instead of its bytes.
void PrintTo(const Excerpt& excerpt, std::ostream* out)
{
    *out << excerpt.name;
}

class SynthTest : public testing::TestWithParam<Excerpt>
{
};

TEST_P(SynthTest, SoundsAsItAlwaysDid)
{
    const Excerpt& expected = GetParam();
    Source recipe = {"a.json", "a.json", expected.recipe};
    Sound sound = Render(ReadEffect(recipe, ReadVoices(voicesSource)), expected.steps);
    // Ends the test if the channels differ in number, since the loop uses one index for both
    // lists.
    ASSERT_EQ(sound.channels.size(), expected.samples.size());
    for (size_t i = 0; i < sound.channels.size(); ++i) {
        EXPECT_EQ(sound.channels[i].size(), expected.length);
        EXPECT_EQ(SamplesAt(sound.channels[i], {200, 500, 1000, 1500, 2500}), expected.samples[i]);
    }
}

// Used twice below, as it is and a step higher, which gives a shorter sound with other samples.
constexpr const char* string =
    R"({"class": "board", "parts": [{"src": "pluck", "note": "C5", "decay": 0.4, "len": 0.1}]})";

// One list of samples means one channel, two mean stereo. The last excerpt wanders from -1 to 1
// within 0.1 seconds, and the numbers show it: at sample 200 the first channel has -7843 against
// -537, at 2500 the second is the stronger with 966 against 253.
INSTANTIATE_TEST_SUITE_P(
    Sources, SynthTest,
    testing::Values(
        Excerpt{"bent sines and noise",
                R"({"class": "touch", "parts": [{"voice": "pop", "note": "A5"}]})",
                0,
                3896,
                {{1470, -265, 494, -100, -103}}},
        Excerpt{"modulated sine",
                R"({"class": "touch", "parts": [{"voice": "keys", "note": "F4", "len": 0.05}]})",
                0,
                7853,
                {{370, -3004, -4757, -5444, -3923}}},
        Excerpt{"clicks through a moving filter",
                R"({"class": "board", "parts": [{"src": "crackle", "rate": [[0, 3000], [0.1, 600]], "amp": 3,
                    "filters": [["low", [[0, 6000], [0.1, 1000]], 0.7], ["high", 300, 0.7]], "env": [0.001, 0.1]}]})",
                0,
                3211,
                {{-193, -1384, 94, 206, -94}}},
        Excerpt{"string", string, 0, 9119, {{-4131, -3964, -3252, -2668, -1795}}},
        Excerpt{"string, a step up", string, 1, 9025, {{-4341, -3859, 1078, -1091, 2065}}},
        Excerpt{"bar, struck twice",
                R"({"class": "board", "parts": [{"src": "bar", "modes": [[1, 1, 0.3], [2.76, 0.3, 0.1]],
                    "note": ["D6", 1150], "at": [0, 0.02], "gain": [0, -6]}]})",
                0,
                7521,
                {{4663, 4427, -1385, 1831, 426}}},
        Excerpt{
            "moving across a room with an echo",
            R"({"class": "strong", "room": 0.4, "echo": [0.03, 0.3], "parts": [{"src": "bar", "modes": [[1, 1, 0.2]],
                    "note": "G5", "pan": [[0, -1], [0.1, 1]], "room": 0.3, "echo": 0.5}]})",
            0,
            14417,
            {{-7843, -7057, -6902, -1279, 253}, {-537, -1218, -2545, -1502, 966}}}));

TEST(Synth, PlaysASongAsALoop)
{
    Sound sound = Render(ReadSong({"a.json", "a.json", song}, ReadVoices(voicesSource)));
    // "F F/C" is two bars of 2 beats. Four beats of a quarter second make one second, and the loop
    // must be no longer, though its notes and the room would ring on.
    ASSERT_EQ(sound.channels[0].size(), 44100); // 4 beats at 240 a minute
    EXPECT_EQ(SamplesAt(sound.channels[0], {0, 5000, 15000, 30000, 44099}), (std::vector{114, -1544, -896, -1624, -2}));
    EXPECT_EQ(SamplesAt(sound.channels[1], {0, 5000, 15000, 30000, 44099}), (std::vector{118, -1732, -927, -1351, 2}));
}

TEST_F(ContentTest, SoundsAreWrittenOnceForAllTheirNamesAndLoopsKeepTheirLength)
{
    Write("Sound/voices.json", voicesSource.text);
    // Two steps make two sounds, steps-1 and steps-2, and three further names are to share them.
    Write(
        "Sound/steps.json",
        R"({"class": "touch", "vary": 0.05, "steps": [0, 2], "climbs": true, "also": ["Board/a", "Board/b", "Board/c"],
              "parts": [{"voice": "pop", "note": "A5"}]})");
    Write("Music/song.json", song);
    Compile();

    OggVorbis_File file;
    // The calls below need an open file, so a failure must end the test here.
    ASSERT_EQ(ov_fopen(File("Music/song.ogg").c_str(), &file), 0);
    // Counted over the whole file. A single sample more or less after encoding would be heard as a
    // gap or a jump in the loop.
    EXPECT_EQ(ov_pcm_total(&file, -1), 44100);
    EXPECT_EQ(ov_info(&file, -1)->channels, 2);
    ov_clear(&file);

    Json index = Json::parse(Read("Sounds.json"));
    // As the recipe climbs, each sound names the next higher one. The last has none.
    EXPECT_EQ(index["Sound/steps-1"], (Json{{"class", "touch"}, {"vary", 0.05}, {"higher", "Sound/steps-2"}}));
    EXPECT_EQ(index["Sound/steps-2"], (Json{{"class", "touch"}, {"vary", 0.05}}));
    EXPECT_TRUE(std::filesystem::exists(File("Sound/steps-2.ogg")));
    EXPECT_EQ(index["Board/a"], (Json{{"file", "Sound/steps-1"}}));
    EXPECT_EQ(index["Board/b"], (Json{{"file", "Sound/steps-2"}}));
    // There are more names than sounds, so the names left over get the last sound.
    EXPECT_EQ(index["Board/c"], index["Board/b"]);
    // The further names exist only in the index, as references to a file.
    EXPECT_FALSE(std::filesystem::exists(File("Board")));

    // Both names exist at first, so this compiles. An error would be thrown out of the test and
    // fail it.
    Write("Tables/asset-ids.json", R"({"51001": "Music/song", "51002": "Sound/steps-1"})");
    Compile();
    // Without its recipe the sound is gone, even though the compile before had made it in this
    // same folder.
    Remove("Sound/steps.json");
    EXPECT_EQ(ErrorOfCompiling(), "Tables/asset-ids.json:1: error: there is neither a sound nor a folder of pictures "
                                  "\"Sound/steps-1\"");
}

} // namespace
