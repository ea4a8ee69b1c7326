#pragma once

#include <string>

#include "engine/io/files.h"

namespace engine {

// An empty folder for one test, which is deleted at its end.
struct TestFolder
{
    TestFolder();
    TestFolder(const TestFolder&) = delete;
    ~TestFolder() { Files::Delete(path); }

    std::string operator/(std::string_view name) const { return path + "/" + std::string(name); }

    std::string path;
};

} // namespace engine
