#pragma once

#include <cstdint>
#include <string>

#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRWardrobe;

// One piece of the wardrobe and who stands before it. What doesn't go with it is taken off, and she is never left
// without a top or trousers.
class TryOn
{
public:
    TryOn(MixAndMatchSkinBaseManager& her, const DRWardrobe& part);

    bool IsWorn() const;
    void PutOn();
    void TakeOff();
    void Keep(); // stores what the character wears now
    void Celebrate() const;

private:
    void Wear(int32_t part, const std::string& skin);
    void Record(int32_t part, int32_t id) const;
    void Confirm();
    void TakeOff(int32_t part);
    void WearUsual(int32_t part);
    void TakeOffOthers();

    MixAndMatchSkinBaseManager& her;
    const DRWardrobe& part;
    Ptr<DRSkins> skin;
    int32_t section; // of her slots
};

} // namespace NerioGame
