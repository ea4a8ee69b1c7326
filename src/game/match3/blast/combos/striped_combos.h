#pragma once

#include "game/match3/blast/combos/combo.h"

namespace MatchGame::Common {

// Two striped candies clear a row and a column.
class StripedCandyCombo : public Combo
{
public:
    using Combo::Combo;
    void Resolve() override;
};

class WrappedCandyCombo : public Combo
{
public:
    using Combo::Combo;
    void Resolve() override;
};

// Three rows and three columns
class WrappedWithStripedCandyCombo : public Combo
{
public:
    using Combo::Combo;
    void Resolve() override;

private:
    void ShowMelting();
    void Explode(Cell centre, bool floorEffect);
};

} // namespace MatchGame::Common
