#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

class DoorUIController;
class SupplyBehaviour;
class UsageSensorBehaviour;

enum class DoorStatus { CLOSED, OPENED };

// What all doors do to open. The machine, the collider and the obstacle are on the door's own object.
class Door : public Component {
public:
    DoorStatus doorStatus{};
    Ref<Sound> openingSound, openSound;

    void OnFirstFrame() override;

    virtual void Open();
    DESCRIBED
};

// Opened by the mission's script, once its panel is hacked.
class HackableDoorBehaviour : public Door {
    DESCRIBED
};

// Opens for any hero in its area; with a lock, only while the squad carries the key.
class DoorBehaviour : public Door {
public:
    Ref<SceneObject> openAreaGO;
    Ref<UsageSensorBehaviour> usageSensor;
    Ref<DoorUIController> doorUIController;
    Ref<SupplyBehaviour> key;  // any supply of the same name fits, and is not used up
    Ref<Sound> accesDeniedSound;

    bool isAccesDeniedSoundPlayed = false;  // since the area was last empty
    bool isTriedToOpen = false;

    void OnFirstFrame() override;
    void OnFrame() override;

    void Open() override;
    void ShowKey();
    DESCRIBED

private:
    void TryOpen();
};

}  // namespace GVLEngine
