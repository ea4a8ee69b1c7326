#include "game/home/chapter_reward/chapter_complete_reward_dialog.h"

#include <algorithm>
#include <memory>

#include "engine/core/format.h"
#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "game/dressup/wardrobe_experiment_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/home/chapter_reward/chapter_reward.h"
#include "game/home/main_page_ui.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/scene_transition.h"
#include "game/story/story_line_manager.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(ChapterCompleteRewardDialog);

using Event = Constant::Event;

namespace {

constexpr int mostCells = 8;

Ref<MainPageUI> HomePage()
{
    return UIExtension::Get<MainPageUI>(UIFormType::MainPageUI);
}

Ref<Object> OnHomePage(std::string_view path)
{
    auto page = HomePage();
    return page ? page->Owner().Find(path) : nullptr;
}

Tween FadeIn(Tinted& drawn, float seconds)
{
    return FadeTo(drawn, 0, seconds).From().Ease(Ease::InOutQuad);
}

void PopIn(Object& reward)
{
    reward.SetActive(true);
    ScaleTo(reward, reward.LocalScale() * 0.1f, 0.3f).From().Ease(Ease::InOutQuad);
}

void ShowCells(PooledItemList<ChapterFinishSkinItem>& cells, const std::vector<ChapterClothes::Part>& parts, int most)
{
    cells.ShowCount(std::min(static_cast<int>(parts.size()), most));
    for (int i = 0; i < cells.ShownCount(); ++i) cells.GetItem(i)->RefreshUI(parts[static_cast<size_t>(i)].icon);
}

} // namespace

void ChapterCompleteRewardDialog::Open(Vec3 giftBoxFromPos)
{
    UIExtension::OpenUIForm(UIFormType::ChapterFinishRewardDialog, giftBoxFromPos);
}

void ChapterCompleteRewardDialog::OnInit(const Any& userData)
{
    UGuiForm::OnInit(userData);
    SkinCellList.Init(SkinCell, SkinCellParent, false);
    lockSkinCellList.Init(lockSkinCell, lockSkinCellParent, false);
}

void ChapterCompleteRewardDialog::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    m_State = State::BoxClosed;
    m_ClickDisable = true;
    ResetView();
    PlayStartAnimation(userData.As<Vec3>());
    After(0.5f, Bind(this, [this] {
        auto page = HomePage();
        if (!page) return;
        for (int item : {MainPageUI::Diamonds, MainPageUI::Coins})
            page->HighlightTopBarItem(m_CachedCanvas->Order() + 1, item);
    }));
}

void ChapterCompleteRewardDialog::OnClose(bool isShutdown, const Any& userData)
{
    UGuiForm::OnClose(isShutdown, userData);
    StopRoutines();
    auto page = HomePage();
    if (!page) return;
    for (int item : {MainPageUI::Diamonds, MainPageUI::Coins}) page->RemoveHighlightTopBarItem(item);
}

Routine ChapterCompleteRewardDialog::DelayDo(float seconds, Action<> action)
{
    co_await Seconds(seconds);
    action();
}

void ChapterCompleteRewardDialog::ShowFor(Ref<Object> effect, float seconds)
{
    effect->SetActive(true);
    After(seconds, Bind(this, [effect] { effect->SetActive(false); }));
}

// --- The box flies in

void ChapterCompleteRewardDialog::ResetView()
{
    Background->SetTint({0.122f, 0.063f, 0.188f, 0.9f});
    Panel->SetActive(true);
    Panel2->SetActive(false);
    for (auto& hidden : {GiftBoxOpen, GiftBoxLand, GiftBoxBgLight, DiamondImage, EnergyImage, SliverCoinImage, TitleImg})
        hidden->SetActive(false);
    TxtTapToOpen->Owner().SetActive(false);
    TxtTapToContinue->Owner().SetActive(false);
    TxtDiamondCount->SetText(Format("+{0}", ChapterReward::diamonds));
    TxtEnergyCount->SetText(Format("+{0}min", ChapterReward::secondsOfLives / 60));
    TxtSliverCoinNum->SetText(Format("+{0}", ChapterReward::silverCoins));
}

// Sideways evenly, upwards ever slower: that bends its way.
void ChapterCompleteRewardDialog::PlayStartAnimation(Vec3 from)
{
    constexpr float seconds = 0.6f;
    Vec2 landing = GiftBoxFinalPos->Rect()->Position();
    GiftBox->SetActive(true);
    GiftBox->SetPosition(from);
    GiftBox->SetLocalScale(0.15f);
    Sequence flight(this);
    flight.Join(FadeIn(*Background, 0.4f));
    flight.Join(ScaleTo(*GiftBox, 0.55f, seconds).Ease(Ease::Linear));
    flight.Join(AnchorXTo(*GiftBox, landing.x, seconds).Ease(Ease::Linear));
    flight.Join(AnchorYTo(*GiftBox, landing.y, seconds).Ease(Ease::OutQuad));
    flight.OnComplete(Bind(this, &ChapterCompleteRewardDialog::LandGiftBox));
}

