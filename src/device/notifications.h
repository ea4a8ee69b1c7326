#pragma once

#include <optional>
#include <string>

#include "device/service.h"
#include "engine/core/date_time.h"

namespace device {

struct NotificationChannel
{
    std::string id, name, description;
};

struct Notification
{
    int id = 0; // sending another with the same id replaces it
    std::string channel, title, text;
    engine::DateTime fireTime; // UTC
    std::string data;          // comes back with it
};

enum class NotificationStatus
{
    Unknown,
    Scheduled,
    Delivered
};

// Notices that the phone shows by itself, also while the game rests.
class Notifications : public Service<Notifications>
{
public:
    static std::unique_ptr<Notifications> ForDesktop();

    virtual void RegisterChannel(NotificationChannel channel) = 0; // call it again to change it
    virtual void Send(Notification notification) = 0;
    virtual NotificationStatus StatusOf(int id) const = 0;
    virtual void Cancel(int id) = 0;
    virtual void SetReceivedListener(engine::Action<const Notification&> onReceived) = 0; // while the game runs
    virtual std::optional<Notification> LastOpened() const = 0; // the one whose tap brought the player here
};

} // namespace device
