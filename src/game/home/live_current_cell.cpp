#include "game/home/live_current_cell.h"

#include "engine/core/clock.h"
#include "engine/ui/layout_fitters.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/levels/level_entrance.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

using Event = Constant::Event;

REGISTER_TYPE(LiveCurrentCell);

namespace {

constexpr int fromPlay = 3; // for analytics, when no tab of the main page is the source
constexpr double refreshInterval = 0.3;

void OpenLevelGoalDialog()
{
    if (!GameEntry::Procedure()->Is<ProcedureCandyScene>()) LevelEntrance::OpenLevelGoalDialog("hp5_jump");
}

} // namespace

void LiveCurrentCell::Activated()
{
    listening.To(Event::UserDataLiveChangeNotify, Bind(this, &LiveCurrentCell::OnLivesChanged));
    listening.To(Event::LiveCountDownTypeChangeNotify, Bind(this, &LiveCurrentCell::OnCountDownTypeChanged));
    OnCountDownTypeChanged();
    OnLivesChanged();
    ShowTime();
}

void LiveCurrentCell::Update()
{
    refreshTimer += Clock::Delta();
    if (refreshTimer < refreshInterval) return;
    refreshTimer = 0;
    ShowTime();
}

void LiveCurrentCell::ShowTime()
{
    EnergyCDManager& energy = EnergyCDManager::Instance();
    FullText->Owner().SetActive(!energy.ShowCD());
    CDText->Owner().SetActive(energy.ShowCD());
    (energy.ShowCD() ? CDText : FullText)->SetText(energy.CountDown());
}

void LiveCurrentCell::OnLivesChanged()
{
    LiveText->SetText(std::to_string(ProxyManager::userProxy()->Model().LiveCount));
    if (LiveText->IsRunning()) StartRoutine(LayOutAroundNumber());
}

// Each of these elements takes its size from the one inside it, so they are laid out one after the other.
Routine LiveCurrentCell::LayOutAroundNumber()
{
    std::vector<Ref<SizeFitter>> fitters;
    for (SizeFitter* fitter : LiveText->Owner().GetAllAbove<SizeFitter>()) fitters.emplace_back(fitter);
    for (size_t i = 0; i < fitters.size(); ++i) {
        if (fitters[i]) Layout::Now(*fitters[i]->Rect());
        co_await EndOfFrame();
    }
}

void LiveCurrentCell::OnCountDownTypeChanged()
{
    bool isUnlimited = EnergyCDManager::Instance().IsInNoConsumeStatus();
    LiveIcon->SetSprite(isUnlimited ? NoConsumeSprite : LiveSprite);
    LiveText->Owner().SetActive(!isUnlimited);
}

// The dialog raises this cell above itself: another tap there would have it open again once it closes.
void LiveCurrentCell::OnClickAddLive()
{
    if (UIExtension::HasUIForm(UIFormType::RefillLiveDialog)) return;
    int source = fromPlay;
    if (auto mainPage = MainPageUI::Current()) {
        mainPage->CloseSkinView();
        source = mainPage->TabBarSelectIndex;
    }
    LevelEntrance::OpenGetLifeDialog(source, false, &OpenLevelGoalDialog);
}

} // namespace NerioGame
