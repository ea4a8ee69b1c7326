/*
 * Checks which addresses the desktop hands to the system's opener, and in what form. The fixture
 * puts a script named xdg-open first on the PATH; it writes its arguments to a file, which Opened
 * reads back. A test must switch Desktop to attended first, or nothing is started.
 */
#include "device/desktop/desktop.h"

#include <cstdlib>

#include <gmock/gmock.h>
#include <sys/stat.h>
#include <sys/wait.h>

#include "device/desktop/desktop_browser.h"
#include "device/desktop/desktop_mail.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace device {
namespace {

using namespace engine;
using testing::ElementsAre;

// A program in the place of the desktop's opener: it writes down its arguments, one a line.
struct DesktopTest : EngineTest
{
    DesktopTest()
    {
        std::string program = folder / "xdg-open";
        // The quoted "$@" keeps arguments apart: an address that was split would fill several
        // lines.
        Files::Write(program, "#!/bin/sh\nprintf '%s\\n' \"$@\" > '" + folder / "opened" + "'\n");
        chmod(program.c_str(), 0700);
        setenv("PATH", (folder.path + ":" + path).c_str(), 1);
    }
    ~DesktopTest() override { setenv("PATH", path.c_str(), 1); }

    // Waits until no child process is left, so the script has finished writing. No file means that
    // nothing was opened, and gives an empty text.
    std::string Opened()
    {
        while (wait(nullptr) > 0) {
        }
        return Files::Read(folder / "opened").value_or("");
    }

    TestFolder folder;
    // Read before the constructor's body changes the PATH, so the destructor can put the old one
    // back.
    std::string path = std::getenv("PATH");
};

TEST_F(DesktopTest, OnlyWebAddressesReachTheBrowserAndAsOneArgument)
{
    Desktop::SetAttended(true);
    for (std::string_view refused :
         {"file:///etc/passwd", "javascript:alert(1)", "/bin/sh", "--help", "", "https:/x", "http://a\nb"})
        Browser::Current().Open(refused);
    EXPECT_EQ(Opened(), "");
    // Capital letters in the scheme are accepted, and the quotes and $(ls) arrive as written,
    // since no shell expands them.
    Browser::Current().Open("HTTPS://example.org/?a='1'&b=$(ls);c");
    EXPECT_EQ(Opened(), "HTTPS://example.org/?a='1'&b=$(ls);c\n");
}

TEST_F(DesktopTest, AMailCarriesItsTextsAsTheyAre)
{
    Desktop::SetAttended(true);
    // The ? and = of the receiver become %3F and %3D, so they can't begin a cc field. Letters
    // beyond ASCII are encoded byte by byte in UTF-8: ü becomes %C3%BC.
    Mail::Current().Write("help@example.org?cc=x", "Grüße & more", "Level:3;\n50%");
    EXPECT_EQ(Opened(),
              "mailto:help@example.org%3Fcc%3Dx?subject=Gr%C3%BC%C3%9Fe%20%26%20more&body=Level%3A3%3B%0A50%25\n");
}

TEST_F(DesktopTest, NothingStartsWhileNobodySitsBeforeIt)
{
    Browser::Current().Open("https://example.org");
    EXPECT_EQ(Opened(), "");
    // The call is still written down, though no program was started.
    EXPECT_THAT(DesktopBrowser::Current().calls, ElementsAre("Open https://example.org"));
}

} // namespace
} // namespace device
