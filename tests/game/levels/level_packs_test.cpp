/*
 * Packs files into zip archives and unpacks them again, in temporary folders. Zip does its work
 * within the call, while UnzipFile only begins it and the files appear as frames are stepped, so
 * tests call Step before they look. Callbacks record what happened: Packed notes the order of the
 * entries, Unpacked counts files and gathers the final results. The last test goes through
 * LevelConfigManager, which unpacks an archive only if it is the one it stored.
 */
#include "engine/core/text.h"
#include "game/framework/command_log.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/packs/file_md5_util.h"
#include "game/levels/packs/zip_utility.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

// Notes "+name" before a file is unpacked, and "name" after it.
struct Packed : ZipCallback
{
    // The comma operator makes the result true whatever Note does, so no entry is ever held back.
    bool OnPreZip(const ZipEntry& entry) override { return Note("+" + entry.name), true; }
    void OnPostZip(const ZipEntry& entry) override { Note(entry.name); }
    void OnFinished(bool result) override { Note(result ? "done" : "failed"); }
    void Note(const std::string& text) { notes.push_back(text); }
    std::vector<std::string> notes;
};

struct Unpacked : UnzipCallback
{
    // Returning false leaves that entry out, and it doesn't reach the count below.
    bool OnPreUnzip(const ZipEntry& entry) override { return entry.name != refused; }
    void OnPostUnzip(const ZipEntry&) override { ++files; }
    // A list and not a flag, so that a test can see if the end is told twice or not at all. It
    // also adds up over several calls with the same callback.
    void OnFinished(bool result) override { results.push_back(result); }
    std::string refused;
    int files = 0;
    std::vector<bool> results;
};

class LevelPacksTest : public EngineTest
{
protected:
    LevelPacksTest()
    {
        // The source stands in as the asset folder because ZipLevelConfig takes no paths and has
        // to find CandyLevels there by itself.
        Files::SetDataFolder(data.path);
        Files::SetAssetFolder(source.path);
    }
    void Write(const std::string& name, std::string_view bytes)
    {
        // Creates the parent folder first. The full path has a slash even for a bare name like
        // "a", and then it is the source folder itself.
        Files::CreateFolder((source / name).substr(0, (source / name).rfind('/')));
        ASSERT_TRUE(Files::Write(source / name, bytes));
    }
    // Returns the archive's bytes, as UnzipFile takes those and not a path.
    std::optional<std::string> Archive(const std::vector<std::string>& paths)
    {
        EXPECT_TRUE(ZipUtility::Zip(paths, data / "a.zip"));
        return Files::Read(data / "a.zip");
    }

    TestFolder source, data;
    std::shared_ptr<Unpacked> unpacked = std::make_shared<Unpacked>();
};

TEST_F(LevelPacksTest, PacksFilesAndFolders)
{
    Write("levels/1.json", "one");
    Write("levels/old/2.json", "two");
    Write("top.txt", "top");
    auto callback = std::make_shared<Packed>();
    EXPECT_TRUE(ZipUtility::Zip({source / "levels", source / "top.txt"}, data / "a.zip", "key", callback));
    // A folder is noted before and after its contents, and its entries begin with its own name. A
    // file given directly gets a leading slash, "/top.txt", but still lands right under the target
    // folder.
    EXPECT_EQ(callback->notes, (std::vector<std::string>{"+levels/", "+levels/1.json", "levels/1.json", "+levels/old/",
                                                         "+levels/old/2.json", "levels/old/2.json", "levels/old/",
                                                         "levels/", "+/top.txt", "/top.txt", "done"}));
    EXPECT_TRUE(ZipUtility::UnzipFile(Files::Read(data / "a.zip"), data / "out", "key", unpacked));
    EXPECT_FALSE(Files::Exists(data / "out")); // nothing is written inside the call
    Step();
    EXPECT_EQ(Files::Read(data / "out/levels/old/2.json"), "two");
    EXPECT_EQ(Files::Read(data / "out/top.txt"), "top");
    EXPECT_EQ(unpacked->results, std::vector{true});
}

