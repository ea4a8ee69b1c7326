/*
 * Runs the wardrobe screen: its tabs, sliding panel, list of garments and rooms, charm display,
 * and the passage back to the home page. Opening a tab writes the part to WardrobeManager's
 * ShowTabId, and the refill reads it from there, mostly by way of the UpdateWardrobeList event.
 * The refill shows a first portion of cells, and Update adds the rest and reads pictures for those
 * in view. Closing starts a routine that waits for the doors, pictures the character and opens
 * home behind them. The character on show is shared through WardrobeManager and may be null.
 */
#include "game/dressup/wardrobe_ui/wardrobe_dialog.h"

#include <algorithm>
#include <cmath>

#include "engine/core/format.h"
#include "engine/core/input.h"
#include "engine/render/screen.h"
#include "engine/tween/tweens.h"
#include "engine/ui/events.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/data/rows/dr_wardrobe_background.h"
#include "game/dressup/camera_manager.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/charm/character_charm_dialog.h"
#include "game/dressup/portraits/hero_picture_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/scenes/scene_transition.h"
#include "game/scenes/way.h"
#include "game/services/analytics/wardrobe_events.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/read_ahead.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeDialog);

using Event = Constant::Event;
using enum CameraViewPortType;

namespace {

constexpr int tapSound = 2003;
constexpr float slides = 0.2f;

void Notify(EventId<> event)
{
    EventManager::Instance().NotifyEvent(event);
}

void Look(CameraViewPortType view, float seconds = 0.3f)
{
    if (auto camera = CameraManager::Instance()) camera->ChangeViewPortType(view, {}, {}, seconds);
}

int32_t GuideStep()
{
    return ProxyManager::WardrobeOneProxy()->Model().GuideStatus;
}

// Ends this step of the guide if it is the current one. Returns whether it was.
bool EndGuideStep(int32_t step, std::string_view number)
{
    // Callers may try this at any time, as nothing is closed or recorded unless the step is
    // current.
    if (GuideStep() != step) return false;
    NewPlayerGuideUI::CloseGuideForceWithDontSaveData(step);
    AnalyticsRecorder::RecordWardrobeAction(number);
    return true;
}

} // namespace

void WardrobeDialog::Created()
{
    BaseDialog::Created();
    auto refill = Bind(this, &WardrobeDialog::OnUpdateWardrobeData);
    // A change of list and a change of character need the same full refill.
    listening.To(Event::UpdateWardrobeList, refill);
    listening.To(Event::ChangeWardrobeRole, refill);
    listening.To(Event::UpdateWardrobeCharm, Bind(this, &WardrobeDialog::UpdateCharmInfo));
    // The heads to choose from have opened: the panel makes room for them.
    listening.To(Event::UpdateOneWardrobe, Bind(this, [this] {
                     if (openPanel) CloseBottom();
                 }));
    // This moves the panel only; tabs and entry buttons stay as they are, unlike with ShowBottom.
    listening.To(Event::ShowWardrobeBottom, Bind(this, [this] { MoveTo(*Bottom, target1->Position(), slides); }));
    LockDressItem->AddOnClickEvent(Bind(this, [] { UIManager::Toast(GameEntry::Localization()->Get("20172")); }));
    toggle->SetOn(ClosetShow);
    // Attached after the first SetOn, so that setting the initial value can't run
    // ShowCurTypeOwned.
    toggle->changed = Bind(this, &WardrobeDialog::ShowCurTypeOwned);
    // Scrolling only leaves a flag, and Update reads the pictures at most once a frame however
    // often the position changes.
    rcct->changed = Bind(this, [this] { hasScrolled = true; });
}

// --- Coming and going

void WardrobeDialog::OnOpen(const Any& userData)
{
    constexpr int wardrobeItself = 3;
    auto& wardrobe = WardrobeManager::Instance();
    NeedAnimation = false;
    wardrobe.IsPaying = false; // whatever became of the last purchase
    filledWith = 0;            // home has freed its pictures
    BaseDialog::OnOpen(userData);
    AnalyticsRecorder::RecordWardrobeShow(wardrobeItself);
    openPanel = true;
    toggle->SetOn(false);
    // Called directly as well, so that Closet is false and the list refilled even if the toggle
    // was already off.
    ShowCurTypeOwned(false);
    UIExtension::CloseUIForm(UIFormType::MainPageUI);
    tabpos = Clothes;
    wardrobe.curCharacter = CharacterAssetLoader::SpawnCharacter(wardrobe.ShowCharcterId);
    if (auto her = wardrobe.curCharacter) her->ConfirmWardrobeSkin(her->characterID);
    // Sent after the new character is in place, since the refill it causes reads curCharacter for
    // the charm display.
    Notify(Event::ChangeWardrobeRole);
    Notify(Event::RefreshRedDot);
    UpdateCharmInfo();
    // The flag picks the first view, then goes back to true so that later calls of ShowBottom
    // slide the panel.
    Look(show_Bottom ? CameraWardrobeViewDressUpType : CameraWardrobeViewType);
    show_Bottom = true;
}

