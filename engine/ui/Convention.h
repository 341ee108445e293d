#pragma once

namespace engine {

class SceneObject;

// Wiring by convention, for everything that has no authored layout. On the object's own (not the engine's) components:
// - each empty reference to an object, a widget or another component gets a child named like the field, of the fitting
//   kind; one that already has the name, at any depth, is taken as it is. `first.amountTxt` is "firstAmountTxt", the
//   second of a fixed list `stars` is "stars2". References to other behaviours lead to the one in the same tree when
//   there is one. Fields that name a template ("cardPrefab"), lists that can grow, and references to the component's
//   own kind stay empty;
// - of several animation machines "animator", or else the first, is the object's own; the others get children;
// - an object called a button ("claimBtnGO") or a bar ("progressBarGO") is one, and a place for a list ("contentTr",
//   "cardListTr") lies in a scroll view and lines up what is put there;
// - each operation for controls that nothing calls yet gets a button with its name in words, or the button whose name
//   says the same ("closeBtn" calls Close or ClickClose); one that takes a value gets a toggle, a slider or a text
//   input, but `Close(bool)` gets "CloseYes" and "CloseNo";
// - a window that waits for its clips ("Opened", "Closed") gets an animation machine with the standard graph.
// What has widgets becomes a window: a panel with all of them in a plain form. Where a child has an authored place,
// all that is authored stays as it is, and only the new widgets stand in a form, the child "Missing".
void CompleteByConvention(SceneObject& object);

}  // namespace engine