TEST_F(LevelPacksTest, WhatCantBePackedLeavesNoArchive)
{
    Write("a", "1");
    auto callback = std::make_shared<Packed>();
    ExpectError("ZipUtility.ZipFile");
    // Packing stops at the first path that isn't there: the last "a" is never noted. The
    // half-written archive is removed, though "a" was already in it.
    EXPECT_FALSE(ZipUtility::Zip({source / "a", source / "nothing", source / "a"}, data / "a.zip", {}, callback));
    EXPECT_EQ(callback->notes, (std::vector<std::string>{"+/a", "/a", "+/nothing", "failed"}));
    EXPECT_FALSE(Files::Exists(data / "a.zip"));
}

TEST_F(LevelPacksTest, UnpacksFourFilesAFrame)
{
    // Of ten files two fall away, the refused 8 and the one under __MACOSX. The eight left need
    // two frames of four, and the end is told by the third step at the latest.
    for (int i = 0; i < 9; ++i) Write(Format("levels/{0}", i), "x");
    Write("levels/__MACOSX/7", "x");
    unpacked->refused = "levels/8";
    ZipUtility::UnzipFile(Archive({source / "levels"}), data / "out", {}, unpacked);
    Step();
    EXPECT_EQ(unpacked->files, 4);
    EXPECT_TRUE(unpacked->results.empty());
    Step(2);
    EXPECT_EQ(unpacked->files, 8);
    EXPECT_EQ(unpacked->results, std::vector{true});
    EXPECT_TRUE(Files::List(data / "out/levels/__MACOSX").empty());
    EXPECT_TRUE(CommandLog::GetEntries().front().find("解压文件时长为") != std::string::npos);
}

TEST_F(LevelPacksTest, WhatCantBeWrittenIsToldAndTheRestGoesOn)
{
    // The archive is written entry by entry, since Zip takes its names from real files and
    // couldn't produce "../../evil".
    ZipWriter writer(data / "evil.zip");
    for (auto name : {"../../evil", "in the way", "good"}) writer.AddFile(name, "x");
    writer.Close();
    // A folder with something in it already has the name of the second entry, so no file can be
    // written there.
    Files::CreateFolder(data / "out/in the way/full");
    ExpectError("[ZipUtility.UnzipFile]: ../../evil: it would leave the folder");
    ExpectError("[ZipUtility.UnzipFile]: in the way");
    ZipUtility::UnzipFile(Files::Read(data / "evil.zip"), data / "out", {}, unpacked);
    Step();
    EXPECT_EQ(Files::Read(data / "out/good"), "x");
    // One failed entry makes the whole result false, but it is told once, at the end, after "good"
    // has been written.
    EXPECT_EQ(unpacked->results, std::vector{false});

    // Without any bytes the call itself returns false, and the callback hears of it too. Bytes
    // that are no archive are noticed only later, so that call returns true and the failure comes
    // with the step. With the first archive that makes three results.
    EXPECT_FALSE(ZipUtility::UnzipFile(std::nullopt, data / "out", {}, unpacked));
    ExpectError("it is no archive");
    EXPECT_TRUE(ZipUtility::UnzipFile("x", data / "out", {}, unpacked));
    Step();
    EXPECT_EQ(unpacked->results, (std::vector{false, false, false}));
}

TEST_F(LevelPacksTest, OnlyTheStoredPackOfLevelsIsUnpacked)
{
    Write("CandyLevels/Normal/1.json", "one");
    Write("CandyLevels/Normal/1.json.meta", "an editor's");
    LevelConfigManager::ZipLevelConfig();
    auto digest = FileMd5Util::BuildFileMd5(data / "CandyLevels.zip");
    ASSERT_TRUE(digest);
    LevelConfigManager::UnzipLevelConfig();
    Step();
    // The target folder is named after the archive's digest, so another pack would get another
    // folder. The .meta file has been left out.
    EXPECT_EQ(Files::List(data / *digest + "/CandyLevels/Normal"), std::vector<std::string>{"1.json"});

    // Having the right name isn't enough: other bytes give another digest, and nothing is
    // unpacked. With the archive deleted there is no digest to compare, which is a different
    // error.
    Files::Write(data / "CandyLevels.zip", "another");
    ExpectError("isn't the stored pack of levels");
    LevelConfigManager::UnzipLevelConfig();
    Files::Delete(data / "CandyLevels.zip");
    ExpectError("BuildFileMd5 ");
    LevelConfigManager::UnzipLevelConfig();
}

} // namespace
} // namespace NerioGame