void WardrobeDialog::BeforeScaleAnimation(const Any&)
{
    if (ProxyManager::WardrobeOneProxy()->Model().IsGuideFinish) {
        // With the flag off, ShowBottom sets the panel in place at once instead of sliding it up.
        show_Bottom = false;
        OpenClothTab(true);
    } else {
        // During the guide the panel stays down, and the player is led to open it.
        OpenClothTab(false);
        NewPlayerGuideUI::ShowWardrobeGuide1();
    }
}

void WardrobeDialog::OnClose(bool isShutdown, const Any& userData)
{
    // On shutdown there is no home page to return to, so doors, guide and routine are left out.
    if (isShutdown) return BaseDialog::OnClose(isShutdown, userData);
    ShowBottom(false);
    openPanel = false;
    BaseDialog::OnClose(isShutdown, userData);
    EndGuideStep(UserModel::Wardro5, "5");
    WardrobeManager::Instance().fromWardrobe = true;
    // After Leave the doors are already shut by now; they are closed here only when the dialog was
    // closed directly.
    if (!SceneTransition::Instance().IsUnderWay()) CloseDoors();
    // Started on CoroutineHelper rather than on this dialog, which is already closed while the
    // routine still waits.
    CoroutineHelper::Instance().StartRoutine(GoHome());
}

// Reads the home page's pictures while the doors close.
void WardrobeDialog::CloseDoors()
{
    SceneTransition::Instance().WardrobePerformTransition(false, {});
    ReadAhead(UIFormType::MainPageUI);
    if (auto& chapter = DressUpManager::Instance().CurrentConfigModel) Assets::ReadAhead(chapter->homePageBg);
}

void WardrobeDialog::Leave()
{
    // A second tap during the transition is ignored, so only one closing routine runs.
    if (!SceneTransition::Instance().IsUnderWay()) StartRoutine(CloseBehindDoors());
}

Routine WardrobeDialog::CloseBehindDoors()
{
    Way way;
    CloseDoors();
    // The dialog stays open until the doors hide it, and OnClose then carries on with GoHome.
    co_await Until([] { return SceneTransition::Instance().AreDoorsShut(); });
    Close();
}

// Once the doors are shut, her picture is taken, and the chapter's character comes back.
Routine WardrobeDialog::GoHome()
{
    Way way;
    co_await Until([] { return SceneTransition::Instance().AreDoorsShut(); });
    auto& wardrobe = WardrobeManager::Instance();
    if (auto her = wardrobe.curCharacter) {
        // Taken before the wait below, so the picture is stored for the character it was made of.
        int32_t id = wardrobe.ShowCharcterId;
        her->CancelChange();
        her->resetWinkAnimation(false);
        // Zero seconds puts the camera in place at once, as the picture must not catch it moving.
        Look(CameraWardrobeViewDressUpType, 0);
        auto pictures = SceneTransition::Instance().StartRoutine(SceneTransition::PicturesAreThere());
        // The picture is taken only after this routine has ended.
        co_await pictures;
        HeroPictureManager::Instance().TakeAndApplyPicture(id);
    }
    UIExtension::OpenUIForm(UIFormType::MainPageUI);
    // Replaces the wardrobe's character, so it has to come after the picture.
    CharacterAssetLoader::SpawnCharacter();
    auto row = ProxyManager::userProxy()->GetCurrentDRCharacter();
    // A missing row is treated like a character that isn't human and gets the view of the room.
    Look(row && row->IsHuman == 1 ? CameraViewPortTypeDressUp : CameraViewPortRoom, 0);
    Notify(Event::ChangeWardrobeRole);
    // The doors open only when the main page has finished opening behind them.
    co_await Until([] { return !UIExtension::IsOpening(UIFormType::MainPageUI); });
    SceneTransition::Instance().WardrobePerformTransitionFinish();
}

// --- Tabs

