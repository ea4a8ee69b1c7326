#pragma once

#include <cstdint>
#include <vector>

#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A picture that fills the screen, drawn by lot from those of the player's chapter. Without any it stays as it is.
class BackgroundChange : public Component
{
    FIELDS(BackgroundChange, Component, background, BackgroundRangesNew)
public:
    struct BackgoundRange
    {
        FIELDS(BackgoundRange, void, bgList, minChapter, maxChapter)

        std::vector<Ptr<Sprite>> bgList;
        int32_t minChapter = 0, maxChapter = 0; // both belong to it
    };

protected:
    void Started() override;

private:
    std::vector<Ptr<Sprite>> GetSpritesForChapter(int32_t chapter) const;

    Ref<Image> background;
    std::vector<BackgoundRange> BackgroundRangesNew;
};

} // namespace NerioGame
