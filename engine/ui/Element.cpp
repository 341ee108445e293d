/*
 * Place adds the rectangle on first need, and activation calls it, so an active element has one.
 */
#include "engine/ui/Element.h"

#include "engine/data/Fields.h"

namespace engine {

FIELDS(Element, catchesTouch)

Ref<RectPlace> Element::Place() const {
    Ref<RectPlace> place = object->Get<RectPlace>();
    return place ? place : object->Add<RectPlace>();
}

void Element::OnActivity(bool active) {
    if (active) Place();
}

}  // namespace engine
