/*
 * Describes the hero records' fields and fills the table that ties each damage type to a
 * resistance field. CharacterParameter::SetWithUpgradeItems copies resistances through that table,
 * one damage type at a time, instead of naming the fields. The member pointers carry no label of
 * their own, so their order has to agree with the order DamageFields expects; swapping two would
 * silently swap two resistances.
 */
#include "game/data/HeroData.h"

#include "engine/audio/Sound.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/WeaponData.h"

namespace GVLEngine::Data {

// The spelling MEELE is the enumerator's own, so code has to use it as it stands.
ENUM(HeroType, RANGED, MEELE, MECHANIC, SUPPORT)

FIELDS(CharacterParameter, stamina, chaseRange, damageReductionMultiplier, bulletResist, hitResist, explosionResist,
       fireResist, electricResist, coldResist, poisonResist)
FIELDS(HeroData, name, heroType, memberSelectionButton, heroUIThumbOffSprite, heroUIThumbOnSprite,
       heroUISpecial1DisabledSprite, heroUISpecial2DisabledSprite, cancelUsObjectBtn, markerPortrait,
       chooseCharacterSound, moveToPositionSound, moveToActionSound, reachPositionSound, panicSound, deathSound,
       healSound, special1Sound, special2Sound, surpriseSound, collectPartsSound, completeTaskSound, repairBusSound,
       completeRepairBusSound, footStepSound, takeDamageSound, music, characterParameters, lastCharacterParameter,
       xpLevelTable, speed, baseWeapon, special1Weapon, special2Weapon, rewardPanel, managerIconSpecial1Off,
       managerIconSpecial1On, managerIconSpecial2Off, managerIconSpecial2On, perkData, enduranceSkillNameText,
       enduranceSkillMainText, enduranceSkillWarriorText, enduranceSkillMasterText)

const DamageFields<CharacterParameter> CharacterParameter::resists = {
    {&CharacterParameter::bulletResist, &CharacterParameter::hitResist, &CharacterParameter::explosionResist,
     &CharacterParameter::fireResist, &CharacterParameter::electricResist, &CharacterParameter::coldResist,
     &CharacterParameter::poisonResist}};

}  // namespace GVLEngine::Data
