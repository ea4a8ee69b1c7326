/*
 * Packs files with ZipWriter into a real archive, reads its bytes back and unpacks them with Unzip
 * into a folder that doesn't exist yet. The fixture's Pack and StepsOf do both halves, so a test
 * gives the entries and looks at what lies on the disk afterwards. Entries that can't be unpacked
 * raise errors, which are announced before the unpacking, and the remaining entries are still
 * tried.
 */
#include "engine/io/zip.h"

#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace engine {
namespace {

class ZipTest : public EngineTest
{
protected:
    // A name that ends in a slash becomes a folder, and its bytes are ignored. The archive is read
    // only after Close, because an unclosed one leaves no file.
    std::string Pack(const std::vector<std::pair<std::string, std::string>>& files, const std::string& password = {})
    {
        ZipWriter writer(folder / "a.zip", password);
        for (auto& [name, bytes] : files) {
            bool added = name.ends_with('/') ? writer.AddFolder(name) : writer.AddFile(name, bytes);
            EXPECT_TRUE(added) << writer.Error();
        }
        EXPECT_TRUE(writer.Close()) << writer.Error();
        return *Files::Read(folder / "a.zip");
    }
    int StepsOf(Unzip unzip)
    {
        // The call that returns false counts as a step too, hence the start at 1.
        int steps = 1;
        while (unzip.Step()) ++steps;
        return steps;
    }

    TestFolder folder;
    std::string target = folder / "new/target";
};

TEST_F(ZipTest, UnpacksWhatWasPackedFourFilesAtATime)
{
    std::vector<std::pair<std::string, std::string>> files = {{"levels/", ""}, {"levels/empty/", ""}};
    for (int i = 0; i < 8; ++i) files.emplace_back(Format("levels/{}.json", i), std::string(i * 1000, 'a'));
    files.emplace_back("/top.txt", "top"); // some packers put a slash before files of the top level
    std::vector<std::string> written;
    std::string archive = Pack(files);
    UnzipOptions options{.onFile = Bind(this, [&written](const ZipEntry& entry) { written.push_back(entry.name); })};
    // Nine files at four a step take three steps: four, four and one.
    EXPECT_EQ(StepsOf(Unzip(archive, target, options)), 3);
    // Eight levels and top.txt; the two folders are not reported.
    EXPECT_EQ(written.size(), 9u);
    EXPECT_EQ(Files::Read(target + "/levels/7.json"), std::string(7000, 'a'));
    EXPECT_EQ(Files::Read(target + "/top.txt"), "top");
    EXPECT_TRUE(Files::IsFolder(target + "/levels/empty"));
    // The levels hold 28000 bytes together, so this fails if they are stored without compression.
    EXPECT_LT(archive.size(), 3000u);
}

TEST_F(ZipTest, RefusesWhatWouldLeaveTheFolderAndGoesOn)
{
    // The target lies two folders deep, so the first two names would both end up beside the
    // archive. The third tries the same with backslashes.
    std::string archive = Pack({{"../../evil", "x"}, {"a/../../../evil", "x"}, {"..\\..\\evil", "x"}, {"good", "y"}});
    for (int i = 0; i < 3; ++i) ExpectError("would leave the folder");
    StepsOf(Unzip(archive, target));
    EXPECT_EQ(Files::List(target), std::vector<std::string>{"good"});
    // Listing the outer folder shows that nothing was written there.
    EXPECT_EQ(Files::List(folder.path), (std::vector<std::string>{"a.zip", "new"}));
}

TEST_F(ZipTest, NeedsThePassword)
{
    std::string archive = Pack({{"file", "secret text"}}, "key");
    EXPECT_EQ(archive.find("secret"), std::string::npos);
    ExpectError("file can't be unpacked");
    StepsOf(Unzip(archive, target, {.password = "wrong"}));
    // A wrong password leaves no partly written file behind.
    EXPECT_TRUE(Files::List(target).empty());
    StepsOf(Unzip(archive, target, {.password = "key"}));
    EXPECT_EQ(Files::Read(target + "/file"), "secret text");
}

TEST_F(ZipTest, LeavesOutWhatIsNotWanted)
{
    UnzipOptions options{.wants = Bind(this, [](const ZipEntry& e) { return !e.name.ends_with(".meta"); })};
    StepsOf(Unzip(Pack({{"a", "1"}, {"a.meta", "2"}}), target, options));
    EXPECT_EQ(Files::List(target), std::vector<std::string>{"a"});
}

TEST_F(ZipTest, DamagedAndEmptyArchives)
{
    std::string archive = Pack({{"a", std::string(5000, 'a')}, {"b", "2"}});
    archive[40] ^= 0x55; // inside the first file
    ExpectError("a can't be unpacked");
    StepsOf(Unzip(archive, target));
    // The damage costs only the entry it lies in; the one after it is still unpacked.
    EXPECT_EQ(Files::List(target), std::vector<std::string>{"b"});

    EXPECT_FALSE(Unzip("no archive", target).IsReadable());
    // An archive without entries is valid, unlike bytes that are no archive.
    EXPECT_TRUE(Unzip(Pack({}), target).IsReadable());
}

TEST_F(ZipTest, AnArchiveCannotFillTheDisk)
{
    constexpr size_t large = 2 << 20;
    std::string archive = Pack({{"a", "1"}, {"large", std::string(large, 'x')}, {"more", std::string(5000, 'x')}});
    // Two megabytes shrink to less than 4194 bytes, so the size of the archive gives no hint of
    // what it would write.
    ASSERT_LT(archive.size(), large / 500);
    ExpectError("large can't be unpacked");
    // Small by itself, but it comes after the huge entry and is refused as well. What was unpacked
    // before them stays.
    ExpectError("more can't be unpacked");
    StepsOf(Unzip(archive, target));
    EXPECT_EQ(Files::List(target), std::vector<std::string>{"a"});
}

TEST_F(ZipTest, AnArchiveThatWasNotClosedLeavesNothingBehind)
{
    // The writer is a temporary and is destroyed at the end of this statement, without Close.
    EXPECT_TRUE(ZipWriter(folder / "a.zip").AddFile("a", "1"));
    EXPECT_TRUE(Files::List(folder.path).empty());
}

} // namespace
} // namespace engine
