/*
 * Plays the part of an advert platform: requests are noted, and their answers reach the listeners
 * through Later instead of from inside the call. Load marks the unit's kind as ready, and Show
 * uses that mark up. The advert is then played by an AdvertScreen or, if an answer was laid down
 * in ends, acted out without one; both ways use Begin and End to move the focus and report.
 * Banners stand apart: they need no load, and all units share one object.
 */
#include "device/desktop/desktop_adverts.h"

#include "device/desktop/advert_screen.h"
#include "engine/core/frame.h"
#include "engine/core/rectangle.h"
#include "engine/io/json.h"

namespace device {

using namespace engine;

namespace {

struct BannerPlace
{
    FIELDS(BannerPlace, void, vertical)
    int vertical = 2; // 1 = top
};

// "level_r" gives "_r"; a text shorter than two letters is its own kind.
std::string_view KindOf(std::string_view unit)
{
    return unit.substr(unit.size() < 2 ? 0 : unit.size() - 2);
}

} // namespace

std::unique_ptr<Adverts> Adverts::ForDesktop()
{
    return std::make_unique<DesktopAdverts>();
}

void DesktopAdverts::Init()
{
    Note("Init");
    Later([this] { m_adverts.onInitialized(); });
}

void DesktopAdverts::LogEvent(std::string_view name, std::string_view parameters)
{
    std::string properties = m_properties();
    Note(properties.empty() ? "LogEvent {0} {1}" : "LogEvent {0} {1} {2}", name, parameters, properties);
}

void DesktopAdverts::Load(std::string_view kind, std::string_view unit)
{
    Note("Load {0} {1}", kind, unit);
    auto answer = [this, unit = std::string(unit)] {
        // hasAdverts is read when the answer comes, not when the load was asked for. Two loads of
        // one kind leave a single advert ready.
        if (hasAdverts) m_ready.emplace(KindOf(unit));
        (hasAdverts ? m_adverts.onLoaded : m_adverts.onLoadFailed)(unit);
    };
    Later(answer, loadSeconds);
}

bool DesktopAdverts::IsReady(std::string_view unit) const
{
    return m_ready.contains(KindOf(unit));
}

// A full-screen advert is used up by being shown, so the next Show fails until its kind is loaded
// again. An answer is taken from ends only if an advert was ready, so a failed call leaves it for
// the next.
void DesktopAdverts::Show(std::string_view unit)
{
    Note("Show {0}", unit);
    std::string shown(unit), kind(KindOf(unit));
    if (kind == "_b")
        ShowBanner();
    else if (m_ready.erase(kind) == 0)
        Later([this, shown] { m_adverts.onShowFailed(shown); });
    else if (auto end = ends.Take())
        PlayUnseen(shown, *end);
    else
        Later([this, shown] { Play(shown); });
}

void DesktopAdverts::PlayUnseen(const std::string& unit, const Answers<AdvertEnd>::Given& end)
{
    // The advert never came up, so the focus stays with the game and no close is reported.
    if (end.answer == AdvertEnd::ShowFailed) {
        Later([this, unit] { m_adverts.onShowFailed(unit); }, end.seconds);
        return;
    }
    Later([this, unit] { Begin(unit); });
    // Skipped matches neither test and gives just the close.
    auto finish = [this, unit, how = end.answer] {
        if (how == AdvertEnd::Rewarded) m_adverts.onUserRewarded(unit);
        End(unit);
        if (how == AdvertEnd::RewardedAfterClose) m_adverts.onUserRewarded(unit);
    };
    Later(finish, end.seconds);
}

void DesktopAdverts::Play(const std::string& unit)
{
    auto screen = ShowOverGame<AdvertScreen>("Device/Advert");
    if (!screen) {
        // Called directly, since Show already put Play itself into Later.
        m_adverts.onShowFailed(unit);
        return;
    }
    // Sends the screen's events through Later, so that the listener isn't called from inside the
    // screen's own click or timer.
    auto later = [this](auto answer) { return Bind(this, [this, answer] { Later(answer); }); };
    bool hasReward = KindOf(unit) == "_r";
    // The screen calls onWatched whether or not there is a reward, so it gets a function that may
    // do nothing.
    auto reward = [this, unit, hasReward] {
        if (hasReward) m_adverts.onUserRewarded(unit);
    };
    screen->Play(hasReward, {.onWatched = later(reward),
                             .onClicked = later([this, unit] { m_adverts.onClicked(unit); }),
                             .onClosed = later([this, unit] { End(unit); })});
    Begin(unit);
}

// An advert fills the screen, so the game loses the focus meanwhile.
void DesktopAdverts::Begin(const std::string& unit)
{
    Frame::Focus(false);
    m_adverts.onShown(unit);
}

void DesktopAdverts::End(const std::string& unit)
{
    Frame::Focus(true);
    m_adverts.onClosed(unit);
}

void DesktopAdverts::ShowBanner()
{
    if (!m_banner) m_banner = ShowOverGame("Device/Banner");
    if (!m_banner) return;
    m_banner->SetAsFirstSibling(); // under questions and notices
    m_banner->SetActive(true);
    // Anchors and pivot share this value: at 1 the banner's top lies on its parent's top edge, at
    // 0 its bottom on the lower one.
    float edge = m_bannerIsOnTop ? 1 : 0;
    m_banner->Rect()->SetAnchors({0.5f, edge}, {0.5f, edge});
    m_banner->Rect()->SetPivot({0.5f, edge});
}

// Only remembers the edge; a banner that is already visible moves at the next Show. BannerPlace
// starts with 2, so the bottom is taken unless the text says 1.
void DesktopAdverts::Place(std::string_view unit, std::string_view position)
{
    Note("Place {0} {1}", unit, position);
    BannerPlace place;
    Guarded("the banner's place", [&] { ReadJson(position, place); });
    m_bannerIsOnTop = place.vertical == 1;
}

void DesktopAdverts::Hide(std::string_view unit)
{
    Note("Hide {0}", unit);
    if (m_banner) m_banner->SetActive(false);
}

void DesktopAdverts::Destroy(std::string_view unit)
{
    Note("Destroy {0}", unit);
    if (m_banner) m_banner->Destroy();
}

void DesktopAdverts::ChangeAttribution(const std::string& json)
{
    Later([this, json] { m_publisher.onAttributionChanged(json); });
}

void DesktopAdverts::UpdateRemoteConfig()
{
    Later([this] { m_onRemoteConfig(); });
}

} // namespace device
