#pragma once

#include <string>
#include <vector>

#include "game/data/build_settings.h"
#include "game/data/res_bundle_info.h"
#include "game/scenes/procedure_base.h"
#include "game/services/net/net_request.h"

namespace NerioGame {

// Asks the server which bundles of content are newer than those on the device. Without an answer the game goes on with
// what it has.
class ProcedureCheckResources : public ProcedureBase
{
public:
    bool m_EnableRemoteUpdate = BuildSettings::updatesContent;

    void OnEnter(app::Procedures& owner) override;
    void OnUpdate(app::Procedures& owner, float seconds, float realSeconds) override;
    void OnCheckResourceCompleted(bool needsUpdate);

private:
    void Ask();
    void TakeAnswer(const NetResponse<ResBundleListData>& answer);
    void LoadPrompt();
    void OfferNewVersion();

    bool m_CheckToken = false; // asked already
    bool m_CheckResourceCompleted = false;
    bool m_ResourceNeedUpdate = false;
    std::vector<ResBundleInfo> m_UpdatableList;
};

} // namespace NerioGame
