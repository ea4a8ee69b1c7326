#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/core/record.h"
#include "engine/io/http.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A file from somewhere else that gets a place in a folder of this device.
class DownloadItem : public Record
{
public:
    using Callback = Action<const std::string&>; // the file's path; empty when it didn't come

    DownloadItem(std::string url, std::string folder);

    virtual void Start(const Callback& done); // here only the folder is made
    virtual float Progress() const = 0;       // 0 to 1
    virtual int64_t DownloadedBytes() const = 0;
    virtual int64_t TotalBytes() const = 0;
    virtual void Release() = 0; // no answer comes any more

    const std::string& LocalPath() const { return localPath; }
    bool IsDownloading() const { return isDownloading; }

protected:
    std::string url, folder, fileName;
    std::string extension; // with its dot
    std::string localPath;
    int64_t totalBytes = 0, doneBytes = 0; // for kinds that count them themselves
    bool isDownloading = false;
};

// From the web. What was there before stays until the new file is whole.
class FileDownloadTask : public DownloadItem
{
public:
    using DownloadItem::DownloadItem;

    void Start(const Callback& done) override;
    float Progress() const override { return request ? request->Progress() : 0; }
    int64_t DownloadedBytes() const override { return request ? request->Received() : 0; }
    int64_t TotalBytes() const override { return 0; }
    void Release() override;

private:
    std::string End(const HttpAnswer& answer);

    std::shared_ptr<HttpCall> request;
};

} // namespace NerioGame
