/*
 * Collects log lines in one store for the whole program and keeps account of errors for tests.
 * Each line goes through `Write`, which stores it, prints it if it is serious enough and compares
 * errors with the expected texts. `ExpectError` must come before the error, since a line is judged
 * only once, when it is written.
 */
#include "engine/core/Log.h"

#include <cstdio>

namespace engine {

namespace {

constexpr std::size_t keptLines = 2000;
bool isVerbose = false;

struct Expected {
    std::string part;
    bool seen = false;
};

struct Store {
    std::vector<LogLine> lines;
    std::vector<std::string> unexpected;
    std::vector<Expected> expected;
    bool hasErrors = false;
};

Store& TheStore() {
    static Store store;
    return store;
}

// Marks each expected text that the line contains, without stopping at the first, so that one line
// can fulfil several. An expectation isn't used up and also covers later errors.
bool IsExpected(std::string_view text) {
    bool found = false;
    for (Expected& expected : TheStore().expected) {
        if (text.find(expected.part) == std::string_view::npos) continue;
        expected.seen = found = true;
    }
    return found;
}

}  // namespace

void Log::Write(LogLevel level, std::string_view text) {
    Store& store = TheStore();
    // Drops the older 1,000 lines in one go, so that the costly shift to the front happens once in
    // 1,000 lines and not on each.
    if (store.lines.size() == keptLines) store.lines.erase(store.lines.begin(), store.lines.begin() + keptLines / 2);
    store.lines.push_back({level, std::string(text)});
    static constexpr const char* names[] = {"", "warning: ", "error: "};
    // The text need not end in a zero, so its length is passed along with `%.*s`.
    if (isVerbose || level != LogLevel::Message)
        std::fprintf(stderr, "%s%.*s\n", names[static_cast<int>(level)], static_cast<int>(text.size()), text.data());
    store.hasErrors |= level == LogLevel::Error;
    const bool isFull = store.unexpected.size() >= keptLines;  // a faulty object may write one each frame
    // `IsExpected` is asked before `isFull`, so expected texts are still marked as seen when the
    // list is full.
    if (level == LogLevel::Error && !IsExpected(text) && !isFull) store.unexpected.emplace_back(text);
}

void Log::SetVerbose(bool on) { isVerbose = on; }

const std::vector<LogLine>& Log::Lines() { return TheStore().lines; }

bool Log::Contains(std::string_view part) {
    for (const LogLine& line : Lines())
        if (line.text.find(part) != std::string::npos) return true;
    return false;
}

bool Log::HasErrors() { return TheStore().hasErrors; }
// Forgets the expectations too, but `isVerbose` lies outside the store and stays.
void Log::Clear() { TheStore() = {}; }

void Log::ExpectError(std::string_view part) { TheStore().expected.push_back({std::string(part)}); }

std::vector<std::string> Log::Surprises() {
    std::vector<std::string> surprises = TheStore().unexpected;
    for (const Expected& expected : TheStore().expected)
        if (!expected.seen) surprises.push_back("this error was expected and never logged: " + expected.part);
    return surprises;
}

}  // namespace engine
