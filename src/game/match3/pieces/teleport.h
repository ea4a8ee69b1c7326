#pragma once

#include "engine/core/ordered_map.h"
#include "engine/render/sprite_renderer.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/levels/records/candy_level_tile.h"

namespace MatchGame::Common {

enum class TeleportColor : int32_t
{
    Blue,
    Green,
    Orange,
    Purple,
    Red,
    Yellow,
    LightBlue,
    DeepBlue,
    DeepPurple,
    Pink
};
ENUM_NAMES(TeleportColor, Blue, Green, Orange, Purple, Red, Yellow, LightBlue, DeepBlue, DeepPurple, Pink)

// Marks one end of a passage.
class Teleport : public Component
{
    FIELDS(Teleport, Component, Image, sign)
public:
    void SetImage(Ptr<Sprite> sprite);

protected:
    void Started() override;

private:
    Ref<SpriteRenderer> Image; // stays unseen
    Ref<SpriteRenderer> sign;
};

// Gives both ends of a passage one colour, in the order in which passages are met. An exit with several entrances
// shares its colour with all of them.
class TeleportColorProvider : public LazySingleton<TeleportColorProvider>
{
    friend LazySingleton<TeleportColorProvider>;

public:
    void Reset(); // for a new board
    TeleportColor NextColor();
    // `useTeleport1Index`: the exit of a cell that is both ends
    Ptr<Sprite> GetTeleportSprite(const CandyLevelTile& tile, int cellIndex, bool useTeleport1Index);
    static Ptr<Sprite> SelectSprite(TeleportType type, TeleportColor color, bool useTeleport1Index);

private:
    TeleportColorProvider() = default;

    OrderedMap<int, TeleportColor> colors; // by the exit's cell
    int cursor = 0;
};

} // namespace MatchGame::Common
