#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}
namespace GVLEngine::Entity::Hero::UI {
class HeroUIControl;
}
namespace GVLEngine::Entity::Tools {
struct Target;
}
namespace GVLEngine::Utils {
class ToggleGroupExtended;
}

namespace GVLEngine::PlayState::Management::Team {

// A hero of the scene's own squad.
struct TeamMember {
    Ref<Data::HeroData> heroData;
    int startStamina = -1;    // -1: its own
    Ref<SceneObject> heroTr;  // where it stands, or walks to from the bus
    bool meetLater = false;   // is there, but waits to join
    bool addLater = false;    // is not there at the start
    DESCRIBED
};

struct TeamMemberObject {
    Ref<SceneObject> GO;    // the hero
    Ref<SceneObject> UIGO;  // its thumb; none in a supply run
    Ref<Entity::Hero::HeroAIBehaviour> ai;
};

// The squad: who is in it, who is selected, and where they are sent. A `hero` is always the hero's object.
class TeamController : public Component {
public:
    using HeroAIBehaviour = Entity::Hero::HeroAIBehaviour;

    static Ref<TeamController> SharedInstance;

    Ref<SceneObject> heroUIReference, emptyHeroUIReference;  // templates of the thumbs
    std::vector<TeamMember> predefinedTeam;
    std::vector<Ref<SceneObject>> airdropRunHeroPositions;  // in the order of the player's team
    Ref<SceneObject> helper;

    // ---- the mechanic
    bool hasMechanic = true, meetLater = false, addLater = false;
    Ref<Data::HeroData> mechanicData;
    Ref<SceneObject> mechanicPrefab, mechanicUIPrefab, mechanicStartPosition;
    Ref<SceneObject> mechanic, mechanicUI;

    std::vector<TeamMemberObject> teamMemberObjectList;  // as they joined
    RefList<SceneObject> joinWaitingMemberGOList;        // who joins stays listed
    RefList<SceneObject> allies;                         // heroes, helper and survivors
    RefList<SceneObject> attackableAllies;               // those that zombies go for
    int partyMemberCountMax = 0;                         // as planned; spaces the formations
    int partyMemberCountActual = 0;                      // all who ever joined
    std::vector<Ref<Data::HeroData>> joinedHeroes;       // who they are, also the fallen
    Ref<SceneObject> teamThumbsTransform, mechanicThumbTransform;
    float spiritIncomeMultiplicator = 1;

    void OnWake() override;
    void OnFirstFrame() override;

    // The members that are still there; a copy, so the squad may change while it is walked.
    std::vector<TeamMemberObject> LiveMembers() const;

    // ---- joining (TeamSpawning.cpp)
    void AddHeroToTheTeam(Ref<SceneObject> hero);
    void AddHeroToTheTeamTactical(Ref<SceneObject> hero);
    void AddMechanicToTheTeam();
    void LateInitializeTeam();
    void LateInitializeAHero(const std::string& heroName);
    void LateInitializeRira();
    Routine StepOutFromBus(bool isLateInitializedTeam);
    Routine StepIntoBus();

    // ---- allies, and their deaths
    void RefreshAllies();
    void AddMechanicToAttackableAllies();
    void TryRemoveAttacker(Ref<SceneObject> attacker);
    void KillHero(Ref<SceneObject> hero);
    void KillHelper();
    void KillNPC(Ref<SceneObject> npc);
    void SwitchAlliesToCinematicState();
    void AlliesLeaveTheCinematicState();
    bool AreThereHeroSeenThisAllie(Ref<SceneObject> ally) const;
    bool AreThereStaticVisionSeenThisAllie(Ref<SceneObject> ally) const;
    void HideAllie(Ref<SceneObject> ally);
    void ShowAllie(Ref<SceneObject> ally);

