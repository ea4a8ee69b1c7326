#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/assets/picture_user.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A picture that fills the screen, drawn by lot from those of the player's chapter, or of the one that is seen again.
// Without any it stays as it is.
class BackgroundChange : public Component, public PictureUser
{
    FIELDS(BackgroundChange, Component, background, BackgroundRangesNew)
public:
    struct BackgoundRange
    {
        FIELDS(BackgoundRange, void, bgList, minChapter, maxChapter)

        std::vector<std::string> bgList; // names: as sprites, the pictures of all chapters would come into memory
        int32_t minChapter = 0, maxChapter = 0; // the first and the last chapter that show these pictures
    };

    void WantPictures() const override;

protected:
    void Started() override;

private:
    std::vector<std::string> GetSpritesForChapter(int32_t chapter) const;

    Ref<Image> background;
    std::vector<BackgoundRange> BackgroundRangesNew;
};

} // namespace NerioGame
