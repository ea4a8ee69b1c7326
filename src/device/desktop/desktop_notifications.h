#pragma once

#include <map>

#include "device/desktop/stand_in.h"
#include "device/notifications.h"

namespace device {

// Shows notices through the desktop when they are due, as long as the game runs.
class DesktopNotifications : public StandIn<DesktopNotifications, Notifications>
{
public:
    std::optional<Notification> lastOpened; // set by tests, since the desktop doesn't tell

    void RegisterChannel(NotificationChannel channel) override;
    void Send(Notification notification) override;
    NotificationStatus StatusOf(int id) const override;
    void Cancel(int id) override;
    void SetReceivedListener(engine::Action<const Notification&> onReceived) override;
    std::optional<Notification> LastOpened() const override { return lastOpened; }

    std::vector<Notification> Scheduled() const; // in the order of their ids
    void DeliverDue(); // called every second by the game, and by its main loop while the game is paused

private:
    struct Entry
    {
        Notification notification;
        bool isDelivered = false;
    };
    std::map<int, Entry> m_entries;
    std::map<std::string, NotificationChannel> m_channels;
    engine::TimerHandle m_timer;
    engine::Action<const Notification&> m_onReceived;
};

} // namespace device