    // ---- questions; a look-up that finds nobody gives none
    static bool IsMechanic(HeroAIBehaviour& hero);
    bool IsAllHeroAlive() const;  // nobody was lost; who is down still counts
    bool IsAllHeroDead() const { return teamMemberObjectList.empty(); }
    float GetSumMaxHealthOfTeam() const;
    float GetSumHealthOfTeam() const;
    int GetActionPointBonuses() const;
    Ref<SceneObject> GetFirstHero() const;
    Ref<SceneObject> GetRandomHero() const;  // the mechanic only when he is alone
    Ref<SceneObject> GetHeroByName(const std::string& name) const;
    Ref<SceneObject> GetJoinWaitingHeroByName(const std::string& name) const;
    Ref<SceneObject> GetHeroUIByName(const std::string& name) const;
    RefList<Entity::Hero::UI::HeroUIControl> GetAllHeroUIControls() const;

    // ---- selection (TeamSelection.cpp)
    void SelectHero(Ref<SceneObject> hero);  // alone
    void SelectHeroWithTacticalMode(Ref<SceneObject> hero);
    void SelectAll();  // but for the mechanic
    void SelectInRangeOfPosition(Vector2 position, float range);
    void UnselectAllTeamMember();  // a lone hero stays selected
    void UnSelectHero(Ref<SceneObject> hero);
    bool IsOnlyThatHeroSelected(Ref<SceneObject> hero) const;
    bool IsMoreThanOneHeroSelected() const { return GetSelectedHeroesCount() > 1; }
    int GetSelectedHeroesCount() const;
    Ref<SceneObject> GetFirstSelectedHero() const;  // none when several are
    void Follow(Ref<SceneObject> hero);
    static Ref<Utils::ToggleGroupExtended> HeroToggles();  // those of the thumbs; none without a HUD
    void HideAllHeroRanges();
    void HideAllHeroRangesExceptThis(Ref<SceneObject> hero);

    // ---- orders (TeamOrders.cpp). Mind the types: a Vector2 is a place on the screen, a Vector3 one in the world.
    void MoveTheSelectedHero(Ref<SceneObject> hero, Shared<Entity::Tools::Target> target);  // to the pointer
    void MoveTheSelectedHero(Ref<SceneObject> hero, Vector2 screenPosition);
    void MoveOneHeroToEntity(Ref<SceneObject> hero, Shared<Entity::Tools::Target> target);
    void MoveTheTeamToPosition();                             // around the pointer
    void MoveTheTeamToPosition(Ref<SceneObject> leaderHero);  // the same, with the leader ahead
    void MoveTheTeamToPosition(Vector2 screenPosition);
    void MoveTheTeamToPosition(Vector3 worldPosition, bool markerVisibility = true);
    void MoveTheTeamToEntity(Shared<Entity::Tools::Target> target);
    void OrderTeamToExecuteTacticalOrders();
    void ClearTacticalsOfTeam();  // fires what was aimed in the tactical pause
    void ClearTacticalsOfTeamMember(Ref<HeroAIBehaviour> hero);
    bool IsPositionReachable(Vector2 worldPosition) const;
    bool IsNotTargetedByAnotherHero(const PathNode& node) const;
    DESCRIBED

private:
    const TeamMemberObject* MemberOf(Ref<SceneObject> hero) const;
    RefList<SceneObject> Performers() const;  // of a cinematic

    void InitializeHeroes();
    void InitializeSceneSquad(bool late);
    void InitializePlayerSquad();
    Ref<SceneObject> InitializeHero(int count, Ref<Data::HeroData> data, Ref<SceneObject> heroTr, bool comingFromBus);
    void InitializeEmptyHeroUI(int count);
    void InitializeMechanic();
    Vector3 RingPlace(int index, int count, float radius) const;
    void JoinOrWait(Ref<SceneObject> hero, const TeamMember& member);
    Ref<SceneObject> Join(Ref<SceneObject> hero, Ref<SceneObject> thumbTemplate, Ref<SceneObject> bar);
    Routine WalkOutSceneSquad(bool late);
    Routine WalkOutPlayerSquad();

    static void SetToggle(const TeamMemberObject& member, bool on);
    static void AddToSelection(const TeamMemberObject& member);
    bool SelectAlone(Ref<SceneObject> hero);
    std::vector<TeamMemberObject> SelectedMembers() const;
};

// The place of the `index`th of `count` heroes on a ring, from straight above against the clock, by whole degrees.
Vector2 RingOffset(int index, int count, float radius = 1);

}  // namespace GVLEngine::PlayState::Management::Team
