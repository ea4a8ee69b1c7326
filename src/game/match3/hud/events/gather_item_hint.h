#pragma once

#include "engine/render/sprite_renderer.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/levels/records/candy_types.h"

namespace NerioGame {

enum class GatherHintBombType
{
    Horizontal,
    Vertical,
    Round
};

// "+3": it rises from the board where the event has counted something, and goes back to its pool.
class GatherItemHint : public Component
{
    FIELDS(GatherItemHint, Component, red, yellow, blue, bombs, itemRenderer, numText)
public:
    void StartAnim(MatchGame::Common::CandyColor color, int num, Vec3 position);
    void StartAnim(GatherHintBombType bomb, Vec3 position);

private:
    void Rise(int num, Vec3 from);

    Ptr<Sprite> red, yellow, blue;
    std::vector<Ptr<Sprite>> bombs; // by `GatherHintBombType`
    Ref<SpriteRenderer> itemRenderer;
    Ref<Text> numText;
};

} // namespace NerioGame
