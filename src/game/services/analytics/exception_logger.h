#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/log.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Reports errors and exceptions of the log. What comes from one place is reported five times in a row at most.
class ExceptionLogger : public Component
{
    FIELDS(ExceptionLogger, Component)
protected:
    void Created() override;
    void Destroyed() override;

private:
    void Report(const LogLine& line);

    std::string lastLogStackTrace;
    int sameLogCount = 0;
};

} // namespace NerioGame
