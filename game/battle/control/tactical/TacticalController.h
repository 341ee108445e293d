#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}
namespace GVLEngine::Entity::Tacticals {
class TacticalControlUI;
class TacticalFlag;
}  // namespace GVLEngine::Entity::Tacticals

namespace GVLEngine::PlayState::Management::Tactical {

enum class TacticalOptionType { NONE, WAIT, ATTACK_SPECIAL1, ATTACK_SPECIAL2 };

// A planned step of a hero: where it walks first, and what it does there.
struct TacticalOptionObject {
    Ref<Entity::Hero::HeroAIBehaviour> actorAI;
    int heroStepID = 0;  // from 0
    int parentHeroStepID = -1;
    TacticalOptionType tacticalOptionType{};
    Vector2 position;
    Ref<SceneObject> tacticalFlagGO;     // none at the hero's own place
    Ref<SceneObject> tacticalDisplayGO;  // the flag's, or the hero's own
    float waitTime = 0;
    Vector2 shotPosition;                    // of a special
    Ref<engine::LineRenderer> lineRenderer;  // one for all steps of the hero

    void Reset();
};

// The planner of a supply run: stops the time, keeps each hero's chain of steps, and starts the fight. A `display` is
// the object of a `TacticalDisplayUI`; one that belongs to no step is ignored.
class TacticalController : public Component {
public:
    static Ref<TacticalController> SharedInstance;

    Ref<SceneObject> uiStarterEventGO, tacticalUIGO, tacticalHexLayerRef;  // switched on for planning
    Ref<SceneObject> tacticalFlagPrefab, tacticalControlUIPrefab, lineRendererPrefab;

    Ref<SceneObject> tacticalControlUIGO;                     // the popup
    std::vector<Shared<TacticalOptionObject>> tacticalSteps;  // as they were added
    bool isInCinematicBattlePhase = false;                    // from the first fight on

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    // ---- turns
    void PlayTurn();
    void ManuallyStopTurn();

    // ---- steps; unless `sourceGO` is a hero, the step gets a flag and belongs to the selected one
    void AddTacticalStep(Ref<SceneObject> sourceGO, Vector2 position, bool withCost);
    void RedrawLinesOfStep(Ref<Entity::Tacticals::TacticalFlag> flag);
    void SetOptionToTacticalDisplay(Ref<SceneObject> display, TacticalOptionType type);
    void SetAttackPositionToTacticalDisplay(Ref<SceneObject> display, Vector2 point);
    void ResetStepsFromThis(Ref<SceneObject> display);
    void ResetHeroSteps(Ref<SceneObject> hero);
    TacticalOptionType GetOptionTypeOfTacticalDisplay(Ref<SceneObject> display) const;
    Shared<TacticalOptionObject> GetOptionOfTacticalDisplay(Ref<SceneObject> display) const;
    Shared<TacticalOptionObject> GetOptionOfHero(Ref<SceneObject> hero, int stepID) const;
    int GetStepCountOfHero(Ref<SceneObject> hero) const;
    int GetSpendedActionPoints() const;

    // ---- the popup
    void ShowTacticalControlUI(Ref<SceneObject> tr, Ref<Entity::Hero::HeroAIBehaviour> actorAI);
    void HideTacticalControlUI();
    void ShowSpecial1DragInstruction();
    void ShowSpecial2DragInstruction();
    void ShowMoveDragInstruction();
    void HideUnitsTacticalUI();
    DESCRIBED

private:
    Routine StopTurn();
    Routine EaseIntoPlanning(float seconds);
    void ShowPlanning(bool on);
    void RemoveSteps(Ref<SceneObject> hero);
    Ref<engine::LineRenderer> MakePathLine();
    void ShowDragInstruction(Ref<SceneObject> Entity::Tacticals::TacticalControlUI::* button);
};

}  // namespace GVLEngine::PlayState::Management::Tactical
