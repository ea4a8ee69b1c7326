#pragma once

#include <string>

#include "engine/core/log.h"
#include "engine/core/tracked.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Copies every line of the log into a file. The last run's file is kept beside it.
class FileLogHelper : public Tracked
{
public:
    FileLogHelper();

    const std::string CurrentLogPath, PreviousLogPath;

private:
    void Write(const LogLine& line) const; // what can't be written is lost
};

} // namespace NerioGame
