/*
 * Draws the room of the home page and runs the dream bubble over it while the tile collection is
 * on. Events from the wardrobe, the chapters' cat and the collection are heard from the start
 * until destruction, while the dream begins afresh with each activation. The bubble's visibility
 * is worked out in one place from several flags, so the other methods change a flag and then call
 * ShowBubble.
 */
#include "game/home/home_bg.h"

#include "engine/assets/assets.h"
#include "engine/tween/tweens.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_wardrobe_background.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/home_page.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(HomeBg);

using Event = Constant::Event;

namespace {

constexpr float dreamOfThing = 0.8f, dreamOfPrize = 1, shrinks = 0.25f;

bool IsCollecting()
{
    return TileCollectManager::Instance().IsCollectEnable();
}

} // namespace

// --- The picture

void HomeBg::Started()
{
    ShowChaptersRoom();
    listening.To(Event::ChangeWardrobeRole, Bind(this, &HomeBg::ChangeWardrobe));
    listening.To(Event::RefreshTileCollect, Bind(this, &HomeBg::UpdateCollectActivity));
    listening.To(Event::RefreshTileCollectBubble, Bind(this, &HomeBg::ShowBubble));
    listening.To(Event::UpdateCatState, Bind(this, &HomeBg::UpdateCatState));
    listening.To(Event::ChangeWardrobeBg, Bind(this, &HomeBg::ShowPicture));
}

void HomeBg::ShowChaptersRoom()
{
    // The experiment's picture wins over the chapter's own, but only in the first story line and
    // for groups above 0. With no chapter loaded either, the picture stays as it was.
    auto& tasks = DressUpManager::Instance();
    if (tasks.IsStoryLine1() && AbExperimentManager::Instance().GetStoryLineGroup() > 0)
        ShowPicture("DressUp/VuroNew/Common/homebg_vuro_story1");
    else if (tasks.CurrentConfigModel)
        ShowPicture(tasks.CurrentConfigModel->homePageBg);
}

// If there is no such picture, the room stays as it is.
void HomeBg::ShowPicture(const std::string& path)
{
    auto picture = Assets::Load<Sprite>(path);
    if (!picture) return;
    BgImage->SetSprite(picture);
    floorImg->SetSprite(picture);
}

void HomeBg::ChangeWardrobe()
{
    auto figure = CharacterAssetLoader::CurrentCharacter();
    auto character = figure ? GameEntry::DataTable()->Get<DRCharacters>().Find(figure->characterID) : nullptr;
    // A character without a wardrobe, or none at all, falls back to the chapter's room, so a
    // chosen background is used only where the wardrobe applies.
    if (!character || character->Wardrobe == 0) return ShowChaptersRoom();
    int32_t chosen = WardrobeManager::Instance().GetWardrobeBgId();
    if (auto background = GameEntry::DataTable()->Get<DRWardrobeBackground>().Find(chosen))
        ShowPicture(background->BgPath);
}

void HomeBg::UpdateCatState(bool isHome)
{
    catObj->SetActive(isHome);
    // Passing the flag's own value changes nothing in it and only works out the visibility again.
    ShowBubble(isBubbleFree); // nobody dreams while the dog is away
}

// --- The collection

void HomeBg::Activated()
{
    // The dream has to wait for its routine again, so the bubble stays hidden at first even if it
    // was showing when the room was last left.
    isDreaming = false;
    isBubbleFree = true;
    UpdateCollectActivity();
    if (!IsCollecting()) return;
    fishImg->SetSprite(TileCollectManager::Instance().GetCollectProcessIcon());
    StartRoutine(ShowCollectImg());
}

void HomeBg::Deactivated()
{
    // Stops the swaps, which would otherwise loop on. The next activation starts a new timer.
    m_timer.Cancel();
}

void HomeBg::UpdateCollectActivity()
{
    CollectBtn->SetActive(IsCollecting());
    ShowBubble(isBubbleFree);
}

void HomeBg::ShowBubble(bool show)
{
    isBubbleFree = show;
    // All four must hold. If the bubble was covered by ShowBubble(false), the cat's return does
    // not bring it back, because isBubbleFree is still false.
    CollectImg->SetActive(IsCollecting() && isDreaming && isBubbleFree && catObj->IsActiveItself());
}

Routine HomeBg::ShowCollectImg()
{
    constexpr float later = 1.5f, each = 3;
    co_await Seconds(later);
    // Set before ShowBubble, which keeps the bubble hidden until isDreaming is true.
    isDreaming = showFish = true;
    ShowBubble(isBubbleFree);
    fishImg->Owner().SetActive(true);
    // Both pictures get their full sizes back, since an earlier swap may have been cut off halfway
    // and left one of them small.
    fishImg->Owner().SetLocalScale(dreamOfThing);
    prizeImg->Owner().SetActive(false);
    prizeImg->Owner().SetLocalScale(dreamOfPrize);
    m_timer.Cancel();
    m_timer = StartTimer(this, each, Bind(this, &HomeBg::SwapDream), {.loops = true});
}

void HomeBg::SwapDream()
{
    // Both are picked before showFish flips. With the fish showing, the fish goes and the prize
    // comes at size 1; the next time the prize goes and the fish comes at 0.8.
    Ref<Object> goes = (showFish ? fishImg : prizeImg)->Owner(), comes = (showFish ? prizeImg : fishImg)->Owner();
    float size = showFish ? dreamOfPrize : dreamOfThing;
    showFish = !showFish;
    // The newcomer grows only once the other has gone, so a swap takes 0.25 + 0.25 = 0.5 s of the
    // 3 s between ticks.
    ScaleTo(*goes, 0, shrinks).OnComplete(Bind(this, [goes, comes, size] {
        goes->SetActive(false);
        comes->SetActive(true);
        comes->SetLocalScale(0);
        ScaleTo(*comes, size, shrinks);
    }));
}

void HomeBg::ClickCollect()
{
    // The dialogs open only from the home page, but a guide that is showing is closed either way.
    if (HomePage::IsShown()) {
        bool isFirst = TileCollectManager::Instance().FirstOpen();
        UIExtension::OpenUIForm(isFirst ? UIFormType::LuckyGatheringDialog : UIFormType::LuckyGatheringRewardDialog);
    }
    if (NewPlayerGuideUI::IsShowing())
        UIExtension::CloseUIForm(UIFormType::NewUserGuideUI); // nothing else would end it
}

} // namespace NerioGame
