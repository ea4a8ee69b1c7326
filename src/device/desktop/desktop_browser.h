#pragma once

#include "device/browser.h"
#include "device/desktop/stand_in.h"

namespace device {

class DesktopBrowser : public StandIn<DesktopBrowser, Browser>
{
public:
    void Open(std::string_view url) override;
};

} // namespace device
