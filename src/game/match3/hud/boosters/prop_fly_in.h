#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/player/booster_type.h"

namespace MatchGame::UI {

// A place from which something flies: its picture in front of light, and the trail on its way
class PropSlot : public Component
{
    FIELDS(PropSlot, Component, boosterImage, matchGiftray, trailing)
public:
    void Show(bool show); // standing, without a trail
    void Leave();
    void HideParts();

    Ref<Image> boosterImage;
    Ref<Object> matchGiftray, trailing;

protected:
    void Created() override { initPos = Rect()->Position(); }

private:
    Vec2 initPos{0};
};

// Boosters and moves that the player gets within a level: they are shown large, then fly to where they belong. `done`
// comes at the end, unless the level has been begun anew.
class PropFlyIn : public Component
{
    FIELDS(PropFlyIn, Component, maskImg, boosterSlots, stepSlot, stepText, boosterSprite)
public:
    using Boosters = std::vector<BoosterType>;

    // Moves go to their counter, boosters to the board.
    void ShowMoves(const Boosters& boosters, int addedMoves, Object& counter, bool darkens, Action<> done);
    // Each to its target; they begin in that size, or in their own when it is -1.
    void ShowBoosters(const Boosters& boosters, const std::vector<Ref<Object>>& targets, float beginScale,
                      Action<> done);
    void Darken(float alpha);

private:
    void Begin(float darkness);
    void End();
    Ptr<Sprite> SpriteOf(BoosterType type) const;

    Ref<Image> maskImg;
    std::vector<Ref<PropSlot>> boosterSlots;
    Ref<PropSlot> stepSlot;
    Ref<Text> stepText;
    std::vector<Ptr<Sprite>> boosterSprite; // as `spriteIndex` says
};

} // namespace MatchGame::UI
