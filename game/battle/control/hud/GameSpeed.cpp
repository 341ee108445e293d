/*
 * Switches the time scale between the speed toggles, a window's pause and scripted scenes. Current
 * and Set work on the live scale, or on the speed saved in the GUIManager while a window pauses
 * the game; Pause and Resume carry the speed between the two. GuardCinematics holds scripted
 * scenes at normal speed and calls Reset, which reads the toggles again, once they end.
 */
#include "game/battle/control/hud/GameSpeed.h"

#include "engine/core/Time.h"
#include "engine/render/ScreenEffect.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine {

using PlayState::Events::ClickManager;
using PlayState::Management::MapDataManager;
using PlayState::Management::GUI::GUIManager;

static bool IsPaused() { return GUIManager::SharedInstance && GUIManager::SharedInstance->isPaused; }

float GameSpeed::Current() { return IsPaused() ? GUIManager::SharedInstance->timeScaleBeforePause : Time::Scale(); }

void GameSpeed::Set(float speed) {
    if (IsPaused()) GUIManager::SharedInstance->timeScaleBeforePause = speed;
    else Time::SetScale(speed);
}

void GameSpeed::SlowDown(float speed) {
    if (!GUIManager::IsTacticalModeOn()) Set(speed);
}

static float ChosenSpeed(const GUIManager& hud) {
    const auto isOn = [](Ref<Toggle> toggle) { return toggle && toggle->IsOn(); };
    if (isOn(hud.pauseSpeedToggle)) return GameSpeed::stopped;
    if (isOn(hud.doubleSpeedToggle)) return GameSpeed::doubled;
    return isOn(hud.halfSpeedToggle) ? GameSpeed::half : GameSpeed::normal;
}

void GameSpeed::Reset() {
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    if (!hud || MapDataManager::IsSupplyRun()) return Set(normal);
    const float speed = ChosenSpeed(*hud);
    if (speed != normal) hud->tacticalModeOn = speed == stopped;
    Set(speed);

    // The input hub runs the fade, so that a hero's remark does not stop it half way.
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    const bool hasEffect = speed == stopped || speed == doubled;
    // A weight already at its goal means that the fade is done, so a repeated Reset starts no
    // second one.
    if (!input || !hud->postFX || hud->postFX->weight == (hasEffect ? 1 : 0)) return;
    input->StartRoutine(hasEffect ? hud->PostFxFadeIn() : hud->PostFxFadeOut());
}

bool GameSpeed::Pause() {
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    // A second call must stop here, or it would save the scale 0 as the speed to go on with.
    if (!hud || hud->isPaused) return false;
    hud->timeScaleBeforePause = Time::Scale();
    hud->isPaused = true;
    Time::SetScale(stopped);
    if (AudioManager::SharedInstance) AudioManager::SharedInstance->PauseAllSFX();
    return true;
}

bool GameSpeed::Resume() {
    if (!IsPaused()) return false;
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    // Cleared before Set, which would otherwise write the speed back into timeScaleBeforePause and
    // leave the scale at 0.
    hud->isPaused = false;
    Set(hud->timeScaleBeforePause);
    // The tactical pause outlasts the window, and the sound effects stay paused with it.
    if (AudioManager::SharedInstance && !hud->tacticalModeOn) AudioManager::SharedInstance->UnPauseAllSFX();
    return true;
}

void GameSpeed::ForceNormal() {
    if (Resume()) GUIManager::SharedInstance->ShowPauseButton(!GUIManager::SharedInstance->AreBarsIn());
    Set(normal);
}

void GameSpeed::GuardCinematics() {
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    if (!hud || MapDataManager::IsSupplyRun()) return;
    const bool isScripted = ClickManager::IsScripted();
    const bool hasBegun = isScripted && hud->isCinematicStartedNeedSettings;
    const bool hasEnded = !isScripted && hud->isCinematicEndedNeedSettings;
    // Each flag is armed in one state and read in the other, so hasBegun and hasEnded hold for a
    // single frame: the first scripted frame finds the start flag true and clears it, and the
    // first free frame after it does the same with the end flag.
    hud->isCinematicStartedNeedSettings = !isScripted;
    hud->isCinematicEndedNeedSettings = isScripted;

    if (isScripted) ForceNormal();
    if (hasBegun && hud->postFX && hud->postFX->weight > 0) hud->StartRoutine(hud->PostFxFadeOut());
    if (hasEnded) Reset();
}

Routine GameSpeed::EaseToStop(float seconds) {
    // While a window is open, elapsed stands still and the loop cannot end; Set then changes only
    // the saved speed.
    for (float elapsed = 0; elapsed < seconds || IsPaused();) {
        Set(normal - SmoothStep(elapsed / seconds));
        if (!IsPaused()) elapsed += Time::UnscaledFrame();
        co_await NextFrame();
    }
    // The loop ends without a step for the full time, so the stop itself is set here.
    Set(stopped);
}

}  // namespace GVLEngine
