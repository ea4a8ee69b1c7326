#pragma once

#include "game/match3/obstacles/container.h"

namespace MatchGame::Common {

// The first hit breaks its door, and it takes no more until the board has rested. From then on each hit on any of its
// cells breaks a plate, and each plate counts.
class Cupboard : public Container
{
    FIELDS(Cupboard, Container, plates, door)
public:
    void PostProcess() override;
    void TakeHit(const Hit& hit) override;

private:
    bool HasDoor() const { return currentLayer() == Layers; }
    int PlatesLeft() const { return HasDoor() ? Layers - 1 : currentLayer(); }
    void UpdateUI();
    void BreakDoor();
    void BreakPlate();

    std::vector<Ref<Object>> plates;
    Ref<Object> door;
};

class CupboardTile : public PartOf<Cupboard>
{
    FIELDS(CupboardTile, SpecialBlock)
};

} // namespace MatchGame::Common
