#pragma once
#include "services/Trouble.h"
#include "services/phone/Browser.h"

namespace services {

// The desktop's browser. A game without a screen only notes the addresses.
class LocalBrowser final : public Browser {
public:
    Trouble opening;

    const std::vector<std::string>& Opened() const { return opened; }

private:
    void Show(const std::string& address) override;

    std::vector<std::string> opened;
};

}  // namespace services