void WardrobeDialog::OpenClothTab(bool showBottom)
{
    OpenParts(Clothes);
    if (showBottom) {
        PlayButtonClickSound();
        // PointAtFirstGarment still expects Wardro1 as the current step once the panel is up, so
        // this closes the guide without saving.
        if (GuideStep() == UserModel::Wardro1) NewPlayerGuideUI::CloseGuideForceWithDontSaveData(UserModel::Wardro1);
        ShowBottom(true, Bind(this, &WardrobeDialog::PointAtFirstGarment));
    }
    Look(CameraWardrobeViewType);
}

void WardrobeDialog::OpenMakeUTab(bool showBottom)
{
    OpenParts(MakeUp);
    if (showBottom) {
        PlayButtonClickSound();
        ShowBottom(true);
    }
    Look(CameraWardrobeViewMakeUpType);
}

void WardrobeDialog::OpenRoomTab(bool showBottom)
{
    tabpos = Room;
    WardrobeManager::Instance().ShowTabId = static_cast<int32_t>(WardrobePart::DressBg);
    UpdateTab(Room);
    // The room tab has a single part, so there is no search for one and the list is refilled
    // directly.
    OnUpdateWardrobeData();
    if (showBottom) {
        PlayButtonClickSound();
        ShowBottom(true);
    }
    Look(CameraWardrobeViewType);
}

// Opens the first part of the tab that has something to show, or else its first one.
void WardrobeDialog::OpenParts(Tab tab)
{
    constexpr int32_t parts = 10;
    auto& wardrobe = WardrobeManager::Instance();
    // Part numbers go by hundreds: a tab of value 0 searches 101 to 110, one of value 1 searches
    // 201 to 210. If none is unlocked, part becomes 111 or 211 and the first number is used
    // instead.
    int32_t first = (tab + 1) * 100 + 1, part = first;
    while (part < first + parts && !wardrobe.GetUnlockPart(part)) ++part;
    tabpos = tab;
    wardrobe.ShowTabId = part < first + parts ? part : first;
    wardrobe.RemoveSkinRedData(wardrobe.ShowTabId);
    // The refill runs within this call, which is why PointAtFirstGarment can look at parts right
    // afterwards.
    Notify(Event::UpdateWardrobeList);
    UpdateTab(tab);
}

void WardrobeDialog::UpdateTab(Tab tab)
{
    for (size_t i = 0; i < tapImgList.size(); ++i) {
        bool isOpen = i == static_cast<size_t>(tab);
        tapImgList[i]->Owner().SetActive(isOpen);
        tapTextList.at(i)->SetTint(isOpen ? selectedColor : unselectedColor);
    }
    // Counted from 1 here, so the tab of value 0 is stored as 1. It is set before the event so
    // that listeners find the new value.
    WardrobeManager::Instance().OpenTapType = tab + 1;
    Notify(Event::WardrobeTab);
}

void WardrobeDialog::ReopenTab()
{
    // Passing false matters: with true the tab would raise the panel again, and PanelIsUp would
    // call this once more.
    switch (tabpos) {
    case Clothes: return OpenClothTab(false);
    case MakeUp: return OpenMakeUTab(false);
    case Room: return OpenRoomTab(false);
    }
}

void WardrobeDialog::ShowCurTypeOwned(bool show)
{
    EndGuideStep(UserModel::Wardro4, "4");
    // Set before both events, so their listeners already see the new filter.
    WardrobeManager::Instance().Closet = show;
    Notify(Event::WardrobeTab);
    Notify(Event::UpdateWardrobeList);
}

// --- The panel

void WardrobeDialog::ShowBottom(bool state, Action<> completeAciton)
{
    // A slide still under way is stopped, or two would pull the panel in different directions.
    KillTweens(*Bottom);
    if (state && !show_Bottom) {
        Bottom->SetPosition(target1->Position());
        PanelIsUp(completeAciton);
    } else if (state) {
        auto then = [this, completeAciton] { PanelIsUp(completeAciton); };
        MoveTo(*Bottom, target1->Position(), slides).OnComplete(Bind(this, then));
    } else {
        auto then = [this, completeAciton] {
            // The entry buttons return only when the panel is down, and PanelIsUp hides them
            // again.
            for (auto& entry : {clothBtn, makeupBtn, roomBtn}) entry->SetActive(true);
            if (auto her = WardrobeManager::Instance().curCharacter) her->ConfirmWardrobeSkin(her->characterID);
            completeAciton();
        };
        MoveTo(*Bottom, target2->Position(), slides).OnComplete(Bind(this, then));
        Look(CameraWardrobeViewDressUpType);
    }
    ShowChosenRoom();
}

void WardrobeDialog::PanelIsUp(const Action<>& then)
{
    // The tab is opened before the callback, which may rely on a filled list.
    ReopenTab();
    for (auto& entry : {clothBtn, makeupBtn, roomBtn}) entry->SetActive(false);
    then();
}

