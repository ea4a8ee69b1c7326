#pragma once

#include <memory>

#include "game/levels/records/multi_tile_object.h"
#include "game/match3/board/tile.h"

namespace MatchGame::Common {

// An obstacle over several cells. Its parts lie in the cells and hand it their hits.
class MultiTile : public Component
{
    FIELDS(MultiTile, Component, newoffset, Layers)
public:
    // In this order when it is built: Init, AddTiles, CalculateTransform, PostProcess, UpdateLayerOrder
    virtual void UpdateLayerOrder();
    virtual void Init();
    virtual void CalculateTransform() { Owner().SetPosition(MiddleOfTiles()); }
    virtual void PostProcess();
    virtual void OnGravityEnd() { IsBreaking = false; }
    virtual void OnTerminusGravityEnd(OperationType) {}
    virtual bool HasCenterPoint() const { return true; }
    virtual Vec3 CenterPointPos() const { return Owner().Position(); }

    void AddTile(Ref<Tile> part);
    void AddTiles(const std::vector<Ref<Tile>>& parts);
    bool CheckExplosionIdExist(std::string_view id) const; // whether that blast has struck any of its cells before
    int currentLayer() const { return layersLeft; }
    void SetCurrentLayer(int layer); // of its parts, too
    int GetLayer() const { return layersLeft; }
    static Board& scene() { return Tile::scene(); }

    std::vector<Ref<Tile>> Tiles;
    std::shared_ptr<MultiTileObject> BigObjData;
    bool IsBreaking = false; // was hit; further hits don't count until the board rests
    std::vector<std::string> explosionIdList;
    int Layers = 1;
    Ref<SpriteRenderer> sprite; // "sprite" in its template: over all parts
    Vec3 newoffset{0};

protected:
    void Created() override;
    Vec3 MiddleOfTiles() const;

private:
    int layersLeft = 1;
};

// A piece that is part of such an obstacle
class MultiTilePart
{
public:
    virtual ~MultiTilePart() = default;
    virtual void SetOwner(Ref<MultiTile> owner) = 0;
    virtual Ref<MultiTile> GetOwner() const = 0;
};

} // namespace MatchGame::Common
