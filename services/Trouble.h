#pragma once
#include "engine/core/waiting/Task.h"
#include "services/Service.h"

#include <functional>

namespace services {

// What is to go wrong with one kind of request to a local service. It holds for the requests made from now on.
//     Local<LocalAccounts>().anonymousSignIn = {.error = "no more accounts"};
//     Local<LocalGamingServices>().start = {.seconds = 5};
struct Trouble {
    float seconds = 0;       // real ones, until the answer
    std::string error = "";  // not empty: a `ServiceError` with this text
    bool cancelled = false;

    // For requests that report a failure in their answer.
    bool Fails() const { return cancelled || !error.empty(); }
    Trouble OnlySlow() const { return {.seconds = seconds}; }
    void ThrowIfFails() const;
};

// How local services answer: in a later frame, with the trouble or with the result of the work.
template <class T = void>
engine::Task<T> Answer(Trouble trouble, std::type_identity_t<std::function<T()>> work) {
    co_await engine::RealSeconds(trouble.seconds);
    trouble.ThrowIfFails();
    co_return work();
}

// The same for requests without an answer. The work is done at once unless it is slow; a failure is a warning.
void Attempt(Trouble trouble, std::function<void()> work);

}  // namespace services