void ChapterCompleteRewardDialog::LandGiftBox()
{
    GiftBoxBgLight->SetActive(true);
    TitleImg->SetActive(true);
    After(0.83f, Bind(this, [this] {
        ShowFor(GiftBoxLand, 1.5f);
        TxtTapToOpen->Owner().SetActive(true);
        FadeIn(*TxtTapToOpen, 0.3f);
        m_ClickDisable = false;
    }));
}

// --- Taps

void ChapterCompleteRewardDialog::OnTapToContinue()
{
    if (m_ClickDisable) return;
    m_ClickDisable = true;
    switch (m_State) {
    case State::BoxClosed: return OpenGiftBox();
    case State::RewardsShown: return TakeRewards();
    case State::ClothesShown: return TakeClothes();
    case State::Leaving: return;
    }
}

void ChapterCompleteRewardDialog::OpenGiftBox()
{
    ShowFor(GiftBoxOpen, 2);
    clothes = ChapterClothes::OfPlayer();
    if (ChapterReward::Reached() == ChapterReward::Paid) return GoOnToClothes(); // before the game was left
    After(1, Bind(this, [this] { m_ClickDisable = false; }));
    ShowRewards();
}

void ChapterCompleteRewardDialog::ShowRewards()
{
    for (auto& hidden : {GiftBoxBgLight, GiftBox, GiftBoxLand}) hidden->SetActive(false);
    TxtTapToOpen->Owner().SetActive(false);
    TxtTapToContinue->Owner().SetActive(true);
    PopIn(*DiamondImage);
    if (ChapterReward::HasLives()) PopIn(*EnergyImage);
    if (ChapterReward::HasSilverCoins()) SliverCoinImage->SetActive(true);
    m_State = State::RewardsShown;
    ChapterReward::SetReached(ChapterReward::BoxOpened);
}

// All is the player's at once; the flights only show it.
void ChapterCompleteRewardDialog::TakeRewards()
{
    ChapterReward::Pay(clothes);
    constexpr float usualBend = -2;
    auto diamondsLand = [this](int before) {
        if (before + 1 < TrailPlayUI::piecesGained) return;
        EventManager::Instance().NotifyEvent(Event::UserDataDiamondChangeNotify);
        GoOnToClothes();
    };
    auto& trails = TrailPlayUI::Instance();
    if (auto diamonds = OnHomePage("ValueArea/DiamondCurrentCell/Diamond"))
        trails.ShowDiamond(DiamondImage, diamonds, false, {}, true, usualBend, Bind(this, diamondsLand));
    else
        diamondsLand(TrailPlayUI::piecesGained);
    auto lives = OnHomePage("ValueArea/LiveCurrentCell/LiveImg");
    if (lives && ChapterReward::HasLives()) trails.ShowLife(EnergyImage, lives, 1);
    auto page = HomePage();
    if (page && page->benefitBtn && ChapterReward::HasSilverCoins()) {
        trails.ShowSliverCoin(SliverCoinImage, page->benefitBtn, false,
                              [] { EventManager::Instance().NotifyEvent(Event::UserDataCoinChangeNotify); });
    }
    After(0.4f, Bind(this, [this] { Panel->SetActive(false); }));
}

void ChapterCompleteRewardDialog::GoOnToClothes()
{
    constexpr size_t worthShowing = 2;
    if (clothes.worn.size() < worthShowing || !WardrobeExperimentManager::Instance().IsWardrobeUnlocked())
        return TapColse();
    Panel->SetActive(false);
    Panel2->SetActive(true);
    ShowCells(SkinCellList, clothes.worn, mostCells);
    ShowCells(lockSkinCellList, clothes.others, static_cast<int>(clothes.others.size()));
    m_State = State::ClothesShown;
    m_ClickDisable = false;
}

void ChapterCompleteRewardDialog::TakeClothes()
{
    if (auto wardrobe = OnHomePage("BottomMainArea/NewDressModeBar/wardrobeBtn"))
        FlyClothes(*wardrobe);
    else
        TapColse();
    After(0.4f, Bind(this, [this] {
        Background->SetTint(Color(0));
        Panel2->SetActive(false);
    }));
}

void ChapterCompleteRewardDialog::FlyClothes(Object& wardrobe)
{
    auto flying = std::make_shared<int>(SkinCellList.ShownCount());
    auto landed = [this, flying] {
        if (--*flying == 0) TapColse();
    };
    for (int i = 0; i < SkinCellList.ShownCount(); ++i) {
        auto cell = SkinCellList.GetItem(i);
        TrailPlayUI::Instance().ShowSkinImage(cell->Owner(), wardrobe, cell->ContenImage->Owner(), 0.8f,
                                              Bind(this, landed));
    }
}

void ChapterCompleteRewardDialog::TapColse()
{
    if (m_State == State::Leaving) return;
    m_State = State::Leaving;
    ChapterReward::SetReached(ChapterReward::Over);
    StoryLineManager::Instance().AdvanceToNextStoryPart();
    auto player = ProxyManager::userProxy();
    player->SetSceneStatus(UserModel::Story);
    SceneTransition::Instance().PerformTransition(std::string(Constant::Config::StoryScene), 0,
                                                  ProcedureBase::SwitchFrom(Constant::Config::DressUpScene),
                                                  player->Model().ChapterID);
    After(1, Bind(this, [this] { Close(true); }));
}

} // namespace NerioGame
