/*
 * Counts finds for the tile collection and shows an icon for each. Single bursts come in by the
 * event, other finds through the static calls; both end in `Count`, which drops pieces already
 * counted. `BeginLevel` has to run first, since it decides whether the level counts at all.
 */
#include "game/match3/hud/events/match_floating_icon_manager.h"

#include <algorithm>

#include "engine/ui/screen_points.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/pieces/candy.h"

namespace NerioGame {

REGISTER_TYPE(MatchFloatingIconManager);

using MatchGame::Common::Candy;
using MatchGame::Common::CandyColor;
using MatchGame::Scenes::MatchGameScene;

// May be asked without a manager in the scene; the answer is then false.
bool MatchFloatingIconManager::IsActive()
{
    return Instance() && Instance()->isActive;
}

int MatchFloatingIconManager::Collected()
{
    return Instance() ? Instance()->CollectCount : 0;
}

void MatchFloatingIconManager::Created()
{
    InScene::Created();
    if (auto level = MatchGameScene::Instance())
        level->OnGameDataInit.Add(Bind(this, &MatchFloatingIconManager::BeginLevel));
}

void MatchFloatingIconManager::BeginLevel()
{
    constexpr int poolSize = 10;
    // Ended before the question whether to collect, so that a level begun anew neither listens
    // twice nor keeps listening when it collects nothing.
    listening.End();
    counted.clear();
    CollectCount = 0;
    isActive = TileCollectManager::Instance().IsCollectEnable();
    if (!isActive) return;
    // A restart finds the icons of the last time and adds no more.
    if (iconPool.IdleCount() == 0) iconPool.Fill(Owner(), FloatingIconTemplate->Owner(), poolSize);
    listening.To(Constant::Event::ExplosionSingleTile, Bind(this, &MatchFloatingIconManager::OnTileExploded));
}

// --- What counts

void MatchFloatingIconManager::ShowFloatingIcon(const Ref<Tile>& tile, TileCollectType type, const Group& group)
{
    if (IsActive() && TileCollectManager::Instance().Collects(type)) Instance()->Count(tile, group);
}

void MatchFloatingIconManager::CheckShowCandy(const Ref<Candy>& candy)
{
    if (candy->color == CandyColor::Green) ShowFloatingIcon(candy, TileCollectType::GreenTile);
    if (candy->color == CandyColor::Red) ShowFloatingIcon(candy, TileCollectType::RedTile);
}

void MatchFloatingIconManager::OnTileExploded(IVec2 cell)
{
    if (auto candy = MatchGame::Common::As<Candy>(MatchGameScene::Instance()->GetTile(cell.x, cell.y)))
        CheckShowCandy(candy);
}

void MatchFloatingIconManager::Count(const Ref<Tile>& tile, const Group& group)
{
    auto level = MatchGameScene::Instance();
    // The level is asked first, so that pieces outside of play aren't remembered as counted.
    if (!level->IsUnderWay() || !IsNew(tile)) return;
    // Called only to remember the members. A group of four raises the count by one, shows "+4",
    // and stays silent when its pieces burst.
    for (auto& member : group) IsNew(member);
    ++CollectCount;
    auto canvas = Owner().GetAbove<Canvas>();
    Vec2 screen = level->mainCamera->ToScreen(tile->Owner().Position());
    ShowFloatingIconAnima(ScreenToRectangle(screen, *Rect(), canvas->GetCamera()),
                          std::max(static_cast<int>(group.size()), 1));
}

// True the first time that it is asked about a piece. The piece is remembered until it has left the board.
bool MatchFloatingIconManager::IsNew(const Ref<Tile>& tile)
{
    // Drops the pieces that have left the board, which also keeps the search short.
    std::erase_if(counted, [](auto& known) { return !known; });
    if (std::ranges::find(counted, tile.Get(), &Lease<Tile>::Get) != counted.end()) return false;
    counted.emplace_back(tile);
    return true;
}

// --- The icons

void MatchFloatingIconManager::ShowFloatingIconAnima(Vec2 at, int count)
{
    constexpr float room = 72; // for the number
    // With the right edge at 180, an icon meant for 150 moves to 108.
    at.x = std::min(at.x, Rect()->Local().Right() - room);
    auto icon = iconPool.Take();
    icon->DoFloatingAnimation(TileCollectManager::Instance().GetCollectIcon(), at, count,
                              Bind(this, [this, icon] { iconPool.Return(*icon); }));
}

} // namespace NerioGame
