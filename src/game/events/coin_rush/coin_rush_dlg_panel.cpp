/*
 * Lays out the board for a stage and starts what fits it: a fall, a jump to the next platform, or
 * the win. Open resets what the last opening left, and LayOut then sets the scene; after a won
 * level that is the scene before the win, for the jump to start from. The callback in data goes
 * either to the win screen or to OnCloseClick.
 */
#include "game/events/coin_rush/coin_rush_dlg_panel.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/framework/amount_text.h"
#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CoinRushDlgPanel);

void CoinRushDlgPanel::Open(const CoinRushDialogData& opened)
{
    constexpr std::string_view guideKey = "shown_coin_rush_guide";
    StopRoutines();
    data = opened;
    // There is no platform before the start, and the layout uses Stage - 1 as an index after a
    // win.
    data.FromLevelSuccess &= data.Stage > 0;
    hasWinScreen = false;
    guideStep = -1;
    for (auto& hidden : {continueMask, ringSinkEffect, levelEffect, playerEffect, bubbleTips, mask, floatCorrugation})
        hidden->SetActive(false);
    for (auto& ring : playerRingEffects) ring->SetActive(false);
    txtPrize->SetText(AmountText(CoinRushManager::Reward_Total_Count));
    SetRemainTime();
    SlideInHeader();
    // Leaves before the guide is marked as shown, so it still comes the next time.
    if (!LayOut()) return;

    if (data.IsFail) {
        StartRoutine(DoFailJump());
    } else if (data.FromLevelSuccess) {
        StartRoutine(UpdateTopInfo());
        StartRoutine(DoJumpAnim());
    } else if (data.Stage == CoinRushManager::Max_Level) {
        StartRoutine(ShowWinSoon());
    }
    if (!data.IsFail) DoFloating();
    if (GameEntry::Setting()->GetBool(guideKey)) return;
    guideStep = 0;
    ShowLevelBubbleTips(0);
    // Stored with the first bubble, so a player who leaves halfway doesn't see the guide again.
    GameEntry::Setting()->SetBool(guideKey, true);
}

// Lower on short screens, where the board is smaller
float CoinRushDlgPanel::HeaderHeight() const
{
    // A screen of 1080 by 1920 has a ratio of 0.56 and gets -85; one of 1080 by 2400 has 0.45 and
    // gets -60.
    return Rect()->Width() / Rect()->Height() >= 0.5f ? -85 : -60;
}

void CoinRushDlgPanel::SizeChanged()
{
    // A slide still under way would carry the header on to the height of the old size.
    headerSlide.Kill();
    topInfoTrans->Rect()->SetPosition({0, HeaderHeight()});
}

void CoinRushDlgPanel::SlideInHeader()
{
    constexpr float above = 150, bounce = 22;
    float end = HeaderHeight();
    headerSlide.Kill();
    topInfoTrans->Rect()->SetPosition({0, above});
    Sequence slide(this);
    // Overshoots, then settles: for an end of -85 it goes from 150 to -107 and back up to -85.
    slide.Append(AnchorYTo(*topInfoTrans, end - bounce, 0.3f));
    slide.Append(AnchorYTo(*topInfoTrans, end, 0.13f));
    slide.Delay(0.05f);
    headerSlide = slide;
}

void CoinRushDlgPanel::Update()
{
    if (second.HasPassed()) SetRemainTime();
}

void CoinRushDlgPanel::SetRemainTime()
{
    // Asked of the manager each time rather than counted down here, so it can't drift.
    textCountDown->SetText(HoursToSeconds(CoinRushManager::Instance().GetTodayLeftTime()));
}

// --- Ways out

void CoinRushDlgPanel::OnCloseClick()
{
    if (!hasWinScreen && !data.IsFail) ShowWin();
    if (hasWinScreen) return; // the win screen closes both
    UIExtension::CloseUIForm(UIFormType::CoinRushDialog);
    // The callback is taken out before it runs, so a second click finds it empty.
    std::exchange(data.CloseCallback, {})();
}

// Called by the show, or earlier if the player closes the board first.
void CoinRushDlgPanel::ShowWin()
{
    // Once there is a win screen it isn't asked for again; until then each call tries anew. The
    // win screen is given the callback, which is why OnCloseClick must not run it then.
    if (!hasWinScreen) hasWinScreen = CoinRushManager::Instance().CheckShowWinDialog(data.CloseCallback);
}

void CoinRushDlgPanel::OnTipsClick()
{
    UIExtension::OpenUIForm(UIFormType::CoinRushTipDialog);
}

// --- How things stand

