#include <chrono>
#include <cstdio>
#include <exception>

#include "compiler.h"

int main(int count, char** arguments)
{
    if (count != 3) {
        std::fputs("usage: content SOURCES OUTPUT\n"
                   "Turns a folder of content sources into what the game loads, in OUTPUT/content.\n",
                   stderr);
        return 2;
    }
    try {
        auto start = std::chrono::steady_clock::now();
        int done = content::Compiler(arguments[1], arguments[2]).Run(content::AllSteps());
        std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
        if (done > 0) std::printf("content: %d files made in %.1f s\n", done, seconds.count());
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
