#pragma once

#include "game/match3/board/board.h"
#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// An obstacle over several cells that takes hits as a whole
class Container : public MultiTile
{
    FIELDS(Container, MultiTile)
public:
    virtual void TakeHit(const Hit& hit) = 0; // in any of its cells, or beside it
    void UpdateLayerOrder() override;         // of all its pictures

protected:
    void Created() override;
    void Show(std::string_view picture);
    void Shake();     // shows the hit
    void ReturnObj(); // its parts leave the board, then it goes back to its pool

private:
    Ref<Animator> animator; // on its picture
};

// What stands in one of its cells and hands it the hits. Nothing counts, bursts or leaves here.
template<class Whole> class PartOf : public SpecialBlock, public MultiTilePart
{
public:
    void SetOwner(Ref<MultiTile> owner) override { whole = dynamic_cast<Whole*>(owner.Get()); }
    Ref<MultiTile> GetOwner() const override { return whole; }
    void Init() override
    {
        SpecialBlock::Init();
        whole = nullptr;
    }
    using Tile::ShowExplosionFx;
    void ShowExplosionFx(MatchEffectPool&, Vec3) override {}
    void UpdateGameState(MatchGameState&) override {}
    bool ExtraDestroyLimit(const Hit& hit) override
    {
        return hit.id.empty() || !whole || !whole->CheckExplosionIdExist(hit.id);
    }
    void DestroyBlockInternal(const Hit& hit) override
    {
        if (!whole) return;
        if (!hit.id.empty()) whole->explosionIdList.push_back(hit.id);
        whole->TakeHit(hit);
    }

protected:
    Ref<Whole> whole;
};

} // namespace MatchGame::Common
