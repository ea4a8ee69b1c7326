/*
 * Fills the build info from the JSON text of an asset when InitBuildInfo is called.
 */
#include "game/data/builtin_data_component.h"

#include "engine/io/json.h"

namespace NerioGame {

REGISTER_TYPE(BuiltinDataComponent);

void BuiltinDataComponent::InitBuildInfo()
{
    // Without text, BuildInfo() stays as it was.
    if (!m_BuildInfoTextAsset || m_BuildInfoTextAsset->bytes.empty()) return;
    ReadJson(m_BuildInfoTextAsset->Text(), m_BuildInfo.emplace());
}

} // namespace NerioGame
