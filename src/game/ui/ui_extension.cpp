#include "game/ui/ui_extension.h"

#include <algorithm>
#include <limits>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/input.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"
#include "engine/render/graphics.h"
#include "engine/render/screen.h"
#include "game/data/asset_table.h"
#include "game/data/rows/dr_ui_form.h"
#include "game/framework/game_entry.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/way.h"
#include "game/ui/dialog_params.h"
#include "game/ui/ui_testing.h"

namespace NerioGame {

namespace {

constexpr int formPriority = 50;
constexpr std::string_view dialogs = "Dialog"; // their group

const Answer goOn(Way::hasEnded, &UIExtension::DequeueSoon);

// Also true while a dialog loads.
bool IsUnderWay()
{
    auto forms = GameEntry::UI();
    return Way::IsUnderWay() || (forms && forms->IsLoadingIn(dialogs));
}

// The last time something came or went in front, and the tap that has led to it
struct Change
{
    double time = -1;
    std::optional<Vec2> tap;
};
PerRun<Change> lastChange;

// A press right after a change was meant for what had been there before: a finger can't stop that fast. If the player's
// own tap has led to the change, only a second tap at the same place is ignored.
bool IsLatePress()
{
    constexpr double timeToStop = 0.35; // s; whoever taps because of the change needs longer
    constexpr float fingertip = 50;     // units of a screen 812 high
    auto [time, tap] = *lastChange;
    if (Clock::RealNow() - time >= timeToStop) return false;
    return !tap || glm::distance(*tap, Input::Pointer()) < fingertip * static_cast<float>(Screen::Height()) / 812;
}

// What appears is seen at the end of this frame, which may take long, or once the pictures that it lacks are there. So
// the time counts from the frame after that.
void CountFromSight(int64_t changed, double latest)
{
    MainThread::Post([changed, latest] {
        double now = Clock::RealNow();
        bool isDrawn = Clock::Frame() > changed; // taps come first in their frame, and this may still run in it
        if ((!isDrawn || Graphics::LacksPictures()) && now < latest) return CountFromSight(changed, latest);
        lastChange->time = now;
    });
}

[[maybe_unused]] const auto gate = Input::takesPresses = [] { return !IsUnderWay() && !IsLatePress(); };

Ptr<DRUIForm> RowOf(int formId)
{
    auto tables = GameEntry::DataTable();
    return tables ? tables->Get<DRUIForm>().Find(formId) : nullptr;
}

std::string PathOf(int assetId)
{
    auto asset = AssetTable::AssetInfoByAssetID(assetId);
    return asset ? asset->ProjectPath() : "";
}

std::shared_ptr<app::FormRecord> FindForm(int formId, std::string_view uiGroupName)
{
    std::string path = RowOf(formId) ? PathOf(formId) : "";
    if (path.empty() || !GameEntry::UI()) return nullptr;
    if (uiGroupName.empty()) return GameEntry::UI()->Get(path);
    auto group = GameEntry::UI()->Group(uiGroupName);
    return group ? group->Get(path) : nullptr;
}

// These never open while the interface is being tested.
bool IsLeftOutInTests(UIFormType formId)
{
    return UITesting::IsOn() && (formId == UIFormType::TaskFeedBack || formId == UIFormType::ScoreGuideUI ||
                                 formId == UIFormType::StoryCharacterDirSystemUI);
}

// Otherwise the queue would wait for the closing of a screen that never opened.
void OnOpenFailed(const app::EventArgs&)
{
    UIExtension::DequeueSoon();
}

void EnQueue(const DRUIForm& row, Any userData, bool jumpTheQueue)
{
    auto events = GameEntry::Event();
    const int failed = app::FormOpenFailed::EventId();
    if (!events->IsSubscribed(failed, &OnOpenFailed)) events->Subscribe(failed, &OnOpenFailed);
    auto& queue = GameEntry::UI()->CacheUIInfo;
    if (GameEntry::UI()->GetUIInfoFromCache(row.Id) && !row.AllowMultiInstance) return;
    // On the way to another screen it can't be told over which one it will open
    int askedAfter = Way::IsUnderWay() ? 0 : GameEntry::UI()->LastSerialId();
    queue.insert(jumpTheQueue ? queue.begin() : queue.end(), {row.Id, std::move(userData), askedAfter});
}

} // namespace

std::optional<int> UIExtension::OpenUIForm(UIFormType formId, Any userData, bool isEnQueue, bool jumpTheQueue)
{
    if (IsLeftOutInTests(formId)) return std::nullopt;
    auto row = RowOf(static_cast<int>(formId));
    if (!row) {
        Log::Warning("{0} doesn't open: UIForm has no row {1}", NameOf(formId), static_cast<int>(formId));
        return std::nullopt;
    }
    std::string path = PathOf(row->Id);
    auto forms = GameEntry::UI();
    if (!row->AllowMultiInstance && forms->IsLoading(path)) return std::nullopt; // a double tap
    if (row->Mutex && isEnQueue && (HasMutexUI() || Way::IsUnderWay())) {
        EnQueue(*row, std::move(userData), jumpTheQueue);
        return -1;
    }
    if (path.empty() || (!row->AllowMultiInstance && forms->Has(path))) return std::nullopt;
    if (!row->AllowMultiInstance) // it opens now, so it is taken off the queue
        std::erase_if(forms->CacheUIInfo, [&](const app::SingleUIInfo& waiting) { return waiting.uiType == row->Id; });
    std::string group = Format("{0}-{1}", row->UIGroupName, row->UIResolution);
    return forms->Open(path, group, formPriority, row->PauseCoveredUIForm, std::move(userData), row->Id);
}

bool UIExtension::HasMutexUI()
{
    return std::ranges::any_of(GameEntry::UI()->ShowedUIInfo(), [](const app::SingleUIInfo& info) {
        auto row = RowOf(info.uiType);
        return row && row->Mutex;
    });
}

// In the next frame, because whoever has just closed something may open the next screen itself.
void UIExtension::DequeueSoon()
{
    MainThread::Post([] { Dequeue(); });
}

void UIExtension::Dequeue()
{
    auto forms = GameEntry::UI();
    if (!forms || HasMutexUI() || IsUnderWay()) return;
    for (auto blocking : {UIFormType::PurchaseSuccessDialogExp, UIFormType::CorvelleSeasonUI}) {
        if (forms->IsExist(static_cast<int>(blocking))) return;
    }
    auto& queue = forms->CacheUIInfo;
    // A dialog that waits is skipped if others were opened after it was asked for: it would lie over the wrong screen.
    auto mayShow = [&](auto& waiting) { return !forms->HasOpenedIn(dialogs, waiting.askedAfter); };
    for (bool isOpening = false; !isOpening;) {
        auto next = std::ranges::find_if(queue, mayShow);
        if (next == queue.end()) return;
        app::SingleUIInfo info = std::move(*next);
        queue.erase(next);
        isOpening = OpenUIForm(static_cast<UIFormType>(info.uiType), info.userData, false).has_value();
    }
}

void UIExtension::FrontChanged(const UGuiForm& form, std::optional<Vec2> tap)
{
    if (form.Form()->Group()->Name().starts_with(dialogs)) FrontChanged(tap);
}

void UIExtension::FrontChanged(std::optional<Vec2> tap)
{
    *lastChange = {std::numeric_limits<double>::infinity(), tap};
    constexpr double patience = 5; // s
    CountFromSight(Clock::Frame(), Clock::RealNow() + patience);
}

Ref<UGuiForm> UIExtension::GetUIForm(UIFormType formId, std::string_view uiGroupName)
{
    auto form = FindForm(static_cast<int>(formId), uiGroupName);
    return form ? dynamic_cast<UGuiForm*>(form->Logic().Get()) : nullptr;
}

bool UIExtension::IsOpening(UIFormType formId)
{
    return GameEntry::UI()->IsLoading(PathOf(static_cast<int>(formId)));
}

bool UIExtension::HasUIForm(UIFormType formId, std::string_view uiGroupName)
{
    return FindForm(static_cast<int>(formId), uiGroupName) != nullptr;
}

void UIExtension::CloseUIForm(UIFormType formId)
{
    if (auto form = GetUIForm(formId)) CloseUIForm(*form);
}

void UIExtension::CloseUIForm(UGuiForm& uiForm)
{
    GameEntry::UI()->Close(uiForm.Form());
}

std::string UIExtension::PathOfAsset(int assetId)
{
    return PathOf(assetId);
}

void UIExtension::OpenDialog(const DialogParams& dialogParams)
{
    if (auto procedure = ProcedureBase::Current(); procedure && procedure->UseNativeDialog())
        OpenNativeDialog(dialogParams);
}

void UIExtension::OpenNativeDialog(const DialogParams& dialogParams)
{
    dialogParams.OnClickConfirm(dialogParams.UserData);
}

} // namespace NerioGame
