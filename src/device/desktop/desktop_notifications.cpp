/*
 * Keeps notifications in memory and shows them with notify-send once their time has come. Send
 * stores an entry and starts a timer if none runs; the timer calls DeliverDue, which marks and
 * shows what is due, tells the listener and stops the timer when nothing waits any more. Delivered
 * entries stay, so that StatusOf can still report them.
 */
#include "device/desktop/desktop_notifications.h"

#include "device/desktop/desktop.h"
#include "engine/core/clock.h"

namespace device {

using namespace engine;

std::unique_ptr<Notifications> Notifications::ForDesktop()
{
    return std::make_unique<DesktopNotifications>();
}

void DesktopNotifications::RegisterChannel(NotificationChannel channel)
{
    Note("RegisterChannel {0}", channel.id);
    m_channels[channel.id] = std::move(channel);
}

void DesktopNotifications::Send(Notification notification)
{
    Note("Send {0} {1}", notification.id, notification.fireTime.Write("yyyy-MM-dd HH:mm:ss"));
    int id = notification.id;
    // Sending an id again replaces its entry and sets isDelivered back to false, so it is shown
    // once more.
    m_entries[id] = {std::move(notification)};
    if (!m_timer.IsRunning())
        m_timer = StartTimer(this, 1, Bind(this, &DesktopNotifications::DeliverDue), {.loops = true, .realTime = true});
}

NotificationStatus DesktopNotifications::StatusOf(int id) const
{
    auto entry = m_entries.find(id);
    if (entry == m_entries.end()) return NotificationStatus::Unknown;
    return entry->second.isDelivered ? NotificationStatus::Delivered : NotificationStatus::Scheduled;
}

void DesktopNotifications::Cancel(int id)
{
    Note("Cancel {0}", id);
    m_entries.erase(id);
}

void DesktopNotifications::SetReceivedListener(Action<const Notification&> onReceived)
{
    m_onReceived = std::move(onReceived);
}

std::vector<Notification> DesktopNotifications::Scheduled() const
{
    std::vector<Notification> scheduled;
    for (auto& [id, entry] : m_entries) {
        if (!entry.isDelivered) scheduled.push_back(entry.notification);
    }
    return scheduled;
}

void DesktopNotifications::DeliverDue()
{
    // Scheduled returns copies, so changing the entries inside the loop doesn't disturb it.
    for (const Notification& due : Scheduled()) {
        if (due.fireTime > WallClock::Utc()) continue;
        m_entries[due.id].isDelivered = true;
        // The "--" ends the options: a title such as "-50%" is then taken as text.
        Desktop::Start({"notify-send", "--app-name", m_channels[due.channel].name, "--", due.title, due.text});
        // The notification is captured by value, because the list it comes from is gone once the
        // loop ends.
        Later([this, due] { m_onReceived(due); });
    }
    if (Scheduled().empty()) m_timer.Cancel();
}

} // namespace device
