#include <filesystem>
#include <map>
#include <set>

#include "engine/assets/template_reader.h"
#include "engine/io/files.h"
#include "engine/ui/graphic.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

using TemplatesTest = EngineTest;

// All that ship, with all that they load.
TEST_F(TemplatesTest, EveryTemplateIsWhole)
{
    std::set<std::string> used;
    std::map<std::string, std::vector<std::string>> open;
    std::filesystem::path folder = Files::AssetFolder();
    for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (file.path().extension() != ".xml") continue;
        std::string name = file.path().lexically_relative(folder).replace_extension();
        auto text = Files::Read(file.path());
        ASSERT_TRUE(text);
        if (text->find("<object") == text->npos && text->find("<use") == text->npos) continue; // other content
        TemplateReader reader;
        auto roots = reader.Read(name, std::move(*text));
        for (auto& root : roots) {
            for (Graphic* graphic : root->GetAllBelow<Graphic>(true))
                EXPECT_EQ(graphic->Owner().GetAll<Graphic>().size(), 1u) << name << ": " << graphic->Owner().Name();
        }
        for (auto& problem : reader.Problems()) ADD_FAILURE() << problem;
        used.insert(reader.Used().begin(), reader.Used().end());
        open[name] = reader.OpenEvents();
    }
    for (auto& [name, events] : open) {
        if (used.contains(name) || name.starts_with("UI/")) continue; // those around it answer them
        for (auto& event : events) ADD_FAILURE() << event;
    }
}

} // namespace
} // namespace engine
