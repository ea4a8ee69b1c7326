#include "game/match3/obstacles/ice_pillar.h"

#include <algorithm>

namespace MatchGame::Common {

REGISTER_TYPE(IcePillarBigBlock);
REGISTER_TYPE(IcePillarSmallBlock);

// As long as it stands, fly candies reckon with all the hits that it needed at first.
void IcePillarBigBlock::PostProcess()
{
    Layers = static_cast<int>(Tiles.size()) - 1;
    Strip::PostProcess();
    Turn();
    LayoutRuler(static_cast<float>(Tiles.size()));
}

// The picture is lit from the left. Where a turn would bring its lit side into the dark, the pillar is mirrored, too.
void IcePillarBigBlock::Turn()
{
    struct Pose
    {
        float angle, mirror, size;
    };
    constexpr float HorRulerSize = 1.25f, VerRulerSize = 1.2f;
    static constexpr Pose poses[] = {
        {0, 1, VerRulerSize}, {180, -1, VerRulerSize}, {90, -1, HorRulerSize}, {-90, 1, HorRulerSize}};
    const Pose& pose = poses[static_cast<size_t>(Direction())];
    rulerOrientation->SetLocalAngles({0, 0, pose.angle});
    rulerOrientation->SetLocalScale({pose.mirror, 1, 1});
    RulerSize = pose.size;
}

// The body's ends are hidden by the foot and the head.
void IcePillarBigBlock::LayoutRuler(float cells)
{
    constexpr float RulerHeadOffset = 0.06f, intoFoot = 0.3f;
    float length = RulerSize * (cells - 1);
    shownCells = cells;
    rulerContent->SetSize({RulerSize, length + intoFoot});
    rulerContent->Owner().SetLocalPosition({0, (length - intoFoot) / 2, 0});
    rulerHead->SetLocalPosition({0, RulerHeadOffset + length, 0});
}

void IcePillarBigBlock::BreakOneLayer()
{
    DestroyNextTile();
    Shrink(std::max(static_cast<int>(Tiles.size()), 1));
    if (Tiles.size() == 1) DestroyNextTile();
    if (Tiles.empty()) RefreshGoal(SpecialBlockType::IcePillar);
    scene().PlaySound("IcePillarMinus1");
}

void IcePillarBigBlock::Shrink(int cells)
{
    constexpr float seconds = 0.3f;
    breakSequence.Kill();
    breakSequence = TweenFloat(scene().Play(), Bind(this, [this] { return shownCells; }),
                               Bind(this, &IcePillarBigBlock::LayoutRuler), static_cast<float>(cells), seconds);
    if (cells == 1) breakSequence.OnComplete(Bind(this, &IcePillarBigBlock::Break));
}

void IcePillarBigBlock::Break()
{
    Board& board = scene();
    board.ShowFx(board.fxPool->icePillarBreakPool, Owner().Position());
    board.PlaySound("IcePillarBreak");
    ReturnObj();
}

} // namespace MatchGame::Common
