/*
 * Runs downloads into the data folder and tells of their progress and end through events. Add puts
 * a Task into m_tasks and starts its HTTP call; the answer's callbacks, or Remove, take it out
 * again by its serial id. Update compares the bytes received with those last told and fires a
 * progress event where they differ.
 */
#include <algorithm>

#include "app/framework.h"
#include "app/resources.h"
#include "engine/io/files.h"
#include "engine/io/http.h"

namespace app {

using namespace engine;

struct Downloads::Task
{
    int serialId;
    std::string path, address;
    Any userData;
    std::shared_ptr<HttpCall> call;
    // Starts at 0, so no progress is told before the first bytes arrive.
    int64_t told = 0; // bytes

    template<class Args> Args Describe() const
    {
        Args args;
        args.serialId = serialId;
        args.path = path;
        args.address = address;
        args.userData = userData;
        return args;
    }
};

// File names come from servers, so they are checked.
static bool IsInDataFolder(std::string_view path)
{
    std::string folder = Files::DataFolder();
    // The slash matters: with the folder "/data" it keeps out "/database/x", which shares the
    // prefix.
    return path.starts_with(folder + "/") && Files::Join(folder, path.substr(folder.size() + 1));
}

int Downloads::Add(std::string_view path, std::string_view address, int priority, Any userData)
{
    auto task =
        std::make_shared<Task>(Task{++m_lastSerialId, std::string(path), std::string(address), std::move(userData)});
    if (!IsInDataFolder(path)) {
        auto refused = task->Describe<DownloadFailed>();
        refused.error = "the file would lie outside the data folder";
        // Queued and not fired at once, so the caller has the serial id before the refusal
        // arrives. A refused download doesn't enter m_tasks.
        if (auto events = Framework::Find<Events>()) events->Fire(std::make_unique<DownloadFailed>(refused));
        return task->serialId;
    }
    m_tasks.push_back(task);
    task->call = Http::Send({.url = task->address, .file = task->path, .timeout = 0, .priority = priority});
    // The callback finds the task by its number. If it held the task itself, the two would keep each other alive for
    // ever.
    task->call->Answer().Then(Bind(this, [this, id = task->serialId](const HttpAnswer&) {
        auto ended = Take(id);
        auto succeeded = ended->Describe<DownloadSucceeded>();
        succeeded.length = Files::Size(ended->path);
        if (auto events = Framework::Find<Events>()) events->FireNow(succeeded);
    }));
    task->call->Answer().Catch(Bind(this, [this, id = task->serialId](const std::string& error) {
        auto failed = Take(id)->Describe<DownloadFailed>();
        failed.error = error;
        if (auto events = Framework::Find<Events>()) events->FireNow(failed);
    }));
    return task->serialId;
}

std::shared_ptr<Downloads::Task> Downloads::Take(int serialId)
{
    auto found = std::find_if(m_tasks.begin(), m_tasks.end(), [&](auto& task) { return task->serialId == serialId; });
    if (found == m_tasks.end()) return nullptr;
    // Copied before the erase, which destroys the list's own pointer and makes `found` invalid.
    auto task = *found;
    m_tasks.erase(found);
    return task;
}

bool Downloads::Remove(int serialId)
{
    // Take finds a task once, so the result is false for an unknown number or a download that has
    // ended.
    auto task = Take(serialId);
    if (task) task->call->Cancel();
    return task != nullptr;
}

void Downloads::RemoveAll()
{
    for (auto& task : std::exchange(m_tasks, {})) task->call->Cancel();
}

void Downloads::Update()
{
    auto events = Framework::Find<Events>();
    // Goes over a copy, because a progress handler may add or remove downloads.
    for (auto& task : std::vector(m_tasks)) {
        int64_t received = task->call->Received();
        if (received == task->told) continue;
        task->told = received;
        auto progress = task->Describe<DownloadProgress>();
        // The total so far, not the increase: with 4096 told and 6000 received, `length` is 6000.
        progress.length = received;
        if (events) events->FireNow(progress);
    }
}

} // namespace app
