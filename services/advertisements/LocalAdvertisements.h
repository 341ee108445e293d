#pragma once
#include "services/Trouble.h"
#include "services/advertisements/Advertisements.h"

namespace services {

// Every video is the `PlaceholderClip`. It needs no key.
class LocalAdvertisements final : public Advertisements {
public:
    Trouble initialization;  // a failed one never reports, and can be tried again
    Trouble loading, showing;
    bool loadsByItself = true;

    void Initialize(const std::string& applicationKey) override;
    bool IsInitialized() const override { return isInitialized; }
    bool LoadsByItself() const override { return loadsByItself; }
    void Load() override;
    bool CanShow(const std::string& placement) const override { return isLoaded; }
    void Show(const std::string& placement) override;

private:
    bool Play();

    bool isInitialized = false, isLoaded = false;
};

}  // namespace services
