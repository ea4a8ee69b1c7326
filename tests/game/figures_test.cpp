/*
 * Walks through the asset folder, loads each animator and skeleton by its file ending, and checks
 * that the parts in a skeleton's skins have something to show.
 */
#include <filesystem>

#include "engine/animation/animator.h"
#include "engine/animation/skeleton_content.h"
#include "engine/assets/assets.h"
#include "engine/io/files.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

using FiguresTest = EngineTest;

// Loads all that ship. A mistake in a file is an error in the log, which makes the test fail.
TEST_F(FiguresTest, EverySkeletonAndAnimatorIsWhole)
{
    std::filesystem::path folder = Files::AssetFolder();
    for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        // Assets are loaded by their path within the asset folder, so the folder itself is cut off
        // the front.
        std::string path = file.path().lexically_relative(folder);
        if (path.ends_with(".anim.json")) {
            EXPECT_TRUE(Assets::Load<AnimatorData>(path));
        }
        if (!path.ends_with(".skeleton.json")) continue;
        auto skeleton = Assets::Load<SkeletonData>(path);
        // The skeleton is dereferenced below, so a failed load has to end the test here.
        ASSERT_TRUE(skeleton) << path;
        for (auto& skin : skeleton->Skins()) {
            for (auto& [slot, name] : skin->Keys()) {
                const SkeletonPart& part = *skin->Find(slot, name);
                // Either a sprite of its own or an entry in shows is enough for a part.
                EXPECT_TRUE(part.sprite || !part.shows.empty())
                    << path << " has no picture for " << skeleton->SlotName(slot) << " " << name << " of "
                    << skin->Name();
            }
        }
    }
}

} // namespace
} // namespace engine
