/*
 * Decides whether the start goes on to updating bundles or straight to choosing among those at
 * hand. OnUpdate sends one request, and its answer ends in OnCheckResourceCompleted, directly or
 * by way of the version prompt. That method only sets flags; the state changes in a later
 * OnUpdate.
 */
#include "game/boot/procedure_check_resources.h"

#include "engine/core/enum_names.h"
#include "game/boot/new_version_dialog.h"
#include "game/boot/procedure_init_resource.h"
#include "game/boot/procedure_update_resources.h"
#include "game/data/localization_extension.h"
#include "game/data/res_bundle_info_store.h"
#include "game/framework/common/common_utility.h"
#include "game/framework/game_entry.h"
#include "game/services/net/net_manager.h"

namespace NerioGame {

void ProcedureCheckResources::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    m_UpdatableList.clear();
    m_CheckToken = m_ResourceNeedUpdate = false;
    // Without remote updates the check counts as done from the beginning, and the first update
    // moves on to ProcedureInitResource.
    m_CheckResourceCompleted = !m_EnableRemoteUpdate;
}

void ProcedureCheckResources::OnUpdate(app::Procedures& owner, float, float)
{
    // The request waits for a token, and m_CheckToken keeps later updates from sending it again.
    if (m_EnableRemoteUpdate && !m_CheckToken && !NetManager::GetToken().empty()) Ask();
    if (!m_CheckResourceCompleted) return;
    if (m_ResourceNeedUpdate) {
        owner.SetData(ProcedureUpdateResources::listSlot, m_UpdatableList);
        owner.ChangeTo<ProcedureUpdateResources>();
    } else {
        owner.ChangeTo<ProcedureInitResource>();
    }
}

void ProcedureCheckResources::Ask()
{
    m_CheckToken = true;
    NetManager::Post<ResBundleListData>("/a/gb/open/app-resource/config", NetRequest())
        .Then(Bind(this, &ProcedureCheckResources::TakeAnswer))
        .Catch(Bind(this, [this](const std::string&) { OnCheckResourceCompleted(false); }));
}

void ProcedureCheckResources::TakeAnswer(const NetResponse<ResBundleListData>& answer)
{
    if (!answer.IsSuccessWithData()) return OnCheckResourceCompleted(false);
    m_UpdatableList = ResBundleInfoStore::Instance().GetUpdatableBundles(answer.data->data);
    // The prompt is offered only when no bundle has to be updated. With app version 12 and 13
    // recommended, an empty list leads to the prompt, but a list with one bundle leads straight to
    // the update.
    if (m_UpdatableList.empty() && CommonUtility::GetVersionNumber() < answer.data->recommended_app_version)
        LoadPrompt();
    else
        OnCheckResourceCompleted(!m_UpdatableList.empty());
}

// Loads the dictionary for the prompt now, because otherwise it is loaded much later.
void ProcedureCheckResources::LoadPrompt()
{
    Ref<ProcedureCheckResources> self(this);
    auto offer = [this, self](const app::EventArgs& args) {
        // The reference handed to LoadDictionary comes back in the event. Events of other loads
        // carry something else and are ignored.
        if (args.userData.Or(Ref<ProcedureCheckResources>()) == self) OfferNewVersion();
    };
    listening.To<app::DictionaryLoaded>(Bind(this, offer));
    // A failed dictionary must lead to the prompt too, since on this path only closing the prompt
    // completes the check.
    listening.To<app::DictionaryFailed>(Bind(this, offer));
    auto texts = GameEntry::Localization();
    LocalizationExtension::LoadDictionary(*texts, "uiText_" + NameOf(texts->CurrentLanguage()), false, self);
}

void ProcedureCheckResources::OfferNewVersion()
{
    auto prompt = NewVersionDialog::Instance();
    // Set before the dialog can be closed. The answer is false because this path is taken only
    // with an empty list.
    prompt->HideBlock = Bind(this, [this] { OnCheckResourceCompleted(false); });
    prompt->Show();
}

void ProcedureCheckResources::OnCheckResourceCompleted(bool needsUpdate)
{
    m_ResourceNeedUpdate = needsUpdate;
    m_CheckResourceCompleted = true;
}

} // namespace NerioGame
