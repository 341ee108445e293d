#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct HeroData;
}

namespace GVLEngine::LocationStage::Heroes {

struct TeamMember {
    Ref<SceneObject> heroBody;
    Ref<Data::HeroData> heroData;
};

// The squad as a carousel. While it turns, it refuses everything else.
class TeamManager : public Component {
public:
    static Ref<TeamManager> SharedInstance;  // only while the heroes screen is open

    Ref<SceneObject> teamTransform;  // the centre
    Ref<SceneObject> removeBtnGO;    // gone while nobody is in the squad
    float radius = 0;                // in its units
    float yScale = 2;                // how much flatter the circle is than wide
    float currentAngle = 0;          // degrees; at 0 the squad's first is in front

    std::vector<TeamMember> teamMemberList;    // in the squad's order
    std::optional<TeamMember> selectedMember;  // in front
    bool isRotatingTheMembers = false;

    void OnWake() override;
    void OnFirstFrame() override { Refresh(); }

    void Refresh();
    Ref<Data::HeroData> GetSelectedHero() const { return selectedMember ? selectedMember->heroData : nullptr; }
    const TeamMember* GetMember(Ref<Data::HeroData> hero) const;
    bool IsHeroInTheTeam(Ref<Data::HeroData> hero) const { return GetMember(hero) != nullptr; }

    bool TryTakeHeroToTheTeam(Ref<Data::HeroData> hero);  // in a full squad, in place of the one in front
    bool TryRemoveHeroFromTheTeam(Ref<Data::HeroData> hero);
    void RemoveFrontMember();

    void RotateToNext() { StartRoutine(RotatingAndSelecting(1)); }
    void RotateToPrev() { StartRoutine(RotatingAndSelecting(-1)); }
    void RotateToHero(Ref<Data::HeroData> hero);
    DESCRIBED

private:
    bool CanRotate() const { return !isRotatingTheMembers && teamMemberList.size() >= 2; }
    void BringLastToFront();
    Routine Rotating(int places, float tolerance = 0.1f);
    Routine RotatingAndSelecting(int places);
    Routine RotatingWithThumbsLocked(int places, float tolerance = 0.1f);
    TeamMember RefreshTeamMembers();  // answers who is in front
};

}  // namespace GVLEngine::LocationStage::Heroes
