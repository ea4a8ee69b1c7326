#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"

namespace engine {
class Slider;
class Text;
} // namespace engine

namespace NerioGame {

// Shows how far the download of newer content has come.
class DownloadBundleUI : public InScene<DownloadBundleUI>
{
    FIELDS(DownloadBundleUI, Component, m_Process, loadingText, BottomProgress, BgView)
public:
    void Show();
    void Hide();
    void UpdateProgress(float progress); // 1 = all

private:
    Ref<Slider> m_Process;
    Ref<Text> loadingText;
    Ref<Object> BottomProgress, BgView;
};

} // namespace NerioGame
