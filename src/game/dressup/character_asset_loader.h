#pragma once

#include "engine/assets/assets.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Finds the file that says what is to be done in a chapter, and puts characters on the stage.
struct CharacterAssetLoader
{
    // At once; nothing when there is none.
    static Ptr<BytesAsset> LoadTaskData(int chapterID = 0); // 0 = the player's current one
    static Ptr<BytesAsset> LoadPreviousTaskData();
    static void LoadTaskListConfig(); // once a run
    static int TaskListLastFileIndex();

    // The chapter's character becomes the player's current one; one with an id doesn't.
    static Ref<MixAndMatchSkinBaseManager> SpawnCharacter();
    static Ref<MixAndMatchSkinBaseManager> SpawnCharacter(int id);
    static Ref<MixAndMatchSkinBaseManager> CurrentCharacter(); // the last one put on the stage
    // The chapter's character and room are made ready while the screen is covered, so that home needn't wait for them.
    static void ReadHomeAhead();
};

} // namespace NerioGame
