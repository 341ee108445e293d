/*
 * Runs a power-up's button from tap to payment. PointerClick picks the path by control mode and
 * type: Use works on the spot, StartPlacementMethod hands over to IE_OnPowerUpUsage. An instant
 * effect is paid for in Use, a placed one when it is set down, and one with a duration in WearOff,
 * which OnFrame calls once its time is up; they all pay through DecreaseVolumen. The flag onUse
 * keeps a lasting effect from being started twice, so that its gains are taken back just once.
 */
#include "game/battle/control/input/PowerUpThumbBehaviour.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/input/IE_OnPowerUpUsage.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/ServiceLinks.h"
#include "game/data/daily/TasksData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"

#include <algorithm>

namespace GVLEngine {

using namespace Data;
using namespace Entity::Hero;
using namespace PlayState::Events;
using PlayState::Management::MapDataManager;
using PlayState::Management::Team::TeamController;

FIELDS(PowerUpThumbBehaviour, timeBar, staminaBar, staminaBarShine, startAngle, closeBtn, volumenText, icon)
OPERATIONS(PowerUpThumbBehaviour, PointerDown, PointerClick, PauseExecution, TryRestartExecution)

const PowerUpData& PowerUpThumbBehaviour::PowerUp() const { return *powerUpInventoryItem->powerUpData; }
bool PowerUpThumbBehaviour::IsEmpty() const { return powerUpInventoryItem->saveables.volumen <= 0; }

void PowerUpThumbBehaviour::Init(Shared<PowerUpInventoryItem> item) {
    // PowerUp and IsEmpty read the item unchecked, so this must come before any tap.
    powerUpInventoryItem = item;
    if (icon) icon->picture = PowerUp().pic;
    SetActive(timeBar, false);
    SetActive(closeBtn, false);
    ShowAmount();
}

void PowerUpThumbBehaviour::OnFrame() {
    if (!onUse || isHalted) return;
    if (ClickManager::IsScripted() && !MapDataManager::HasEnded()) return;  // it would wear off while people talk
    if (elapsedTime > PowerUp().duration) return WearOff();
    // With a duration of 10, 2.5 gone and a start angle of 120, left is 0.75: the bar stands at 90
    // and its shine at 89.25.
    const float left = 1 - elapsedTime / PowerUp().duration;
    staminaBar->startAngle = left * startAngle;
    staminaBarShine->startAngle = left * (startAngle - 1);
    elapsedTime += Time::Frame();
}

void PowerUpThumbBehaviour::PointerDown() { ClickManager::ClaimTouch(); }

void PowerUpThumbBehaviour::PointerClick() {
    // While something is being placed, a click on a thumb calls the placement off. In the tutorial
    // of the specials a click counts only if it would revive somebody.
    if (ClickManager::IsIn(ControlMode::ON_POWERUP_USAGE)) {
        StopPlacementMethod();
        ClickManager::SharedInstance->inputEventsOnPowerUpUsage->Exit();
    } else if (ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD) ||
               (ClickManager::IsIn(ControlMode::ON_SPECIAL_TUTORIAL) && IsNeeded())) {
        if (PowerUp().controlType == PowerUpControlType::TAP_ON_THUMB) Use();
        else StartPlacementMethod();
    }
}

// Somebody is down who would die without it.
bool PowerUpThumbBehaviour::IsNeeded() const {
    // CanRevive also asks for stock, so an empty button never counts as needed.
    return std::ranges::any_of(TeamController::SharedInstance->LiveMembers(),
                               [this](const auto& member) { return member.ai->IsInPanic() && CanRevive(*member.ai); });
}

// ---- on the spot

void PowerUpThumbBehaviour::Use() {
    if (IsEmpty() || onUse) return;
    constexpr int mostFrames = 30;  // between the taps of a double tap, which means one
    // After a tap at frame 100, one at 120 counts as repeated, one at 130 does not. Each tap that
    // gets here moves the mark, so steady fast tapping stays blocked, except while somebody needs
    // reviving.
    const bool isRepeated = Time::FrameCount() < std::exchange(tapFrame, Time::FrameCount()) + mostFrames;
    if (isRepeated && !IsNeeded()) return;
    TakeEffect();
    if (PowerUp().duration > 0) {
        SetActive(timeBar, true);
        onUse = true;
        isHalted = false;
    } else {
        DecreaseVolumen();
    }
    CountAchievement("Power user");
    if (AchievementsLink::SharedInstance && PowerUp().name == "Revival Syringe")
        CountAchievement("Just like Roruzevarid: Don’t give up");
}

