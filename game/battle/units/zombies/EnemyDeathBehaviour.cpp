/*
 * Ends a zombie, either by death or by its change into another one. Die pays out spirit, shows the
 * effects, counts tasks and achievements, and removes the object. TransformIntoEnemy pays at once
 * but leaves the object in place until the clip's event leads to FinishTransformation, or
 * CutTransformationShort calls it off. Three flags tie these paths together: isDieProcessStarted
 * blocks a second start, isTransforming marks the wait for the clip, and isCounted keeps spirit
 * and achievements from being given twice.
 */
#include "game/battle/units/zombies/EnemyDeathBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/camera/CameraFlash.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/control/tactical/UIMessageSetter.h"
#include "game/battle/objects/common/ObjectPooler.h"
#include "game/battle/objects/hazards/ImpactBurnAreaBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Entity::Enemy {

using PlayState::Management::EnemyController;
using PlayState::Management::MapDataManager;
using PlayState::Management::GUI::PlayerInventoryManager;
using PlayState::Management::GUI::Outpost::OutpostUIBehaviour;
using PlayState::Management::Team::TeamController;

ENUM(EnemyDeathType, SIMPLE, BOOMER, AOE_BURN)
FIELDS(EnemyDeathBehaviour, deathAnimationPrefab, bloodSplatterPrefab, enemyDeathType, boomerFlashPrefab,
       burnAreaPrefab)

static void Earn(int spirit) {
    if (const auto inventory = PlayerInventoryManager::SharedInstance) inventory->IncreaseSpiritAmount(spirit);
}

void EnemyDeathBehaviour::OnWake() { enemyAIBehaviour = Get<EnemyAIBehaviour>(); }

// Bound data goes first, so an object without an `EnemyAIBehaviour` can use the same code. One of
// the two must be there before the zombie dies.
Ref<EnemyData> EnemyDeathBehaviour::Kind() const {
    return boundEnemyData ? boundEnemyData : enemyAIBehaviour->enemyData;
}

void EnemyDeathBehaviour::Die(Ref<HeroData> attackerHero, Ref<WeaponData> weaponData) {
    // A repeated call must not pay or remove twice. During a transformation the killer and weapon
    // are only noted, for CutTransformationShort to pass on if the clip is interrupted. The first
    // hero noted stays; a null one leaves the place open for a later hit.
    if (isDieProcessStarted) {
        if (!isTransforming || killer) return;
        killer = attackerHero;
        killersWeapon = weaponData;
        return;
    }
    if (const Ref<TeamController> team = TeamController::SharedInstance) {
        LeaveHitEffects();
        if (!isCounted) EarnSpirit();
        team->TryRemoveAttacker(object);
    }
    // Set before the effects and the removal, so a call that comes back here while they run stops
    // at the test above.
    isDieProcessStarted = true;
    ShowPooledLike(bloodSplatterPrefab, object->Position());
    DoDeathEffect();
    PlayOneOf(Kind()->deathSounds, object->Position());
    if (!TryShowOwnDeathAnimation()) {
        // A 2 replaces the usual effect, a 3 adds a second one to it, and other numbers show the
        // usual one alone.
        const int kind = Random::Int(1, 4);
        ShowPooled(kind == 2 ? "EnemyDeathEffect3" : "EnemyDeathEffect", object->Position());
        if (kind == 3) ShowPooled("EnemyDeathEffect4", object->Position());
    }
    TryCalculateKillTypeTasks(attackerHero, weaponData);
    // Not tied to isCounted, unlike spirit and achievements. A finished transformation adds
    // nothing here, because it goes straight to Remove.
    if (const Ref<MapDataManager> mission = MapDataManager::SharedInstance; mission && mission->missionResultDataObject)
        mission->missionResultDataObject->collectedCashForBankVault += 2;
    if (!isCounted) TryCalculateAchievements();
    Remove();
}

// ---- transformation

