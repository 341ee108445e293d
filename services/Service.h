#pragma once
#include "engine/core/Runtime.h"

#include <memory>
#include <stdexcept>

namespace services {

// What a request throws to whoever awaits it.
class ServiceError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// The player or the system gave the request up.
class Cancelled : public ServiceError {
public:
    using ServiceError::ServiceError;
};

// The base of every service's interface. Answers come on the main thread, in a later frame.
//     Analytics::Current().LogEvent("Shop_opened");
template <class Interface>
class Service {
public:
    virtual ~Service() = default;

    // The running game's; without another one, the local one, which each interface makes in its `MakeLocal`.
    static Interface& Current() {
        std::unique_ptr<Interface>& service = Held();
        if (!service) service = Interface::MakeLocal();
        return *service;
    }
    // Before the first request: one that is on its way needs the service that took it.
    static void Use(std::unique_ptr<Interface> service) { Held() = std::move(service); }

private:
    struct Holder : engine::RuntimePart {
        std::unique_ptr<Interface> service;
    };
    static std::unique_ptr<Interface>& Held() { return engine::Runtime::Current().Part<Holder>().service; }
};

// The local implementation in use, for what only it has.
template <class Implementation>
Implementation& Local() {
    return dynamic_cast<Implementation&>(Implementation::Current());
}

}  // namespace services