bool CoinRushDlgPanel::LayOut()
{
    if (data.Stage < 0 || data.Stage >= static_cast<int>(levelPos.size())) return false;
    topInfoContent->SetActive(!data.IsFail);
    failTip->SetActive(data.IsFail);
    // After winning the level before stage 3 the header reads 2, with the earlier number of
    // players.
    int stage = data.FromLevelSuccess ? data.Stage - 1 : data.Stage;
    int players = data.FromLevelSuccess ? data.PreviousPlayerCount : data.PlayerCount;
    txtLevel->SetText(Format(CoinRushManager::ofAllStages, stage));
    txtPlayer->SetText(Format(CoinRushManager::ofAllPlayers, players));
    for (auto& number : {txtLevel, txtPlayer}) number->Owner().SetLocalScale(1.0f);
    ShowPlatforms();
    GatherPlayers();
    return true;
}

// Platforms behind the player have melted. The one she stands on is drawn over the others, so that nobody on it is
// hidden.
void CoinRushDlgPanel::ShowPlatforms()
{
    int first = data.FromLevelSuccess ? data.Stage - 1 : data.Stage;
    for (int i = 0; i < static_cast<int>(levelPos.size()); ++i) {
        // The start stays in view. After a win that leads to stage 3, platform 1 is hidden and 2
        // is still there to jump from.
        levelPos[i]->SetActive(i == 0 || i >= first);
        levelPos[i]->SetAsLastSibling();
    }
    // After a win this is the platform she will land on, not the one she leaves: the group already
    // hangs from it.
    levelPos[data.Stage]->SetAsLastSibling();
}

void CoinRushDlgPanel::GatherPlayers()
{
    constexpr int rivals = 9, toTheSide = 22;
    constexpr float feet = 25, soapWidth = 124;
    playerParents->DestroyChildren();
    avatars.clear();
    auto platform = levelPos[data.Stage];
    playerParents->SetParent(platform);
    // Shrinks the group on a narrow platform but never enlarges it: a width of 93 gives 0.75.
    playerParents->SetLocalScale(std::min(platform->Rect()->Width() / soapWidth, 1.0f));
    // The group belongs to the platform of the new stage but is put where the old one is. This
    // must follow SetParent, which decides what the place is relative to.
    playerParents->SetPosition(levelPos[data.FromLevelSuccess ? data.Stage - 1 : data.Stage]->Position());
    for (int i = 0; i < rivals; ++i) {
        int x = Random::Between(-toTheSide, toTheSide);
        int y = Random::Between(1, 13);
        auto& rival = AddAvatar({x, feet + static_cast<float>(y)});
        rival.Rect()->SetSize({38, 57});
        rival.SetPicture(CoinRushManager::Instance().AnyPlayerSprite());
    }
    // Added last, so that the player is at the end of `avatars`. Rivals stand at least 1 higher,
    // so the sort below also draws her in front.
    AddAvatar({0, feet});
    // Who stands further back is drawn first.
    auto byDepth = playerParents->Children();
    // Sorts the children and not `avatars`, whose order must stay as it is.
    std::ranges::stable_sort(byDepth, std::greater(), [](Object* avatar) { return avatar->Rect()->Position().y; });
    for (Object* avatar : byDepth) avatar->SetAsLastSibling();
}

CoinRushAvatar& CoinRushDlgPanel::AddAvatar(Vec2 place)
{
    Object& avatar = playerItem->Owner().Clone(playerParents);
    avatar.Rect()->SetPosition(place);
    avatar.SetActive(true);
    avatars.push_back(avatar.Get<CoinRushAvatar>());
    return *avatars.back();
}

// Puts an effect on a platform. `up` and `scale` are shares of the platform's width.
void CoinRushDlgPanel::PlaceAt(Object& effect, const Object& platform, float up, float scale)
{
    float width = platform.Rect()->Width();
    effect.SetPosition(platform.Position());
    // The platform's place is taken in world space first, then the effect is raised in its own
    // parent's units. On a width of 200, an `up` of 0.03 is 6.
    effect.SetLocalPosition(effect.LocalPosition() + Vec3(0, width * up, 0));
    effect.SetLocalScale(width * scale);
}

void CoinRushDlgPanel::DoFloating()
{
    constexpr float height = 3, seconds = 1.3f;
    if (data.Stage == 0) return;
    Object& platform = *levelPos[data.Stage];
    floatCorrugation->SetActive(true);
    PlaceAt(*floatCorrugation, platform, 0.030446548f, 0.2300406f);
    // Kept because the bobbing never ends by itself and may be stopped at any height.
    restingPlace = platform.LocalPosition();
    floatSequence = LocalMoveYTo(platform, restingPlace.y + height, seconds).Loops(-1, LoopKind::Yoyo);
}

void CoinRushDlgPanel::StopFloating()
{
    // If nothing bobs, restingPlace may be left from another platform and must not be used.
    if (!floatSequence.IsRunning()) return;
    floatSequence.Kill();
    // Otherwise the platform could stay up to 3 too high, and the next DoFloating would take that
    // for its resting place.
    if (auto platform = levelPos[data.Stage]) platform->SetLocalPosition(restingPlace);
}

} // namespace NerioGame
