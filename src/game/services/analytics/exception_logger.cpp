#include "game/services/analytics/exception_logger.h"

#include "game/framework/file_log_helper.h"
#include "game/services/analytics/start_events.h"

namespace NerioGame {

REGISTER_TYPE(ExceptionLogger);

void ExceptionLogger::Created()
{
    Log::Listen(Bind(this, &ExceptionLogger::Report));
}

void ExceptionLogger::Destroyed()
{
    Log::StopListening(Bind(this, &ExceptionLogger::Report));
}

// Errors that happen in here are only printed, so this can't call itself for ever.
void ExceptionLogger::Report(const LogLine& line)
{
    constexpr int mostRepeats = 4;
    if (line.level < LogLevel::Error) return;
    bool isException = line.level == LogLevel::Fatal;
    // An exception is logged where it was caught, so its words have to tell it from others.
    std::string trace = isException ? line.text : FileLogHelper::PlaceOf(line);
    if (trace == lastLogStackTrace) {
        if (++sameLogCount > mostRepeats) return;
    } else {
        lastLogStackTrace = trace;
        sameLogCount = 0;
    }
    (isException ? AnalyticsRecorder::RecordOstroException : AnalyticsRecorder::RecordOstroError)(line.text, trace);
}

} // namespace NerioGame
