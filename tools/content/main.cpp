#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <filesystem>
#include <string>
#include <string_view>

#include <fcntl.h>
#include <malloc.h>
#include <sys/file.h>

#include "compiler.h"
#include "stories/line_keys.h"

static void UpdateLines(const char* sources)
{
    for (const std::string& table : content::UpdateLineTables(sources)) std::printf("%s\n", table.c_str());
}

// Drawing takes and frees large blocks all the time, on every processor already.
static void DrawFaster()
{
    constexpr int large = 256 << 20;
    mallopt(M_MMAP_THRESHOLD, large); // kept for the next drawing instead of given back
    mallopt(M_TRIM_THRESHOLD, large);
    mallopt(M_TOP_PAD, 16 << 20);
    setenv("RAYON_NUM_THREADS", "1", 1); // librsvg's blurs
}

// Two builds of one checkout would write into each other's files, and the cache would keep what came of it. The second
// one waits here until the first has ended.
static void WaitForOthers(const std::string& output)
{
    std::filesystem::create_directories(output);
    int file = open((output + "/content.lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
    if (file >= 0) flock(file, LOCK_EX);
}

int main(int count, char** arguments)
{
    DrawFaster();
    bool updatesLines = count == 3 && std::string_view(arguments[1]) == "lines";
    if (count != 3 && count != 5) {
        std::fputs("usage: content SOURCES OUTPUT [CACHE TOOL]\n"
                   "       content lines SOURCES\n"
                   "Turns a folder of content sources into what the game loads, in OUTPUT/content. Checkouts share\n"
                   "what is in CACHE while TOOL, the source of this program, is the same in them.\n"
                   "With \"lines\" it brings the tables of the stories' translations up to date.\n",
                   stderr);
        return 2;
    }
    try {
        if (updatesLines) return UpdateLines(arguments[2]), 0;
        WaitForOthers(arguments[2]);
        auto start = std::chrono::steady_clock::now();
        content::Cache cache = count == 5 ? content::Cache(arguments[3], arguments[4]) : content::Cache();
        int done = content::Compiler(arguments[1], arguments[2], cache).Run(content::AllSteps());
        std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
        if (done > 0) std::printf("content: %d files made in %.1f s\n", done, seconds.count());
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
