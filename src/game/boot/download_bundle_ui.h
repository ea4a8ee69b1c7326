#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace engine {
class Slider;
class Text;
} // namespace engine

namespace NerioGame {

// Shows how far the download of newer content has come.
class DownloadBundleUI : public engine::Component
{
    FIELDS(DownloadBundleUI, Component, m_Process, loadingText, BottomProgress, BgView)
public:
    static engine::Ref<DownloadBundleUI> Instance();

    void Show();
    void Hide();
    void UpdateProgress(float progress); // 1 = all

protected:
    void Created() override;

private:
    engine::Ref<engine::Slider> m_Process;
    engine::Ref<engine::Text> loadingText;
    engine::Ref<engine::Object> BottomProgress, BgView;
};

} // namespace NerioGame
