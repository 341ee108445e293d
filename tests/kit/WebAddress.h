#pragma once
#include "engine/content/Content.h"

#include <utility>

// As long as it lives, the settings have this address under this name, whatever is shipped. Begin with it: a button
// decides when it wakes.
class WebAddress {
public:
    WebAddress(const std::string& name, const std::string& address)
        : place(const_cast<engine::Value&>(engine::Content::Settings()).At("addresses").At(name)),
          shipped(std::exchange(place, address)) {}
    ~WebAddress() { place = shipped; }
    WebAddress(const WebAddress&) = delete;

private:
    engine::Value& place;
    const engine::Value shipped;
};
