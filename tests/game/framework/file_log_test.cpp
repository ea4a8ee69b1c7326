#include "game/framework/file_log_helper.h"

#include <gmock/gmock.h>

#include "engine/io/files.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using testing::HasSubstr;
using testing::StartsWith;

struct FileLogTest : EngineTest
{
    FileLogTest() { Files::SetDataFolder(data.path); }
    ~FileLogTest() override { Files::SetDataFolder(before); }

    std::string before = Files::DataFolder();
    TestFolder data;
};

TEST_F(FileLogTest, KeepsTheLinesOfThisRunAndOfTheLast)
{
    for (const char* run : {"first run", "second run", "third run"}) {
        FileLogHelper log;
        EXPECT_FALSE(Files::Exists(log.CurrentLogPath));
        Log::Warning("{0}", run);
    }
    EXPECT_THAT(*Files::Read(data / "previous.log"), HasSubstr("second run\n"));
    EXPECT_THAT(*Files::Read(data / "current.log"), StartsWith("[2024-05-14 11:30:00.000][Warning] third run\n"));
}

TEST_F(FileLogTest, AnEmptyMessageAndAFolderThatIsGoneDoNoHarm)
{
    FileLogHelper log;
    Log::Info("");
    EXPECT_THAT(*Files::Read(log.CurrentLogPath), StartsWith("[2024-05-14 11:30:00.000][Log] <Empty Message>\n"));
    Files::Delete(data.path);
    Log::Info("nobody reads this");
}

} // namespace
} // namespace NerioGame
