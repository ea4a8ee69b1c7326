#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "app/events.h"
#include "engine/assets/assets.h"
#include "engine/core/lease.h"
#include "game/framework/prelude.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// The last state of the start: behind the launch page it loads everything that all features read, then waits for the
// player to agree and goes to the scene in which the player was.
class ProcedurePreload : public ProcedureBase
{
public:
    static const std::vector<std::string> DataTableNames; // in the order of loading

    bool UseNativeDialog() const override { return true; }
    bool HasCounters() const override { return false; }
    void BeginGame();          // the launch page stands: load
    void LaunchFinish();       // the player agrees
    bool HasRoleload = false;  // the chapter's character is there
    bool HasStoryload = false; // and its story, if one is needed

    void OnEnter(app::Procedures& owner) override;
    void OnUpdate(app::Procedures& owner, float seconds, float realSeconds) override;
    void OnLeave(app::Procedures& owner, bool isShutdown) override;

    // Also called when a new player begins without a restart, after an account was closed.
    static void RememberFirstStart();
    static void InitManagers();

private:
    void ListenToLoads();
    void OpenLaunchPage();
    void InitServices();

    // Something that is loaded: {"DataTable", "UIForm"}
    using Wanted = std::pair<std::string, std::string>;
    void Request(const Wanted& wanted);
    void Load(const Wanted& wanted);
    void Advance(float step); // of the progress that is told
    template<class Loaded> void OnLoaded(const Loaded& event);
    template<class Failed> void OnFailed(const Failed& event);
    void OnAssetTableLoaded(Ptr<BytesAsset> assetTable, const AssetAnswer& answer);
    void OnFormOpened(const app::FormOpened& event);
    void Fail(const Wanted& wanted, std::string_view path, std::string_view error);
    bool IsOwn(const app::EventArgs& args) const;
    bool AllLoaded() const;
    void InitPlayer();

    void PreloadChapter();
    void EnterGame();

    bool m_IsInitProxy = false;
    bool m_Agree = false;
    Lease<UGuiForm> m_loadingForm;
    float m_process = 0;
    std::map<Wanted, bool> m_LoadedFlag; // true once it is there
    std::set<Wanted> triedAgain;
    std::vector<Wanted> failed; // the player is asked about them
    bool HasPreload = false;
    double delaytime = 0; // real time at the entry, s
};

} // namespace NerioGame
