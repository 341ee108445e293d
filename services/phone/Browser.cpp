/*
 * Lets only web addresses through to the platform's Show, and finds addresses by name in the
 * settings.
 */
#include "services/phone/Browser.h"

#include "engine/content/Content.h"
#include "engine/content/Setting.h"
#include "engine/core/Log.h"

#include <algorithm>

namespace services {

static const engine::Setting addresses("addresses", engine::Setting::Kind::TextsByName);

void Browser::Open(const std::string& address) {
    if (address.empty()) return;
    const bool isWeb = address.starts_with("http://") || address.starts_with("https://");
    const bool isOneWord = std::ranges::none_of(address, [](unsigned char letter) { return letter <= ' '; });
    if (isWeb && isOneWord) Show(address);
    else engine::Log::Warning("\"" + address + "\" is no web address and was not opened");
}

std::string Browser::AddressOf(const std::string& name) {
    return engine::Content::Settings()["addresses"][name].Text();
}

}  // namespace services
