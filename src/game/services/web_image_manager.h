#pragma once

namespace NerioGame {

// Stands for pictures from the net: none are kept yet.
struct WebImageManager
{
    static void Init(int /*actionLimit*/) {}
    static void AdvanceLoads() {}
    static void SaveCachedImages() {}
};

} // namespace NerioGame
