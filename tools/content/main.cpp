#include <chrono>
#include <cstdio>
#include <exception>

#include "compiler.h"

int main(int count, char** arguments)
{
    if (count != 3 && count != 5) {
        std::fputs("usage: content SOURCES OUTPUT [CACHE TOOL]\n"
                   "Turns a folder of content sources into what the game loads, in OUTPUT/content. Checkouts share\n"
                   "what is in CACHE while TOOL, the source of this program, is the same in them.\n",
                   stderr);
        return 2;
    }
    try {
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