void EnemyDeathBehaviour::TransformIntoEnemy() {
    if (isDieProcessStarted) return;
    if (const Ref<TeamController> team = TeamController::SharedInstance) {
        LeaveHitEffects();
        const int spirit = Kind()->spiritIncomeValue;
        // Pays the plain value, without the squad bonus and multiplier that EarnSpirit adds.
        if (!isCounted && spirit > 0 && OutpostUIBehaviour::ShoudIHaveShowSpirit()) {
            ShowSpirit(std::to_string(spirit), "");
            Earn(spirit);
        }
        team->TryRemoveAttacker(object);
    }
    // With both flags set, Die only notes the killer until the clip has ended, so the zombie
    // cannot be removed before its successor appears.
    isDieProcessStarted = isTransforming = true;
    enemyAIBehaviour->GetAnimator()->SetTrigger("Attack");
    if (!isCounted) TryCalculateAchievements();
    // Stays set when the transformation is cut short, so a later death or a second try pays
    // nothing more.
    isCounted = true;
}

void EnemyDeathBehaviour::FinishTransformation() {
    // Cleared before Remove, so that if the removal switches the attack off,
    // CutTransformationShort finds nothing to call off. isDieProcessStarted stays set, and a late
    // Die is ignored.
    isTransforming = false;
    if (!TryShowOwnDeathAnimation()) ShowPooled("EnemyDeathEffect", object->Position());
    Remove();
}

void EnemyDeathBehaviour::CutTransformationShort() {
    if (!isTransforming) return;
    // Both flags must fall before Die, which would otherwise return at its first test. If stamina
    // is left, the zombie lives on and may start again; if it ran out during the clip, the noted
    // killer gets the kill.
    isTransforming = isDieProcessStarted = false;
    if (object->IsActive() && enemyAIBehaviour->stamina <= 0) Die(killer, killersWeapon);
}

// ---- what it leaves

void EnemyDeathBehaviour::LeaveHitEffects() {
    // The list belongs to the `EnemyAIBehaviour`, which a bound object need not have.
    if (boundEnemyData) return;
    const Ref<SceneObject> dynamic = SceneObject::FindByName("_Dynamic");
    // Under another parent the effects outlast the zombie. Clearing the list afterwards makes a
    // second call harmless, as when a death follows a transformation that was cut short.
    for (Ref<SceneObject> effect : enemyAIBehaviour->hitEffectsList) effect->SetParent(dynamic);
    enemyAIBehaviour->hitEffectsList.Clear();
}

bool EnemyDeathBehaviour::TryShowOwnDeathAnimation() {
    if (!deathAnimationPrefab) return false;
    MakeDynamic(deathAnimationPrefab, object->Position())->SetActive(true);
    return true;
}

void EnemyDeathBehaviour::DoDeathEffect() {
    const Ref<EnemyData> kind = Kind();
    if (enemyDeathType == EnemyDeathType::AOE_BURN && burnAreaPrefab) {
        const Ref<SceneObject> ground = MakeDynamic(burnAreaPrefab, object->Position());
        // The area gets its values before it is switched on, so it does not start without them.
        if (const auto burning = ground->Get<ImpactBurnAreaBehaviour>()) burning->SetParameters(kind);
        ground->SetActive(true);
    }
    if (enemyDeathType != EnemyDeathType::BOOMER) return;
    // The data gives the radius in pixels, the search works in world units. Each hero inside takes
    // the full damage, however far from the centre.
    const float radius = kind->deathDamageArea / pixelsPerUnit;
    for (const Ref<Hero::HeroAIBehaviour> hero : HeroesAround(object->Position(), radius))
        if (const auto bar = hero->GetHeroStaminaController())
            bar->TakeDamage(static_cast<float>(kind->deathDamageValue), kind->deathDamageType);
    if (CameraFlash::SharedInstance) CameraFlash::SharedInstance->Flash(boomerFlashPrefab);
}

void EnemyDeathBehaviour::Remove() {
    // With an EnemyController the removal goes through it; the object is destroyed directly only
    // where there is none.
    if (const Ref<EnemyController> registry = EnemyController::SharedInstance) registry->KillEnemy(object);
    else Destroy(object);
}

// ---- who earns what

void EnemyDeathBehaviour::ShowSpirit(const std::string& text, const std::string& additional) const {
    const Ref<UIMessagePooler> pool = UIMessagePooler::SharedInstance;
    const Ref<SceneObject> message = pool ? pool->GetPooledMessage("UISpiritIncome") : nullptr;
    // Without a message only the display is lost: callers add the spirit in a separate step.
    if (!message) return;
    message->SetActive(true);
    const Ref<UIMessageSetter> setter = message->Get<UIMessageSetter>();
    const Vector3 place = object->Position() - Vector3(0, 1.5f);
    if (setter && additional.empty()) setter->SetMessage(text, place);
    else if (setter) setter->SetMessage(text, additional, place);
}

