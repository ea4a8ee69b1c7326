/*
 * Gives a test its own folder of sources to fill, compile and look into. Sources go below assets/,
 * the full chain of steps runs over them, and the finished files are read back from content/
 * beside it. Nothing is compiled until a test asks for it, so sources must be written before that
 * and results read after.
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include <gmock/gmock.h>
#include <unistd.h>

#include "compiler.h"
#include "engine/assets/atlas_format.h"
#include "tables/texts.h"

inline const std::string languages = std::string(content::textHeader) + "\n"; // the first line of texts

// A small assets folder of its own, compiled by the steps that the game's content goes through.
class ContentTest : public testing::Test
{
protected:
    ContentTest()
    {
        // The process number keeps test programs that run at the same time apart. Tests of one
        // program get the same path one after another, so the destructor has to clear it for the
        // next.
        m_root = std::filesystem::temp_directory_path() / ("content-test-" + std::to_string(getpid()));
        std::filesystem::create_directories(m_root / "assets");
    }
    ~ContentTest() override { std::filesystem::remove_all(m_root); }

    void Write(const std::string& path, const std::string& text) const
    {
        std::filesystem::create_directories((m_root / "assets" / path).parent_path());
        std::ofstream(m_root / "assets" / path) << text;
    }
    void Remove(const std::string& path) const { std::filesystem::remove(m_root / "assets" / path); }

    int Compile(const content::Cache& cache = {}) const
    {
        return content::Compiler(m_root / "assets", m_root, cache).Run(content::AllSteps());
    }
    std::string ErrorOfCompiling() const // with paths below assets/
    {
        try {
            Compile();
            return "none";
        } catch (const content::ContentError& error) {
            std::string text = error.what(), folder = (m_root / "assets").string() + "/";
            // Each turn cuts out one mention and searches anew until none is left, so a message
            // that names two files loses the folder in both.
            for (size_t at = text.find(folder); at != std::string::npos; at = text.find(folder)) {
                text.erase(at, folder.size());
            }
            return text;
        }
    }

    std::filesystem::path File(const std::string& path) const { return m_root / "content" / path; }
    std::string Read(const std::string& path) const { return content::ReadAll(File(path)); }
    engine::AtlasIndex Index() const { return engine::AtlasIndex::Read(Read("Sprites.index")); }
    engine::AtlasSprite Sprite(const std::string& name) const
    {
        for (const engine::AtlasSprite& sprite : Index().sprites) {
            if (sprite.name == name) return sprite;
        }
        // This failure doesn't end the test, which goes on with an empty sprite.
        ADD_FAILURE() << "no sprite " << name;
        return {};
    }

    std::filesystem::path m_root;
};
