#include <array>
#include <cstdlib>

#include <gtest/gtest.h>

#include "engine/core/format.h"
#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "engine/render/texture.h"
#include "tests/harness/test_folder.h"

namespace engine {
namespace {

// The program itself, as players start it, but without a display
struct ProgramTest : testing::Test
{
    // The picture on the screen after so many seconds
    std::shared_ptr<Texture> Play(int seconds) const
    {
        std::string picture = folder / "picture.png", log = folder / "log";
        Files::Delete(picture);
        std::string command =
            Format("'{0}' --offscreen --seed 1 --seconds {1} --data '{2}' --screenshot '{3}' 2> '{4}'", PROGRAM,
                   seconds, folder.path, picture, log);
        int result = std::system(command.c_str());
        std::string said = "\n" + Files::Read(log).value_or("");
        EXPECT_EQ(result, 0) << said;
        EXPECT_EQ(said.find("\nerror: "), said.npos) << said;
        std::string png = Files::Read(picture).value_or("");
        return Texture::FromPng({png.begin(), png.end()});
    }

    static void ExpectColor(const Texture& picture, int x, int y, std::array<int, 3> rgb)
    {
        constexpr int near = 20;
        size_t pixel = (static_cast<size_t>(y) * picture.Width() + x) * 4;
        for (size_t i = 0; i < 3; ++i)
            EXPECT_NEAR(picture.Pixels().at(pixel + i), rgb[i], near) << "at " << x << ", " << y;
    }

    TestFolder folder;
};

TEST_F(ProgramTest, StartsWithItsTitleAndThenWithTheStory)
{
    auto title = Play(7);
    ASSERT_TRUE(title);
    ExpectColor(*title, 140, 1260, {254, 154, 62}); // the button that starts the game

    Preferences::Open(folder / "preferences.json");
    Preferences::SetBool("EULA", true); // as if it had been touched
    Preferences::FlushAndWait();
    auto story = Play(13);
    ASSERT_TRUE(story);
    ExpectColor(*story, 20, 1050, {82, 59, 117}); // the first words stand on it
}

TEST_F(ProgramTest, LeavesTheDataToTheOneThatIsOpen)
{
    ASSERT_TRUE(Files::LockFolder(folder.path));
    int status = std::system(Format("'{0}' --offscreen --seconds 1 --data '{1}'", PROGRAM, folder.path).c_str());
    EXPECT_EQ(WEXITSTATUS(status), 3);
}

} // namespace
} // namespace engine
