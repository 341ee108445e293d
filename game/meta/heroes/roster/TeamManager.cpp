/*
 * Sets the squad's figures on a flattened circle, turns it, and takes heroes in or out. The squad
 * itself is kept in TeamData; Refresh() rebuilds the figures from it and so has to follow each
 * change there. RefreshTeamMembers() places everyone by currentAngle and finds who is in front,
 * and Rotating() moves that angle frame by frame while isRotatingTheMembers holds off other turns
 * and changes.
 */
#include "game/meta/heroes/roster/TeamManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/heroes/roster/HeroInfoPaperBehaviour.h"
#include "game/meta/heroes/roster/HeroThumb.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/startup/audio/AudioManager.h"

#include <numbers>

namespace GVLEngine::LocationStage::Heroes {

FIELDS(TeamManager, teamTransform, removeBtnGO, radius, yScale, currentAngle)
OPERATIONS(TeamManager, RemoveFrontMember, RotateToNext, RotateToPrev)

Ref<TeamManager> TeamManager::SharedInstance;

namespace {

constexpr std::size_t fullSquad = 3;

Data::TeamData& Squad() { return *DataManager::SharedInstance->TeamData(); }
HeroesLayerBehaviour& Screen() { return *HeroesLayerBehaviour::SharedInstance; }

}  // namespace

void TeamManager::OnWake() { BecomeShared(SharedInstance, this); }

void TeamManager::Refresh() {
    for (const TeamMember& member : std::exchange(teamMemberList, {})) Destroy(member.heroBody);
    for (const std::string& name : Squad().saveables.heroes) {
        const Shared<Data::Survivor> survivor =
            DataManager::SharedInstance->SurvivorsData()->GetSurvivorByHeroName(name);
        teamMemberList.push_back({MakeCopy(survivor->heroManagerBodyPrefab, teamTransform), survivor->heroData});
    }
    // An empty squad has no front member, and RefreshTeamMembers() takes the last of its list
    // without a check, so it isn't called then.
    selectedMember = teamMemberList.empty() ? std::nullopt : std::optional(RefreshTeamMembers());
    SetActive(removeBtnGO, selectedMember.has_value());
}

// Figures shrink to half their size at the back of the circle.
TeamMember TeamManager::RefreshTeamMembers() {
    // The front is at 180 degrees, the lowest point. With three members and currentAngle 0 the
    // first stands there at scale 0.75 + 0.25 = 1, the others at 300 and 420 degrees, where the
    // cosine is 0.5 and the scale 0.625.
    float degrees = currentAngle + 180;
    for (const TeamMember& member : teamMemberList) {
        const float angle = degrees * std::numbers::pi_v<float> / 180, scale = 0.75f - 0.25f * std::cos(angle);
        member.heroBody->SetLocalPosition({std::sin(angle) * radius, std::cos(angle) * radius / yScale});
        member.heroBody->SetLocalScale({scale, scale, 1});
        degrees += 360 / static_cast<float>(teamMemberList.size());
    }
    std::vector<TeamMember> backToFront = teamMemberList;
    std::ranges::stable_sort(backToFront, std::greater(),
                             [](const TeamMember& member) { return member.heroBody->LocalPosition().y; });
    for (const TeamMember& member : backToFront) member.heroBody->SetSiblingIndex(teamTransform->ChildCount());
    return backToFront.back();
}

// Points into teamMemberList, so the answer holds only until the next Refresh().
const TeamMember* TeamManager::GetMember(Ref<Data::HeroData> hero) const {
    const auto found = std::ranges::find(teamMemberList, hero, &TeamMember::heroData);
    return found == teamMemberList.end() ? nullptr : &*found;
}

// ---- who is in the squad

bool TeamManager::TryTakeHeroToTheTeam(Ref<Data::HeroData> hero) {
    if (isRotatingTheMembers || IsHeroInTheTeam(hero)) return false;
    if (teamMemberList.size() == fullSquad) {
        Squad().ChangeTeamMember(GetSelectedHero(), hero);
        Refresh();
    } else {
        Squad().AddTeamMember(hero);
        BringLastToFront();
    }
    return true;
}

bool TeamManager::TryRemoveHeroFromTheTeam(Ref<Data::HeroData> hero) {
    if (isRotatingTheMembers || !IsHeroInTheTeam(hero)) return false;
    Squad().RemoveTeamMember(hero);
    BringLastToFront();
    Screen().Refresh();
    if (Screen().GetSelected() == hero) Screen().heroInfoPaperBehaviour->ShowOutsiderWindow();
    return true;
}

void TeamManager::RemoveFrontMember() { TryRemoveHeroFromTheTeam(GetSelectedHero()); }

void TeamManager::BringLastToFront() {
    // From angle 0, where the first is in front, one place forward brings the last there: with
    // three, 180 + 120 + 240 = 540, which is 180 again.
    currentAngle = 0;
    Refresh();
    if (CanRotate()) StartRoutine(RotatingWithThumbsLocked(1, 1));
}

// ---- turning

// A turn by one place brings the member before the front one in the squad's order forward.
void TeamManager::RotateToHero(Ref<Data::HeroData> hero) {
    if (!CanRotate() || !IsHeroInTheTeam(hero) || hero == GetSelectedHero()) return;
    // In a squad of three, going from the first to the third is a distance of 2 and takes one turn
    // forward; from the third to the first it is -2 and takes one turn back.
    const auto distance = GetMember(hero) - GetMember(GetSelectedHero());
    StartRoutine(RotatingWithThumbsLocked(distance == 1 || distance <= -2 ? -1 : 1));
}

Routine TeamManager::RotatingWithThumbsLocked(int places, float tolerance) {
    Screen().SetAllThumbInactive();
    co_await Rotating(places, tolerance);
    co_await NextFrame();
    Log::Message("Újraindítás");
    Screen().SetAllThumbActive();
}

Routine TeamManager::RotatingAndSelecting(int places) {
    if (!CanRotate()) co_return;
    co_await Rotating(places);
    Screen().GetHeroThumb(GetSelectedHero())->OnClickWithoutRotate();
}

Routine TeamManager::Rotating(int places, float tolerance) {
    isRotatingTheMembers = true;
    PlayUISound("OpenWindow2");
    const float end = currentAngle + static_cast<float>(places * 360) / static_cast<float>(teamMemberList.size());
    // The share starts at 0 and grows each frame, so the turn starts gently and speeds up.
    for (float share = 0; std::abs(end - currentAngle) > tolerance; share += Time::fixedStep) {
        currentAngle = engine::Lerp(currentAngle, end, share);
        RefreshTeamMembers();
        co_await NextFrame();
    }
    // Sets the exact end, which the loop only comes near, and wraps it to stay below 360 and not
    // negative: -120 becomes 240.
    currentAngle = std::fmod(end + 360, 360.0f);
    // Only now does the front hero change; during the turn GetSelectedHero() still answers the one
    // before.
    selectedMember = RefreshTeamMembers();
    isRotatingTheMembers = false;
}

}  // namespace GVLEngine::LocationStage::Heroes
