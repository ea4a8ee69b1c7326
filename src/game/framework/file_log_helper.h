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
    static std::string PlaceOf(const LogLine& line); // "Board::Fill (board.cpp:12)"

    const std::string CurrentLogPath, PreviousLogPath;

private:
    void Write(const LogLine& line) const; // what can't be written is lost
};

} // namespace NerioGame
