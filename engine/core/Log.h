#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class LogLevel { Message, Warning, Error };

struct LogLine {
    LogLevel level;
    std::string text;
};

// The debug log. Lines are kept for tests; warnings and errors also go to the standard error stream.
class Log {
public:
    static void Message(std::string_view text) { Write(LogLevel::Message, text); }
    static void Warning(std::string_view text) { Write(LogLevel::Warning, text); }
    static void Error(std::string_view text) { Write(LogLevel::Error, text); }

    static void SetVerbose(bool on);  // plain messages go there too

    // The latest lines, oldest first.
    static const std::vector<LogLine>& Lines();
    static bool Contains(std::string_view part);
    static bool HasErrors();  // since `Clear`
    static void Clear();

    // In tests an error line fails the test, unless it contains a text that was expected before.
    static void ExpectError(std::string_view part);
    // The error lines since `Clear` that nobody expected, and the expected texts that never came.
    static std::vector<std::string> Surprises();

private:
    static void Write(LogLevel level, std::string_view text);
};

}  // namespace engine
