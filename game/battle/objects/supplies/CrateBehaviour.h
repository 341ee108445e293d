#pragma once
#include "game/battle/objects/supplies/Crate.h"
#include "game/battle/objects/supplies/CrateContent.h"

namespace GVLEngine {

// A supply crate. It scatters its content where the squad can reach it.
class CrateBehaviour : public Crate {
public:
    CRATE_CONTENT_TYPE crateContentType{};
    std::vector<CrateContent> content;  // shrinks as it is picked up

    void AddToCrate(const CrateContent& entry) { content.push_back(entry); }
    void RemoveCrateContent(const CrateContent& entry) { RemoveFirst(content, entry); }
    DESCRIBED

protected:
    Work GetWork() override { return WorkOf(ProgressRule::HeadCount); }
    void GiveContent() override;
};

}  // namespace GVLEngine
