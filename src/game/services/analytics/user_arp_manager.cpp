/*
 * Keeps a running revenue total for each source as text in the preferences. RecordArp reads the
 * total, adds to it, stores it and only then has the milestones checked, because they read the
 * totals back from here.
 */
#include "game/services/analytics/user_arp_manager.h"

#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/services/analytics/milestones.h"

namespace NerioGame {

static std::string KeyOf(ArpType type)
{
    return Format("user_arp_{0}", NameOf(type));
}

void UserArpManager::RecordArp(ArpType type, double value)
{
    Log::Info("UserArpManager#RecordArp type={0} value={1}", NameOf(type), value);
    // NONE names no source, so it gets no total and sets off no check.
    if (type == ArpType::NONE) return;
    SetCurrentArpValue(type, GetCurrentArpValue(type) + value);
    AnalyticsRecorder::OnUserArpChanged();
}

void UserArpManager::CheckAdCount(int count)
{
    AnalyticsRecorder::OnUserAdIpuChange(count);
}

double UserArpManager::GetCurrentArpValue(ArpType type) const
{
    double value = 0;
    ReadNumber(Preferences::GetText(KeyOf(type)), value);
    Log::Debug("UserArpManager#GetCurrentArpValue type={0} arpValue={1}", NameOf(type), value);
    return value;
}

// In whole cents, or many small prices would never add up to a round sum.
void UserArpManager::SetCurrentArpValue(ArpType type, double value)
{
    // At most two decimals are kept: 1.239 is stored as 1.24 and 2.5 stays 2.5.
    std::string text = Format("{0:0.##}", value);
    Preferences::SetText(KeyOf(type), text);
    Log::Debug("UserArpManager#SetCurrentArpValue type={0} arpValue={1}", NameOf(type), text);
}

} // namespace NerioGame
