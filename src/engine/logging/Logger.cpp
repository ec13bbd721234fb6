/*
 * Maps each level to a console call after adding the context's class to the text.
 */
#include "engine/logging/Logger.h"

#include "platform/base/Log.h"

namespace tramvik {

void CEngineDebug::LogError(std::string_view message, const Trackable* context) {
    Write(message, ELogLevel::Error, context);
}

void CEngineDebug::Write(std::string_view line, ELogLevel level, const Trackable* context) {
    const std::string text = std::string(line) + (context ? " [" + TypeName(typeid(*context)) + "]" : "");
    switch (level) {
    case ELogLevel::Info:
        Log::Info(text);
        break;
    case ELogLevel::Warning:
        Log::Warning(text);
        break;
    // Fatal is written just as Error is; the console call gets the text without the level.
    case ELogLevel::Error:
    case ELogLevel::Fatal:
        Log::Error(text);
        break;
    case ELogLevel::None:
        break;
    }
}

} // namespace tramvik
