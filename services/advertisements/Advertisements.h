#pragma once
#include "engine/data/Event.h"
#include "services/Service.h"

namespace services {

// Videos that the player watches for a reward. A shown video ends with `onShowFailed` or with `onClosed`; `onFinished`
// comes before the closing when it was watched to its end.
class Advertisements : public Service<Advertisements> {
public:
    engine::Event onInitialized;
    engine::Event onFailedToLoad, onExpired;
    engine::Event onShowFailed, onFinished, onClosed;

    static std::unique_ptr<Advertisements> MakeLocal();

    virtual void Initialize(const std::string& applicationKey) = 0;
    virtual bool IsInitialized() const = 0;

    virtual bool LoadsByItself() const = 0;
    virtual void Load() = 0;
    // A video is loaded, and the placement may show one.
    virtual bool CanShow(const std::string& placement) const = 0;
    virtual void Show(const std::string& placement) = 0;
};

}  // namespace services
