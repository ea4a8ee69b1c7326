/*
 * Hands the resource component the index file and a rule for choosing each bundle's copy, then
 * waits for its callback before preloading begins.
 */
#include "game/boot/procedure_init_resource.h"

#include "game/boot/procedure_preload.h"
#include "game/data/res_bundle_info_store.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

void ProcedureInitResource::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    // Cleared before InitResources, or a callback that came at once would be lost.
    m_InitCompleted = false;
    const std::string index = "AssetsRelation.dat";
    auto resources = GameEntry::Resource();
    // The index itself is chosen by the same rule as the bundles.
    std::string folder = CheckIfUseLocalVersion(index) ? resources->ReadOnlyPath() : resources->ReadWritePath();
    resources->InitResources(folder + "/" + index, Bind(this, &ProcedureInitResource::CheckIfUseLocalVersion),
                             Bind(this, [this] { m_InitCompleted = true; }));
}

void ProcedureInitResource::OnUpdate(app::Procedures& owner, float, float)
{
    if (m_InitCompleted) owner.ChangeTo<ProcedurePreload>();
}

bool ProcedureInitResource::CheckIfUseLocalVersion(const std::string& bundleName) const
{
    // Equal versions keep the downloaded copy: stored 3 and shipped 4 gives true, 4 and 4 gives
    // false.
    return ResBundleInfoStore::Instance().GetStoredVersion(bundleName) <
           GameEntry::Resource()->ShippedVersion(bundleName);
}

} // namespace NerioGame
