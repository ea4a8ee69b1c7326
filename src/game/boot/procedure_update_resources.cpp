#include "game/boot/procedure_update_resources.h"

#include "engine/core/log.h"
#include "engine/io/files.h"
#include "game/boot/download_bundle_ui.h"
#include "game/boot/network_error_ui.h"
#include "game/boot/procedure_init_resource.h"
#include "game/data/res_bundle_info_store.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

using namespace engine;

void ProcedureUpdateResources::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    bundleInfoList = owner.GetData(listSlot).Or(std::vector<ResBundleInfo>());
    owner.RemoveData(listSlot);
    m_Completed = false;
    auto events = GameEntry::Event();
    events->Subscribe(app::DownloadProgress::EventId(), Bind(this, &ProcedureUpdateResources::OnProgress));
    events->Subscribe(app::DownloadSucceeded::EventId(), Bind(this, &ProcedureUpdateResources::OnSucceeded));
    events->Subscribe(app::DownloadFailed::EventId(), Bind(this, &ProcedureUpdateResources::OnFailed));
    DownloadBundleUI::Instance()->Show();
    StartDownloads();
}

void ProcedureUpdateResources::OnLeave(app::Procedures& owner, bool isShutdown)
{
    ProcedureBase::OnLeave(owner, isShutdown);
    if (isShutdown) return;
    auto events = GameEntry::Event();
    events->Unsubscribe(app::DownloadProgress::EventId(), Bind(this, &ProcedureUpdateResources::OnProgress));
    events->Unsubscribe(app::DownloadSucceeded::EventId(), Bind(this, &ProcedureUpdateResources::OnSucceeded));
    events->Unsubscribe(app::DownloadFailed::EventId(), Bind(this, &ProcedureUpdateResources::OnFailed));
    DownloadBundleUI::Instance()->Hide();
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
        int own = priority--;
        if (downloadingBundleInfos.contains(bundle.resource_id)) continue;
        downloadingBundleInfos[bundle.resource_id] = bundle;
        DownLoadProgressDic[bundle.resource_id] = 0;
        totalSize += bundle.resource_size;
        GameEntry::Download()->Add(GetTempDownloadPath(bundle.DownloadPath()), bundle.resource_url, own, bundle);
    }
    m_Completed = downloadingBundleInfos.empty();
}

void ProcedureUpdateResources::OnProgress(const app::EventArgs& args)
{
    int32_t id = args.userData.As<ResBundleInfo>().resource_id;
    DownLoadProgressDic[id] = static_cast<const app::DownloadProgress&>(args).length;
    int64_t received = 0;
    for (auto& [bundle, length] : DownLoadProgressDic) received += length;
    double progress = totalSize > 0 ? static_cast<double>(received) / static_cast<double>(totalSize) : 1;
    DownloadBundleUI::Instance()->UpdateProgress(static_cast<float>(progress));
}

void ProcedureUpdateResources::OnSucceeded(const app::EventArgs& args)
{
    auto bundle = args.userData.As<ResBundleInfo>();
    if (int64_t length = static_cast<const app::DownloadSucceeded&>(args).length; length != bundle.resource_size) {
        Log::Error("The bundle \"{0}\" came with {1} bytes instead of {2}", bundle.Name(), length,
                   bundle.resource_size);
        return GiveUp();
    }
    downloadingBundleInfos.erase(bundle.resource_id);
    downloadSucceedBundleInfos.push_back(bundle);
    if (downloadingBundleInfos.empty()) InstallAll();
}

void ProcedureUpdateResources::OnFailed(const app::EventArgs& args)
{
    Log::Warning("The bundle \"{0}\" wasn't downloaded: {1}", args.userData.As<ResBundleInfo>().Name(),
                 static_cast<const app::DownloadFailed&>(args).error);
    GiveUp();
}

void ProcedureUpdateResources::GiveUp()
{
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

// The old file stays until the new one takes its place.
bool ProcedureUpdateResources::Install(const ResBundleInfo& bundle)
{
    std::string path = bundle.DownloadPath();
    if (!Files::Rename(GetTempDownloadPath(path), path)) {
        Log::Error("The bundle \"{0}\" can't be installed: {1}", bundle.Name(), Files::LastError());
        return false;
    }
    ResBundleInfoStore::Instance().SaveDownloadedBundle(bundle);
    return true;
}

} // namespace NerioGame
