/*
 * Runs a coloured box through its stages. ExtraDestroyLimit decides which hits count, and TakeHit
 * then either swaps the box for its next stage, handing on the colour, or bursts it at the last
 * one. The picture depends on both colour and stage, so it is chosen anew whenever either is set.
 */
#include "game/match3/obstacles/color_box.h"

#include "engine/assets/assets.h"
#include "engine/core/enum_names.h"
#include "engine/core/format.h"
#include "game/match3/obstacles/stages.h"
#include "game/match3/pieces/candy.h"

namespace MatchGame::Common {

REGISTER_TYPE(ColorBoxBlock);

void ColorBoxBlock::Init()
{
    PacedBlock::Init();
    ChangeSprite();
}

void ColorBoxBlock::SetBoxColor(CandyColor color)
{
    candyColor = color;
    ChangeSprite();
}

void ColorBoxBlock::ChangeSprite()
{
    std::string_view stage = type == SpecialBlockType::ColorBox3 ? "3" : type == SpecialBlockType::ColorBox2 ? "2" : "";
    mainSprite->SetSprite(Assets::Load<Sprite>(Format("CandyGame/{0}BoxNew{1}", NameOf(candyColor), stage)));
}

bool ColorBoxBlock::ExtraDestroyLimit(const Hit& hit)
{
    if (!PacedBlock::ExtraDestroyLimit(hit)) return false;
    auto candy = hit.isNeighbour ? As<Candy>(hit.from) : nullptr;
    // A hit without a neighbouring candy passes at once. A candy beside the box must share its
    // colour and be of a kind that can form row or column matches.
    return !candy || (candy->color == candyColor && candy->CanHorizontalOrVerticalMatch());
}

void ColorBoxBlock::TakeHit(const Hit&)
{
    if (type == SpecialBlockType::ColorBox)
        Burst();
    else
        Dent();
}

void ColorBoxBlock::Dent()
{
    Board& board = scene();
    auto next = PlaceNextStage(*this);
    // The next stage is a separate object, which would otherwise keep the colour it came with.
    As<ColorBoxBlock>(next)->SetBoxColor(candyColor);
    board.ShowFx(board.fxPool->GetColorBoxPool(candyColor), next->Owner().Position());
    board.PlaySound("ColorBoxLayerDown");
    board.ReturnObject(this);
}

void ColorBoxBlock::Burst()
{
    Board& board = scene();
    UpdateGameState(board.gameState);
    board.UpdateGoals();
    board.ShowFx(board.fxPool->GetColorBoxFinalExplosionPool(candyColor), Owner().Position());
    board.PlaySound("ColorBoxBroken");
    board.TakeOff(this);
}

} // namespace MatchGame::Common
