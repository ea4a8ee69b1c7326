/*
 * Brings bundles up to date in two phases: each file is downloaded to a temporary path, and only
 * when the last has arrived with the right size are they moved into place and recorded. The
 * download events drive this, taking bundles from the pending map to the finished list. An error,
 * a wrong size or a failed move leads to `GiveUp`, which clears the downloads and asks the player.
 * The state is left through `m_Completed`, which `OnUpdate` reads.
 */
#include "game/boot/procedure_update_resources.h"

#include "engine/core/log.h"
#include "engine/io/files.h"
#include "game/boot/download_bundle_ui.h"
#include "game/boot/network_error_ui.h"
#include "game/boot/procedure_init_resource.h"
#include "game/data/res_bundle_info_store.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

void ProcedureUpdateResources::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    bundleInfoList = owner.GetData(listSlot).Or(std::vector<ResBundleInfo>());
    // The slot is emptied, so a later entry can't find this list again.
    owner.RemoveData(listSlot);
    m_Completed = false;
    // The listeners stand before the first download is added, so that none of its events is
    // missed.
    listening.To<app::DownloadProgress>(Bind(this, &ProcedureUpdateResources::OnProgress));
    listening.To<app::DownloadSucceeded>(Bind(this, &ProcedureUpdateResources::OnSucceeded));
    listening.To<app::DownloadFailed>(Bind(this, &ProcedureUpdateResources::OnFailed));
    DownloadBundleUI::Instance()->Show();
    StartDownloads();
}

void ProcedureUpdateResources::OnLeave(app::Procedures& owner, bool isShutdown)
{
    ProcedureBase::OnLeave(owner, isShutdown);
    if (!isShutdown) DownloadBundleUI::Instance()->Hide();
}

void ProcedureUpdateResources::OnUpdate(app::Procedures& owner, float, float)
{
    if (m_Completed) owner.ChangeTo<ProcedureInitResource>();
}

void ProcedureUpdateResources::StartDownloads()
{
    downloadingBundleInfos.clear();
    downloadSucceedBundleInfos.clear();
    DownLoadProgressDic.clear();
    totalSize = 0;
    int priority = static_cast<int>(bundleInfoList.size());
    for (const ResBundleInfo& bundle : bundleInfoList) {
        // The number is taken before the check for duplicates, so a repeated id uses one up: ids
        // 7, 7, 9 give priority 3 to the first and 1 to the last.
        int own = priority--;
        if (downloadingBundleInfos.contains(bundle.resource_id)) continue;
        downloadingBundleInfos[bundle.resource_id] = bundle;
        DownLoadProgressDic[bundle.resource_id] = 0;
        totalSize += bundle.resource_size;
        GameEntry::Download()->Add(GetTempDownloadPath(bundle.DownloadPath()), bundle.resource_url, own, bundle);
    }
    // With an empty list no event would ever come, so the state is completed at once.
    m_Completed = downloadingBundleInfos.empty();
}

void ProcedureUpdateResources::OnProgress(const app::DownloadProgress& event)
{
    auto bundle = event.userData.As<ResBundleInfo>();
    if (event.length > bundle.resource_size) return GiveUp(); // whatever comes might fill the phone
    DownLoadProgressDic[bundle.resource_id] = event.length;
    int64_t received = 0;
    for (auto& [id, length] : DownLoadProgressDic) received += length;
    // With bundles of 100 and 300 bytes, of which 100 and 100 have arrived, this gives 200 / 400 =
    // 0.5. An empty total counts as done and avoids a division by zero.
    double progress = totalSize > 0 ? static_cast<double>(received) / static_cast<double>(totalSize) : 1;
    DownloadBundleUI::Instance()->UpdateProgress(static_cast<float>(progress));
}

void ProcedureUpdateResources::OnSucceeded(const app::DownloadSucceeded& event)
{
    auto bundle = event.userData.As<ResBundleInfo>();
    if (int64_t length = event.length; length != bundle.resource_size) {
        Log::Error("The bundle \"{0}\" came with {1} bytes instead of {2}", bundle.Name(), length,
                   bundle.resource_size);
        return GiveUp();
    }
    downloadingBundleInfos.erase(bundle.resource_id);
    downloadSucceedBundleInfos.push_back(bundle);
    if (downloadingBundleInfos.empty()) InstallAll();
}

void ProcedureUpdateResources::OnFailed(const app::DownloadFailed& event)
{
    Log::Warning("The bundle \"{0}\" wasn't downloaded: {1}", event.userData.As<ResBundleInfo>().Name(), event.error);
    GiveUp();
}

void ProcedureUpdateResources::GiveUp()
{
    // The downloads are removed before their files are deleted. Finished files go too, because
    // another try starts from nothing.
    GameEntry::Download()->RemoveAll();
    for (const ResBundleInfo& bundle : bundleInfoList) Files::Delete(GetTempDownloadPath(bundle.DownloadPath()));
    NetworkErrorUI::Instance()->Show(NetworkErrorUI::downloadFailed,
                                     Bind(this, &ProcedureUpdateResources::StartDownloads),
                                     Bind(this, [this] { m_Completed = true; }));
}

void ProcedureUpdateResources::InstallAll()
{
    for (const ResBundleInfo& bundle : downloadSucceedBundleInfos) {
        if (!Install(bundle)) return GiveUp();
    }
    m_Completed = true;
}

// Moves the download to its place. The old file stays until then.
bool ProcedureUpdateResources::Install(const ResBundleInfo& bundle)
{
    std::string path = bundle.DownloadPath();
    if (!Files::Rename(GetTempDownloadPath(path), path)) {
        Log::Error("The bundle \"{0}\" can't be installed: {1}", bundle.Name(), Files::LastError());
        return false;
    }
    // Recorded only after the move, so a failed one leaves no entry in the store.
    ResBundleInfoStore::Instance().SaveDownloadedBundle(bundle);
    return true;
}

} // namespace NerioGame
