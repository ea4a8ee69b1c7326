#pragma once

#include <string_view>

#include "device/service.h"

namespace device {

class Browser : public Service<Browser>
{
public:
    static std::unique_ptr<Browser> ForDesktop();

    virtual void Open(std::string_view url) = 0; // http and https only
};

} // namespace device
