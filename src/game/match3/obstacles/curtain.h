#pragma once

#include "engine/ui/text.h"
#include "game/match3/board/tile.h"
#include "game/match3/level/multi_tile_object.h"

namespace MatchGame::Common {

// Hangs over a rectangle of cells until it has collected enough candies of its colour. It counts; how it goes is still
// to come.
class Curtain : public Component
{
    FIELDS(Curtain, Component, txtRemain, bgSpriteRenderer, bgSmall, curtainTop, curtainDown, targetCandy, line, target)
public:
    void SetData(const CurtainData& newData);
    void ReduceCount() { SetRemain(remainCount - (remainCount > 0)); } // a candy has arrived
    CandyColor GetCollectColor() const { return data.curtainColor; }
    int GetCurtainLevel() const { return data.curtainLevel; }

    Ref<SpriteRenderer> target; // where candies fly to
    int remainCount = 0;
    int fakeRemainCount = 0; // without those under way

private:
    static Scenes::Board& scene() { return Tile::scene(); }
    void SetRemain(int count);
    void SetBg();

    Ref<Text> txtRemain;
    Ref<SpriteRenderer> bgSpriteRenderer;                 // the cloth
    Ref<SpriteRenderer> bgSmall, curtainTop, curtainDown; // its rolled top, the rail, the hem
    Ref<SpriteRenderer> targetCandy, line;                // on the card, and the cord that it hangs on
    CurtainData data;
};

} // namespace MatchGame::Common
