#include "game/shop/vip/add_sliver_coin_anim_home.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(AddSliverCoinAnimHome);

void AddSliverCoinAnimHome::Created()
{
    for (auto& shownLater : {coin, crystal, effect}) shownLater->SetActive(false);
}

void AddSliverCoinAnimHome::Jump(Ref<Object> piece, Ref<Text> number, int count, Action<> landed)
{
    running.Complete(); // ends the flight before this one, and tells whoever waits for it
    effect->SetActive(false);
    piece->Rect()->SetPosition(from->Rect()->Position());
    piece->SetLocalScale(0);
    piece->SetActive(true);
    number->SetText(Format("+{0}", count));

    auto land = [this, piece, landed] {
        piece->SetActive(false);
        effect->SetActive(true);
        landed();
    };
    Sequence sequence(this);
    sequence.Append(ScaleTo(*piece, 1.1f, 0.2f))
        .Append(ScaleTo(*piece, 1, 0.05f))
        .Wait(0.3f)
        .Append(AnchorJumpTo(*piece, to->Rect()->Position(), 30, 1, 0.5f))
        .Call(Bind(this, land))
        .Append(ScaleYTo(*obj, 0.8f, 0.075f))
        .Append(ScaleYTo(*obj, 1, 0.075f))
        .Ease(Ease::InOutCirc)
        .OnComplete(Bind(this, [this] { effect->SetActive(false); }));
    running = sequence;
}

} // namespace NerioGame
