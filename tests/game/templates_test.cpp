/*
 * Reads the source tree and the asset folder from disk and checks two rules: an object that draws
 * carries one Graphic, and spare types stay out of templates that are not spare themselves.
 * SpareTypes gathers the registered names under spare folders by searching the text, and the test
 * compares them with the runtime types of the components that TemplateReader builds.
 */
#include <algorithm>
#include <filesystem>
#include <regex>
#include <set>

#include "engine/assets/template_reader.h"
#include "engine/core/type_name.h"
#include "engine/io/files.h"
#include "engine/ui/graphic.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

using TemplatesTest = EngineTest;

// The types in folders named `spare`. No source outside may include them.
std::set<std::string> SpareTypes()
{
    std::set<std::string> types;
    std::regex registered("REGISTER_TYPE\\((\\w+)");
    for (auto& file : std::filesystem::recursive_directory_iterator(SOURCES)) {
        if (file.is_directory()) continue;
        std::string path = file.path(), text = Files::Read(path).value();
        bool isSpare = path.find("/spare/") != path.npos;
        EXPECT_TRUE(isSpare || text.find("/spare/") == text.npos) << path << " uses what is spare";
        // Having isSpare in the condition keeps the names of other files out. The namespace is put
        // in front because the set is searched for what TypeName returns.
        for (std::sregex_iterator i(text.begin(), text.end(), registered), end; isSpare && i != end; ++i)
            types.insert("NerioGame::" + i->str(1));
    }
    return types;
}

// The build has checked what they name.
TEST_F(TemplatesTest, DrawOneThingPerObjectAndUseNothingSpare)
{
    std::set<std::string> spare = SpareTypes();
    auto isSpare = [&](Component* component) { return spare.contains(TypeName(typeid(*component))); };
    std::filesystem::path folder = Files::AssetFolder();
    for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (file.path().extension() != ".xml") continue;
        std::string name = file.path().lexically_relative(folder).replace_extension();
        auto text = Files::Read(file.path());
        ASSERT_TRUE(text);
        if (text->find("<object") == text->npos && text->find("<use") == text->npos) continue; // other kinds of content
        TemplateReader reader;
        auto roots = reader.Read(name, std::move(*text));
        for (auto& root : roots) {
            // A Graphic finds itself among those of its owner, so the right count is 1 and not 0.
            // This check comes before the exception below and so holds for spare templates too.
            for (Graphic* graphic : root->GetAllBelow<Graphic>(true))
                EXPECT_EQ(graphic->Owner().GetAll<Graphic>().size(), 1u) << name << ": " << graphic->Owner().Name();
            // A spare template may use spare types.
            if (std::ranges::any_of(root->GetAll<Component>(), isSpare)) continue;
            for (Component* component : root->GetAllBelow<Component>(true))
                EXPECT_FALSE(isSpare(component)) << name << " uses the spare " << TypeName(typeid(*component));
        }
    }
}

} // namespace
} // namespace engine
