#include "engine/assets/assets.h"
#include "engine/assets/template_reader.h"
#include "engine/io/files.h"
#include "tests/engine/ui/ui_test.h"

namespace NerioGame {
namespace {

using namespace engine;

// The gallery's pages show the widgets. To see one: `build/normal/bin/shot Gallery/Texts out.png --content GALLERY`
TEST_F(UiTest, EveryPageOfTheGalleryRuns)
{
    Assets::AddFolder(GALLERY);
    auto pages = Assets::List("Gallery");
    ASSERT_FALSE(pages.empty());
    for (auto& page : pages) {
        TemplateReader reader;
        auto trees = reader.Read(page, *Files::Read(Assets::FileOf(page)));
        for (auto& problem : reader.Problems()) ADD_FAILURE() << problem;
        for (auto& event : reader.OpenEvents()) ADD_FAILURE() << event;
        Object& shown = Object::Wake(std::move(trees.at(0)), root);
        Run(2);
        shown.Destroy();
    }
}

} // namespace
} // namespace NerioGame
