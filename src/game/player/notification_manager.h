#pragma once

#include <string>
#include <vector>

#include "device/notifications.h"
#include "game/data/rows/dr_notification.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What a notice carries through the phone and back
struct NotifiLandData
{
    FIELDS(NotifiLandData, void, id, land, noti_type)
    int32_t id = 0;
    std::string land;
    std::string noti_type = "local";
};

// Notices that the phone shows while the game is away. They are planned anew whenever the player leaves, and taken back
// when the player returns.
class NotificationManager : public MonoSingleton<NotificationManager>
{
public:
    void SendNotification();
    void OnLandPage(); // reports the notice whose tap brought the player here
    void CleanNotification();

protected:
    void Created() override;
    void ApplicationPaused(bool paused) override;

private:
    static std::vector<DRNotification*> ChosenRows();
    static bool Send(const DRNotification& row); // unless it has no time or comes too often
    void OnNotificationReceived(const device::Notification& notification);

    std::string landed; // the last tap that was reported
};

} // namespace NerioGame
