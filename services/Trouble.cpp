/*
 * Runs work that nobody awaits, after the trouble's delay and failure. `Cancelled` is a
 * `ServiceError` too, so it also ends as a warning.
 */
#include "services/Trouble.h"

#include "engine/core/Log.h"

namespace services {

namespace {

engine::Task<> Attempting(Trouble trouble, std::function<void()> work) {
    // Without a delay nothing is awaited, which keeps the work from slipping into a later frame.
    if (trouble.seconds > 0) co_await engine::RealSeconds(trouble.seconds);
    try {
        trouble.ThrowIfFails();
        work();
    } catch (const ServiceError& error) {
        engine::Log::Warning(error.what());
    }
}

}  // namespace

void Trouble::ThrowIfFails() const {
    // Cancelling wins when an error text is set as well.
    if (cancelled) throw Cancelled("cancelled");
    if (!error.empty()) throw ServiceError(error);
}

void Attempt(Trouble trouble, std::function<void()> work) { Attempting(std::move(trouble), std::move(work)); }

}  // namespace services
