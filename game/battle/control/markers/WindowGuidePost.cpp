#include "game/battle/control/markers/WindowGuidePost.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"
#include "game/battle/control/markers/SimpleArrowedGuideBehaviour.h"
#include "game/battle/control/markers/WaveGuideBehaviour.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/battle/objects/workplaces/Collectible.h"
#include "game/battle/objects/vision/CollectibleRegistry.h"
#include "game/battle/scripting/framework/CheckpointManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/scripting/waves/WaveTrigger.h"
#include "game/battle/units/heroes/AllieRadar.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/survivors/RescuedSurvivor.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine {

using Entity::Hero::HeroAIBehaviour;
using Entity::NPC::RescuedSurvivor;
using PlayState::Events::WaveTrigger;
using PlayState::Management::EnemyController;

FIELDS(WindowGuidePost, guidePostRef, waveCountdownMarkerRef, outpostMarkerRef, battleWarningMarkerRef, partsMarkerRef,
       borderLeft, borderRight, borderTop, borderBottom, allieRangeCheckInterval)

Ref<WindowGuidePost> WindowGuidePost::SharedInstance;

namespace {

constexpr float smallScale = 0.7f;
constexpr float arrowRoom = 1.5f;  // between a marker and the frame
constexpr float goalRoom = 1.5f;   // around a goal in view
constexpr float heroAlarmRange = 150 / pixelsPerUnit, survivorAlarmRange = 200 / pixelsPerUnit;

// Each gives the object while it is worth a marker.

Ref<SceneObject> WhileRunning(Ref<SceneObject> checkpoint) {
    const auto status = checkpoint ? checkpoint->Get<Utils::GameEventStatus>() : nullptr;
    return status && status->isActive && !status->isComplete ? checkpoint : nullptr;
}

Ref<SceneObject> WhileBlueprint(Ref<SceneObject> spot) {
    const auto outpost = spot ? spot->Get<Entity::Buildables::Outpost::OutpostBehaviour>() : nullptr;
    return outpost && outpost->states == Entity::Buildables::BUILDABLE_STATE::BLUEPRINT ? spot : nullptr;
}

Ref<SceneObject> WhileRevealed(Ref<SceneObject> part) {
    const auto collectible = part ? part->GetInChildren<Collectible>() : nullptr;
    return collectible && collectible->status == RepairPartStartStatus::SHOW ? part : nullptr;
}

}  // namespace

void WindowGuidePost::OnWake() { BecomeShared(SharedInstance, this); }

void WindowGuidePost::OnFirstFrame() {
    if (const Ref<CheckpointManager> checkpoints = CheckpointManager::SharedInstance)
        for (const Ref<SceneObject> checkpoint : checkpoints->checkpointList)
            guidePostList.push_back({{.object = Make(guidePostRef, smallScale, false)}, checkpoint});
    for (const Ref<SceneObject> outpost : SceneObject::FindAllByTag("Outpost"))
        outpostMarkerList.push_back(MakeArrowed(outpostMarkerRef, smallScale, outpost));
}

void WindowGuidePost::OnLateFrame() {
    MarkerRoom room(Field());
    for (Marker& marker : guidePostList) {
        const Ref<SceneObject> goal = WhileRunning(marker.target);
        marker.Follow(goal, room);
        if (goal && !marker.object->IsActive()) room.Take(goal->Position(), goalRoom);
    }
    for (WaveCountDownMarker& marker : waveCountdownMarkerList) PlaceWaveMarker(marker, room);
    for (Marker& marker : outpostMarkerList) marker.Follow(WhileBlueprint(marker.target), room);
    for (BattleWarningMarker& marker : battleWarningMarkerList) {
        if (marker.target) marker.object->Get<SimpleArrowedGuideBehaviour>()->SetAlarmed(IsAlarmed(marker));
        marker.Follow(Entity::Hero::WhereSeen(marker.target), room);
    }
    for (Marker& marker : partsMarkerList) marker.Follow(WhileRevealed(marker.target), room);

    if (allieRangeElapsed > allieRangeCheckInterval) allieRangeElapsed = 0;
    allieRangeElapsed += Time::Frame();
}

void WindowGuidePost::InitParts() {
    if (const auto parts = PlayState::Management::Controllers::CollectibleRepairPartsController::SharedInstance)
        for (const Ref<SceneObject> part : parts->repairPartsList)
            partsMarkerList.push_back(MakeArrowed(partsMarkerRef, smallScale, part));
}

// ---- allies and the bus

