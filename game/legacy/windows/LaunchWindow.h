/*
 * Declares the shared launch sequence and the two windows built on it, one for missions and one
 * for farms. Each supplies Init to fill itself, Go to choose the button and StartMission to change
 * the scene.
 */
#pragma once
#include "game/legacy/windows/HubWindow.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::Deprecated::EpisodeMapState::Windows {

// The base of the windows that start a mission, a moment after their button is pressed.
class LaunchWindow : public HubWindow {
public:
    Ref<Data::MissionData> missionData;
    Ref<SceneObject> unlockedContent;
    Ref<Button> closeBtn;

    void Close() override;
    DESCRIBED

protected:
    // Disables the pressed button and closeBtn at once, then closes and starts the mission after a
    // delay.
    void Launch(Button& pressed);
    // Runs right after Close() in the delayed step of Launch, whether or not that Close() began
    // the closing.
    virtual void StartMission() = 0;
};

class MissionWindowBehaviour : public LaunchWindow {
public:
    Ref<Image> contentPic;
    Ref<SceneObject> missionType, heroName;  // rows
    Ref<Text> missionTypeText, heroNameText, missionNameText, descriptionText;
    Ref<Button> freeButtonRef;

    void Init(Ref<Data::MissionData> mission);
    void Go();
    DESCRIBED

private:
    void StartMission() override;
};

class FarmCardWindowBehaviour : public LaunchWindow {
public:
    // If both are set, the card acts as a cash farm.
    bool isCashType = false, isGasType = false;
    Ref<SceneObject> lockedContent;
    Ref<Button> goBtn;
    Ref<Text> costText;

    void Init();
    void Go() { Launch(*goBtn); }
    DESCRIBED

private:
    void StartMission() override;
};

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Windows
