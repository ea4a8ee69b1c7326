/*
 * Plays how the coins and diamonds of a win fly into the piggy bank. StartAnim wants the record as
 * it was before the win, because the counters start there and add the level's share themselves.
 * Reset prepares the texts, a sequence grows the two amounts, Fly sends them off, and
 * CountOnArrival counts up when they land. The end callback is called in both ways through
 * StartAnim, at once or after the sequence.
 */
#include "game/events/piggy_bank/piggy_bank_success_cell.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/ui/effects/count_to.h"
#include "game/ui/trails/trail_play_ui.h"

namespace NerioGame {

REGISTER_TYPE(PiggyBankSuccessCell);

using Bank = PiggyBankManager;

static constexpr float speed = 1.5f; // of the pig

static std::string Full()
{
    return GameEntry::Localization()->Get("30426");
}

void PiggyBankSuccessCell::Reset(const PiggyBankRecord& savings)
{
    AddCoinText->SetText(Format("+{0}", Bank::coinsPerLevel));
    AddDiamondText->SetText(Format("+{0}", Bank::diamondsPerLevel));
    for (auto& plus : {AddCoinObj, AddDiamondObj}) {
        // Active but of size 0, so they stay unseen until the sequence grows them; Fly switched
        // them off if the animation has played before.
        plus->SetLocalScale(0);
        plus->SetActive(true);
    }
    dlgCoinText->SetText(savings.isFull ? Full() : std::to_string(savings.coins));
    dlgDiamondText->SetText(savings.isFull ? Full() : std::to_string(savings.diamonds));
    dlg->SetActive(savings.isFull);
}

void PiggyBankSuccessCell::StartAnim(const PiggyBankRecord& before, const Action<>& end)
{
    constexpr float untilEnd = 1.2f;
    Reset(before);
    if (before.isFull) {
        moneyBoxSpine->BeFull(speed);
        // A full bank takes nothing more, so there is no flight to wait for.
        return end();
    }
    moneyBoxSpine->Feed(speed);
    Sequence way(this);
    way.Wait(0.1f).Call(Bind(this, [this] { dlg->SetActive(true); })).Wait(0.3f);
    way.Append(ScaleTo(*AddCoinObj, 1.1f, 0.2f)).Join(ScaleTo(*AddDiamondObj, 1.1f, 0.2f));
    way.Append(ScaleTo(*AddCoinObj, 1, 0.1f)).Join(ScaleTo(*AddDiamondObj, 1, 0.1f));
    // The steps before add up to 0.9 s when the pieces set off: 0.1, 0.3, 0.2, 0.1 and 0.2. The
    // end comes 1.2 s later, at 2.1 s, which leaves time for the flight and the count.
    way.Wait(0.2f).Call(Bind(this, [this, before] { Fly(before); })).Wait(untilEnd).Call(end);
}

void PiggyBankSuccessCell::Fly(const PiggyBankRecord& savings)
{
    constexpr float moveOffset = 2;
    auto& bank = Bank::Instance();
    auto& trails = TrailPlayUI::Instance();
    trails.ShowCoin(AddCoinObj, dlgIcon, false, {}, true, moveOffset,
                    CountOnArrival(dlgCoinText, savings.coins, Bank::coinsPerLevel, bank.CoinCap()));
    trails.ShowDiamond(AddDiamondObj, dlgDiamond, false, {}, true, moveOffset,
                       CountOnArrival(dlgDiamondText, savings.diamonds, Bank::diamondsPerLevel, bank.DiamondCap()));
    // The flying pieces take over from here, so the amounts they started from go.
    AddCoinObj->SetActive(false);
    AddDiamondObj->SetActive(false);
}

Action<int> PiggyBankSuccessCell::CountOnArrival(Ref<Text> counter, int saved, int more, int cap)
{
    constexpr float counts = 0.5f;
    Action<> filled = Bind(this, [this, counter] {
        counter->SetText(Full());
        moneyBoxSpine->BeFull(speed);
    });
    return Bind(this, [=](int before) {
        // The argument tells how many pieces came before; without this check the count would start
        // again with later ones.
        if (before > 0) return;
        Tween counting = CountTo(*counter, "{0}", saved, saved + more, counts);
        // 960 and 80 make 1,040, so with a cap of 1,000 the text for a full bank replaces the
        // number once the count is done. Coins and diamonds are checked apart, so one counter may
        // say so while the other keeps its number.
        if (saved + more >= cap) counting.OnComplete(filled);
    });
}

} // namespace NerioGame
