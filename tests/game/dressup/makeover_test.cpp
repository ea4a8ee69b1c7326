/*
 * Plays the tasks of the current list one by one, each through the same calls on her figure that
 * its kind needs, and gives each 8 seconds to report its end. At last it rebuilds her from the
 * stored record, which must give the very skins she is already wearing.
 */
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct MakeoverTest : GameTest
{
    static MixAndMatchSkinBaseManager& Her() { return *CharacterAssetLoader::CurrentCharacter(); }
    // Tasks of a special type hand over all their skins at once, and ChangeSkin reports the end. A
    // normal task has a choice, of which the last skin is taken, so it must have at least one.
    void Play(const DressUpTaskItem& task)
    {
        if (task.Task->TaskType != TaskTypeNormal) {
            std::vector<std::string> skins;
            for (auto& skin : task.Skins) skins.push_back(skin->SkinPath);
            return Her().ChangeSkin(task.Task->SceneType, task.Task->Type, skins, Bind(this, [] { Note("done"); }),
                                    task.Task);
        }
        Her().SingleChangeSkin(task.Skins.back(), task.Task);
        // A skin with ConfirmSkinAfterAnimation is left unconfirmed here, as its confirmation
        // belongs after the animation that is started below.
        if (!task.Skins.back()->ConfirmSkinAfterAnimation) Her().ConfirmSkin(Her().characterID);
        Her().ResetLastSkins();
        Her().PlayMakeUpAnimation(Bind(this, [] { Note("done"); }));
    }
};

// Plays with the game's own tables, figures and animations.
TEST_F(MakeoverTest, WhatTheFirstTasksBringIsKept)
{
    StartAtHome();
    auto& manager = DressUpManager::Instance();
    // Plenty for the whole list, since a RemoveTask that fails ends the test.
    ProxyManager::userProxy()->AddCoin(10'000, false);
    ASSERT_FALSE(manager.CurrentTaskList.empty());
    while (!manager.CurrentTaskList.empty()) {
        // A copy, because RemoveTask changes the list that the item comes from.
        DressUpTaskItem task = manager.CurrentTaskList[0];
        ASSERT_TRUE(manager.RemoveTask(task));
        Play(task);
        Run(8);
        // The notes must be exactly one "done", so a missing report fails as well as a second one.
        EXPECT_EQ(TakeNotes(), "done") << task.Task->Name;
    }
    auto worn = Her().characterSkin->Keys();
    // Anything that was only shown and not stored would be lost in this rebuild.
    Her().ResetLastSkins();
    EXPECT_EQ(Her().characterSkin->Keys(), worn);
}

} // namespace
} // namespace NerioGame
