#pragma once

#include <string>

#include "engine/core/log.h"
#include "engine/core/tracked.h"

namespace NerioGame {

// Copies every line of the log into a file. The last run's file is kept beside it.
class FileLogHelper : public engine::Tracked
{
public:
    FileLogHelper();

    const std::string CurrentLogPath, PreviousLogPath;

private:
    void Write(const engine::LogLine& line) const; // what can't be written is lost
};

} // namespace NerioGame