// Gives a hero the factors of a power-up, or takes them back.
static void Multiply(HeroAIBehaviour& hero, const PowerUpData& powerUp, bool isUndone) {
    // A factor of 1.25 is taken back as 0.8, so none of them may be 0.
    const auto factor = [isUndone](float value) { return isUndone ? 1 / value : value; };
    hero.heroData->characterParameters.At(hero.GetBaseWeapon()->weaponLvl).damageReductionMultiplier *=
        factor(powerUp.heroModParams.damageReductionMultiplier);

    const auto modify = [&](Shared<WeaponObject> weapon, const WeaponParameter& own) {
        if (!weapon) return;
        weapon->SetCoolDownMod(factor(own.coolDown));
        weapon->SetDamageMod(factor(powerUp.heroBaseWeaponModParams.temporaryDamageUpMultiplier));
    };
    const Ref<HeroWeaponHandler> weapons = hero.GetHeroWeaponHandler();
    modify(weapons->GetBaseWeaponObject(), powerUp.heroBaseWeaponModParams);
    modify(weapons->GetSpecial1WeaponObject(), powerUp.heroSpecial1WeaponModParams);
    modify(weapons->GetSpecial2WeaponObject(), powerUp.heroSpecial2WeaponModParams);
}

bool PowerUpThumbBehaviour::CanRevive(HeroAIBehaviour& hero) const {
    // This has to agree with TakeEffect, which leaves mechanics out and revives only for this
    // target and type; otherwise IsNeeded would let taps through that help nobody.
    return !IsEmpty() && PowerUp().targetType == PowerUpTargetType::TEAM &&
           PowerUp().modType == PowerUpModType::RELOAD_TO_PERCENTAGE_OF_MAX && !TeamController::IsMechanic(hero);
}

void PowerUpThumbBehaviour::TakeEffect() {
    const PowerUpData& powerUp = PowerUp();
    const Ref<TeamController> team = TeamController::SharedInstance;
    if (powerUp.targetType == PowerUpTargetType::MANAGEMENT)
        team->spiritIncomeMultiplicator *= powerUp.managementPowerUpParams.extraSpirit;
    if (powerUp.targetType != PowerUpTargetType::TEAM) return;

    // Emptied here rather than in WearOff: Use refuses while an effect lasts, so the list holds
    // until the factors are taken back.
    strengthened.Clear();
    for (const auto& member : team->LiveMembers()) {
        if (TeamController::IsMechanic(*member.ai)) continue;
        if (powerUp.modType == PowerUpModType::RELOAD_TO_PERCENTAGE_OF_MAX) {
            // With a maximum of 200 and a parameter of 0.5, Revive gets 100.
            member.ai->Revive(member.ai->staminaMax * powerUp.heroModParams.stamina);
        } else if (powerUp.modType == PowerUpModType::MULTIPLICATION) {
            Multiply(*member.ai, powerUp, false);
            strengthened.Add(member.ai);
        }
    }
}

void PowerUpThumbBehaviour::WearOff() {
    // Dividing by the same factor leaves alone what else has changed the income meanwhile: 1 times
    // 1.5, then doubled to 3, comes back to 2.
    if (PowerUp().targetType == PowerUpTargetType::MANAGEMENT)
        TeamController::SharedInstance->spiritIncomeMultiplicator /= PowerUp().managementPowerUpParams.extraSpirit;
    for (const Ref<HeroAIBehaviour> hero : strengthened) Multiply(*hero, PowerUp(), true);
    SetActive(timeBar, false);
    DecreaseVolumen();
    onUse = false;
    // The next use starts with full rings.
    elapsedTime = 0;
}

// ---- placed

void PowerUpThumbBehaviour::StartPlacementMethod() {
    // Nothing is taken from the stock yet; that happens when the power-up is set down, so calling
    // the placement off costs nothing.
    if (IsEmpty()) return;
    SetActive(closeBtn, true);
    CloseMenus();
    ClickManager::SharedInstance->SwitchToPowerUpUsage(this);
}

void PowerUpThumbBehaviour::StopPlacementMethod() { SetActive(closeBtn, false); }

// ---- the stock

void PowerUpThumbBehaviour::DecreaseVolumen() {
    // Tasks are optional, the stock is not: without the task service the amount still falls by
    // one, and the save comes after that change.
    if (const Ref<TasksLink> tasks = TasksLink::SharedInstance) {
        const Ref<TasksData> today = DataManager::SharedInstance->TasksData();
        for (const auto& task : today->GetTodaysTaskOfUsePowerUpType(GVLTaskType::USE_POWERUP, PowerUp().name))
            tasks->TryIncreaseTask(task->ID);
    }
    --powerUpInventoryItem->saveables.volumen;
    ShowAmount();
    TrySave(&SaveManagerLink::SavePowerUpDataToFirestore);
}

void PowerUpThumbBehaviour::ShowAmount() {
    volumenText->text = std::to_string(powerUpInventoryItem->saveables.volumen);
}

}  // namespace GVLEngine
