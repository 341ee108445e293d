#pragma once
#include "game/battle/objects/base/HotZone.h"
#include "game/battle/objects/common/BreakableBar.h"
#include "game/battle/objects/common/WorkedObject.h"

namespace GVLEngine {
class SpriteFlash;
}
namespace GVLEngine::Utils {
class GameEventStatus;
}
namespace GVLEngine::Data {
struct BusShieldData;
struct BusShieldStoreData;
}  // namespace GVLEngine::Data

namespace GVLEngine::Entity::BaseCamp {

enum class BaseCampStartAnimation { COME_IN, ON_START, ON_REPAIRED, GO_AWAY, COME_IN_SIMPLE };

// The bus: zombies wear it down, heroes repair it, and the mission's script drives it in and away.
class BaseCampBehaviour : public WorkedObject, public Breakable {
public:
    static Ref<BaseCampBehaviour> SharedInstance;

    BaseCampStartAnimation startAnimation{};
    Ref<SceneObject> doorGO;          // shown while it is open
    Ref<SceneObject> doorPositionTr;  // where heroes step out and in
    std::vector<Ref<SceneObject>> windowShieldSlots;
    Ref<SceneObject> frontWheelShieldSlot, rearWheelShieldSlot;
    Ref<SceneObject> clickable, smokeGO;
    Ref<Sound> arriveSound, engineCrashSound, openBusDoorSound, engineStartSound;
    Ref<Picture> markerPortrait;

    Ref<SceneObject> repairArea;
    Ref<Utils::GameEventStatus> eventStatus;             // opens the repair area
    bool hasEventStatusExistenceCheckingNeeded = false;  // then it opens without one, too
    float repairTime = 160, elapsedTime = 0;             // seconds at work rate 1
    bool isRepaired = false;
    int maxEngineState = 1, engineState = 0;  // at its maximum once repaired
    int maxTankState = 0, tankState = 0, tankStateUnit = 0;

    float maxHealth = 100, health = 100;  // whole numbers
    int shield = 0;                       // the share of the mounted shields
    bool attackable = true;
    bool isDieProcessStarted = false;
    bool isCutScenePlayed = false;  // it has arrived

    void OnWake() override;
    void OnEnable() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    // Whether something stands where it can strike the bus.
    bool CheckIfIAmInTheHotZone(Ref<SceneObject> entity) const { return hotZone.Contains(entity); }
    Vector2 GetRandomPosition() const { return hotZone.RandomSpot(); }
    Ref<BreakableBar> GetBaseCampHPController();
    void Die();

    void ComeIn() { Play("ComeIn"); }
    void ComeInSimple() { Play("ComeInSimple"); }
    void Brakedown() { Play("JustBrake"); }
    void OnStart();
    void OnRepaired() { Play("OnRepaired"); }
    void GoAway();
    void OpenDoor();
    void CloseDoor();
    void SetClickableActive();
    void SetClickableInactive();
    void ShowRepairArea();
    void TryIncreaseTankState();

    void PlayArriveSound();
    void PlayEngineCrashSound();
    void PlayOpenBusDoorSound();
    void PlayEngineStartSound();
    void SetCutScenePlayed() { isCutScenePlayed = true; }
    bool GetCutSceneStatus() const { return isCutScenePlayed; }

    float& HitPoints() override { return health; }
    float MaxHitPoints() const override { return maxHealth; }
    void FlashBody(Colour colour) override;
    void Break() override { Die(); }
    DESCRIBED

private:
    Work GetWork() override;
    void TryWork(float seconds) override;
    void OnIdle() override;
    void Complete() override;

    void Play(const char* trigger);
    void MountShields(const BusShieldStoreData& owned);
    Ref<SceneObject> MountOf(const BusShieldData& kind, int slotID) const;
    bool MayBeRepaired() const;
    bool IsRepairAreaOpen() const;

    Ref<AnimationMachine> animator;
    Ref<BreakableBar> hpController;
    RefList<SpriteFlash> spriteFlashBodyGFXList;
    HotZone hotZone;
};

}  // namespace GVLEngine::Entity::BaseCamp
