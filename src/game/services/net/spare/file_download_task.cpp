/*
 * Derives a local path from a web address and downloads the file to it. The bytes go to a
 * neighbour with ".new" at its end, which is renamed to the real path only after a good status, so
 * readers of that path don't meet half a file. Each end of the request, good or bad, reports
 * through the callback, with an empty path for a failure.
 */
#include "game/services/net/spare/file_download_task.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "game/services/net/spare/file_helper.h"

namespace NerioGame {

namespace {

// The last part of the address, as a name that stays in its folder
std::string FileNameOf(std::string_view url)
{
    // The query goes first because it may hold slashes: "a/pic.png?v=1/2" gives "pic.png". Without
    // any slash, `rfind` + 1 wraps to 0 and the whole text is the name.
    url = url.substr(0, url.find_first_of("?#"));
    std::string name(url.substr(url.rfind('/') + 1));
    std::erase(name, '\\');
    return Replace(name, "..", "");
}

} // namespace

DownloadItem::DownloadItem(std::string address, std::string targetFolder)
    : url(std::move(address)), folder(std::move(targetFolder))
{
    std::string name = FileNameOf(url);
    // Without a dot `rfind` gives `npos`, which is cut to the length, so the extension is empty.
    // "a.tar.gz" splits into "a.tar" and ".gz".
    size_t dot = std::min(name.rfind('.'), name.size());
    fileName = name.substr(0, dot);
    extension = name.substr(dot);
    localPath = Format("{0}/{1}{2}", folder, fileName, extension);
}

void DownloadItem::Start(const Callback&)
{
    if (!url.empty() && !folder.empty()) FileHelper::EnsureDirectoryForFile(localPath);
}

void FileDownloadTask::Start(const Callback& done)
{
    DownloadItem::Start(done);
    isDownloading = true;
    request = Http::Send({.url = url, .file = localPath + ".new", .timeout = 30});
    // `self` keeps the task alive until the answer comes, even if its owner has let go of it.
    request->Answer()
        .Then(Bind(this, [this, self = Shared(this), done](const HttpAnswer& answer) { done(End(answer)); }))
        .Catch(Bind(this, [this, self = Shared(this), done](const std::string& error) {
            isDownloading = false;
            Log::Warning("Download Error:{0}", error);
            done("");
        }));
}

std::string FileDownloadTask::End(const HttpAnswer& answer)
{
    isDownloading = false;
    std::string arrived = localPath + ".new";
    bool isFile = answer.status >= 200 && answer.status < 300;
    if (isFile && Files::Rename(arrived, localPath)) return localPath;
    // The error is read before the delete below, which could replace it.
    Log::Warning("Download Error:{0}", isFile ? Files::LastError() : Format("HTTP status {0}", answer.status));
    Files::Delete(arrived);
    return "";
}

void FileDownloadTask::Release()
{
    // `request` is cleared before the cancel, so a second `Release` finds nothing to cancel.
    if (auto ended = std::exchange(request, nullptr)) ended->Cancel();
    isDownloading = false;
}

} // namespace NerioGame
