/*
 * Shows the layers under and over the pieces, mainly covers. An adobe's picture depends on the
 * adobes directly above and below it, so JudgeAdobe has to run again whenever its column changes,
 * or when the tile above its top one comes or goes.
 */
#include "game/match3/pieces/layers.h"

#include "engine/assets/assets.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(Element);
REGISTER_TYPE(Lawn);
REGISTER_TYPE(Cotton);
REGISTER_TYPE(Cover);
REGISTER_TYPE(Collectable);
REGISTER_TYPE(Blank);

void Cover::Init()
{
    Tile::Init();
    if (currentCoverType == CoverType::Adobe && mainSprite) mainSprite->Owner().SetLocalScale({1.05f, 1, 1});
}

void Cover::UpdateLayerOrder()
{
    if (mainSprite) mainSprite->SetOrder(24 - y);
}

AdobePosType GetAdobePos(const Board& board, int x, int y)
{
    if (!board.level) return AdobePosType::Mid;
    // Rows outside the board give indices outside the list: at width 9, the cell above (2, 0) is 2
    // - 9 = -7, which counts as no adobe.
    auto holdsAdobe = [&](int index) {
        return index >= 0 && index < static_cast<int>(board.adobes.size()) && board.adobes[index];
    };
    int width = board.Width();
    if (!holdsAdobe(x + width * (y - 1))) return AdobePosType::Up;
    return holdsAdobe(x + width * (y + 1)) ? AdobePosType::Mid : AdobePosType::Down;
}

void Cover::JudgeAdobe()
{
    // In the order of AdobePosType: Up, Mid, Down.
    static constexpr std::string_view pictures[] = {"CandyGame/Adobe3", "CandyGame/Adobe2", "CandyGame/Adobe1"};
    AdobePosType place = GetAdobePos(scene(), x, y);
    mainSprite->SetSprite(Assets::Load<Sprite>(pictures[static_cast<size_t>(place)]));
    // Only the top one is resized and shifted.
    if (place != AdobePosType::Up) return;
    bool isTopSeen = !scene().GetTile(x, y - 1); // nothing stands on it
    mainSprite->Owner().SetLocalScale({1.05f, isTopSeen ? 1.1f : 0.95f, 1});
    mainSprite->Owner().SetLocalPosition(newoffset + Vec3(0, isTopSeen ? 0.05f : 0, 0));
}

bool Blank::PosHasBeenOccupied() const
{
    return static_cast<bool>(scene().GetTile(x, y));
}

} // namespace MatchGame::Common
