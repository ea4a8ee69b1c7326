/*
 * Answers the game's questions about the phone with data from the desktop, and shows toasts and
 * the loading screen over the game. The constructor derives region and model from the system; the
 * queries then return the fields.
 */
#include "device/desktop/desktop_phone.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>

#include "device/desktop/desktop.h"
#include "device/desktop/screens.h"
#include "engine/core/locale.h"
#include "engine/tween/tweens.h"

namespace device {

using namespace engine;

static constexpr float toastSeconds = 2;

static bool HasNetwork()
{
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return false;
    bool found = false;
    for (ifaddrs* each = all; each; each = each->ifa_next) {
        // An interface counts when it has an address, is running and isn't the loopback, which
        // would be there without a network too.
        found = found || (each->ifa_addr && (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK));
    }
    freeifaddrs(all);
    return found;
}

std::unique_ptr<Phone> Phone::ForDesktop()
{
    return std::make_unique<DesktopPhone>();
}

DesktopPhone::DesktopPhone() : id(Desktop::IdFor("phone")), language(SystemLocale())
{
    // In "de_DE" the mark is at 2 and the length is 5 = 2 + 3, so the region is "DE". "zh_Hans"
    // has 7 letters and keeps the default.
    if (size_t mark = language.rfind('_'); mark != language.npos && language.size() == mark + 3)
        region = language.substr(mark + 1);
    utsname system;
    if (Desktop::IsAttended() && uname(&system) == 0) model = Format("{0} {1}", system.sysname, system.machine);
}

std::string DesktopPhone::AppVersion() const
{
    return APP_VERSION;
}

Network DesktopPhone::Reaches() const
{
    // Only an attended desktop looks at the real network; otherwise the `network` field alone
    // decides.
    return Desktop::IsAttended() && !HasNetwork() ? Network::None : network;
}

void DesktopPhone::ShowToast(std::string_view text)
{
    Note("ShowToast {0}", text);
    // A new toast replaces the old one, so two never overlap.
    if (m_toast) m_toast->Destroy();
    m_toast = ShowOverGame("Device/Toast");
    if (!m_toast) return;
    m_toast->GetBelow<Text>()->SetText(text);
    m_toast->DestroyLater(toastSeconds);
}

void DesktopPhone::ShowLoading()
{
    Note("ShowLoading");
    // HideLoading doesn't reset m_loading, so this check counts on a Ref to a destroyed object
    // testing false.
    if (m_loading) return;
    m_loading = ShowOverGame("Device/Loading");
    if (!m_loading) return;
    // A full turn takes one second; linear easing keeps the speed even where one turn passes into
    // the next.
    LocalRotateTo(*m_loading->Find("spinner"), {0, 0, -360}, 1, RotateMode::Beyond360)
        .Ease(Ease::Linear)
        .Loops(-1)
        .RealTime();
}

void DesktopPhone::HideLoading()
{
    Note("HideLoading");
    if (m_loading) m_loading->Destroy();
}

} // namespace device