void WindowGuidePost::AddAllie(Ref<SceneObject> ally) {
    const Ref<HeroAIBehaviour> hero = ally->Get<HeroAIBehaviour>();
    const Ref<RescuedSurvivor> survivor = ally->Get<RescuedSurvivor>();
    if (!hero && !survivor) return;
    const Ref<Picture> face = survivor ? survivor->markerPortrait : hero->GetInstantiatedHeroData()->markerPortrait;
    battleWarningMarkerList.push_back({MakeArrowed(battleWarningMarkerRef, smallScale, ally, face)});
}

void WindowGuidePost::AddBus(Ref<SceneObject> bus) {
    const Ref<Picture> face = bus->Get<Entity::BaseCamp::BaseCampBehaviour>()->markerPortrait;
    battleWarningMarkerList.push_back({MakeArrowed(battleWarningMarkerRef, 1, bus, face)});
}

bool WindowGuidePost::IsAlarmed(BattleWarningMarker& marker) const {
    const bool isCheckDue = allieRangeElapsed > allieRangeCheckInterval;
    if (const Ref<RescuedSurvivor> survivor = marker.target->Get<RescuedSurvivor>()) {
        if (isCheckDue) marker.enemyInRange = static_cast<bool>(survivor->FindClosestEnemy(0, survivorAlarmRange));
        return marker.enemyInRange;
    }
    const Ref<EnemyController> enemies = EnemyController::SharedInstance;
    const Ref<HeroAIBehaviour> hero = marker.target->Get<HeroAIBehaviour>();
    if (!hero) return enemies && enemies->AreThereEnemyAttackingTheBus();

    if (isCheckDue && hero->GetHeroWeaponHandler() && hero->GetHeroRadar())
        marker.enemyInRange = static_cast<bool>(hero->GetHeroRadar()->FindClosestEnemy(0, heroAlarmRange));
    if (marker.enemyInRange || hero->IsInPanic()) return true;
    return enemies &&
           (enemies->IsThisHeroAttackedByAnEnemy(hero) || enemies->AreThereEnemyAttackedByThisHero(marker.target));
}

// ---- waves

void WindowGuidePost::AddNewWaveCountdownMarker(Ref<WaveTrigger> waves, std::vector<Ref<SceneObject>> spawners,
                                                float timeRemaining, Ref<Picture> enemyFace) {
    const auto guide = Make(waveCountdownMarkerRef, 1, true)->Get<WaveGuideBehaviour>();
    guide->Init(timeRemaining);
    guide->TrySetFace(enemyFace);
    waveCountdownMarkerList.push_back(
        {{guide->object, {guide->arrow}, arrowRoom}, waves, waves->currentWaveID, std::move(spawners)});
    MarkerRoom room(Field());
    PlaceWaveMarker(waveCountdownMarkerList.back(), room);
}

void WindowGuidePost::PlaceWaveMarker(WaveCountDownMarker& marker, MarkerRoom& room) const {
    if (!marker.object) return;
    if (!marker.waves || marker.waves->IsPaused()) return marker.Stay(room);
    marker.PointAt(WaveTrigger::GetSpawnerGroupAvrgLocation(marker.spawnerList), room);
}

void WindowGuidePost::RemoveWaveCountdownMarker(Ref<WaveTrigger> waves, int waveID) {
    const auto found = std::ranges::find_if(waveCountdownMarkerList, [&](const WaveCountDownMarker& marker) {
        return marker.waves == waves && marker.waveID == waveID;
    });
    if (found != waveCountdownMarkerList.end()) waveCountdownMarkerList.erase(found);
}

void WindowGuidePost::DeleteAll() {
    for (const WaveCountDownMarker& marker : waveCountdownMarkerList) Destroy(marker.object);
    waveCountdownMarkerList.clear();
}

void WindowGuidePost::DeleteAllWithNoEnemyWaveObject() {
    for (const WaveCountDownMarker& marker : waveCountdownMarkerList)
        if (!marker.waves) Destroy(marker.object);
    waveCountdownMarkerList.clear();
}

// ---- all kinds

Ref<SceneObject> WindowGuidePost::Make(Ref<SceneObject> original, float scale, bool isShown) {
    const Ref<SceneObject> marker = MakeCopy(original, object);
    marker->SetLocalScale({scale, scale, 1});
    marker->SetActive(isShown);
    return marker;
}

WindowGuidePost::Marker WindowGuidePost::MakeArrowed(Ref<SceneObject> original, float scale, Ref<SceneObject> target,
                                                     Ref<Picture> face) {
    const auto guide = Make(original, scale, false)->Get<SimpleArrowedGuideBehaviour>();
    guide->TrySetFace(face);
    return {{guide->object, {guide->arrow, guide->arrowWarning}, arrowRoom}, target};
}

engine::Rect WindowGuidePost::Field() const {
    const Vector2 screen = engine::Screen::Size();
    return {borderLeft, borderBottom, screen.x - borderLeft - borderRight, screen.y - borderBottom - borderTop};
}

}  // namespace GVLEngine
