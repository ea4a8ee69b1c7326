#pragma once

#include <optional>

#include "engine/assets/assets.h"
#include "engine/core/component.h"
#include "game/data/build_info.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Holds what ships inside the app and must be known before anything is loaded.
class BuiltinDataComponent : public Component
{
    FIELDS(BuiltinDataComponent, Component, m_BuildInfoTextAsset)
public:
    void InitBuildInfo(); // bad text raises
    const std::optional<NerioGame::BuildInfo>& BuildInfo() const { return m_BuildInfo; }

private:
    Ptr<BytesAsset> m_BuildInfoTextAsset;
    std::optional<NerioGame::BuildInfo> m_BuildInfo;
};

} // namespace NerioGame
