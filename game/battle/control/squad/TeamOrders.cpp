// Where the squad is sent.
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/LineRenderer.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroTargetChecker.h"
#include "game/battle/units/targets/Target.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/units/HeroData.h"

#include <fmt/format.h>

namespace GVLEngine::PlayState::Management::Team {

using Entity::Hero::HeroAIBehaviour;
using Entity::Tools::Target;
using Events::ClickManager;

// The ClickManager and its main camera must both exist before an order is given, since neither is
// checked on the way.
static Vector2 InWorld(Vector2 screenPosition) {
    return ClickManager::SharedInstance->mainCamera->ScreenToWorld(screenPosition);
}

static Vector2 PointerInWorld() { return InWorld(engine::Pointer::ScreenPosition()); }

// Absent unless the hero is there, and on foot.
static Ref<HeroAIBehaviour> Walker(Ref<SceneObject> hero) {
    // A null hero and an object without the behaviour end alike in null, so callers need one test
    // for both and for the turret.
    const Ref<HeroAIBehaviour> ai = hero ? hero->Get<HeroAIBehaviour>() : nullptr;
    return ai && !ai->IsSittingInTurret() ? ai : nullptr;
}

// Stricter than Walker, because panic counts too. The squad's move to an entity and its tactical
// plans ask this, while moves to a position look only at the turret and so still reach a hero in
// panic.
static bool TakesOrders(HeroAIBehaviour& hero) { return !hero.IsInPanic() && !hero.IsSittingInTurret(); }

// With a target, the hero picks no fights until it is there.
static void SendWithTarget(HeroAIBehaviour& hero, Vector2 place) {
    // Each hero gets a Target of its own, since every place on the ring differs and a shared one
    // would end up holding the last hero's place.
    const auto target = New<Target>();
    target->targetType = Entity::Tools::TARGET_TYPE::POSITION;
    target->targetPosition = place;
    hero.GetTargetChecker()->SetTarget(target);
    hero.MoveToPositionWithTargetPin(place);
}

// Used by the orders for a single hero, which add a spoken answer; the squad's orders below go
// without it.
static void SendAndAnswer(HeroAIBehaviour& hero, Vector2 place) {
    hero.MoveToPositionWithTargetPin(place);
    hero.TrySpeechVoice(hero.GetInstantiatedHeroData()->moveToPositionSound, true);
}

// ---- one hero

void TeamController::MoveTheSelectedHero(Ref<SceneObject> hero, Shared<Target> target) {
    const Ref<HeroAIBehaviour> ai = Walker(hero);
    if (!ai) return;
    // The target is recorded before the walk begins, but the walk itself still goes to the pointer
    // and not to the target.
    if (target) ai->GetTargetChecker()->currentTarget = target;
    SendAndAnswer(*ai, PointerInWorld());
}

void TeamController::MoveTheSelectedHero(Ref<SceneObject> hero, Vector2 screenPosition) {
    if (const Ref<HeroAIBehaviour> ai = Walker(hero)) SendAndAnswer(*ai, InWorld(screenPosition));
}

void TeamController::MoveOneHeroToEntity(Ref<SceneObject> hero, Shared<Target> target) {
    if (const Ref<HeroAIBehaviour> ai = Walker(hero)) ai->MoveToTarget(target);
}

// ---- the selected ones

void TeamController::MoveTheTeamToPosition() {
    // The count moves on only for a hero who is really sent, so one in a turret leaves no gap. The
    // ring is divided by the squad's maximum, not by the number sent: two walkers in a squad of
    // four take places 0 and 1 of four.
    int count = 0;
    for (const TeamMemberObject& member : SelectedMembers())
        if (Walker(member.GO)) SendWithTarget(*member.ai, PointerInWorld() + RingOffset(count++, partyMemberCountMax));
}

void TeamController::MoveTheTeamToPosition(Ref<SceneObject> leaderHero) {
    const ClickManager& input = *ClickManager::SharedInstance;
    // The angle below takes x before y, so a drag of (1, 0) gives 90 degrees and (-1, 0) gives
    // -90. A drag of almost no length has no direction and counts as 0.
    const Vector2 drag = input.actualMousePosition - input.mouseStartPos2D;
    // With the clock from straight up.
    const float moveAngle = drag.Length() > 1e-5f ? std::atan2(drag.x, drag.y) * engine::radiansToDegrees : 0;
    Log::Message(fmt::format("moveAngle: {}", moveAngle));

    std::vector<TeamMemberObject> selected = SelectedMembers();
    // The leader comes first and so gets place 0 of the ring if on foot; the others keep their
    // order among themselves.
    std::ranges::stable_partition(selected, [&](const TeamMemberObject& member) { return member.GO == leaderHero; });
    const int places = static_cast<int>(selected.size());
    int count = 0;
    for (const TeamMemberObject& member : selected) {
        if (!Walker(member.GO)) continue;
        // Whole-number division, so seven places log 51. The loop runs only when somebody is
        // selected, hence places is at least 1 here.
        Log::Message(fmt::format("angleStep: {}", 360 / places));
        SendWithTarget(*member.ai, PointerInWorld() + Rotated(RingOffset(count++, places, 1.5f), -moveAngle));
    }
}

void TeamController::MoveTheTeamToPosition(Vector2 screenPosition) {
    // Unlike the pointer versions, this one sets no Target on the heroes.
    int count = 0;
    for (const TeamMemberObject& member : SelectedMembers())
        if (Walker(member.GO))
            member.ai->MoveToPositionWithTargetPin(InWorld(screenPosition) + RingOffset(count++, partyMemberCountMax));
}

void TeamController::MoveTheTeamToPosition(Vector3 worldPosition, bool markerVisibility) {
    // Counts the whole list, so the spacing stays the same however few of the squad are selected.
    const int places = static_cast<int>(teamMemberObjectList.size());
    // A squad of one goes to the exact point instead of to a place beside it.
    const float radius = partyMemberCountMax < 2 ? 0 : 1;
    int count = 0;
    for (const TeamMemberObject& member : LiveMembers()) {
        if (member.ai->IsSittingInTurret()) return;
        if (!member.ai->IsSelected()) continue;
        const Vector3 place = worldPosition + RingOffset(count++, places, radius);
        if (markerVisibility) member.ai->MoveToPositionWithTargetPin(place);
        else member.ai->MoveToPositionWithoutTargetPin(place);
    }
}

void TeamController::MoveTheTeamToEntity(Shared<Target> target) {
    for (const TeamMemberObject& member : SelectedMembers()) {
        if (!TakesOrders(*member.ai)) continue;
        member.ai->HideWay();
        member.ai->MoveToTarget(target);
    }
}

// ---- plans

void TeamController::OrderTeamToExecuteTacticalOrders() {
    for (const TeamMemberObject& member : LiveMembers())
        if (TakesOrders(*member.ai)) member.ai->DoTacticalOrders();
}

void TeamController::ClearTacticalsOfTeam() {
    for (const TeamMemberObject& member : LiveMembers()) {
        HeroAIBehaviour& hero = *member.ai;
        hero.HideWay();
        // The weapon and the aiming direction must be used before the call at the end of the loop,
        // which resets both.
        if (const auto weapon = hero.weaponLinkedToDraggableAim) {
            weapon->PlayAttackAnimation(member.ai, hero.tacticalAimingDirection);
            hero.shootsFirst = true;
        }
        ClearTacticalsOfTeamMember(member.ai);
    }
}

void TeamController::ClearTacticalsOfTeamMember(Ref<HeroAIBehaviour> hero) {
    SetActive(hero->displayDraggableAttackAimIconGO, false);
    if (hero->lineRendererAttack) hero->lineRendererAttack->points.clear();
    if (!hero->weaponLinkedToDraggableAim) return;
    hero->weaponLinkedToDraggableAim = nullptr;
    hero->tacticalAimingDirection = {};
}

// ---- the ground

bool TeamController::IsPositionReachable(Vector2 worldPosition) const {
    const Ref<PathGraph> graph = PathGraph::SharedInstance;
    if (!graph) return false;
    // A place that cannot be walked on stands for its nearest walkable node, for the goal and for
    // the heroes alike.
    const auto nodeAt = [&](Vector2 place) { return graph->Nearest(place, {.walkableOnly = true}); };
    const PathNode node = nodeAt(worldPosition);
    bool isReachable = false;
    for (const TeamMemberObject& member : teamMemberObjectList) {
        // The whole list is checked here, so a single member who is missing or out of stamina
        // turns the answer to no.
        if (!member.GO || member.ai->stamina <= 0) return false;
        const PathNode own = nodeAt(member.GO->Position());
        if (own == node) return false;
        // One hero with a way is enough, but the loop goes on because a later member can still
        // refuse. An empty squad answers no.
        isReachable = isReachable || graph->IsWay(own, node);
    }
    return isReachable;
}

bool TeamController::IsNotTargetedByAnotherHero(const PathNode& node) const {
    // No hero is left out, so a node that the asking hero already targets counts as taken too.
    // Heroes without stamina do not block a node, and with nobody left the answer is yes.
    return std::ranges::none_of(LiveMembers(), [&](const TeamMemberObject& member) {
        const Shared<Target> target = member.ai->GetTargetChecker()->GetTarget();
        return member.ai->stamina > 0 && target && target->targetNode == node;
    });
}

}  // namespace GVLEngine::PlayState::Management::Team
