/*
 * Leads the player to one element: Started lays the highlight over the target, has the mask cut a
 * hole there, places the finger and sets the timers. CloseGuide, called by timer or by action,
 * closes the mask and destroys the tip.
 */
#include "game/match3/hud/spare/guide_tip.h"

#include "engine/core/log.h"
#include "engine/tween/tweens.h"

namespace MatchGame::UI {

REGISTER_TYPE(GuideTip);

void GuideTip::Started()
{
    constexpr float untilClosed = 5, untilAllowed = 0.5f, pulse = 0.4f; // s
    highlightArea->SetPosition(highlightTarget->Position());
    maskView = Owner().Parent()->GetBelow<MaskView>(true);
    // Needs both the mask and the highlight's new position from the lines above.
    CutHole();
    // The finger points from below the centre, 1.6 units for a goal and 1 otherwise; for
    // "bomb_exp" it stays where it was laid out.
    if (fingerOnHighlightCenter && type != "bomb_exp")
        fingerTrans->SetPosition(highlightArea->Position() - Vec3(0, type == "goal" ? 1.6f : 1, 0));
    if (isAutoClose) CallLater(untilClosed, Bind(this, &GuideTip::CloseGuide));
    if (!closeAllowed) CallLater(untilAllowed, Bind(this, [this] { closeAllowed = true; }));
    onOpen();
    ScaleTo(*fingerTrans, Vec3(1.05f, 1.2f, 1), pulse).Loops(-1, LoopKind::Yoyo);
}

void GuideTip::CutHole()
{
    struct Room
    {
        std::string_view type;
        float width, height;
    };
    static constexpr Room rooms[] = {{"goal", 10, 80},          {"goal_exp", 100, 0}, {"step_exp", 20, -20},
                                     {"withdraw_exp", 20, -20}, {"bomb_exp", 100, 0}, {"candy_play", -60, 120}};
    if (type == "play") return maskView->ShowAreaForPlay(*highlightArea);
    auto room = std::ranges::find(rooms, std::string_view(type), &Room::type);
    // A type that isn't in the table gets a hole without extra room.
    bool isKnown = room != std::end(rooms);
    maskView->ShowArea(*highlightArea, 0, isKnown ? room->width : 0, isKnown ? room->height : 0);
}

void GuideTip::CloseGuide()
{
    if (!closeAllowed) return;
    Log::Info("Close Guide Tip");
    maskView->Close(maskCloseSlow);
    // Copied because the action belongs to the component that is about to be destroyed.
    auto closed = onClose;
    Owner().Destroy();
    closed();
}

} // namespace MatchGame::UI
