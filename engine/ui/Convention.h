#pragma once

namespace engine {

class SceneObject;

// Wiring by convention, for everything that has no authored layout. On the object's own (not the engine's) components:
// - each empty reference to an object, a widget or another component gets a child named like the field, of the fitting
//   kind; a child that already has the name is taken as it is. References to other behaviours lead to the one in the same
//   tree when there is one. Fields that name a template ("cardPrefab"), lists, and references to the component's own
//   kind stay empty;
// - an object called a button ("claimBtnGO") or a bar ("progressBarGO") is one, and a place for a list ("contentTr",
//   "cardListTr") lies in a scroll view and lines up what is put there;
// - each operation for controls gets a button with its name in words, or the button field whose name says the same
//   ("closeBtn" calls Close or ClickClose); one that takes a value gets a toggle, a slider or a text input;
// - a window that waits for its clips ("Opened", "Closed") gets an animation machine with the standard graph.
// What has widgets becomes a window: a panel with all of them in a plain form.
void CompleteByConvention(SceneObject& object);

}  // namespace engine
