/*
 * Checks the digests against known results and the form of new GUIDs. GUIDs draw on the seeded
 * Random, so the same seed gives the same one again.
 */
#include "engine/io/digest.h"

#include "engine/core/random.h"
#include "engine/core/text.h"
#include "engine/io/regex.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace engine {
namespace {

TEST(Digest, MatchesThePublishedValues)
{
    EXPECT_EQ(Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Sha1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    TestFolder folder;
    Files::Write(folder / "file", "abc");
    EXPECT_EQ(Md5OfFile(folder / "file"), "900150983cd24fb0d6963f7d28e17f72");
    // A file that cannot be read gives an empty result, not the digest of nothing.
    EXPECT_FALSE(Md5OfFile(folder / "none"));
}

TEST(Digest, GuidsAreRandomOnesOfTheGamesOwnChance)
{
    Random::Seed(3);
    std::string first = NewGuid();
    // The fixed 4 marks a random GUID, and the digit from 8 to b its variant.
    EXPECT_TRUE(Regex("^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$").Find(ToUnits(first)))
        << first;
    EXPECT_NE(NewGuid(), first);
    Random::Seed(3);
    EXPECT_EQ(NewGuid(), first);
}

} // namespace
} // namespace engine
