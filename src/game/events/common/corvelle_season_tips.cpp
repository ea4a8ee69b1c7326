/*
 * Fills a tip bubble with a text, rewards or both, and places it beside a given point. Both ways
 * of refreshing end in the shorter RefreshContext, which sets the text, keeps the close action and
 * lets SetBg choose background, side and position. StayOnScreen then corrects the position, and
 * does so again when ShowHide makes the bubble visible.
 */
#include "game/events/common/corvelle_season_tips.h"

#include <algorithm>
#include <utility>

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonTips);

void CorvelleSeasonTips::Init()
{
    // Runs once only. It also clears the close action, so it has to come before a refresh stores
    // one.
    if (std::exchange(isInit, true)) return;
    if (m_GiftTemp && m_GiftHorizonRoot) m_GiftsTips.Init(m_GiftTemp, m_GiftHorizonRoot, true);
    m_ClosePageAction = {};
}

void CorvelleSeasonTips::RefreshContext(const std::vector<RewardItem>& rewards, std::string_view content, bool free,
                                        bool top, Vec2 centerpos, Action<> closePageAction)
{
    Init();
    m_Content->Owner().SetActive(!content.empty());
    m_GiftHorizonRoot->SetActive(!rewards.empty());
    m_GiftsTips.ShowEach(rewards, [](auto& cell, const RewardItem& reward) { cell.Refresh(reward, false); });
    RefreshContext(content, free, top, centerpos, std::move(closePageAction));
}

void CorvelleSeasonTips::RefreshContext(std::string_view content, bool free, bool top, Vec2 centerpos,
                                        Action<> closePageAction)
{
    m_Content->SetText(content);
    m_ClosePageAction = std::move(closePageAction);
    SetBg(free, top, centerpos);
}

void CorvelleSeasonTips::OnlyRefreshContext(std::string_view content, bool free, bool top, Vec2 centerpos,
                                            Action<> closePageAction)
{
    // An empty text leaves both the text and the gifts as visible as they were.
    if (!content.empty()) {
        m_Content->Owner().SetActive(true);
        m_GiftHorizonRoot->SetActive(false);
    }
    RefreshContext(content, free, top, centerpos, std::move(closePageAction));
}

// The pointer of both backgrounds is at the right; it is mirrored for what stands in a left column.
void CorvelleSeasonTips::SetBg(bool free, bool top, Vec2 centerpos)
{
    constexpr float aside = 75, below = 31, above = 25;
    m_Bg->SetSprite(top ? tipsTopSprite : tipsDownSprite);
    Edges padding = m_VerticalLayoutGroup->Padding();
    padding.top = static_cast<float>(top ? paddingTop : paddingBottom);
    padding.bottom = static_cast<float>(top ? paddingBottom : paddingTop);
    m_VerticalLayoutGroup->SetPadding(padding);
    if (m_GridLayoutGroup) {
        Edges inner = m_GridLayoutGroup->Padding();
        inner.top = top ? 0 : -12;
        m_GridLayoutGroup->SetPadding(inner);
    }

    auto bubble = m_GiftRoot->Rect();
    bubble->SetPivot({free ? 0 : 1, top ? 1 : 0});
    // For a centerpos of (200, 100), free and top put the upper left corner at (125, 69); with
    // neither, the lower right corner is at (275, 125).
    bubble->SetPosition(centerpos + Vec2(free ? -aside : aside, top ? -below : above));
    m_Bg->Owner().SetLocalScale({free ? -1 : 1, 1, 1});
    StayOnScreen();
}

// Moves the bubble inwards if it is so broad that it reaches over the screen's edge.
void CorvelleSeasonTips::StayOnScreen()
{
    constexpr float margin = 6;
    // The bounds below are right only after the new text and padding have been laid out.
    Layout::Now(*Rect());
    Box all = Rect()->Local(), shown = m_Bg->Rect()->BoundsIn(*Rect());
    // One term pushes to the right, the other to the left. If the screen spans -360 to 360 and the
    // bubble begins at -380, it moves by 26 to -354. If it is too broad for both sides, the terms
    // offset each other and it sticks out equally.
    float aside =
        std::max(all.Left() + margin - shown.Left(), 0.0f) + std::min(all.Right() - margin - shown.Right(), 0.0f);
    auto bubble = m_GiftRoot->Rect();
    bubble->SetPosition(bubble->Position() + Vec2(aside, 0));
}

void CorvelleSeasonTips::ShowHide(bool show)
{
    Owner().SetActive(show);
    if (show) StayOnScreen(); // what was hidden had no size yet
    // An earlier fade would otherwise go on changing the alpha against the new one.
    KillTweens(*m_Group);
    m_Group->SetAlpha(show ? 0 : 1);
    FadeTo(*m_Group, show ? 1 : 0, 0.2f);
}

void CorvelleSeasonTips::UpdatePosition(float x, float y, float z)
{
    m_GiftRoot->SetPosition({x, y, z});
}

// The count is one of columns. Without a grid, or if nothing changes, the layout isn't done again.
void CorvelleSeasonTips::SetGridGroupRowCount(int count)
{
    if (!m_GridLayoutGroup || m_GridLayoutGroup->Columns() == count) return;
    m_GridLayoutGroup->SetColumns(count);
    Layout::Now(*m_GridLayoutGroup->Rect());
}

// The centre of an element in this component's own rectangle, the same space in which StayOnScreen
// measures.
Vec2 CorvelleSeasonTips::PlaceOf(const Object& element) const
{
    return element.Rect()->BoundsIn(*Rect()).Centre();
}

} // namespace NerioGame
