#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace device {

// What the stand-ins use of the machine. It is "attended" if somebody sits before it. If not, as in tests, no program
// is started, and nothing about the machine is read.
class Desktop
{
public:
    static bool IsAttended();
    static void SetAttended(bool attended); // before the first service is asked for

    // Starts a program with these very arguments, without a shell, and doesn't wait for it.
    static bool Start(const std::vector<std::string>& command);
    // A text that is the same on every start and another on every machine.
    static std::string IdFor(std::string_view purpose);
};

} // namespace device
