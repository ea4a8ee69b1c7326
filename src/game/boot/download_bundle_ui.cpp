/*
 * Shows and hides the parts of the download view and writes the progress into a bar and a text.
 */
#include "game/boot/download_bundle_ui.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"

namespace NerioGame {

REGISTER_TYPE(DownloadBundleUI);

void DownloadBundleUI::Show()
{
    BottomProgress->SetActive(true);
    BgView->SetActive(true);
}

void DownloadBundleUI::Hide()
{
    BottomProgress->SetActive(false);
    BgView->SetActive(false);
}

void DownloadBundleUI::UpdateProgress(float progress)
{
    m_Process->SetValue(std::min(progress, 1.0f));
    // Takes the value back from the slider, so both agree; the cast cuts off, and 0.999 reads as
    // 99%.
    loadingText->SetText(Format("Loading...({0}%)", static_cast<int>(m_Process->Value() * 100)));
}

} // namespace NerioGame
