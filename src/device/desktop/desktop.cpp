/*
 * Starts programs and makes ids for the device services, with regard to whether the machine is
 * attended. Start keeps the process ids of its children in a list, and each later attended call
 * clears out those that ended.
 */
#include "device/desktop/desktop.h"

#include <cstring>

#include <spawn.h>
#include <sys/wait.h>

#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/io/digest.h"
#include "engine/io/files.h"

extern char** environ;

namespace device {

using namespace engine;

static PerRun<bool> attended;
static PerRun<std::vector<pid_t>> running; // until it is known that they ended

bool Desktop::IsAttended()
{
    return *attended;
}

void Desktop::SetAttended(bool isAttended)
{
    *attended = isAttended;
}

bool Desktop::Start(const std::vector<std::string>& command)
{
    if (!IsAttended()) return false;
    // waitpid gives 0 while the child runs. Once it has ended, this call also collects it;
    // otherwise it would stay behind as a zombie.
    std::erase_if(*running, [](pid_t each) { return waitpid(each, nullptr, WNOHANG) != 0; });
    std::vector<char*> arguments;
    for (const std::string& argument : command) arguments.push_back(const_cast<char*>(argument.c_str()));
    arguments.push_back(nullptr);
    pid_t process;
    // The error number is returned, not put into errno. The arguments point into the strings of
    // command and must end with a null.
    int error = posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ);
    if (error)
        Log::Warning("{0} can't be started: {1}", command[0], std::strerror(error));
    else
        running->push_back(process);
    return !error;
}

// The purpose is part of what is hashed, so two purposes give different texts on one machine.
std::string Desktop::IdFor(std::string_view purpose)
{
    std::string machine = IsAttended() ? Files::Read("/etc/machine-id").value_or("") : "";
    return Sha1(machine + std::string(purpose));
}

} // namespace device
