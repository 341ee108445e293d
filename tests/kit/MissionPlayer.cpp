/*
 * Plays a mission by touches: waits for its scripted steps, fights, heals and takes pictures. The
 * steps are scene objects with a GameEventStatus, looked up by path through Mission::Find.
 * FightUntil is the outermost loop: it fires specials, then lets NurseUntil heal for half a
 * second, and asks the caller's condition in between. Touches and waiting are left to player,
 * while the state of heroes and enemies is read straight from the game.
 */
#include "tests/kit/MissionPlayer.h"

#include "engine/content/Content.h"
#include "engine/core/Time.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/supplies/ShieldCrateBehaviour.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/campaign/MissionData.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Mission.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using Utils::GameEventStatus;

void MissionPlayer::Hurry() {
    player.WaitForControl();
    // Tapped only at normal speed, so a second call doesn't tap the button again.
    if (Time::Scale() == 1) player.TapButton("DoubleSpeed");
}

void MissionPlayer::ReadEndScreen() {
    const Ref<SceneObject> screen = Find("Mission/Hud/Screen/MissionEnd");
    // Being active is not enough: the button must also be within a finger's reach.
    player.WaitUntil([&] { return screen->IsActive() && ReachFor("MissionEnd/Continue").hindrance.empty(); },
                     "the end screen can be left");
    player.Wait(0.5f);
}

Ref<SceneObject> MissionPlayer::Find(const std::string& path) { return Mission::Find(path); }

bool MissionPlayer::IsActive(const std::string& node) {
    // IsComplete comes first, because it also covers a node that is gone, on which the lookup
    // after it would fail.
    return !IsComplete(node) && Find<GameEventStatus>(node)->isActive;
}

// A node that can't be found counts as complete, as with one destroyed after its end. A misspelt
// path therefore counts as complete too.
bool MissionPlayer::IsComplete(const std::string& node) {
    return !Find(node) || Find<GameEventStatus>(node)->isComplete;
}

void MissionPlayer::WaitFor(const std::string& node, float mostSeconds) {
    // Accepts a finished node as well, since a short one may begin and end between two looks.
    player.WaitUntil([&] { return IsActive(node) || IsComplete(node); }, node + " begins", mostSeconds);
}

void MissionPlayer::Show(const std::string& node) {
    WaitFor(node);
    player.Wait(1.6f);
    Picture(node);
    ExpectFitsEveryScreen(Find("Mission/Hud/Screen/Windows"));
}

Ref<SceneObject> MissionPlayer::ZombieNear(Player::Place place, float distance) {
    Ref<SceneObject> near;
    const auto isThere = [&] {
        // Runs through all enemies without stopping, so with several in range the last one found
        // is the answer, not the nearest.
        for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy"))
            if (place.DistanceTo(zombie->Position()) < distance) near = zombie;
        return static_cast<bool>(near);
    };
    player.WaitUntil(isThere, "a zombie comes near");
    return near;
}

void MissionPlayer::SearchShieldCrate(const std::string& hero) {
    const Ref<ShieldCrateBehaviour> crate = Find("ShieldCrate")->GetInChildren<ShieldCrateBehaviour>();
    player.WorkOn(hero, Find("ShieldCrate"), [&] { return crate->states == CRATE_STATE::OPENED; });
}

bool MissionPlayer::IsReady(const std::string& hero, int special) {
    const auto ai = Player::Hero(hero) ? Player::Hero(hero)->Get<Entity::Hero::HeroAIBehaviour>() : nullptr;
    // A hero who is absent or in panic is not ready, whatever the weapon says.
    if (!ai || ai->IsInPanic()) return false;
    const auto weapons = ai->GetHeroWeaponHandler();
    return (special == 1 ? weapons->GetSpecial1WeaponObject() : weapons->GetSpecial2WeaponObject())->IsReady();
}

int MissionPlayer::ZombiesAround(Vector2 place, float distance) {
    return PlayState::Management::EnemyController::SharedInstance->GetEnemiesInRange(place, distance).Count();
}

void MissionPlayer::FireWhatIsReady() {
    // A special is worth it from two zombies within 3.5 of the hero. Each hero fires at most one
    // per call, the first before the second, and Harper's second is never used here.
    for (const std::string hero : {"Ziro", "Harper"}) {
        if (!Player::Hero(hero) || ZombiesAround(Player::Hero(hero)->Position(), 3.5f) < 2) continue;
        if (IsReady(hero, 1)) player.FireByTap(hero, 1);
        else if (hero == "Ziro" && IsReady(hero, 2)) player.FireByTap(hero, 2);
    }
}

// Answers null unless the doctor is there, calm and ready to heal, and the squad can be commanded.
// The patient is the first live member who lacks more than 35 stamina within a distance of 5: at
// 60 of 100 one qualifies, at 65 not.
static Ref<SceneObject> PatientOf(Ref<SceneObject> doctor) {
    using namespace PlayState;
    if (!doctor || !Events::ClickManager::IsIn(Events::ControlMode::MOVE_YOUR_SQUAD)) return nullptr;
    const auto ai = doctor->Get<Entity::Hero::HeroAIBehaviour>();
    if (ai->IsInPanic() || !ai->GetHeroWeaponHandler()->GetSpecial1WeaponObject()->IsReady()) return nullptr;
    for (const auto& member : Management::Team::TeamController::SharedInstance->LiveMembers())
        if (member.ai->staminaMax - member.ai->stamina > 35 && Distance(member.GO->Position(), doctor->Position()) < 5)
            return member.GO;
    return nullptr;
}

void MissionPlayer::NurseUntil(const Player::Condition& holds, const std::string& what, float mostSeconds) {
    const std::string doctor = "Vu. Radidi";
    // The end is fixed once, and each wait gets what remains, so the limit spans all rounds of
    // healing and doesn't start afresh with each.
    for (const double end = Time::RealClock() + mostSeconds; !holds();) {
        player.WaitUntil([&] { return holds() || PatientOf(Player::Hero(doctor)); }, what,
                         static_cast<float>(end - Time::RealClock()));
        // The wait also ends when the condition holds, and then there may be no patient to aim at.
        if (holds()) return;
        player.FireByJoystick(doctor, 1, PatientOf(Player::Hero(doctor)));
        player.Wait(1);
    }
}

// Each look lasts about half a second, or longer when someone is healed, so 180 looks are at least
// some 90 seconds. After that a last wait of one second decides.
void MissionPlayer::FightUntil(const Player::Condition& holds, const std::string& what) {
    for (int look = 0; !holds(); ++look) {
        if (look == 180) return player.WaitUntil(holds, what, 1);
        if (PlayState::Events::ClickManager::IsIn(PlayState::Events::ControlMode::MOVE_YOUR_SQUAD)) FireWhatIsReady();
        const double next = Time::RealClock() + 0.5;
        // The inner condition also ends when the half second is over, which brings the loop back
        // to the specials.
        NurseUntil([&] { return holds() || Time::RealClock() > next; }, what);
    }
}

Ref<MissionData> MissionPlayer::Record(const std::string& mission) { return Content::Find<MissionData>(mission); }

void MissionPlayer::Picture(const std::string& name) {
    // Does nothing unless the environment variable PICTURES names a folder.
    if (const char* folder = std::getenv("PICTURES")) Player::SavePicture(folder + ("/" + name + ".png"));
}
