#pragma once

namespace NerioGame {

// A scene's type is also its id in the configuration.
enum class SceneType
{
    None = 0,
    CircleScene = 1,
    CandyGameScene = 2,
    DressUpScene = 3,
    MakeUpScene = 4,
    StoryScene = 5,
    ChapterFinishScene = 6
};

} // namespace NerioGame
