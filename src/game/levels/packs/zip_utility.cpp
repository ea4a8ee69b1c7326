/*
 * Packs files and folders into an archive within one call, and unpacks an archive over several
 * frames. Zip walks its paths through ZipDirectory and ZipFile, which share one writer and ask the
 * callback about each entry. UnzipFile hands the bytes to an UnzipRun, whose routine takes one
 * step a frame and gathers failures in isWhole. On both ways the callback's OnFinished is told at
 * the end whether all went well.
 */
#include "game/levels/packs/zip_utility.h"

#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/log.h"
#include "engine/io/files.h"
#include "game/framework/command_log.h"

namespace NerioGame {

namespace {

std::string NameOfPath(std::string_view path)
{
    while (path.ends_with('/')) path.remove_suffix(1);
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole path is the name.
    return std::string(path.substr(path.rfind('/') + 1));
}

std::string Below(const std::string& parent, const std::string& name)
{
    // At the top there is no parent, and the name must not begin with a slash. CandyLevels stays
    // "CandyLevels", and Normal in it becomes "CandyLevels/Normal".
    return parent.empty() ? name : parent + "/" + name;
}

// Unpacks some files a frame.
class UnzipRun : public Record
{
public:
    // Without a callback a plain one is used, whose methods do nothing, so the rest of the class
    // needs no null checks.
    UnzipRun(std::string archive, std::string folder, const std::string& password, ZipUtility::Unpacking callback)
        : callback(callback ? std::move(callback) : std::make_shared<UnzipCallback>()),
          folder(folder),
          unzip(std::move(archive), std::move(folder),
                {.password = password,
                 .wants = Bind(this, &UnzipRun::Wants),
                 .onFile = Bind(this, &UnzipRun::OnFile),
                 .onError = Bind(this, &UnzipRun::OnError)})
    {
    }
    void Start() { StartRoutine(Run()); }

private:
    Routine Run()
    {
        // It also means that OnFinished can't come before UnzipFile has returned true.
        co_await NextFrame(); // nothing is written inside the call
        double start = Clock::RealNow();
        if (!unzip.IsReadable()) {
            Log::Error("[ZipUtility.UnzipFile]: it is no archive");
            isWhole = false;
        } else if (!Files::CreateFolder(folder)) {
            Log::Error("[ZipUtility.UnzipFile]: {0}", Files::LastError());
            isWhole = false;
        } else {
            while (unzip.Step()) co_await NextFrame();
        }
        // Reached on every branch above, so the callback hears of an unreadable archive or a
        // missing folder too. Files already written are left where they are.
        callback->OnFinished(isWhole);
        double duration = Clock::RealNow() - start;
        Log::Info("duration={0}", duration);
        CommandLog::Append(Format("解压文件时长为{0}s", duration));
    }

    bool Wants(const ZipEntry& entry)
    {
        // The callback is asked about every entry, even those that the next check leaves out.
        if (!callback->OnPreUnzip(entry)) return false;
        // Files that another system adds to its archives.
        return entry.IsFolder() || (folder + entry.name).find("MACOSX") == std::string::npos;
    }
    void OnFile(const ZipEntry& entry) { callback->OnPostUnzip(entry); }
    void OnError(const ZipEntry& entry, const std::string& reason)
    {
        Log::Error("[ZipUtility.UnzipFile]: {0}: {1}", entry.name, reason);
        isWhole = false;
    }

    ZipUtility::Unpacking callback;
    // Has to stay declared above unzip. Members are built in this order, and the constructor
    // copies the folder here before it moves the same string into unzip.
    std::string folder;
    bool isWhole = true;
    Unzip unzip;
};

} // namespace

bool ZipUtility::Zip(const std::vector<std::string>& fileOrDirectoryArray, const std::string& outputPathName,
                     const std::string& passward, const Packing& zipCallback)
{
    auto callback = zipCallback ? zipCallback : std::make_shared<ZipCallback>();
    // A lambda, so that each early return still leads to the one OnFinished call below.
    auto packAll = [&] {
        if (outputPathName.empty()) return false;
        ZipWriter writer(outputPathName, passward);
        for (auto& path : fileOrDirectoryArray) {
            bool isPacked =
                Files::IsFolder(path) ? ZipDirectory(path, "", writer, callback) : ZipFile(path, "", writer, callback);
            // The first path that fails ends the packing, and the paths after it aren't tried.
            if (!isPacked) return false;
        }
        // An archive counts as packed only once it closes without an error.
        if (writer.Close()) return true;
        Log::Error("{0} can't be packed: {1}", outputPathName, writer.Error());
        return false;
    };
    bool result = packAll();
    callback->OnFinished(result);
    return result;
}

bool ZipUtility::ZipDirectory(const std::string& path, const std::string& parentRelPath, ZipWriter& zipOutputStream,
                              const Packing& zipCallback)
{
    std::string name = Below(parentRelPath, NameOfPath(path));
    ZipEntry entry{name + "/", 0, WallClock::Local()};
    // A refused folder is left out with everything below it, and that is no failure.
    if (!zipCallback->OnPreZip(entry)) return true;
    if (!zipOutputStream.AddFolder(name)) {
        Log::Error("ZipUtility.ZipDirectory {0}", zipOutputStream.Error());
        return false;
    }
    std::vector<std::string> folders;
    // The &= below calls its right side even when isWhole is already false. After a failed file
    // the others are still packed and their errors logged; && would skip them.
    bool isWhole = true;
    for (auto& below : Files::List(path)) {
        std::string full = path + "/" + below;
        if (Files::IsFolder(full))
            folders.push_back(full);
        else
            isWhole &= ZipFile(full, name, zipOutputStream, zipCallback);
    }
    // Subfolders come after the folder's own files, each with this folder's name as its parent.
    for (auto& folder : folders) isWhole &= ZipDirectory(folder, name, zipOutputStream, zipCallback);
    zipCallback->OnPostZip(entry);
    return isWhole;
}

bool ZipUtility::ZipFile(const std::string& filePathName, const std::string& parentRelPath, ZipWriter& zipOutputStream,
                         const Packing& zipCallback)
{
    // The size is 0 while OnPreZip looks at the entry, and is known only in OnPostZip, once the
    // file has been read.
    ZipEntry entry{parentRelPath + "/" + NameOfPath(filePathName), 0, WallClock::Local()};
    // Leaving a file out counts as success, so a filter doesn't make Zip return false.
    if (!zipCallback->OnPreZip(entry)) return true;
    auto bytes = Files::Read(filePathName);
    if (!bytes || !zipOutputStream.AddFile(entry.name, *bytes)) {
        Log::Error("ZipUtility.ZipFile {0}", bytes ? zipOutputStream.Error() : Files::LastError());
        return false;
    }
    entry.size = static_cast<int64_t>(bytes->size());
    zipCallback->OnPostZip(entry);
    return true;
}

bool ZipUtility::UnzipFile(std::optional<std::string> fileBytes, const std::string& outputPath,
                           const std::string& password, const Unpacking& unzipCallback)
{
    // Here OnFinished(false) comes inside the call. An empty optional is what a failed read of the
    // archive hands over, so callers can pass that result straight in.
    if (!fileBytes || outputPath.empty()) {
        if (unzipCallback) unzipCallback->OnFinished(false);
        return false;
    }
    std::make_shared<UnzipRun>(std::move(*fileBytes), outputPath, password, unzipCallback)->Start();
    return true;
}

} // namespace NerioGame
