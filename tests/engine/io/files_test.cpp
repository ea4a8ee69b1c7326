/*
 * Checks file access on real files in a temporary folder. Failures are told by the result, with
 * the reason left in Files::LastError, and not by exceptions. The last test touches no file and
 * checks how Files::Join turns a foreign name into a path below a given folder.
 */
#include "engine/io/files.h"

#include <chrono>
#include <csignal>
#include <thread>

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/file.h>
#include <sys/resource.h>
#include <unistd.h>

#include "tests/harness/test_folder.h"

namespace engine {
namespace {

TEST(Files, ReadWriteListAndDelete)
{
    TestFolder folder;
    // The length is given because the text would otherwise end at its zero byte.
    std::string bytes("a\0b", 3);
    EXPECT_TRUE(Files::CreateFolder(folder / "x/y"));
    // A folder that exists already counts as success.
    EXPECT_TRUE(Files::CreateFolder(folder / "x/y"));
    EXPECT_TRUE(Files::Write(folder / "x/file", "a longer text that is replaced"));
    EXPECT_TRUE(Files::Write(folder / "x/file", bytes));
    EXPECT_TRUE(Files::Append(folder / "x/file", "c"));
    EXPECT_EQ(Files::Read(folder / "x/file"), bytes + "c");
    EXPECT_EQ(Files::Size(folder / "x/file"), 4);
    EXPECT_EQ(Files::List(folder / "x"), (std::vector<std::string>{"file", "y"}));
    EXPECT_EQ(Files::ListFiles(folder / "x"), (std::vector<std::string>{"file"}));
    EXPECT_GT(Files::WriteTime(folder / "x/file"), DateTime::Of(2020, 1, 1));
    // Delete takes a folder together with what is in it.
    EXPECT_TRUE(Files::Delete(folder / "x"));
    EXPECT_FALSE(Files::Exists(folder / "x"));
}

TEST(Files, SayWhatFailed)
{
    TestFolder folder;
    EXPECT_FALSE(Files::Read(folder / "none"));
    EXPECT_EQ(Files::LastError(), folder / "none" + ": No such file or directory");
    // On POSIX a folder can be opened for reading and only the read itself fails, so that error
    // has to be noticed too.
    EXPECT_FALSE(Files::Read(folder.path));
    EXPECT_FALSE(Files::Write(folder / "none/file", ""));
    EXPECT_FALSE(Files::Delete(folder / "none"));
    EXPECT_EQ(Files::Size(folder / "none"), -1);
}

TEST(Files, WhatFindsNoRoomLeavesTheOldFileAndNothingElse)
{
    TestFolder folder;
    Files::Write(folder / "file", "old");
    // Going over RLIMIT_FSIZE raises SIGXFSZ, which would end the process. With the signal
    // ignored, the write fails with an error instead.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit limit;
    getrlimit(RLIMIT_FSIZE, &limit);
    rlimit tight{2, limit.rlim_max};
    setrlimit(RLIMIT_FSIZE, &tight);
    EXPECT_FALSE(Files::Write(folder / "file", "newer"));
    // The limit holds for the whole process, so it is lifted before anything else is written.
    setrlimit(RLIMIT_FSIZE, &limit);
    std::signal(SIGXFSZ, SIG_DFL);
    // The new content goes into "file.new" first, so the five bytes that break the limit of two
    // never touch the old file. The unfinished one is removed again.
    EXPECT_EQ(Files::LastError(), folder / "file.new" + ": File too large");
    EXPECT_EQ(Files::Read(folder / "file"), "old");
    EXPECT_EQ(Files::List(folder.path), std::vector<std::string>{"file"});
}

TEST(Files, AFolderIsLockedOnceTheOneThatHasItEnds)
{
    TestFolder folder;
    // flock belongs to the open file and not to the process, so this descriptor keeps LockFolder
    // out although both are in one program.
    int other = open(folder.path.c_str(), O_RDONLY);
    flock(other, LOCK_EX);
    std::jthread ending([=] {
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        close(other);
    });
    // The lock is taken for another 50 ms or so, and LockFolder has to wait for it rather than
    // give up.
    EXPECT_TRUE(Files::LockFolder(folder.path));
}

TEST(Files, ANameFromOutsideStaysInItsFolder)
{
    EXPECT_EQ(Files::Join("/data", "a/b.txt"), "/data/a/b.txt");
    EXPECT_EQ(Files::Join("/data", "a\\b@2x.png"), "/data/a/b@2x.png");
    // Dots are resolved in the text alone, and backslashes count as separators.
    EXPECT_EQ(Files::Join("/data", "./a//c/../b"), "/data/a/b");
    EXPECT_EQ(Files::Join("/data", "..a"), "/data/..a");
    // Refused is what is absolute, climbs above the folder at some point, or ends at the folder
    // itself, as "a/.." does.
    for (std::string_view name : {"", ".", "..", "../a", "a/../../b", "..\\a", "/etc/passwd", "a/.."}) {
        EXPECT_FALSE(Files::Join("/data", name)) << name;
    }
    // System calls end a path at its zero byte, so this one would name another file than the text
    // says.
    EXPECT_FALSE(Files::Join("/data", std::string_view("a\0b", 3)));
}

} // namespace
} // namespace engine
