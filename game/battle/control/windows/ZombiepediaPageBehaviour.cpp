/*
 * Fills an encyclopedia page from one EnemyData. Refresh() first shows or hides the parts,
 * including the damage and resistance rows, and then writes the texts if there is an enemy. It
 * runs on the first frame, and must be called again after enemyData changes.
 */
#include "game/battle/control/windows/ZombiepediaPageBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Zombiepedia {

using Data::DamageType;
using Data::EnemyData;

FIELDS(ZombiepediaPageBehaviour, page, enemyData, pageNrTextRef, enemyNameTextRef, enemyDescTextRef, photo, hp, speed,
       meeleDmg, poisonDmg, electricDmg, hpValueTextRef, speedValueTextRef, meeleDmgValueTextRef, poisonDmgValueTextRef,
       electricDmgValueTextRef, shieldRowGO, bulletResistIconRef, meeleResistIconRef, fireResistIconRef,
       explosionResistIconRef, poisonResistIconRef, electricResistIconRef, bulletResistValueTextRef,
       meeleResistValueTextRef, fireResistValueTextRef, explosionResistValueTextRef, poisonResistValueTextRef,
       electricResistValueTextRef)

void ZombiepediaPageBehaviour::Refresh() {
    for (const Ref<SceneObject>& part : {hp, speed}) SetActive(part, static_cast<bool>(enemyData));
    for (SceneObject* part : {enemyNameTextRef->object, enemyDescTextRef->object, photo->object})
        part->SetActive(static_cast<bool>(enemyData));
    // Both come before the early return because they also hide their rows when there is no enemy.
    ShowDamage();
    ShowResistances();
    if (!enemyData) return;
    photo->picture = enemyData->photo;
    enemyNameTextRef->text = enemyData->name;
    enemyDescTextRef->text = enemyData->description;
    // Body and armour are shown as one number: 100 stamina and 50 armour give 150.
    hpValueTextRef->text = std::to_string(enemyData->maxStamina + enemyData->maxArmor);
    // A speed of 0.25 reads as 2.5, and one of 0.5 as 5, since {:g} drops trailing zeros.
    speedValueTextRef->text = fmt::format("{:g}", enemyData->speed * 10);
}

void ZombiepediaPageBehaviour::ShowDamage() {
    const auto show = [this](DamageType type, Ref<SceneObject> row, Ref<Text> value) {
        // Damage dealt on death takes precedence in its row. With 10 ordinary hit damage and 30
        // poison damage on death, two rows appear; if both are hit damage, the one row shows 30.
        const bool byDeath = enemyData && enemyData->deathDamageValue > 0 && enemyData->deathDamageType == type;
        const bool isDealt = byDeath || (enemyData && enemyData->damageType == type);
        SetActive(row, isDealt);
        if (isDealt) value->text = std::to_string(byDeath ? enemyData->deathDamageValue : enemyData->damageValue);
    };
    // Damage of a type other than these three gets no row.
    show(DamageType::HIT_DAMAGE, meeleDmg, meeleDmgValueTextRef);
    show(DamageType::POISON_DAMAGE, poisonDmg, poisonDmgValueTextRef);
    show(DamageType::ELECTRIC_DAMAGE, electricDmg, electricDmgValueTextRef);
}

// The number is the body's, also where only the armour resists.
void ZombiepediaPageBehaviour::ShowResistances() {
    bool hasAny = false;
    const auto show = [&](float EnemyData::* body, float EnemyData::* armour, Ref<SceneObject> icon, Ref<Text> value) {
        // Either value is enough for the icon. A body value of 0.25 reads as 25%; with 0 on the
        // body and 0.5 on the armour the icon appears with 0%.
        const bool resists = enemyData && ((*enemyData).*body > 0 || (*enemyData).*armour > 0);
        SetActive(icon, resists);
        if (resists) value->text = fmt::format("{:g}%", (*enemyData).*body * 100);
        hasAny |= resists;
    };
    using E = EnemyData;
    show(&E::bulletResist, &E::armorBulletResist, bulletResistIconRef, bulletResistValueTextRef);
    show(&E::hitResist, &E::armorHitResist, meeleResistIconRef, meeleResistValueTextRef);
    show(&E::fireResist, &E::armorFireResist, fireResistIconRef, fireResistValueTextRef);
    show(&E::explosionResist, &E::armorExplosionResist, explosionResistIconRef, explosionResistValueTextRef);
    show(&E::poisonResist, &E::armorPoisonResist, poisonResistIconRef, poisonResistValueTextRef);
    show(&E::electricResist, &E::armorElectricResist, electricResistIconRef, electricResistValueTextRef);
    // Must follow the six calls, as they gather hasAny; an enemy without resistances hides the
    // whole row.
    SetActive(shieldRowGO, hasAny);
}

}  // namespace GVLEngine::Zombiepedia
