/*
 * Keeps a ring of places around a unit and records which attacker holds which. Init builds the
 * ring from maxAttacker and meleeRange, so a change to either needs another Init, which also
 * forgets the attackers. Adding, removing and the queries all walk the same slotList in order.
 */
#include "game/battle/units/targets/AttackerSlotController.h"

#include "engine/data/Fields.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::Entity::Tools {

FIELDS(AttackerSlotController, meleeRange, maxAttacker, isUnusable)

void AttackerSlotController::OnFirstFrame() { Init(); }

void AttackerSlotController::Init() {
    slotList.clear();
    for (int i = 0; i < maxAttacker; ++i) {
        // With four attackers and a range of 0.5, slot 0 lies at offset (0, 0.5) and slot 1, a
        // quarter turn on, at (0.5, 0). With maxAttacker 0 the loop does not run, so nothing is
        // divided by it.
        const float angle = static_cast<float>(i) * 2 * engine::pi / static_cast<float>(maxAttacker);
        const Ref<SceneObject> slot = SceneObject::Make("slot" + std::to_string(i), object);
        slot->SetPosition(object->Position() + Vector3(std::sin(angle), std::cos(angle)) * meleeRange);
        slotList.push_back({slot, nullptr});
    }
}

bool AttackerSlotController::TryAddAttacker(Ref<SceneObject> attacker) {
    // False can also mean that the attacker already has a slot, not that the ring is full.
    if (isUnusable || AmIAttacker(attacker)) return false;
    for (AttackerSlotType& slot : slotList) {
        if (slot.linkedAttackerGO) continue;
        slot.linkedAttackerGO = attacker;
        return true;
    }
    return false;
}

void AttackerSlotController::TryRemoveAttacker(Ref<SceneObject> attacker) {
    for (AttackerSlotType& slot : slotList)
        if (slot.linkedAttackerGO == attacker) slot.linkedAttackerGO = nullptr;
}

void AttackerSlotController::ClearAll() {
    for (AttackerSlotType& slot : slotList) {
        // The zombie's mark goes with its slot here; TryRemoveAttacker leaves the mark alone.
        if (slot.linkedAttackerGO)
            if (const auto zombie = slot.linkedAttackerGO->Get<Enemy::EnemyAIBehaviour>())
                zombie->targetedByMeleeHero = false;
        slot.linkedAttackerGO = nullptr;
    }
}

bool AttackerSlotController::AmIAttacker(Ref<SceneObject> possibleAttacker) const {
    return static_cast<bool>(GetMySlot(possibleAttacker));
}

Ref<SceneObject> AttackerSlotController::GetMySlot(Ref<SceneObject> possibleAttacker) const {
    // Free slots are passed over first, or a null argument would match one and count as an
    // attacker.
    for (const AttackerSlotType& slot : slotList)
        if (slot.linkedAttackerGO && slot.linkedAttackerGO == possibleAttacker) return slot.slotGO;
    return nullptr;
}

Ref<SceneObject> AttackerSlotController::GetNextFree() const {
    // This reserves nothing: the same slot comes back until TryAddAttacker, which searches in the
    // same order, fills it.
    for (const AttackerSlotType& slot : slotList)
        if (!slot.linkedAttackerGO) return slot.slotGO;
    return nullptr;
}

int AttackerSlotController::GetAttackersCount() const {
    return static_cast<int>(std::count_if(slotList.begin(), slotList.end(), [](const AttackerSlotType& slot) {
        return static_cast<bool>(slot.linkedAttackerGO);
    }));
}

}  // namespace GVLEngine::Entity::Tools
