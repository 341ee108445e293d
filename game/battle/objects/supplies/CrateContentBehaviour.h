#pragma once
#include "game/battle/objects/supplies/CrateContent.h"

namespace GVLEngine {

// The crate of an air drop. It bursts when its clip says so.
class CrateContentBehaviour : public Component {
public:
    float dropDistance = 2;
    CRATE_CONTENT_TYPE crateContentType{};
    std::vector<CrateContent> content;

    void GiveContent();
    void Shake();
    void RemoveCrateContent(const CrateContent& entry) { RemoveFirst(content, entry); }
    DESCRIBED
};

}  // namespace GVLEngine
