/*
 * Draws two neighbouring entries of the enemy collection as an open spread and moves two entries
 * per flip. FlipTo limits and stores the left index, DrawPages passes it and its successor to
 * DrawPage, and the animation is replayed after the drawing.
 */
#include "game/meta/pages/ZombiepediaBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/control/windows/ZombiepediaPageBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/units/EnemyCollectionData.h"

namespace GVLEngine::Zombiepedia {

FIELDS(ZombiepediaBehaviour, animator, leftPageRef, rightPageRef, leftPageSpriteRef, rightPageSpriteRef,
       undiscoveredLeftPageSpriteRef, undiscoveredRightPageSpriteRef, currentPage)
OPERATIONS(ZombiepediaBehaviour, FlipLeft, FlipRight)
static const engine::GraphCheck<ZombiepediaBehaviour> graphCheck({.triggers = {"Replay"}},
                                                                 &ZombiepediaBehaviour::animator);

namespace {

Data::EnemyCollectionData& Collection() { return *DataManager::SharedInstance->EnemyCollectionData(); }

void DrawPage(ZombiepediaPageBehaviour& page, int number, Ref<Picture> paper, Ref<Picture> undiscoveredPaper) {
    const Data::EnemyEntryData& entry = *Collection().saveables.enemyCollection.at(number);
    // A known enemy gets the normal paper and its data, an undiscovered one the undiscovered
    // paper, and an entry without an enemy its own pageSprite. The last two leave the page's
    // enemyData null and mark nothing as checked.
    const bool isKnown = entry.enemyData && entry.hasDiscovered;
    if (isKnown) Collection().SetChecked(entry.enemyData);
    page.page->picture = isKnown ? paper : entry.enemyData ? undiscoveredPaper : entry.pageSprite;
    page.enemyData = isKnown ? entry.enemyData : nullptr;
    page.pageNrTextRef->text = std::to_string(number);
    page.Refresh();
}

}  // namespace

void ZombiepediaBehaviour::DrawPages(int leftPage) {
    DrawPage(*leftPageRef, leftPage, leftPageSpriteRef, undiscoveredLeftPageSpriteRef);
    DrawPage(*rightPageRef, leftPage + 1, rightPageSpriteRef, undiscoveredRightPageSpriteRef);
}

void ZombiepediaBehaviour::FlipTo(int leftPage) {
    // The limit of size - 2 keeps a right page in range: with 20 entries, a flip right from 18
    // asks for 20 and stays at 18. The collection needs at least two entries.
    currentPage = std::clamp(leftPage, 0, static_cast<int>(Collection().saveables.enemyCollection.size()) - 2);
    DrawPages(currentPage);
    animator->SetTrigger("Replay");
}

}  // namespace GVLEngine::Zombiepedia