// Shows the chosen room again, as the player may only have looked at another one.
void WardrobeDialog::ShowChosenRoom()
{
    int32_t id = WardrobeManager::Instance().GetWardrobeBgId();
    if (auto room = GameEntry::DataTable()->Get<DRWardrobeBackground>().Find(id))
        EventManager::Instance().NotifyEvent(Event::ChangeWardrobeBg, room->BgPath);
}

void WardrobeDialog::Update()
{
    if (Input::WentDown()) lastPos = Input::Pointer();
    if (Input::WentUp()) Swipe(Input::Pointer() - lastPos);
    // The flag is cleared before reading, so a request made meanwhile is kept for the next frame.
    if (std::exchange(hasScrolled, false)) ReadWhatIsInView();
    // Adds one portion per update until all are shown: of 40 entries the refill shows 16, and the
    // next two updates add 16 and 8.
    if (shownCount < parts.size() + rooms.size()) ShowMore();
}

void WardrobeDialog::Swipe(Vec2 offset)
{
    constexpr float least = 2000; // squared, in units of a screen 812 high
    auto touched = EventSystem::Selected();
    if (!openPanel || !touched || touched->Name() != "hideBottom") return;
    // Scaling makes the limit independent of resolution. On a screen 1624 high, a vertical swipe
    // of 100 pixels becomes 50, squared 2500, and counts; one of 80 becomes 40, squared 1600, and
    // doesn't.
    offset *= 812 / Screen::Size().y;
    // Mostly sideways movement is ignored. A positive y raises the panel, a negative one lowers
    // it.
    if (glm::dot(offset, offset) >= least && std::abs(offset.x) <= std::abs(offset.y)) ShowBottom(offset.y > 0);
}

// Points at a new player's first garment. If they own none in this tab, it is the first one on offer.
void WardrobeDialog::PointAtFirstGarment()
{
    if (GuideStep() != UserModel::Wardro1) return;
    // If both rounds find nothing, the tab stays as the second left it, with the filter off.
    for (bool onlyOwned : {true, false}) {
        toggle->SetOn(onlyOwned);
        OpenParts(Clothes);
        if (!parts.empty()) break;
    }
    std::vector<std::string> names;
    for (Object* cell : Content->Owner().Children()) {
        if (cell->IsActive() && cell != &LockDressItem->Owner()) names.push_back(cell->Name());
    }
    // The second name is used if there are at least two, otherwise the only one, and with no cells
    // an empty name is passed.
    NewPlayerGuideUI::ShowWardrobeGuide2(names.size() > 1 ? names[1] : names.empty() ? "" : names[0]);
    AnalyticsRecorder::RecordWardrobeAction("1");
}

// --- The list

bool WardrobeDialog::Precedes(const DRWardrobe& x, const DRWardrobe& y)
{
    constexpr int32_t byTime = 2; // stars
    // More stars come first. Two garments of two stars go by time, the newer first; in other
    // cases, and at equal times, the higher id leads. Equal rows precede neither way, as sorting
    // requires.
    if (x.StarLevel != y.StarLevel) return x.StarLevel > y.StarLevel;
    auto& wardrobe = WardrobeManager::Instance();
    int64_t came = wardrobe.GetWardrodeTime(x.Id), otherCame = wardrobe.GetWardrodeTime(y.Id);
    return x.StarLevel == byTime && came != otherCame ? came > otherCame : x.Id > y.Id;
}

WardrobeDialog::Cell WardrobeDialog::CellAt(size_t index)
{
    // Cells are made on demand and then reused. Only the index just past the end creates one, so
    // indexes must be asked for in rising order without gaps, as ShowMore does.
    if (index == tempList.size()) {
        Object& original = DressItem->Owner();
        Object& copy = original.Clone(Content->Owner());
        copy.SetName(Format("{0}{1}", original.Name(), index));
        tempList.push_back(copy.Get<NerioGame::DressItem>());
    }
    return tempList[index];
}

