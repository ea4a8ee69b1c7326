#pragma once

#include "device/desktop/stand_in.h"
#include "device/mail.h"

namespace device {

class DesktopMail : public StandIn<DesktopMail, Mail>
{
public:
    void Write(std::string_view address, std::string_view subject, std::string_view body) override;
};

} // namespace device
