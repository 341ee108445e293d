#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Zombiepedia {

// One page of the encyclopedia: a kind of zombie with its values, or nothing but its background.
class ZombiepediaPageBehaviour : public Component {
public:
    Ref<Image> page;
    Ref<Data::EnemyData> enemyData;
    Ref<Text> pageNrTextRef, enemyNameTextRef, enemyDescTextRef;
    Ref<Image> photo;

    // ---- rows, and their values
    Ref<SceneObject> hp, speed, meeleDmg, poisonDmg, electricDmg;
    Ref<Text> hpValueTextRef, speedValueTextRef, meeleDmgValueTextRef, poisonDmgValueTextRef, electricDmgValueTextRef;

    // ---- resistances
    Ref<SceneObject> shieldRowGO;  // holds them all
    Ref<SceneObject> bulletResistIconRef, meeleResistIconRef, fireResistIconRef, explosionResistIconRef,
        poisonResistIconRef, electricResistIconRef;
    Ref<Text> bulletResistValueTextRef, meeleResistValueTextRef, fireResistValueTextRef, explosionResistValueTextRef,
        poisonResistValueTextRef, electricResistValueTextRef;

    void OnFirstFrame() override { Refresh(); }

    void Refresh();
    DESCRIBED

private:
    void ShowDamage();
    void ShowResistances();
};

}  // namespace GVLEngine::Zombiepedia