void WardrobeDialog::OnUpdateWardrobeData()
{
    constexpr size_t aRow = 4;
    auto& wardrobe = WardrobeManager::Instance();
    // Refilling the same part keeps the pictures; only a change of part frees them.
    if (filledWith != wardrobe.ShowTabId) LeaveTab();
    parts = wardrobe.GetPartByWardrobeType(wardrobe.ShowCharcterId, wardrobe.ShowTabId);
    std::ranges::sort(parts, [](auto& x, auto& y) { return Precedes(*x, *y); });
    rooms.clear();
    if (wardrobe.ShowTabId == static_cast<int32_t>(WardrobePart::DressBg)) rooms = wardrobe.GetDRWardrobeBackgrounds();
    // All cells are hidden and cleared first, because a shorter list leaves some of them unused.
    for (auto& cell : tempList) {
        cell->Owner().SetActive(false);
        cell->Clear();
    }
    // Must be reset before ShowMore, which continues from this count.
    shownCount = 0;
    ShowMore();
    // Fewer than four entries don't fill a row and are lined up from the left.
    Content->SetAlign(parts.size() + rooms.size() < aRow ? TextAlign::MiddleLeft : TextAlign::MiddleCenter);
    Notify(Event::WardrobeTab);
    rcct->SetPositionY(1);
    UpdateCharmInfo();
}

// Long lists take several frames.
void WardrobeDialog::ShowMore()
{
    constexpr size_t inOneFrame = 16;
    // One index runs through garments and then rooms: with 3 garments, index 3 is the first room.
    size_t all = parts.size() + rooms.size(), end = std::min(all, shownCount + inOneFrame);
    for (; shownCount < end; ++shownCount) {
        Cell cell = CellAt(shownCount);
        cell->Owner().SetActive(true);
        if (shownCount < parts.size()) {
            cell->AddOnClickEvent(Bind(this, &WardrobeDialog::ClickItem));
            cell->UpdteData(parts[shownCount]);
        } else {
            cell->AddOnClickEvent(Bind(this, &WardrobeDialog::ClickBgItem));
            cell->UpdteData(rooms[shownCount - parts.size()]);
        }
    }
    // New cells are added at the end, so the locked entry is moved behind them after each portion.
    LockDressItem->Owner().SetSiblingIndex(Content->Owner().ChildCount());
    // Fresh cells may be in view without any scrolling, so reading is requested here too.
    hasScrolled = true;
}

// Frees the tab's pictures, because those of all garments together don't fit into a phone's memory.
void WardrobeDialog::LeaveTab()
{
    // The cells let go of their pictures first, or those would still be in use when unused assets
    // are released.
    for (auto& cell : tempList) cell->ForgetPicture();
    if (filledWith != 0) Assets::ReleaseUnused();
    filledWith = WardrobeManager::Instance().ShowTabId;
}

// Reads the pictures of the cards in view, and those of the same clothes on her, so that no tap has to wait for a
// picture.
void WardrobeDialog::ReadWhatIsInView()
{
    Layout::Now(); // the window may just have changed
    Box view = rcct->viewport->Local();
    auto her = WardrobeManager::Instance().curCharacter;
    for (auto& cell : tempList) {
        if (!cell->Owner().IsActive()) continue;
        float y = rcct->viewport->Owner().ToLocal(cell->Owner().Position()).y, half = cell->Rect()->Height() / 2;
        // A partly visible card counts. In a view from -300 to 300, a card with half height 50 at
        // y 340 reaches down to 290 and is read, while one at 360 isn't.
        bool isInView = y + half > view.y && y - half < view.y + view.height;
        if (!isInView || !cell->ComeIntoView()) continue;
        // A room's picture needs no character, but a garment's is read through her and is skipped
        // while there is none.
        if (cell->isBg)
            Assets::ReadAhead(cell->skinPath);
        else if (her)
            her->ReadAhead(cell->skinPath);
    }
}

// --- Charm

void WardrobeDialog::UpdateCharmInfo()
{
    auto& wardrobe = WardrobeManager::Instance();
    auto her = wardrobe.curCharacter;
    if (!her) return;
    CharacterCharmData charm = wardrobe.CharmLevel(her->characterID);
    // Levels are stored from 0 and shown from 1.
    CharmLevelText->SetText(std::to_string(charm.level + 1));
    // The check avoids dividing by zero and leaves the bar empty; 30 of 120 fills a quarter.
    CharmImg->SetFillAmount(charm.value > 0 ? static_cast<float>(charm.nowValue) / static_cast<float>(charm.value) : 0);
    // The id has to be set before the refresh, since the mark's charm condition is tested for it.
    charmDotDot->characterId = her->characterID;
    charmDotDot->OnRefreshRedDot();
}

void WardrobeDialog::OpenCharmDialog(int sourceTypeVal)
{
    UIExtension::OpenUIForm(UIFormType::CharacterCharmDialog,
                            CharacterCharmDialogData{WardrobeManager::Instance().ShowCharcterId, sourceTypeVal});
}

void WardrobeDialog::PlayButtonClickSound()
{
    PlayUISound(tapSound);
}

} // namespace NerioGame
