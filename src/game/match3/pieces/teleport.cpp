/*
 * Gives the two ends of a teleport the same colour and picks their pictures. The provider
 * remembers a colour for each exit cell, so whichever end asks first chooses it and the other
 * finds it. Reset forgets them all and starts again from the first colour.
 */
#include "game/match3/pieces/teleport.h"

#include "engine/assets/assets.h"
#include "engine/core/enum_names.h"
#include "engine/core/format.h"

namespace MatchGame::Common {

REGISTER_TYPE(Teleport);

void Teleport::Started()
{
    Image->SetTint({0, 0, 0, 0});
    if (auto first = Owner().Child(0)) first->SetActive(false);
}

void Teleport::SetImage(Ptr<Sprite> sprite)
{
    Image->SetSprite(sprite);
    sign->SetSprite(sprite);
}

void TeleportColorProvider::Reset()
{
    colors.Clear();
    cursor = 0;
}

TeleportColor TeleportColorProvider::NextColor()
{
    auto& all = NamesOf<TeleportColor>().All();
    // Starts over after the last colour, so with many teleports colours repeat.
    return static_cast<TeleportColor>(all[cursor++ % all.size()].value);
}

static bool ShowsExit(TeleportType type, bool useTeleport1Index)
{
    // Such a cell has two pictures, and the flag selects the one for its exit.
    if (type == TeleportType::TeleportFromAndTo) return useTeleport1Index;
    return type == TeleportType::PassTo || type == TeleportType::TeleportTo;
}

Ptr<Sprite> TeleportColorProvider::GetTeleportSprite(const CandyLevelTile& tile, int cellIndex, bool useTeleport1Index)
{
    // Both ends use the exit's cell as key: an entry whose Destination() is 20 and the exit in
    // cell 20 both look up `colors[20]`.
    int exit = ShowsExit(tile.teleportType, useTeleport1Index) ? cellIndex : tile.Destination();
    if (!colors.Find(exit)) colors[exit] = NextColor();
    return SelectSprite(tile.teleportType, colors[exit], useTeleport1Index);
}

Ptr<Sprite> TeleportColorProvider::SelectSprite(TeleportType type, TeleportColor color, bool useTeleport1Index)
{
    if (type == TeleportType::None) return nullptr;
    return Assets::Load<Sprite>(Format("CandyGame/TeleportColor/{0}{1}",
                                       ShowsExit(type, useTeleport1Index) ? "PassTo" : "PassFrom", NameOf(color)));
}

} // namespace MatchGame::Common
