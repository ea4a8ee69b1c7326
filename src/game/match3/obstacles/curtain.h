#pragma once

#include "engine/ui/text.h"
#include "game/levels/records/multi_tile_object.h"
#include "game/match3/board/busy.h"
#include "game/match3/board/tile.h"

namespace MatchGame::Common {

// Hangs over a rectangle of cells until it has collected enough candies of its colour. With the last one the cells are
// free at once; then it rolls up, and what was behind it falls.
class Curtain : public Component
{
    FIELDS(Curtain, Component, txtRemain, bgSpriteRenderer, bgSmall, curtainTop, curtainDown, targetCandy, line, target,
           cardAnim)
public:
    void SetData(const CurtainData& newData);
    CandyColor GetCollectColor() const { return data.curtainColor; }
    int GetCurtainLevel() const { return data.curtainLevel; } // of several the highest is served first
    bool Wants(CandyColor color) const { return fakeRemainCount > 0 && color == data.curtainColor; }
    void Expect();      // a candy sets off
    void ReduceCount(); // it has arrived

    Ref<SpriteRenderer> target; // where candies fly to: its card
    int remainCount = 0;
    int fakeRemainCount = 0; // without those under way

protected:
    void Deactivated() override { shaking.Kill(); }

private:
    static Board& scene() { return Tile::scene(); }
    void SetRemain(int count);
    void SetBg();
    void ShowCard(bool shown);
    void Shake();
    void FreeCells();
    Routine DestroyCurtain();
    void RollTo(float height);
    void Burst();

    Ref<Text> txtRemain;
    Ref<SpriteRenderer> bgSpriteRenderer;                 // the cloth
    Ref<SpriteRenderer> bgSmall, curtainTop, curtainDown; // its rolled top, the rail, the hem
    Ref<SpriteRenderer> targetCandy, line;                // on the card, and the cord that it hangs on
    Ref<Animator> cardAnim;
    CurtainData data;
    Tween shaking;
    Busy opening; // all it needs is under way
};

} // namespace MatchGame::Common
