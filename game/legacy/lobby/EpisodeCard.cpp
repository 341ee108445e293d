/*
 * Draws episode cards from their EpisodeData and keeps the unlock and completion flags there, not
 * in the card. Actualize applies the unlock rule and redraws; both steps are virtual, so a story
 * card adds its own conditions and labels. CompletionCheck and UnlockCheck tell whether an
 * animation is still due, and TryComplete and TryUnlock start it and mark it as played. The lobby
 * calls Actualize before these, since it may be what opens the card.
 */
#include "game/legacy/lobby/EpisodeCard.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/data/DataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/legacy/data/EpisodeData.h"
#include "game/legacy/lobby/LobbyInput.h"
#include "game/legacy/ui/OldStage.h"
#include "game/legacy/ui/ResourcePanel.h"
#include "game/legacy/ui/SmallParts.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated::LobbyState {

FIELDS(EpisodeCard, data, lockedContent, unlockedContent, lockFree, lockElite, enterBtn, freeCostText, eliteCostText,
       titleFree, titleElite, freeTitleText, eliteTitleText, completeSignGO, completeSignAnimationGO)
OPERATIONS(EpisodeCard, PurchaseWithDiesel)
DERIVED_FIELDS(SurvivorPrequelCard, EpisodeCard)
DERIVED_FIELDS(StorySeasonCard, EpisodeCard, lockEvent, unlockPaff, collectedStarsText, freeLabelText, eliteLabelText,
               bgFlash)

using enum Data::Deprecated::EpisodeCostType;

void EpisodeCard::OnFirstFrame() {
    // Free episodes open here because IsRuleMet has no case for them; Actualize alone would leave
    // them locked.
    if (data->costType == FREE) data->isUnlocked = true;
    Redraw();
}

void EpisodeCard::Actualize() {
    // The flag is only raised here, so an open episode stays open if its rule later stops holding.
    if (IsRuleMet()) data->isUnlocked = true;
    Redraw();
}

bool EpisodeCard::IsRuleMet() const { return data->costType == STAR && ScenePlayer().GetStars() >= data->cost; }

void EpisodeCard::Redraw() {
    lockedContent->SetActive(!data->isUnlocked);
    unlockedContent->SetActive(data->isUnlocked);
    // Puts back the still sign when the animation was played before. A completion not yet played
    // is left to the lobby, which scrolls to the card first.
    if (data->isUnlocked && data->isCompleted && data->isCompletedAnimationPlayed) TryComplete();
    lockFree->SetActive(data->costType == FREE || data->costType == STAR);
    lockElite->SetActive(data->costType == GASOLINE);
    freeCostText->text = eliteCostText->text = std::to_string(data->cost);
    ShowTitle(data->costType == GASOLINE);
}

void EpisodeCard::ShowTitle(bool isElite) {
    titleFree->SetActive(!isElite);
    titleElite->SetActive(isElite);
    freeTitleText->text = eliteTitleText->text = data->titleText;
}

bool EpisodeCard::CompletionCheck() const { return !data->isCompleted || data->isCompletedAnimationPlayed; }

bool EpisodeCard::TryComplete() {
    if (!data->isCompleted) return true;
    // The exchange returns the old flag and sets it in one step: the first call gets false and
    // starts the animation, the next gets true and shows the still sign.
    const bool hasPlayed = std::exchange(data->isCompletedAnimationPlayed, true);
    completeSignGO->SetActive(hasPlayed);
    completeSignAnimationGO->SetActive(!hasPlayed);
    return hasPlayed;
}

void EpisodeCard::PurchaseWithDiesel() {
    // Clicks count only in BASE, so nothing can be bought while the lobby plays its animations.
    if (Events::ClickManager::SharedInstance->controlMode != Events::ControlMode::BASE) return;
    PlayUISound("Click1");
    // Payment comes before the unlock; if it is refused, the card stays locked and is not redrawn.
    if (!ResourcePanelManager::SpendPremiumGas(data->cost)) return;
    data->isUnlocked = true;
    Redraw();
}

bool StorySeasonCard::IsRuleMet() const {
    // Without an episode to wait for, the card stays locked.
    if (data->costType == SURVIVOR_PACK) return data->costEpisode && data->costEpisode->isCompleted;
    if (data->costType != HEROES) return EpisodeCard::IsRuleMet();
    // Each listed hero must be usable. An empty list passes at once.
    return std::ranges::all_of(data->requiredHeroes, [](const Ref<Data::HeroData>& hero) {
        return DataManager::SharedInstance->SurvivorsData()->CheckIfHeroIsUsable(hero->name);
    });
}

// An episode knows no missions, so it has no stars to count.
void StorySeasonCard::Redraw() {
    // The base version runs first because the title is chosen again below: it knows only GASOLINE
    // as elite, while a story that needs heroes gets the elite title too.
    EpisodeCard::Redraw();
    collectedStarsText->text = "0/0";
    lockEvent->SetActive(data->costType == SURVIVOR_PACK || data->costType == HEROES);
    ShowTitle(data->costType == GASOLINE || data->costType == HEROES);
    freeLabelText->text = eliteLabelText->text = data->typeText;
}

bool StorySeasonCard::UnlockCheck() const { return !data->isUnlocked || data->isUnlockedAnimationPlayed; }

void StorySeasonCard::TryUnlock() {
    if (!data->isUnlocked) return;
    // Only the first call after the unlock goes on to the flash; later ones just remove the puff.
    if (std::exchange(data->isUnlockedAnimationPlayed, true)) return DoNothing();
    FlashCard(bgFlash);
    SetActive(unlockPaff, true);
    // Tied to the title text, so a changed title in the data needs the same change here.
    if (data->titleText == "The Beginnings") Data::ShowAchievementOnce("The beginning of the journey");
}

}  // namespace GVLEngine::Deprecated::LobbyState
