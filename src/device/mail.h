#pragma once

#include <string_view>

#include "device/service.h"

namespace device {

class Mail : public Service<Mail>
{
public:
    static std::unique_ptr<Mail> ForDesktop();

    // Opens the phone's mail program with all filled in; the player sends it.
    virtual void Write(std::string_view address, std::string_view subject, std::string_view body) = 0;
};

} // namespace device
