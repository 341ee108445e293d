// How heroes get into the squad, and out of the bus and back.
#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/paths/PathAgent.h"
#include "engine/render/Camera.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/MemberButtonsLayout.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/control/tactical/TacticalDisplayUI.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/ToggleGroupExtended.h"

namespace GVLEngine::PlayState::Management::Team {

using Data::MissionType;
using Entity::BaseCamp::BaseCampBehaviour;
using Entity::BaseCamp::BaseCampStartAnimation;
using Entity::Hero::HeroAIBehaviour;
using Entity::Hero::UI::EmptyHeroUIControl;
using Entity::Hero::UI::HeroUIControl;
using GUI::GUIManager;
using GUI::PlayerInventoryManager;
using GUI::MemberSelection::MemberButtonsLayout;
using Tactical::TacticalController;

// InitializeEmptyHeroUI has one start angle per slot, so a change here needs a matching change in
// that table.
static constexpr int slotsOfHeroBar = 3;
static constexpr float speedToTheBus = 7;

static bool IsMission(MissionType type) {
    // Without a mission the answer is no for every type.
    return MapDataManager::Mission() && MapDataManager::Mission()->missionType == type;
}

static Ref<Data::SurvivorsData> Roster() { return DataManager::SharedInstance->SurvivorsData(); }

static void CentreCamerasOn(Vector2 place) {
    const Ref<Events::ClickManager> input = Events::ClickManager::SharedInstance;
    // The two may be the same camera or different ones, and either may be absent. Both get the
    // same place, with z kept at -10.
    for (const Ref<engine::Camera>& camera : {engine::Camera::Main(), input ? input->mainCamera : nullptr})
        if (camera) camera->object->SetPosition({place, -10});
}

void TeamController::OnFirstFrame() {
    // The bars must be found before any hero is made, because Join copies the thumbs below them
    // and makes none without a bar.
    teamThumbsTransform = SceneObject::FindByName("HeroThumbList");
    mechanicThumbTransform = SceneObject::FindByName("MechanicThumb");
    InitializeHeroes();
    // Must follow InitializeHeroes, which sets partyMemberCountMax outright; the mechanic then
    // adds one to it, and that would be lost in the reverse order.
    if (hasMechanic && !addLater) InitializeMechanic();
    RefreshAllies();
    // Comes after the thumbs exist, so the battle begins with none of them switched on.
    if (const auto toggles = HeroToggles()) toggles->SetAllTogglesOff();
    if (AudioManager::SharedInstance && MapDataManager::SharedInstance)
        AudioManager::SharedInstance->PlayMusic(MapDataManager::SharedInstance->music);
    if (IsMission(MissionType::SURVIVOR_PREQUEL_MISSION) || IsMission(MissionType::WEEKLY_EVENT_MISSION))
        CentreCamerasOn(object->Position());
}

// ---- heroes

void TeamController::InitializeHeroes() {
    Log::Message("INIT HEROES");
    // Without a mission there are neither heroes nor placeholders, and only the buttons' layout is
    // set up.
    if (MapDataManager::Mission()) {
        const bool isStory = IsMission(MissionType::STORY_EPISODE_MISSION) || IsMission(MissionType::SIDE_MISSION);
        // The prequel always brings its scene's own squad. Story and side missions do so only if
        // one is defined; everything else uses the squad the player has put together.
        if (IsMission(MissionType::SURVIVOR_PREQUEL_MISSION) || (isStory && !predefinedTeam.empty())) {
            // Late and waiting members are counted from the start, so the rings have room for them
            // before they arrive.
            partyMemberCountMax = static_cast<int>(predefinedTeam.size());
            InitializeSceneSquad(false);
        } else {
            InitializePlayerSquad();
        }
        if (!MapDataManager::IsSupplyRun())
            for (int slot = partyMemberCountActual; slot < slotsOfHeroBar; ++slot) InitializeEmptyHeroUI(slot);
    }
    if (MemberButtonsLayout::SharedInstance) MemberButtonsLayout::SharedInstance->Init();
}

// Either those who are there from the start, or those who come later.
void TeamController::InitializeSceneSquad(bool late) {
    int joined = 0;
    for (const TeamMember& member : predefinedTeam) {
        // Called once for each kind, so a member is made in only one of the two passes.
        if (member.addLater != late) continue;
        const Ref<SceneObject> hero = InitializeHero(joined, member.heroData, member.heroTr, true);
        // A startStamina of -1 leaves the stamina that the hero's data gave. Late members do not
        // get this value at all.
        if (!late && member.startStamina != -1)
            hero->Get<HeroAIBehaviour>()->GetHeroStaminaController()->SetStamina(member.startStamina);
        JoinOrWait(hero, member);
        // The index counts those who joined, so a waiting member does not use up a place on the
        // ring.
        if (!member.meetLater) ++joined;
    }
}

void TeamController::InitializePlayerSquad() {
    std::vector<Ref<Data::HeroData>> usable;
    for (const std::string& name : DataManager::SharedInstance->TeamData()->saveables.heroes) {
        // A hero who is not usable is logged and passed over, and the rest of the squad still
        // comes.
        if (Roster()->CheckIfHeroIsUsable(name)) usable.push_back(Roster()->GetHeroDataByName(name));
        else Log::Error("A hero in you team is not in UNLOCKED status: " + name);
    }
    // Must be set before the first InitializeHero, which divides the ring by it.
    partyMemberCountMax = static_cast<int>(usable.size());
    for (int i = 0; i < partyMemberCountMax; ++i) {
        if (MapDataManager::IsSupplyRun()) {
            // With fewer positions than heroes, the remaining ones get no spot and InitializeHero
            // places them on the ring.
            const auto spot = i < std::ssize(airdropRunHeroPositions) ? airdropRunHeroPositions[i] : nullptr;
            AddHeroToTheTeamTactical(InitializeHero(i, usable[i], spot, true));
        } else {
            AddHeroToTheTeam(InitializeHero(i, usable[i], nullptr, true));
        }
    }
}

static void PutIntoBus(SceneObject& hero, const BaseCampBehaviour& bus) {
    // Without a door the hero is neither moved nor hidden, and therefore does not count as being
    // in the bus.
    if (!bus.doorPositionTr) return;
    hero.SetPosition(bus.doorPositionTr->Position());
    // Being inactive is the mark of sitting in the bus; WalkOutSceneSquad later sends out only
    // those who are inactive.
    hero.SetActive(false);
}

// The hero is made as a child of this object and gets a place, but is not yet in the squad. The
// caller passes it on to JoinOrWait or to one of the AddHeroToTheTeam methods.
Ref<SceneObject> TeamController::InitializeHero(int count, Ref<Data::HeroData> data, Ref<SceneObject> heroTr,
                                                bool comingFromBus) {
    const Ref<SceneObject> hero = MakeCopy(Roster()->GetHeroObjectPrefabByName(data->name), Ref(object));
    const Ref<HeroAIBehaviour> ai = hero->Get<HeroAIBehaviour>();
    ai->InitHeroParameters(data);
    if (PlayerInventoryManager::SharedInstance)
        PlayerInventoryManager::SharedInstance->IncreaseAPAmount(data->GetActionPointWithUpgradeItemBonus());

    const Ref<BaseCampBehaviour> bus = BaseCampBehaviour::SharedInstance;
    // Without a bus, or with one whose animation is ON_START or ON_REPAIRED, heroes stand outside
    // from the beginning.
    const bool isOnTheWay = bus && bus->startAnimation != BaseCampStartAnimation::ON_START &&
                            bus->startAnimation != BaseCampStartAnimation::ON_REPAIRED;
    // The bus goes before a spot in the scene, and the spot before the ring. Three heroes outside
    // a supply run share a ring of four places with radius 1; on a supply run it is three places
    // with radius 2.
    if (comingFromBus && isOnTheWay) PutIntoBus(*hero, *bus);
    else if (heroTr) hero->SetPosition(heroTr->Position());
    else if (MapDataManager::IsSupplyRun()) hero->SetPosition(RingPlace(count, partyMemberCountMax, 2));
    else hero->SetPosition(RingPlace(count, partyMemberCountMax + 1, 1));
    ai->SetUnitVision();
    return hero;
}

Vector3 TeamController::RingPlace(int index, int count, float radius) const {
    return object->Position() + RingOffset(index, count, radius);
}

void TeamController::JoinOrWait(Ref<SceneObject> hero, const TeamMember& member) {
    // Waiting heroes exist in the scene but have no thumb and no entry in the squad's list, so its
    // orders and selection pass them by.
    if (member.meetLater) joinWaitingMemberGOList.Add(hero);
    else AddHeroToTheTeam(hero);
}

// Answers the thumb; there is none without its template or its bar.
Ref<SceneObject> TeamController::Join(Ref<SceneObject> hero, Ref<SceneObject> thumbTemplate, Ref<SceneObject> bar) {
    const Ref<HeroAIBehaviour> ai = hero->Get<HeroAIBehaviour>();
    const Ref<SceneObject> thumb = thumbTemplate && bar ? MakeCopy(thumbTemplate, bar) : nullptr;
    if (thumb) {
        thumb->SetName(ai->name + "HeroUI");
        const Ref<HeroUIControl> control = thumb->Get<HeroUIControl>();
        control->heroData = ai->GetInstantiatedHeroData();
        control->hero = hero;
        // The thumb knows its hero and the hero its thumb; both links are set before the member
        // goes on the list.
        ai->SetHeroUI(thumb);
    }
    teamMemberObjectList.push_back({hero, thumb, ai});
    // Goes up together with the list, and InitializeHeroes counts the empty slots from it.
    ++partyMemberCountActual;
    joinedHeroes.push_back(ai->originalHeroData);
    return thumb;
}

void TeamController::AddHeroToTheTeam(Ref<SceneObject> hero) {
    if (!hero) return;
    const Ref<SceneObject> thumb = Join(hero, heroUIReference, teamThumbsTransform);
    const Ref<EmptyHeroUIControl> freeSlot = thumb ? teamThumbsTransform->GetInChildren<EmptyHeroUIControl>() : nullptr;
    if (!freeSlot) return;
    // The thumb takes over the placeholder's position in the bar, which has to be read before the
    // placeholder is destroyed.
    thumb->SetSiblingIndex(freeSlot->object->SiblingIndex());
    Destroy(freeSlot->object);
}

void TeamController::AddHeroToTheTeamTactical(Ref<SceneObject> hero) {
    // The hero must exist here, unlike in AddHeroToTheTeam. No template and no bar means no thumb.
    Join(hero, nullptr, nullptr);
    if (TacticalController::SharedInstance)
        TacticalController::SharedInstance->AddTacticalStep(hero, hero->Position(), false);
    const Ref<HeroAIBehaviour> ai = hero->Get<HeroAIBehaviour>();
    SetActive(ai->tacticalDisplayUIGO, true);
    if (ai->tacticalDisplayUI) SetActive(ai->tacticalDisplayUI->displayDraggableAttackAimIconGO, false);
    ai->bodyAnimator->SetTrigger("CinematicIdle");
}

void TeamController::InitializeEmptyHeroUI(int count) {
    // Each slot begins 45 degrees after the one before: 335 plus 45 is 380, which is 20, and then
    // 65. The count must be 0, 1 or 2.
    static constexpr float startAngles[slotsOfHeroBar] = {335, 20, 65};
    if (!emptyHeroUIReference || !teamThumbsTransform) return;
    const auto slot = MakeCopy(emptyHeroUIReference, teamThumbsTransform)->Get<EmptyHeroUIControl>();
    if (!slot->specialRadialLayout) return;
    slot->specialRadialLayout->maxAngle = 50;
    slot->specialRadialLayout->startAngle = startAngles[count];
}

// ---- the mechanic

static void OfferBusPanel() {
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    // The panel opens by itself unless the HUD's flag says otherwise.
    if (hud && !hud->mechanicHasNotAutoShowBaseCampUI) hud->TryShowBaseCampUI();
}

void TeamController::InitializeMechanic() {
    Log::Message("InitializeMechanic");
    mechanic = MakeCopy(mechanicPrefab, Ref(object));
    const Ref<BaseCampBehaviour> bus = BaseCampBehaviour::SharedInstance;
    // Only ON_START keeps the mechanic outside; with ON_REPAIRED the heroes stand outside while
    // the mechanic goes into the bus.
    if (bus && bus->startAnimation != BaseCampStartAnimation::ON_START) PutIntoBus(*mechanic, *bus);
    else if (mechanicStartPosition) mechanic->SetPosition(mechanicStartPosition->Position());

    const Ref<HeroAIBehaviour> ai = mechanic->Get<HeroAIBehaviour>();
    ai->InitHeroParameters(mechanicData);
    // One who is met later is not in the squad yet; LateInitializeRira puts that mechanic on the
    // waiting list.
    if (meetLater) OfferBusPanel();
    else AddMechanicToTheTeam();
    // Raised even for a mechanic who still waits, so the rings computed from now on have one place
    // more.
    ++partyMemberCountMax;
    ai->SetUnitVision();
}

void TeamController::AddMechanicToTheTeam() {
    if (!mechanic) return;
    const Ref<HeroAIBehaviour> ai = mechanic->Get<HeroAIBehaviour>();
    ai->InitHeroParameters(mechanicData);
    // Null when the thumb's template or its bar is missing; the mechanic joins the squad all the
    // same.
    mechanicUI = Join(mechanic, mechanicUIPrefab, mechanicThumbTransform);
    OfferBusPanel();
    ai->SetUnitVision();
}

// ---- late arrivals

void TeamController::LateInitializeTeam() {
    InitializeSceneSquad(true);
    LateInitializeRira();
}

void TeamController::LateInitializeAHero(const std::string& heroName) {
    const auto nameOf = [](const TeamMember& member) { return member.heroData->name; };
    // Looks at the names of all predefined members up to the match, so each of them needs its
    // heroData.
    const auto member = std::ranges::find(predefinedTeam, heroName, nameOf);
    // An unknown name, or a member who was there from the start, brings nobody, and only the
    // allies are refreshed. The hero does not come from the bus and so stands at the scene's spot
    // at once.
    if (member != predefinedTeam.end() && member->addLater)
        JoinOrWait(InitializeHero(0, member->heroData, member->heroTr, false), *member);
    RefreshAllies();
}

void TeamController::LateInitializeRira() {
    if (hasMechanic && addLater) InitializeMechanic();
    // Adding once keeps the mechanic from being listed twice when this runs again.
    if (hasMechanic && meetLater) joinWaitingMemberGOList.AddOnce(mechanic);
    RefreshAllies();
}

// ---- the bus

static Routine WalkOut(Ref<SceneObject> hero, Vector3 spot) {
    // The hero comes by value because the routine goes on over several frames.
    if (!hero) co_return;
    const Ref<HeroAIBehaviour> ai = hero->Get<HeroAIBehaviour>();
    hero->SetActive(true);
    SetActive(ai->selection, false);
    // The hero has just been switched on and gets a frame before the order. It may be gone by
    // then, hence the second test.
    co_await NextFrame();
    if (ai) ai->MoveToPosition(spot);
    // Callers wait for each hero in turn, so the squad leaves the door about half a second apart
    // and not all at once.
    co_await Seconds(0.5);
}

Routine TeamController::StepOutFromBus(bool isLateInitializedTeam) {
    // Goes by the list alone and not by the type of mission.
    if (predefinedTeam.empty()) co_await WalkOutPlayerSquad();
    else co_await WalkOutSceneSquad(isLateInitializedTeam);
    co_await NextFrame();
}

Routine TeamController::WalkOutSceneSquad(bool late) {
    for (const TeamMember& member : predefinedTeam) {
        const std::string& name = member.heroData->name;
        // Those still to be met are not in the squad, so they are looked up among the waiting ones
        // instead.
        const Ref<SceneObject> hero = member.meetLater ? GetJoinWaitingHeroByName(name) : GetHeroByName(name);
        // Heroes already outside are active and are passed over, so the late call does not send
        // the first ones back to their spots.
        if (member.heroTr && hero && !hero->IsActiveSelf()) co_await WalkOut(hero, member.heroTr->Position());
    }
    if (!hasMechanic || !mechanic || !mechanicStartPosition) co_return;
    const bool isMemberInTheBus = MemberOf(mechanic) && !mechanic->IsActiveSelf();
    // The early call takes a mechanic with neither flag. The late one takes a mechanic who both
    // comes and is met later, or one who has joined and is still hidden: with addLater alone, the
    // early call passes and the late one walks the mechanic out.
    if (late ? (addLater && meetLater) || isMemberInTheBus : !addLater && !meetLater)
        co_await WalkOut(mechanic, mechanicStartPosition->Position());
}

Routine TeamController::WalkOutPlayerSquad() {
    int count = 0;
    for (const TeamMemberObject& member : LiveMembers()) {
        const bool hasOwnSpot = member.GO == mechanic && mechanicStartPosition;
        const Vector3 spot =
            hasOwnSpot ? mechanicStartPosition->Position() : RingPlace(count++, partyMemberCountMax + 1, 1);
        co_await WalkOut(member.GO, spot);
    }
}

static Routine RunToTheBus(Ref<SceneObject> hero) {
    const Ref<HeroAIBehaviour> ai = hero ? hero->Get<HeroAIBehaviour>() : nullptr;
    if (!ai) co_return;
    SetActive(ai->selection, false);
    // Both values are raised together, the hero's own speed and the limit of the path agent that
    // moves the hero.
    ai->speed = ai->GetAIPath()->maxSpeed = speedToTheBus;
    co_await NextFrame();
    const Ref<BaseCampBehaviour> bus = BaseCampBehaviour::SharedInstance;
    // Only gives the order and does not wait for arrival, so the routine ends while the hero is
    // still running.
    if (ai && bus && bus->doorPositionTr) ai->MoveToPosition(bus->doorPositionTr->Position());
}

Routine TeamController::StepIntoBus() {
    // The squad goes first and the waiting ones after it, one frame apart.
    for (const TeamMemberObject& member : LiveMembers()) co_await RunToTheBus(member.GO);
    const RefList<SceneObject> waiting = joinWaitingMemberGOList;  // the routine may outlive the squad
    for (const Ref<SceneObject> hero : waiting) co_await RunToTheBus(hero);
    co_await NextFrame();
}

}  // namespace GVLEngine::PlayState::Management::Team
