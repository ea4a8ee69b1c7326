#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "app/resources.h"
#include "game/data/res_bundle_info.h"
#include "game/scenes/procedure_base.h"

namespace NerioGame {

// Downloads newer bundles and installs them once all are there. After a failure the player tries again or goes on with
// what is installed.
class ProcedureUpdateResources : public ProcedureBase
{
public:
    static constexpr std::string_view listSlot = "UpdatableList"; // where it finds the bundles

    void OnEnter(app::Procedures& owner) override;
    void OnUpdate(app::Procedures& owner, float seconds, float realSeconds) override;
    void OnLeave(app::Procedures& owner, bool isShutdown) override;
    static std::string GetTempDownloadPath(std::string_view path) { return std::string(path) + ".1"; }
    int64_t TotalSize() const { return totalSize; }

private:
    void StartDownloads();
    void OnProgress(const app::DownloadProgress& event);
    void OnSucceeded(const app::DownloadSucceeded& event);
    void OnFailed(const app::DownloadFailed& event);
    void GiveUp();
    bool Install(const ResBundleInfo& bundle);
    void InstallAll();

    std::vector<ResBundleInfo> bundleInfoList;
    std::map<int32_t, ResBundleInfo> downloadingBundleInfos; // by id
    std::vector<ResBundleInfo> downloadSucceedBundleInfos;   // in the order of finishing
    std::map<int32_t, int64_t> DownLoadProgressDic;          // bytes received, by id
    int64_t totalSize = 0;
    bool m_Completed = false;
};

} // namespace NerioGame
