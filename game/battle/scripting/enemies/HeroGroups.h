#pragma once
#include "game/battle/scripting/enemies/GroupListener.h"

namespace GVLEngine {

// Heroes, by name, who all need the same treatment.
class HeroGroup : public GroupListener {
public:
    bool isGroupHealed = false;
    std::vector<std::string> survivorList;
    DESCRIBED

private:
    virtual bool IsHealed(const std::string& heroName) const = 0;
    bool IsEmpty() const override { return survivorList.empty(); }
    bool DoAllPass() const override;
    void Raise() override { isGroupHealed = true; }
};

// Members of the squad who all resist poison at the same time.
class HeroGroupToGivePosionResist : public HeroGroup {
public:
    DESCRIBED

private:
    bool IsHealed(const std::string& heroName) const override;
};

// Heroes who wait to join, and are all at full health.
class SurvivorGroupToHeal : public HeroGroup {
public:
    DESCRIBED

private:
    bool IsHealed(const std::string& heroName) const override;
};

}  // namespace GVLEngine
