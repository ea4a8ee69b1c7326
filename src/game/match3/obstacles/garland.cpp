/*
 * Builds a garland from single wreaths and ties, and takes it apart from the tail. Each hit lowers
 * the layer, removes one wreath and frees one cell, so pictures and Tiles must stay equal in
 * number and run in matching order. The goal is refreshed only when no cell is left.
 */
#include "game/match3/obstacles/garland.h"

#include <algorithm>

namespace MatchGame::Common {

REGISTER_TYPE(GarlandBigBlock);
REGISTER_TYPE(GarlandSmallBlock);

void GarlandBigBlock::PostProcess()
{
    Layers = static_cast<int>(Tiles.size());
    Strip::PostProcess();
    InitUI();
}

void GarlandBigBlock::InitUI()
{
    garlandOrientation->DestroyChildren();
    garlandList.clear();
    tieList.clear();

    std::vector<Vec3> places;
    for (auto& part : Tiles) places.push_back(part->Owner().Position());
    // Puts the head at the front and the wreath whose cell goes first at the back, where
    // RemoveLastPiece takes it.
    if (IsTakenFromFirst()) std::ranges::reverse(places);
    // One tie fewer than wreaths, each halfway between two neighbours.
    for (size_t i = 1; i < places.size(); ++i) tieList.push_back(Hang(*tiePrefab, (places[i - 1] + places[i]) / 2.0f));
    for (Vec3 place : places)
        garlandList.push_back(Hang(garlandList.empty() ? *garlandHeadPrefab : *garlandPrefab, place));
}

Ref<Object> GarlandBigBlock::Hang(const Object& prefab, Vec3 place) const
{
    Object& piece = prefab.Clone(garlandOrientation);
    piece.SetPosition(place);
    piece.SetActive(true);
    return piece;
}

void GarlandBigBlock::BreakOneLayer()
{
    SetCurrentLayer(currentLayer() - 1);
    RemoveLastPiece();
    DestroyNextTile();
    scene().PlaySound("Garland");
    if (!Tiles.empty()) return Ripple();
    RefreshGoal(SpecialBlockType::Garland);
    ReturnObj();
}

void GarlandBigBlock::RemoveLastPiece()
{
    const MatchEffectPool& fx = *scene().fxPool;
    bool isHead = garlandList.size() == 1;
    scene().ShowFx(isHead ? fx.garlandHeadFxPool : fx.garlandFxPool, garlandList.back()->Position());
    garlandList.back()->Destroy();
    garlandList.pop_back();
    // The head is the last wreath, and its only tie went with the one before.
    if (isHead) return;
    tieList.back()->Destroy();
    tieList.pop_back();
}

// The parts move one after the other, from the gap to the head.
void GarlandBigBlock::Ripple()
{
    float after = 0;
    for (size_t i = garlandList.size(); i-- > 0;) {
        auto piece = garlandList[i]->GetBelow<Animator>();
        // With three wreaths left and 0.2 s a step, they start at 0.2, 0.4 and 0.6 s, the head
        // last.
        after += garlandShakeDuration;
        StartTimer(piece.Get(), after, Bind(piece.Get(), [piece] { piece->Play("Shake"); }));
    }
}

} // namespace MatchGame::Common
