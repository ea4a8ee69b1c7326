/*
 * Plays a store in which a purchase is settled by a prepared answer or by the player. Buy leads to
 * End, which records a paid purchase before it tells the listener; the game then calls Finish to
 * remove the record. Whatever wasn't finished is reported again by the next Start. Products must
 * be added before they can be bought.
 */
#include "device/desktop/desktop_store.h"

#include "device/desktop/screens.h"
#include "device/phone.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/text.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"

namespace device {

using namespace engine;

namespace {

// Purchases that were paid for but not granted yet. They are stored, because the game may be closed before. The key is
// the transaction; the value is the product, followed by the order.
using Unfinished = OrderedMap<std::string, std::string>;
constexpr std::string_view unfinishedKey = "Desktop.UnfinishedPurchases";

Unfinished ReadUnfinished()
{
    Unfinished unfinished;
    std::string text = Preferences::GetText(unfinishedKey);
    if (!text.empty()) Guarded("unfinished purchases", [&] { ReadJson(text, unfinished); });
    return unfinished;
}

void Keep(const Unfinished& unfinished)
{
    Preferences::SetText(unfinishedKey, WriteJson(unfinished));
    // Flushed at once: a purchase must be on record before the listener hears of it.
    Preferences::Flush();
}

} // namespace

std::unique_ptr<Store> Store::ForDesktop()
{
    return std::make_unique<DesktopStore>();
}

void DesktopStore::Start(Action<const Purchase&> onPurchase)
{
    Note("Start");
    m_onPurchase = std::move(onPurchase);
    auto answer = [this] {
        // Set before the old purchases are reported, so a listener that asks IsReady gets true.
        // Until then Buy fails.
        m_isReady = true;
        // The loop runs over its own copy, so the listener may call Finish, which rewrites the
        // stored one.
        for (auto& [transaction, product] : ReadUnfinished()) {
            // In "gems order7" the blank is at 4, which gives the product "gems" and the order
            // "order7". Without a blank, find returns npos, and the size takes its place because
            // substr would throw beyond the end. Product ids must therefore contain no blank.
            size_t end = std::min(product.find(' '), product.size());
            m_onPurchase({.productId = product.substr(0, end),
                          .status = PurchaseStatus::Bought,
                          .transactionId = transaction,
                          .order = std::string(Trim(product.substr(end)))});
        }
    };
    Later(answer);
}

void DesktopStore::AddProduct(std::string_view productId, double dollars)
{
    m_prices[std::string(productId)] = dollars;
}

std::optional<LocalPrice> DesktopStore::PriceOf(std::string_view productId) const
{
    const double* price = m_prices.Find(productId);
    if (!price) return std::nullopt;
    // A price of 5 is written as "$5.00".
    return LocalPrice{"$", *price, Format("${0:0.00}", *price)};
}

void DesktopStore::Buy(std::string_view productId, std::string_view order)
{
    Note("Buy {0}", productId);
    Purchase purchase{.productId = std::string(productId), .order = std::string(order)};
    auto price = PriceOf(productId);
    // This branch also covers unknown products, so `price` can be used without a check further
    // down.
    if (!m_isReady || !price) {
        Later([this, purchase] { End(purchase, PurchaseStatus::Failed); });
    } else if (auto agreed = answers.Take()) {
        Later([this, purchase, status = agreed->answer] { End(purchase, status); }, agreed->seconds);
    } else {
        auto end = [this, purchase](Question::Answer answer) {
            // Here "no" plays a declined payment; only closing the question counts as cancelled.
            End(purchase, answer == Question::Answer::Yes  ? PurchaseStatus::Bought
                          : answer == Question::Answer::No ? PurchaseStatus::Failed
                                                           : PurchaseStatus::Cancelled);
        };
        Question::Ask({.title = "90924",
                       .text = Format("{0}\n<b>{1}</b>\n\n{2}", productId, price->text, Text::WordsOf("93130")),
                       .yes = "93131",
                       .no = "93132"},
                      Bind(this, end));
    }
}

void DesktopStore::End(Purchase purchase, PurchaseStatus status)
{
    purchase.status = status;
    if (status == PurchaseStatus::Bought) {
        auto unfinished = ReadUnfinished();
        // Counts up from the current time until an id is free: if "desktop-1000" is still
        // unfinished, the purchase becomes "desktop-1001". The loop ends because its condition
        // looks at the id just set.
        for (int64_t number = WallClock::UnixMilliseconds(); purchase.transactionId.empty(); ++number) {
            std::string id = Format("desktop-{0}", number);
            if (!unfinished.Contains(id)) purchase.transactionId = id;
        }
        // Start splits this text at its first blank. Trimming removes the blank left over when
        // there is no order.
        unfinished[purchase.transactionId] = Trim(purchase.productId + " " + purchase.order);
        Keep(unfinished);
    } else if (status == PurchaseStatus::Failed) {
        purchase.error = "The payment was declined";
    }
    // This comes after the record is kept: if the game ends during the call, the next Start
    // reports the purchase again.
    m_onPurchase(purchase);
}

void DesktopStore::Finish(std::string_view transactionId)
{
    Note("Finish {0}", transactionId);
    auto unfinished = ReadUnfinished();
    // An id that isn't on record changes nothing, so nothing is written either.
    if (unfinished.Remove(transactionId)) Keep(unfinished);
}

void DesktopStore::OpenGamePage()
{
    Note("OpenGamePage");
    Phone::Current().ShowToast(Text::WordsOf("93133"));
}

} // namespace device
