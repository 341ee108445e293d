#pragma once
#include "game/battle/scripting/enemies/EnemySpawner.h"
#include "game/battle/scripting/framework/HeroAreaTrigger.h"

namespace GVLEngine::Data {
struct DialogueData;
}

namespace GVLEngine::PlayState::Events {

// Starts its spawners, and completes when their zombies are gone and its conversation, if it has one, is over.
class EnemySpawnerTrigger : public GameEventTrigger {
public:
    EnemySpawners enemySpawners;  // they go with it
    Ref<Data::DialogueData> dialogueData;

    void CheckCompletion() override;
    void Complete() override;
    virtual void TriggerDialogue();
    DESCRIBED

protected:
    void OnActivated() override { StartAll(enemySpawners); }

    bool isDialogueStarted = false;
};

// An ambush: the spawners wait until a hero stands in its area.
class EnemySpawnerTriggerArea : public WithHeroArea<EnemySpawnerTrigger> {
public:
    void CheckCompletion() override;
    void TriggerDialogue() override;
    DESCRIBED

private:
    void OnActivated() override {}

    bool isSpawnerStarted = false;
};

}  // namespace GVLEngine::PlayState::Events
