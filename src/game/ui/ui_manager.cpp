/*
 * Packs what features want to show into the data of one screen and has `UIExtension` open it.
 * Toasts go to the toast form that exists, or open one. The loading sign is remembered by its
 * serial id, which lets it be closed before it can be found as a form. The reward functions differ
 * in the screen they choose and the data it takes, and pass the close action along in that data.
 */
#include "game/ui/ui_manager.h"

#include "engine/core/per_run.h"
#include "game/framework/game_entry.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/global_toast.h"
#include "game/ui/loading_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

static PerRun<int> loadingForm; // serial id of the last opening

void UIManager::Toast(std::string_view toast)
{
    auto forms = GameEntry::UI();
    if (forms && forms->IsExist(static_cast<int>(UIFormType::GlobalToast)))
        GlobalToast::ShowLater(toast);
    else
        UIExtension::OpenUIForm(UIFormType::GlobalToast, toast);
}

void UIManager::ShowLoading(bool dog, float duraing, Action<> timeOutBlock)
{
    auto record = std::make_shared<UiManagerRecord>();
    record->Duration = duraing;
    record->TimeOutAction = std::move(timeOutBlock);
    record->ShowDog = dog;
    // If nothing opens, the id of the earlier opening stays, so `CloseLoading` can still reach
    // that one.
    if (auto form = UIExtension::OpenUIForm(UIFormType::LoadingUI, record)) *loadingForm = *form;
}

// Also closes a sign that is still being loaded.
void UIManager::CloseLoading()
{
    // The id is reset to 0 as it is used, so a second call doesn't close by the old one. The call
    // after it looks the form up by its type and so covers a sign opened under another id.
    GameEntry::UI()->Close(std::exchange(*loadingForm, 0));
    UIExtension::CloseUIForm(UIFormType::LoadingUI);
}

bool UIManager::IsLoading()
{
    auto form = UIExtension::GetUIForm(UIFormType::LoadingUI);
    // A form that exists but is inactive doesn't count as loading.
    return form && form->Owner().IsActive();
}

void UIManager::PopRewards(std::string_view, std::vector<RewardItem> rewards, Action<> CloseCB, std::string_view,
                           CommonRewardsOptions, bool isEnQueue, bool)
{
    PurchaseSuccessData data;
    data.RewardItems = std::move(rewards);
    data.CloseAction = std::move(CloseCB);
    data.Type = PurchaseSuccessData::ShowType::Congratulation;
    auto procedure = ProcedureBase::Current();
    // Without a current procedure flying is allowed; a current one must have counters.
    data.CanFly = !procedure || procedure->HasCounters();
    UIExtension::OpenUIForm(UIFormType::PurchaseSuccessDialogExp, data, isEnQueue);
}

void UIManager::PopRewards(std::string_view title, const std::vector<OldItemData>& rewards, Action<> CloseCB,
                           std::string_view subTitle, CommonRewardsOptions options, bool isEnQueue, bool jumpTheQueue)
{
    CommonRewardsData data;
    data.TitleStr = title;
    data.SubTitleStr = subTitle;
    // Each reward keeps its place and its own entry: twice 5 of the same item stay two entries and
    // aren't summed to 10. An empty list still asks for the dialog.
    for (auto& reward : rewards) data.ItemDatas.push_back({.rewardID = reward.RealId(), .rewardNum = reward.num});
    data.Options = options;
    data.CloseAction = std::move(CloseCB);
    UIExtension::OpenUIForm(UIFormType::CommonRewardsDialog, data, isEnQueue, jumpTheQueue);
}

void UIManager::PopRewards(std::string_view title, const OldItemData& reward, Action<> CloseCB,
                           std::string_view subTitle, CommonRewardsOptions options)
{
    // The vector selects the overload for lists. The queue arguments keep their defaults there, so
    // a single reward waits its turn and never jumps ahead.
    PopRewards(title, std::vector{reward}, std::move(CloseCB), subTitle, options);
}

void UIManager::PopFantasyPassRewards(FantasyPassType type, std::string_view title, std::vector<OldItemData> rewards,
                                      std::string_view vipTitle, std::vector<OldItemData> vipRewards, Action<> CloseCB,
                                      std::string_view subTitle, CommonRewardsOptions options, bool isEnQueue,
                                      bool jumpTheQueue)
{
    SeasonRewardData data;
    data.Title = title;
    data.VipTitle = vipTitle;
    data.SubText = subTitle;
    // Both lists are this call's own parameters, so they can be moved instead of copied. They stay
    // apart in the data, as do their titles.
    data.ItemDatas = std::move(rewards);
    data.VipItemDatas = std::move(vipRewards);
    data.CloseAction = std::move(CloseCB);
    data.Options = options;
    data.passType = type;
    // The result is dropped, so the caller can't tell from this call whether the dialog opened,
    // waits or was refused.
    UIExtension::OpenUIForm(UIFormType::CorvelleSeasonRewardDialog, data, isEnQueue, jumpTheQueue);
}

} // namespace NerioGame
