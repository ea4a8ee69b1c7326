/*
 * Gives a test a directory under the temporary folder that lives as long as the object: the
 * constructor clears and creates it, Write adds files with their subfolders, and the destructor
 * deletes it.
 */
#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/io/files.h"

namespace engine {

// A content folder of the test's own.
class ContentFolder
{
public:
    // The process id keeps test programs that run side by side apart. Two folders alive in one
    // test need different names, or the second would delete the first.
    explicit ContentFolder(std::string_view name = "content")
        : m_path(testing::TempDir() + "nerio-" + std::string(name) + "-" + std::to_string(getpid()))
    {
        Files::Delete(m_path);
        Files::CreateFolder(m_path);
    }
    ~ContentFolder() { Files::Delete(m_path); }

    const std::string& Path() const { return m_path; }
    void Write(const std::string& name, std::string_view text) const
    {
        std::string file = m_path + "/" + name;
        Files::CreateFolder(file.substr(0, file.rfind('/')));
        Files::Write(file, text);
    }

private:
    std::string m_path;
};

} // namespace engine
