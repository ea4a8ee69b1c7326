/*
 * Fills a preview of the current task as if it were already done: item picture, full slider,
 * description and first reward. UpdateUI reads the task from the activity manager and leaves the
 * cell unchanged if there is none.
 */
#include "game/events/gather_item/spare/gather_item_preview_cell.h"

#include "engine/assets/assets.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "game/events/gather_item/collect_task_tables.h"
#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(GatherItemPreviewCell);

using MatchGame::Common::CandyColor;

struct Wanted
{
    // These are views, so they must point to text that outlives the struct, as the literals in
    // WantedNow do.
    std::string_view picture, name;
};

static Wanted WantedNow()
{
    auto& event = GatherItemActivityMgrDelegate::Instance();
    if (event.CurrentItemType() == GatherItemType::Booster) return {"CandyGame/CommonBoosterNew", "30103"};
    switch (event.CurrentColor()) {
    case CandyColor::Blue: return {"CandyGame/BlueNew", "30305"};
    case CandyColor::Yellow: return {"CandyGame/YellowNew", "30304"};
    // Red, and any colour not named above, ends here.
    default: return {"CandyGame/RedNew", "30303"};
    }
}

void GatherItemPreviewCell::UpdateUI()
{
    auto task = GatherItemActivityMgrDelegate::Instance().CurrentTask();
    if (!task) return;
    auto texts = GameEntry::Localization();
    Wanted wanted = WantedNow();
    m_item->SetSprite(Assets::Load<Sprite>(wanted.picture));
    m_slider->SetValue(1);
    // The same number fills both places: a task of 20 reads "20/20".
    m_processText->SetText(Format("{0}/{0}", task->RequireItemNum));
    // `wanted.name` is a text key, so it is looked up before it replaces the placeholder.
    m_desc->SetText(Replace(texts->Get("30252"), "{item}", texts->Get(wanted.name)));
    auto rewards = CollectTaskTables::GetTaskRewards(*task);
    if (!rewards.empty()) m_gift->SetSprite(Assets::Load<Sprite>(rewards.front().RewardImg()));
}

} // namespace NerioGame
