#pragma once
#include "services/Service.h"

namespace services {

class Browser : public Service<Browser> {
public:
    static std::unique_ptr<Browser> MakeLocal();

    // Only http and https addresses open; another one is logged, an empty one does nothing.
    void Open(const std::string& address);
    // The address of this name under "addresses" in the settings.
    void OpenSetting(const std::string& name) { Open(AddressOf(name)); }
    static std::string AddressOf(const std::string& name);

private:
    virtual void Show(const std::string& address) = 0;
};

}  // namespace services
