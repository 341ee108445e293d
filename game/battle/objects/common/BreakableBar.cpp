/*
 * Keeps the hit points of a breakable thing and its bar in step. The hit points live in the thing:
 * the bar copies them on each refresh, and `TakeDamage` changes them through the reference that
 * the thing hands out. `Of` finds the bar for an owner and sets it up once.
 */
#include "game/battle/objects/common/BreakableBar.h"

#include "engine/audio/SoundSource.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"

namespace GVLEngine {

DERIVED_FIELDS(BreakableBar, BarControllerBase, takeDamageSound)

Ref<BreakableBar> BreakableBar::Of(const Component& thing, Ref<BreakableBar>& kept) {
    if (!kept && AmongChildren(thing, kept)) kept->Init();
    return kept;
}

Ref<Breakable> BreakableBar::Thing() { return AmongParents(*this, thing); }

void BreakableBar::Init() {
    if (!Thing()) return;
    value = phantomValue = thing->HitPoints();
    maxValue = thing->MaxHitPoints();
    BarControllerBase::Init();
}

void BreakableBar::Refresh() {
    if (!Thing()) return;
    value = thing->HitPoints();
    // At 100 of 100 the bar is hidden, at 99 it shows. The maximum is read in `Init` only.
    SetActive(barRef, value < maxValue);
    BarControllerBase::Refresh();
}

bool BreakableBar::TakeDamage(float damage) {
    if (!Thing()) return false;
    float& hitPoints = thing->HitPoints();
    // A thing that is already broken reports so again, without another flash or a second `Break`.
    if (hitPoints <= 0) return true;
    thing->FlashBody({1, 1, 1, 1});
    // This writes to the thing's own field. With 10 left, a hit of 25 leaves 0, not -15.
    hitPoints = std::max(hitPoints - damage, 0.0f);
    Refresh();
    if (hitPoints <= 0) {
        thing->Break();
        return true;
    }
    if (!playing) playing = PlaySound(takeDamageSound, object->Position());
    return false;
}

}  // namespace GVLEngine
