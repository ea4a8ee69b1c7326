#include "device/desktop/desktop_store.h"

#include "device/desktop/screens.h"
#include "device/phone.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"

namespace device {

using namespace engine;

namespace {

// What was paid for and not yet granted, kept over the game's end: transaction to product.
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
        m_isReady = true;
        for (auto& [transaction, product] : ReadUnfinished())
            m_onPurchase({.productId = product, .status = PurchaseStatus::Bought, .transactionId = transaction});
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
    return LocalPrice{"$", *price, Format("${0:0.00}", *price)};
}

void DesktopStore::Buy(std::string_view productId)
{
    Note("Buy {0}", productId);
    std::string product(productId);
    auto price = PriceOf(product);
    if (!m_isReady || !price) {
        Later([this, product] { End(product, PurchaseStatus::Failed); });
    } else if (auto agreed = answers.Take()) {
        Later([this, product, status = agreed->answer] { End(product, status); }, agreed->seconds);
    } else {
        auto end = [this, product](Question::Answer answer) {
            End(product, answer == Question::Answer::Yes  ? PurchaseStatus::Bought
                         : answer == Question::Answer::No ? PurchaseStatus::Failed
                                                          : PurchaseStatus::Cancelled);
        };
        Question::Ask(
            {.title = "Shop",
             .text = Format("{0}\n<b>{1}</b>\n\nThis is only a trial: nobody pays anything.", product, price->text),
             .yes = "Buy",
             .no = "Fail"},
            Bind(this, end));
    }
}

void DesktopStore::End(const std::string& productId, PurchaseStatus status)
{
    Purchase purchase{.productId = productId, .status = status};
    if (status == PurchaseStatus::Bought) {
        auto unfinished = ReadUnfinished();
        for (int64_t number = WallClock::UnixMilliseconds(); purchase.transactionId.empty(); ++number) {
            std::string id = Format("desktop-{0}", number);
            if (!unfinished.Contains(id)) purchase.transactionId = id;
        }
        unfinished[purchase.transactionId] = productId;
        Keep(unfinished);
    } else if (status == PurchaseStatus::Failed) {
        purchase.error = "The payment was declined";
    }
    m_onPurchase(purchase);
}

void DesktopStore::Finish(std::string_view transactionId)
{
    Note("Finish {0}", transactionId);
    auto unfinished = ReadUnfinished();
    if (unfinished.Remove(transactionId)) Keep(unfinished);
}

void DesktopStore::OpenGamePage()
{
    Note("OpenGamePage");
    Phone::Current().ShowToast("Here the shop would show the game's page");
}

} // namespace device