static int SpiritBonusOfTheSquad() {
    const Ref<DataManager> records = DataManager::SharedInstance;
    int bonus = 0;
    if (!records || !records->TeamData() || !records->SurvivorsData()) return bonus;
    for (const std::string& name : records->TeamData()->saveables.heroes)
        if (const Ref<HeroData> hero = records->SurvivorsData()->GetHeroDataByName(name))
            bonus += static_cast<int>(std::lrint(hero->GetSpiritBonusWithUpgradeItemBonus()));
    return bonus;
}

void EnemyDeathBehaviour::EarnSpirit() {
    const int spirit = Kind()->spiritIncomeValue;
    if (spirit <= 0 || !OutpostUIBehaviour::ShoudIHaveShowSpirit()) return;
    // The team is used without a null test, because Die calls this only when there is one.
    const float multiplicator = TeamController::SharedInstance->spiritIncomeMultiplicator;
    int extra = Random::Share() < 0.33f ? SpiritBonusOfTheSquad() : 0;
    // With a multiplier other than 1, the extra is the multiplied spirit plus the squad's bonus,
    // and comes on top of the plain value. Spirit 10, multiplier 0.5 and bonus 3 give 5 + 3 = 8
    // extra, shown as +10 and +8, and 18 earned. With a multiplier of 1 the extra is the bonus
    // alone.
    if (multiplicator != 1)
        extra = static_cast<int>(std::ceil(multiplicator * static_cast<float>(spirit) + static_cast<float>(extra)));
    ShowSpirit('+' + std::to_string(spirit), multiplicator != 1 || extra > 0 ? '+' + std::to_string(extra) : "");
    Earn(spirit + extra);
    PlayUISound("GetSpirit");
}

void EnemyDeathBehaviour::TryCalculateAchievements() {
    ShowAchievementOnce("First Kill");
    // The kind is matched by its exact name, so renaming it in the data would stop this count.
    if (Kind()->name == "Electric Guy") CountAchievement("Varnik’s student");
}

static GVLHeroWeaponType KindOf(Ref<HeroData> hero, Ref<WeaponData> weapon) {
    if (!hero || !weapon) return GVLHeroWeaponType::ANY;
    // The order matters if a hero has the same weapon in two slots: special2 wins over special1,
    // and that over base. A missing hero or weapon, or one from no slot, gives ANY.
    if (weapon == hero->special2Weapon) return GVLHeroWeaponType::SPECIAL2;
    if (weapon == hero->special1Weapon) return GVLHeroWeaponType::SPECIAL1;
    return weapon == hero->baseWeapon ? GVLHeroWeaponType::BASE : GVLHeroWeaponType::ANY;
}

void EnemyDeathBehaviour::TryCalculateKillTypeTasks(Ref<HeroData> attackerHero, Ref<WeaponData> weaponData) {
    const Ref<TasksLink> manager = TasksLink::SharedInstance;
    const Ref<TasksData> tasks = DataManager::SharedInstance ? DataManager::SharedInstance->TasksData() : nullptr;
    if (!manager || !tasks) return;
    const std::string& zombie = Kind()->name;
    const std::string hero = attackerHero ? attackerHero->name : "";
    const GVLHeroWeaponType weapon = KindOf(attackerHero, weaponData);
    // One kill can raise tasks from several of these lists. KILL does not pass on the hero or
    // weapon, so who struck does not matter there; a death without a killer still goes through all
    // four queries.
    for (const TaskList& list : {
             tasks->GetTodaysTaskOfType(GVLTaskType::TUTORIAL_KILL),
             tasks->GetTodaysTaskOfKillType(GVLTaskType::TUTORIAL_WITH_HERO, zombie, hero, weapon),
             tasks->GetTodaysTaskOfKillType(GVLTaskType::KILL, zombie, "", GVLHeroWeaponType::ANY),
             tasks->GetTodaysTaskOfKillType(GVLTaskType::KILL_WITH_HERO, zombie, hero, weapon),
         })
        for (const auto& task : list) manager->TryIncreaseTask(task->ID);
}

}  // namespace GVLEngine::Entity::Enemy
