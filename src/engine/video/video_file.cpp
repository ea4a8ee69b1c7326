/*
 * Loads the video library when the first file is opened and passes each path on to its
 * `OpenVideoFile`.
 */
#include "engine/video/video_file.h"

#include <dlfcn.h>

#include "engine/core/error.h"
#include "engine/io/files.h"

namespace engine {

namespace {

using OpenFunction = VideoFile* (*)(const char* path);

OpenFunction LoadCodecs()
{
    void* library = dlopen((Files::ProgramFolder() + "/video_codecs.so").c_str(), RTLD_NOW | RTLD_LOCAL);
    void* open = library ? dlsym(library, "OpenVideoFile") : nullptr;
    if (!open) throw Error(std::string("videos can't be decoded: ") + dlerror());
    return reinterpret_cast<OpenFunction>(open);
}

} // namespace

std::unique_ptr<VideoFile> VideoFile::Open(const std::string& path)
{
    // Set once, even when several threads come at the same time. If `LoadCodecs` raises, it stays
    // unset and the next call tries again.
    static const OpenFunction open = LoadCodecs();
    return std::unique_ptr<VideoFile>(open(path.c_str()));
}

} // namespace engine
